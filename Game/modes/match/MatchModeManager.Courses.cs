namespace Q4;

/// <content>The courses on which the player's grade plays.</content>
public sealed partial class MatchModeManager
{
    readonly List<MatchGradeCourses> courses = BinaryParser.StartLoadData<MatchGradeCourses>("MATCH_COURSE_NUMBER_TABLE_data");

    /// <summary>Nobody has played a match yet.</summary>
    static eMATCH_GRADE Grade => eMATCH_GRADE.TRAINEE;

    /// <summary>Whether none of them is still on its way.</summary>
    public bool TotalCourseDownloadComplete =>
        courses.Find(row => row.Grade == Grade)?.Bundles.All(AssetBundleManager.IsDownloadedCompleteCourse) != false;
}
