namespace Plumefrolic.Server;

/// <summary>A house player in somebody's tour. Some have played before it begins, the others come in through the day.</summary>
readonly record struct TourRival(HousePlayer Player, TourResult Result)
{
    const float EarlyShare = 0.4f;

    /// <summary>The same rival always does the same.</summary>
    public static TourRival Of(TourPeriod period, int rival, DateTime now)
    {
        var luck = new Random(HashCode(period.Id, rival));
        HousePlayer player = HousePlayers.All[(period.Draw + rival * 2) % HousePlayers.All.Length];
        int steps = ((int)period.Grade - 1) * 3 + 3 - period.Tier;
        var result = TourResult.Drawn(luck, 5f - 0.7f * steps);
        float comes = Math.Max(0f, (luck.NextSingle() - EarlyShare) / (1f - EarlyShare));
        bool hasPlayed = now >= period.Start + (period.End - period.Start) * comes;
        return new TourRival(player, hasPlayed ? result : TourResult.None);
    }

    /// <summary>The runtime's own hashes differ from run to run.</summary>
    static int HashCode(long id, int rival) => unchecked((int)(id * 31 + rival * 7919 ^ id >> 32));
}
