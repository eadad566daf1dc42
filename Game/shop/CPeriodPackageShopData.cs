namespace Plumefrolic;

/// <summary>A daily reward of a package that pays for some days.</summary>
public sealed class CPeriodPackageShopData
{
    [ExcelKey("ID")] public int m_Id;
    [ExcelKey("OUT_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("OUT_TYPE_ID")] public int m_itemId;
    [ExcelKey("OUT_NCOUNT")] public int m_rewardCount;

    /// <summary>The number of days for which it is paid.</summary>
    [ExcelKey("DAILY")] public short m_dailyRewardCnt;
}
