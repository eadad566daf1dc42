namespace Plumefrolic;

/// <summary>How profiles and rooms show a course.</summary>
public sealed class CCourseProfileData
{
    [ExcelKey("ID")] public int mIndex;
    [ExcelKey("COURSE_ID")] public uint courseIdx;
    [ExcelKey("NAME")] public string courseNameLocalTxt = "";
    [ExcelKey("ICON_IMG")] public string iconNameTxt = "";
    [ExcelKey("MARK_IMG")] public string bgImgTxt = "";
}
