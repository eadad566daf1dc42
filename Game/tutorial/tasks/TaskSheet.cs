using Q4.GAME;

namespace Plumefrolic;

/// <summary>The player's score sheet, as the tasks of an act read it.</summary>
/// <param name="IsOver">Some tasks only count when the last hole is played.</param>
public sealed record TaskSheet(RoundingRecord Round, bool IsOver)
{
    public IReadOnlyList<Record> Holes => Round.mRecords.HoleRecordsList;

    /// <summary>The finished holes on which a task holds, from the first to the last.</summary>
    public IEnumerable<Record> HolesOf(QuestData task) =>
        Holes.Where(hole => hole.mHoleOut && (task.mHole == 0 || task.mHole == hole.mHole)).OrderBy(static hole => hole.mHole);

    /// <summary>Those holes, and the strokes of the one in play.</summary>
    public IEnumerable<Record> StrokesOf(QuestData task) =>
        Round.mRecords.GetLastShotRecord() is { } last && (task.mHole == 0 || task.mHole == last.mHole)
            ? HolesOf(task).Append(last) : HolesOf(task);

    public float Percent(Func<Record, bool> isGood, Func<Record, bool> counts) =>
        Holes.Count(hole => counts(hole) && isGood(hole)) * 100f / Math.Max(Holes.Count(counts), 1);
}
