namespace Q4;

/// <summary>The part of a season in which a game is played.</summary>
public enum eSINGLE_SEASON_TYPE
{
    REGULAR = 0,
    POST = 1,
}
