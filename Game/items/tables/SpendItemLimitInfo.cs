namespace Q4;

/// <summary>How often each consumable may be used in a round of some modes.</summary>
public sealed class SpendItemLimitInfo
{
    public static readonly SpendItemLimitInfo NULL = new();

    [ExcelKey("ID")] public int infoIndex;
    [ExcelKey("TEE")] public int teeLimit;
    [ExcelKey("PERFECT")] public int perfectLimit;
    [ExcelKey("SKILL_GAGE")] public int skillGaugeLimit;
    [ExcelKey("DROPZONEGUIDE")] public int dropZoneGuideLimit;
    [ExcelKey("GUIDE_LINE")] public int guideLineLimit;
    [ExcelKey("WINDSHIELD")] public int windShieldLimit;
}
