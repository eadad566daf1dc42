namespace Plumefrolic;

/// <summary>Which luck of a player everybody hears of.</summary>
public sealed class CChatNotice
{
    [ExcelKey("noticeType")] public eCHAT_SERVER_NOTICE noticeType = eCHAT_SERVER_NOTICE.NONE;

    /// <summary>Ranks of gear, with commas between.</summary>
    [ExcelKey("gearGradeString")] public string gearGradeString = "";

    [ExcelKey("isActive")] public bool isActive;

    public bool IsGradeValid(int rank) => gearGradeString.Split(',').Contains($"{rank}");
}
