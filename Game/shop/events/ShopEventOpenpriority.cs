namespace Q4;

/// <summary>The tab with which the events board opens for a range of levels.</summary>
public sealed class ShopEventOpenpriority
{
    [ExcelKey("LEVEL_MIN")] public int minLevel;
    [ExcelKey("LEVEL_MAX")] public int maxLevel;
    [ExcelKey("TAP_INDEX")] public int viewTapIndex;
}
