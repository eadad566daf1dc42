namespace Plumefrolic;

/// <summary>How the stages of team matches are called.</summary>
static class TeamMatchStages
{
    /// <summary>The way round is part of a stage's name, but not of its course's.</summary>
    public static string NameOf(CStage stage) => CTextData.GetText(stage.mName).Split(':')[0];

    /// <summary>Any stage of a course.</summary>
    public static CStage? OfCourse(int course) =>
        CStageData.Instance.GetStage(
            (uint)TeamMatches.TeamMatchBuffCourseDic.Keys.FirstOrDefault(stage => TeamMatchManager.CourseOf(stage) == course));
}
