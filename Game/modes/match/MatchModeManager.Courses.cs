using System.Globalization;

namespace Q4;

/// <content>The courses on which the player's grade plays, and the holes of the running match.</content>
public sealed partial class MatchModeManager
{
    /// <summary>Setting: a match that was cut off goes on over the same holes.</summary>
    const string CourseKey = "MATCHMODE_COURSE";

    /// <summary>The player's own.</summary>
    public eMATCH_GRADE Grade => mMatchInfo?.grade ?? eMATCH_GRADE.TRAINEE;

    /// <summary>Whether none of them is still on its way.</summary>
    public bool TotalCourseDownloadComplete =>
        bundles.Find(row => row.grade == Grade)?.courseNames.All(AssetBundleManager.IsDownloadedCompleteCourse) != false;

    /// <summary>The numbers of the holes, and of the one that decides a match that is level; none for a whole stage.</summary>
    public IReadOnlyList<uint> RoomCourse
    {
        get => [.. Settings.Current.GetString(CourseKey).Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static hole => uint.Parse(hole, CultureInfo.InvariantCulture))];
        set => Settings.Current.Set(CourseKey, string.Join(' ', value));
    }

    /// <summary>Begins the holes of a match.</summary>
    public bool StartStage(uint stageId)
    {
        IReadOnlyList<uint> course = RoomCourse;
        return course.Count > 1 && CTerrain.Instance.SetStageHoleList(stageId, course, (byte)(course.Count - 1), matchRule: true)
            || CTerrain.Instance.StartMatchStage(stageId);
    }
}
