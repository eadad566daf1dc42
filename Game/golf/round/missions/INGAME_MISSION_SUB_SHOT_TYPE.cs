namespace Plumefrolic;

/// <summary>The shots whose average a mission requires.</summary>
public enum INGAME_MISSION_SUB_SHOT_TYPE
{
    NONE,
    CHIPIN,
    APPROACH,
    PUTTING,
    MAX,
}
