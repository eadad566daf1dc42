namespace Plumefrolic;

/// <summary>What a caddie's mission counts.</summary>
public enum CADDIE_EVOLUTION_MISSION_CONDITION_TYPE
{
    WIN,
    START,
    PLAY,
    SCORE,
    MAX,
}
