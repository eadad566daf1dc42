namespace Q4;

/// <content>The courses on which the player's grade plays, and the holes of the running match.</content>
public sealed partial class MatchModeManager
{
    /// <summary>The player's grade.</summary>
    public eMATCH_GRADE Grade => mMatchInfo?.grade ?? eMATCH_GRADE.TRAINEE;

    /// <summary>How many holes the player's next match has.</summary>
    public int HoleCount => Math.Max(GetMatchGradeCourseRule(Grade)?.playHole ?? 1, 1);

    public IReadOnlyList<string> CoursesOfGrade => courseNameRows.Find(row => row.grade == Grade)?.courseNames ?? [];

    /// <summary>
    /// The hole numbers of the current match, followed by the extra hole for a draw; empty if a whole stage is played. A saved match
    /// restores them.
    /// </summary>
    public IReadOnlyList<uint> MatchHoleIds { get; set; } = [];

    /// <summary>Begins the holes of a match.</summary>
    public bool StartStage(uint stageId)
    {
        IReadOnlyList<uint> course = MatchHoleIds;
        return course.Count > 1 && Terrain.SetStageHoleList(stageId, course, (byte)(course.Count - 1), matchRule: true)
            || Terrain.StartMatchStage(stageId);
    }
}
