namespace NetMessage;

public enum eSINGLE_LEAGUE_GAME_TYPE : byte
{
    REGULAR = 0,
    COMPETITION = 1,
    EVENT = 2,
    POST = 3,
    MAX = 4,
}
