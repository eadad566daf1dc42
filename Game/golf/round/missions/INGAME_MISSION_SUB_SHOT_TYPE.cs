namespace Plumefrolic;

/// <summary>Whose average a mission is about.</summary>
public enum INGAME_MISSION_SUB_SHOT_TYPE
{
    NONE,
    CHIPIN,
    APPROACH,
    PUTTING,
    MAX,
}
