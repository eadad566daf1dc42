namespace Plumefrolic;

/// <summary>How profiles and rooms show a course.</summary>
public sealed class CCourseProfileData
{
    [ExcelKey("ID")] public int mIndex;
    [ExcelKey("COURSE_ID")] public uint courseIdx;
    [ExcelKey("NAME")] public string courseNameLocalTxt = "";
    [ExcelKey("ICON_IMG")] public string iconNameTxt = "";
    [ExcelKey("MARK_IMG")] public string bgImgTxt = "";

    /// <summary>Whether rounds begin there: each tee of a course is a stage of its own.</summary>
    public bool HasTee(int tee) => CStageData.Instance.GetStage(courseIdx * 100 + (uint)tee) is not null;
}
