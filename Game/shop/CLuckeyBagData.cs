namespace Plumefrolic;

/// <summary>A thing that may be in a lucky box.</summary>
public sealed class CLuckeyBagData
{
    [ExcelKey("NUMBER")] public int m_bagID;
    [ExcelKey("GROUP")] public int m_groupID;
    [ExcelKey("TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("REWARD_ID")] public int m_rewardItemID;
    [ExcelKey("NCOUNT")] public ulong m_itemCount;

    /// <summary>How often it comes, beside the others of its group.</summary>
    [ExcelKey("REWARD_RATE")] public float m_itemCost;
}
