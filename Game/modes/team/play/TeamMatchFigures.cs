/*
 * Turns the shot data of some holes into display texts for one team. Rates and distances go
 * through Mean, which gives each hole with such a shot the same weight, and counts go through Of,
 * which adds their share of a total.
 */
namespace Q4;

/// <summary>What a team's strokes of some holes come to, as far as they have been shown.</summary>
public sealed class TeamMatchFigures(IReadOnlyList<TeamMatchShotData> holes)
{
    /// <summary>
    /// Both totals are counted once at construction, while the properties read the holes on each
    /// access. Create a new object when more holes have been shown.
    /// </summary>
    readonly int strokes = holes.Sum(static hole => hole.PuttingOutCount), putts = holes.Sum(static hole => hole.PuttingCount);

    public string Fairways => Percent(Mean(static hole => hole.LongShotCount, static hole => hole.FairwayInRegulation));

    public string Greens => Percent(Mean(static hole => hole.ApproachCount, static hole => hole.GreenRate));

    public string ChipIns => $"{holes.Sum(static hole => hole.ChipIn)}";

    public string Putts => Of(holes.Count(static hole => hole.IsPlayShotHoleOut()), putts);

    public string NearPin => Units.GetDistanceString(Mean(static hole => hole.ApproachCount, static hole => hole.AverageNearPin));

    public string Perfect => Of(holes.Sum(static hole => hole.PerfectCount), strokes);

    public string Nice => Of(holes.Sum(static hole => hole.NiceCount), strokes);

    /// <summary>Holes without such a shot say nothing.</summary>
    float Mean(Func<TeamMatchShotData, int> shots, Func<TeamMatchShotData, float> figure) =>
        holes.Where(hole => shots(hole) > 0).Select(figure).DefaultIfEmpty().Average();

    static string Percent(float share) => $"{MathF.Round(Math.Clamp(share, 0f, 1f) * 100f)}%";

    /// <summary>
    /// 3 of 4 become "3/4 (75%)". A total of 0 gives a dash instead of a division by zero.
    /// </summary>
    static string Of(int count, int all) => all == 0 ? "-" : $"{count}/{all} ({Percent((float)count / all)})";
}
