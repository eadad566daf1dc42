using Q4.GAME;

namespace Plumefrolic;

/// <summary>The bird points of a round, and what earned them.</summary>
/// <param name="Bonus">What the golfers' gear and meals have added to the rest.</param>
public sealed record RoundBirdPoints(IReadOnlyList<BirdPointLine> Lines, int Total, int Bonus)
{
    /// <summary>A round that the server has counted. It writes the bonus among the good shots.</summary>
    /// <param name="standing">The line for where the player stands: it has what the good shots leave.</param>
    public static RoundBirdPoints OfServer(float total, IReadOnlyList<SHOT_POINT_CNT> counts, BirdPointLine? standing = null)
    {
        int bonus = counts.Where(static entry => entry.type == eSHOT_COMPENSATION.BIRDPOINT_ABILITY).Sum(static entry => entry.cnt);
        int plain = Math.Max((int)total - bonus, 0);
        List<BirdPointLine> lines = LinesOf(counts.Select(static entry => (entry.type, (int)entry.cnt)));
        // Others may have moved a master since.
        if (standing is not null) lines.Add(standing with { Points = plain - lines.Sum(static line => line.Points) });
        return new RoundBirdPoints(lines, plain, bonus);
    }

    /// <summary>What a round that is played alone has earned so far. A match that was given up brings nothing for its scores.</summary>
    /// <param name="standing">What the round brings for where the player stands.</param>
    public static RoundBirdPoints OfRound(RoundingRecord round, CStage stage, bool gaveUp, BirdPointLine? standing = null)
    {
        List<BirdPointLine> lines = LinesOf(InGameDataManager.GetDetailedMyBirdpointCountRecords(round, stage)
            .Where(entry => !gaveUp || entry.Kind is < eSHOT_COMPENSATION.PAR or > eSHOT_COMPENSATION.HOLEINONE));
        if (standing is not null) lines.Add(standing);
        return new RoundBirdPoints(lines, (int)lines.Sum(static line => line.Points), 0);
    }

    /// <summary>The same once the server has paid it. A meal may have ended on the way.</summary>
    public RoundBirdPoints Paid(int points) => new(Lines, Math.Min(Total, points), Math.Max(points - Total, 0));

    static List<BirdPointLine> LinesOf(IEnumerable<(eSHOT_COMPENSATION Kind, int Count)> earned) =>
    [
        .. earned.Where(static entry => entry.Count > 0 && CGamePoint.GetGamePointValue(entry.Kind) > 0f).Select(static entry =>
            new BirdPointLine(CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)entry.Kind]), entry.Count,
                entry.Count * CGamePoint.GetGamePointValue(entry.Kind))),
    ];
}
