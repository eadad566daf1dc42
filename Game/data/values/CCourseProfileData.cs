namespace Plumefrolic;

/// <summary>How profiles and rooms show a course.</summary>
public sealed class CCourseProfileData
{
    [ExcelKey("ID")] public int mIndex;
    [ExcelKey("COURSE_ID")] public uint courseIdx;
    [ExcelKey("NAME")] public string courseNameLocalTxt = "";
    [ExcelKey("ICON_IMG")] public string iconNameTxt = "";
    [ExcelKey("MARK_IMG")] public string bgImgTxt = "";

    /// <summary>Each tee of a course is a stage of its own.</summary>
    public uint StageOf(int tee) => courseIdx * 100 + (uint)tee;

    /// <summary>Whether rounds begin there.</summary>
    public bool HasTee(int tee) => CStageData.Instance.GetStage(StageOf(tee)) is not null;
}
