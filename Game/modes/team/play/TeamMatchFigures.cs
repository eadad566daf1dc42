namespace Q4;

/// <summary>What a team's strokes of some holes come to, as far as they have been shown.</summary>
public sealed class TeamMatchFigures(IReadOnlyList<TeamMatchShotData> holes)
{
    readonly int strokes = holes.Sum(static hole => hole.PuttingOutCount), putts = holes.Sum(static hole => hole.PuttingCount);

    public string Fairways => Percent(holes.Sum(static hole => hole.FairwayInRegulation) / holes.Count);

    /// <summary>Holes without an approach don't count.</summary>
    public string Greens =>
        Percent(holes.Where(static hole => hole.ApproachCount > 0).Select(static hole => hole.GreenRate).DefaultIfEmpty().Average());

    public string ChipIns => $"{holes.Sum(static hole => hole.ChipIn)}";

    public string Putts => Of(holes.Count(static hole => hole.IsPlayShotHoleOut()), putts);

    public string NearPin => Units.GetDistanceString(holes.Sum(static hole => hole.AverageNearPin) / holes.Count);

    public string Perfect => Of(holes.Sum(static hole => hole.PerfectCount), strokes);

    public string Nice => Of(holes.Sum(static hole => hole.NiceCount), strokes);

    static string Percent(float share) => $"{MathF.Round(Math.Clamp(share, 0f, 1f) * 100f)}%";

    static string Of(int count, int all) => all == 0 ? "-" : $"{count}/{all} ({Percent((float)count / all)})";
}
