/*
 * Formats one team's shot data as texts for display. Averages go through FormatAverage, which
 * receives the formatter for percentages or distances, and counts go through FormatShare. Both
 * show a dash when there is nothing to measure.
 */
namespace Q4;

/// <summary>The statistics of a team for some holes, as far as they have been shown.</summary>
public sealed class TeamMatchStatistics(IReadOnlyList<TeamMatchShotData> holes)
{
    /// <summary>
    /// Fixed at construction, unlike the averages, which are computed on each access. More holes
    /// therefore need a new object.
    /// </summary>
    readonly int strokes = holes.Sum(static hole => hole.PuttingOutCount), putts = holes.Sum(static hole => hole.PuttingCount);

    public string Fairways => FormatAverage(static hole => hole.LongShotCount, static hole => hole.FairwayInRegulation, FormatPercent);

    public string Greens => FormatAverage(static hole => hole.ApproachCount, static hole => hole.GreenRate, FormatPercent);

    public string ChipIns => $"{holes.Sum(static hole => hole.ChipIn)}";

    public string Putts => FormatShare(holes.Count(static hole => hole.IsPlayShotHoleOut()), putts);

    public string NearPin =>
        FormatAverage(static hole => hole.ApproachCount, static hole => hole.AverageNearPin,
            static metres => DistanceUnits.GetDistanceString(metres));

    public string PerfectShots => FormatShare(holes.Sum(static hole => hole.PerfectCount), strokes);

    public string NiceShots => FormatShare(holes.Sum(static hole => hole.NiceCount), strokes);

    /// <summary>Holes without such a shot are ignored.</summary>
    string FormatAverage(Func<TeamMatchShotData, int> getShotCount, Func<TeamMatchShotData, float> getValue, Func<float, string> format)
    {
        // The average is per hole, not per shot: rates of 0.5 and 1 give 75% even if the first
        // hole had more shots.
        float[] values = [.. holes.Where(hole => getShotCount(hole) > 0).Select(getValue)];
        // Average throws on an empty array, so this case is handled first.
        return values.Length == 0 ? "-" : format(values.Average());
    }

    static string FormatPercent(float fraction) => $"{MathF.Round(Math.Clamp(fraction, 0f, 1f) * 100f)}%";

    /// <summary>
    /// The cast prevents an integer division, which would turn 3 of 4 into 0%.
    /// </summary>
    static string FormatShare(int count, int total) => total == 0 ? "-" : $"{count}/{total} ({FormatPercent((float)count / total)})";
}
