namespace Plumefrolic;

/// <summary>The places of a fair, in the order of its rules.</summary>
public enum eEVENTMODE_MENU_TYPE
{
    MAIN,
    STAGE,
    SHOP,
    MAX,
}
