namespace Plumefrolic;

/// <summary>An item that a lucky box may contain.</summary>
public sealed class CLuckeyBagData
{
    [ExcelKey("NUMBER")] public int m_bagID;
    [ExcelKey("GROUP")] public int m_groupID;
    [ExcelKey("TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("REWARD_ID")] public int m_rewardItemID;
    [ExcelKey("NCOUNT")] public ulong m_itemCount;

    /// <summary>The probability relative to the other items of its group.</summary>
    [ExcelKey("REWARD_RATE")] public float m_itemCost;
}
