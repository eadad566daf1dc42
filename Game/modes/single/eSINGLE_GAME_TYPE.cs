namespace Q4;

/// <summary>What a game of the single league counts for.</summary>
public enum eSINGLE_GAME_TYPE
{
    LEAGUE = 0,
    COMPETITION = 1,
}
