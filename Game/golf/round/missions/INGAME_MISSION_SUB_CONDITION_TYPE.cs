namespace Plumefrolic;

/// <summary>Whether a mission asks how often, or for which share.</summary>
public enum INGAME_MISSION_SUB_CONDITION_TYPE
{
    COUNT,
    RATE,
    MAX,
}
