namespace NetMessage;

/// <summary>The keys of house players, who have no account. Each contains the player's number and the golfer who leads the team.</summary>
public static class HouseKey
{
    const int Golfers = 100;

    /// <param name="number">The index among all house players.</param>
    public static long Of(int number, eCHAR_TYPE golfer) => -((number + 1) * Golfers + (int)golfer);

    /// <summary>Whether the player isn't a real person.</summary>
    public static bool IsHouse(long key) => key <= -Golfers;

    /// <summary>Null for a real player.</summary>
    public static eCHAR_TYPE? GetGolfer(long key) => IsHouse(key) ? (eCHAR_TYPE)(-key % Golfers) : null;

    public static int? NumberOf(long key) => IsHouse(key) && -(key / Golfers) - 1 is <= int.MaxValue and var number ? (int)number : null;
}
