namespace Plumefrolic.Server;

/// <summary>
/// A player's tour, which lasts a day. Its ID contains all of its data, so it is sufficient for calculating the results of the rivals.
/// </summary>
/// <param name="HouseDraw">Determines which house players take part.</param>
readonly record struct TourPeriod(DateTime Start, eTOUR_GRADE Grade, byte Tier, int HouseDraw)
{
    const int GradeBits = 3, TierBits = 2, DrawBits = 12, PlaceBits = 5;

    const int Draws = 1 << DrawBits;

    static readonly DateTime FirstDay = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static readonly TimeSpan Duration = TimeSpan.FromDays(1);

    public DateTime End => Start + Duration;

    public long Id => (((long)(Start - FirstDay).TotalMinutes << GradeBits | (long)Grade) << TierBits | Tier) << DrawBits | (long)HouseDraw;

    /// <summary>Grade and tier combined.</summary>
    public long Level => (long)Grade << TierBits | Tier;

    /// <summary>An id below (-1) or above (1) the ids of all tours that begin less than half a day before or after this one.</summary>
    public long GetIdLimit(int side) => new TourPeriod(Start + Duration / 2 * side, eTOUR_GRADE.NONE, 0, 0).Id;

    public static TourPeriod Of(long id)
    {
        int draw = (int)(id & Draws - 1);
        byte tier = (byte)(id >> DrawBits & (1 << TierBits) - 1);
        var grade = (eTOUR_GRADE)(id >> DrawBits + TierBits & (1 << GradeBits) - 1);
        return new TourPeriod(FirstDay.AddMinutes(id >> DrawBits + TierBits + GradeBits), grade, tier, draw);
    }

    public static TourPeriod StartAt(DateTime now, eTOUR_GRADE grade, byte tier) =>
        new(FirstDay.AddMinutes(Math.Floor((now - FirstDay).TotalMinutes)), grade, tier, Random.Shared.Next(Draws));

    /// <summary>The ID of one of the rivals' places. Another player may still take it.</summary>
    public long GetRivalId(int index) => Id << PlaceBits | (long)index;

    public static TourPeriod OfPlace(long id) => Of(id >> PlaceBits);
}
