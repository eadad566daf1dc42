namespace Plumefrolic;

/// <summary>The things that a caddie's mission can count.</summary>
public enum CADDIE_EVOLUTION_MISSION_CONDITION_TYPE
{
    WIN,
    START,
    PLAY,
    SCORE,
    MAX,
}
