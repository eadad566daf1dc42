namespace NetMessage;

public enum eSINGLE_LEAGUE_TYPE : byte
{
    FULL = 0,
    HALF = 1,
    POST = 2,
    MAX = 3,
}
