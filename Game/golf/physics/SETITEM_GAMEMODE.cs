namespace Q4;

/// <summary>The game modes that set effects and item boxes distinguish.</summary>
public enum SETITEM_GAMEMODE
{
    ALL = 0,
    TOUR = 1,
    MINIGAME = 2,
    MATCH = 3,
    SINGLE = 4,
    TRI = 5,
    LEARNING = 6,
    TEAMRANKING = 7,
    EVENT = 8,
    CLANWAR = 9,
    MAX = 10,
}
