namespace NetMessage;

/// <summary>Keys of rivals who have no account: each says which golfer leads the rival's team.</summary>
public static class LeagueRival
{
    const int Golfers = 100;

    /// <param name="number">Among the rivals, from 1.</param>
    public static long KeyOf(int number, eCHAR_TYPE golfer) => -(number * Golfers + (int)golfer);

    /// <summary>Null for a real player.</summary>
    public static eCHAR_TYPE? GolferOf(long key) => key < 0 ? (eCHAR_TYPE)(-key % Golfers) : null;
}
