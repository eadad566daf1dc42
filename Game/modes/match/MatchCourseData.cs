namespace Q4;

/// <summary>The stages on which a grade plays its matches.</summary>
public sealed class MatchCourseData
{
    [ExcelKey("ID")] public int course_idx;
    [ExcelKey("GRADE")] public eMATCH_GRADE match_grade;
    [ExcelKey("NAME")][TextKey] public string name = "";
    [ExcelKey("STAGE_LINK")] public int[] stage_list = [];

    /// <summary>The total length of a match in metres.</summary>
    [ExcelKey("DISTANCE")] public int distance;

    [ExcelKey("PLAY_HOLE")] public int playHole;

    /// <summary>One stage per course, even if several of its stages are played.</summary>
    public CStage[] GetCourses() =>
        [.. stage_list.Select(static stage => CStageData.Instance.GetStage((uint)stage)).OfType<CStage>()
            .DistinctBy(static stage => stage.mCourseImage)];

    /// <summary>From which tees matches are played on a course.</summary>
    public IEnumerable<int> GetTees(string picture) => stage_list.Select(static stage => CStageData.Instance.GetStage((uint)stage))
        .Where(stage => stage?.mCourseImage == picture).Select(static stage => (int)(stage!.GetHoleByIndex(1)?.mTee ?? 0))
        .Distinct().Order();

    public string[] GetPictures() => Array.ConvertAll(GetCourses(), static stage => stage.mCourseImage);
}
