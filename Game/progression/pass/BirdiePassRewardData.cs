namespace Plumefrolic;

/// <summary>The prize for a level of a season, on one of the two tracks.</summary>
public sealed class BirdiePassRewardData
{
    [ExcelKey("m_seasonId")] public int m_seasonId;
    [ExcelKey("m_birdiePassLevel")] public int m_birdiePassLevel;
    [ExcelKey("m_payType")] public eBIRDIE_PASS_REWARD_TYPE m_payType;
    [ExcelKey("m_itemType")] public eITEM_TYPE m_itemType;
    [ExcelKey("m_rewardId")] public uint m_rewardId;
    [ExcelKey("m_rewardCount")] public int m_rewardCount;

    /// <summary>The number to show instead of the real one; 0 for the real one.</summary>
    [ExcelKey("m_displayRewardCount")] public uint m_displayRewardCount;

    /// <summary>The picture to show instead of the item's own.</summary>
    [ExcelKey("m_icon")] public string m_icon = "";

    /// <summary>The name that is shown while the prize can't be taken yet.</summary>
    [ExcelKey("m_title")] public string m_title = "";

    public int ShownCount => m_displayRewardCount > 0 ? (int)m_displayRewardCount : m_rewardCount;
}
