namespace Q4.effect;

/// <summary>Where a golfer moves: in a round, in the lobby, or both.</summary>
public enum GAME_TYPE
{
    INGAME = 0,
    OUTGAME = 1,
    ALL = 2,
    MAX = 3,
}
