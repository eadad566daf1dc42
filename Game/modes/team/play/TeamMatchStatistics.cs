namespace Q4;

/// <summary>The statistics of a team for some holes, as far as they have been shown.</summary>
public sealed class TeamMatchStatistics(IReadOnlyList<TeamMatchShotData> holes)
{
    readonly int strokes = holes.Sum(static hole => hole.PuttingOutCount), putts = holes.Sum(static hole => hole.PuttingCount);

    public string Fairways => Mean(static hole => hole.LongShotCount, static hole => hole.FairwayInRegulation, Percent);

    public string Greens => Mean(static hole => hole.ApproachCount, static hole => hole.GreenRate, Percent);

    public string ChipIns => $"{holes.Sum(static hole => hole.ChipIn)}";

    public string Putts => Of(holes.Count(static hole => hole.IsPlayShotHoleOut()), putts);

    public string NearPin =>
        Mean(static hole => hole.ApproachCount, static hole => hole.AverageNearPin, static metres => Units.GetDistanceString(metres));

    public string Perfect => Of(holes.Sum(static hole => hole.PerfectCount), strokes);

    public string Nice => Of(holes.Sum(static hole => hole.NiceCount), strokes);

    /// <summary>Holes without such a shot are ignored.</summary>
    string Mean(Func<TeamMatchShotData, int> shots, Func<TeamMatchShotData, float> figure, Func<float, string> write)
    {
        float[] known = [.. holes.Where(hole => shots(hole) > 0).Select(figure)];
        return known.Length == 0 ? "-" : write(known.Average());
    }

    static string Percent(float fraction) => $"{MathF.Round(Math.Clamp(fraction, 0f, 1f) * 100f)}%";

    static string Of(int count, int all) => all == 0 ? "-" : $"{count}/{all} ({Percent((float)count / all)})";
}
