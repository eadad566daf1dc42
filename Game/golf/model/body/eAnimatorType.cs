namespace Plumefrolic;

/// <summary>The sets of golfer animations: each part of the game has its own controller.</summary>
public enum eAnimatorType
{
    IN_GAME = 0,
    OUT_GAME = 1,
    AWARD = 2,
    TEAMMATCH = 3,
    MAX = 4,
}
