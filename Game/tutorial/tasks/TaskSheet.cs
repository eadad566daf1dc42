using Q4.GAME;

namespace Plumefrolic;

/// <summary>The player's score sheet, as the tasks of an act use it.</summary>
/// <param name="IsOver">Whether the last hole was played, because some tasks only count then.</param>
public sealed record TaskSheet(RoundingRecord Round, bool IsOver)
{
    public IReadOnlyList<Record> Holes => Round.mRecords.HoleRecordsList;

    /// <summary>The finished holes to which a task applies, in their order.</summary>
    public IEnumerable<Record> GetHoles(QuestData task) =>
        Holes.Where(hole => hole.mHoleOut && (task.mHole == 0 || task.mHole == hole.mHole)).OrderBy(static hole => hole.mHole);

    /// <summary>The same holes, and the strokes of the current one.</summary>
    public IEnumerable<Record> GetHolesAndCurrent(QuestData task) =>
        Round.mRecords.GetLastShotRecord() is { } last && (task.mHole == 0 || task.mHole == last.mHole)
            ? GetHoles(task).Append(last) : GetHoles(task);

    public float GetPercentage(Func<Record, bool> isGood, Func<Record, bool> isCounted) =>
        Holes.Count(hole => isCounted(hole) && isGood(hole)) * 100f / Math.Max(Holes.Count(isCounted), 1);
}
