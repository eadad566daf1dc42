namespace Plumefrolic;

/// <summary>A course as shown in profiles and rooms.</summary>
public sealed class CCourseProfileData
{
    [ExcelKey("ID")] public int mIndex;
    [ExcelKey("COURSE_ID")] public uint courseIdx;
    [ExcelKey("NAME")] public string courseNameLocalTxt = "";
    [ExcelKey("ICON_IMG")] public string iconNameTxt = "";
    [ExcelKey("MARK_IMG")] public string bgImgTxt = "";

    /// <summary>Each tee of a course is its own stage.</summary>
    public uint GetStageId(int tee) => courseIdx * 100 + (uint)tee;

    /// <summary>Whether rounds can start from this tee.</summary>
    public bool HasTee(int tee) => CStageData.Instance.GetStage(GetStageId(tee)) is not null;
}
