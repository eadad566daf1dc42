namespace Plumefrolic;

/// <summary>Whether a mission requires a count or a share.</summary>
public enum INGAME_MISSION_SUB_CONDITION_TYPE
{
    COUNT,
    RATE,
    MAX,
}
