namespace Plumefrolic;

/// <summary>The rule for which lucky events are announced to everybody.</summary>
public sealed class CChatNotice
{
    [ExcelKey("noticeType")] public eCHAT_SERVER_NOTICE noticeType = eCHAT_SERVER_NOTICE.NONE;

    /// <summary>Ranks of gear, separated by commas.</summary>
    [ExcelKey("gearGradeString")] public string gearGradeString = "";

    [ExcelKey("isActive")] public bool isActive;

    public bool IsGradeValid(int rank) => gearGradeString.Split(',').Contains($"{rank}");
}
