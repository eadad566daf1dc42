namespace Plumefrolic;

/// <summary>The objects that a mission wants the ball to hit or to avoid.</summary>
public enum INGAME_MISSION_SUB_COLLISION_TYPE
{
    NONE,
    CLASH,
    GIMMICK,
    MAX,
}
