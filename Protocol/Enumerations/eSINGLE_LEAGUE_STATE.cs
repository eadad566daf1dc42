namespace NetMessage;

public enum eSINGLE_LEAGUE_STATE : byte
{
    NONE = 0,
    REGULAR = 1,
    POST = 2,
    END = 3,
    SEASON_REWARDED = 4,
    ALL_REWARDED = 5,
}
