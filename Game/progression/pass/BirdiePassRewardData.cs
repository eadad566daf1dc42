namespace Plumefrolic;

/// <summary>What a level of a season pays on one of the two tracks.</summary>
public sealed class BirdiePassRewardData
{
    [ExcelKey("m_seasonId")] public int m_seasonId;
    [ExcelKey("m_birdiePassLevel")] public int m_birdiePassLevel;
    [ExcelKey("m_payType")] public eBIRDIE_PASS_REWARD_TYPE m_payType;
    [ExcelKey("m_itemType")] public eITEM_TYPE m_itemType;
    [ExcelKey("m_rewardId")] public uint m_rewardId;
    [ExcelKey("m_rewardCount")] public int m_rewardCount;

    /// <summary>Another number to show; 0 for the real one.</summary>
    [ExcelKey("m_displayRewardCount")] public uint m_displayRewardCount;

    /// <summary>Another picture than the thing's own.</summary>
    [ExcelKey("m_icon")] public string m_icon = "";

    /// <summary>What it is called, to those who can't take it yet.</summary>
    [ExcelKey("m_title")] public string m_title = "";

    public int ShownCount => m_displayRewardCount > 0 ? (int)m_displayRewardCount : m_rewardCount;
}
