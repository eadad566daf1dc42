namespace Plumefrolic;

/// <summary>What a mission wants the ball to hit, or to spare.</summary>
public enum INGAME_MISSION_SUB_COLLISION_TYPE
{
    NONE,
    CLASH,
    GIMMICK,
    MAX,
}
