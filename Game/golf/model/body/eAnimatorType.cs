namespace Plumefrolic;

/// <summary>Which movements a golfer needs: each place of the game has a controller of its own.</summary>
public enum eAnimatorType
{
    IN_GAME = 0,
    OUT_GAME = 1,
    AWARD = 2,
    TEAMMATCH = 3,
    MAX = 4,
}
