namespace NetMessage;

/// <summary>Keys of house players, who have no account: each says who it is, and which golfer leads the team.</summary>
public static class HouseKey
{
    const int Golfers = 100;

    /// <param name="number">Among all house players, from 0.</param>
    public static long Of(int number, eCHAR_TYPE golfer) => -((number + 1) * Golfers + (int)golfer);

    /// <summary>Whether nobody sits behind the name.</summary>
    public static bool IsHouse(long key) => key <= -Golfers;

    /// <summary>Null for a real player.</summary>
    public static eCHAR_TYPE? GolferOf(long key) => IsHouse(key) ? (eCHAR_TYPE)(-key % Golfers) : null;

    public static int? NumberOf(long key) => IsHouse(key) && -(key / Golfers) - 1 is <= int.MaxValue and var number ? (int)number : null;
}
