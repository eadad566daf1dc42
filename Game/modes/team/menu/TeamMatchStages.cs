namespace Plumefrolic;

/// <summary>The names of the stages for team matches.</summary>
static class TeamMatchStages
{
    /// <summary>A stage's name also contains the way round, which the course's name doesn't.</summary>
    public static string GetCourseName(CStage stage) => CTextData.GetText(stage.mName).Split(':')[0];

    /// <summary>Any stage of a course.</summary>
    public static CStage? FindStageOfCourse(int course) =>
        CStageData.Instance.GetStage(
            (uint)TeamMatches.TeamMatchBuffCourseDic.Keys.FirstOrDefault(stage => TeamMatchManager.GetCourseOfStage(stage) == course));
}
