namespace Plumefrolic;

/// <summary>How a stage of a fair is shown.</summary>
public enum eEVENTMODE_STAGE_TYPE
{
    IMG,
    BUTTON,
    MAX,
}
