namespace Plumefrolic;

/// <summary>The possible contents of lucky boxes, by bag and group.</summary>
public sealed class CLuckyBag : Singleton<CLuckyBag>
{
    readonly Dictionary<(int Bag, int Group), List<CLuckeyBagData>> m_luckeyBagTypeItemDic = [];

    protected override void OnInstance()
    {
        foreach (CLuckeyBagData item in BinaryParser.StartLoadData<CLuckeyBagData>("LUCKYBAG_TABLE_data"))
            m_luckeyBagTypeItemDic.GetOrAddList((item.m_bagID, item.m_groupID)).Add(item);
    }

    public IReadOnlyList<CLuckeyBagData>? GetItemsByBagGroupId(int bagId, int groupId) =>
        m_luckeyBagTypeItemDic.GetValueOrDefault((bagId, groupId));

    public bool CanHold(eITEM_TYPE type, int itemId) =>
        m_luckeyBagTypeItemDic.Values.Any(
            contents => contents.Exists(content => content.m_rewardType == type && content.m_rewardItemID == itemId));

    /// <summary>The probability of each item in a box, in percent.</summary>
    public IEnumerable<(CLuckeyBagData Content, float Percent)> GetChances(int boxId)
    {
        IReadOnlyList<LuckyBoxData> groups = Items.GetLuckyBoxDataList(boxId) ?? [];
        float totalRate = groups.Sum(static group => group.reward_rate);
        foreach (LuckyBoxData group in groups)
        {
            IReadOnlyList<CLuckeyBagData> contents = GetItemsByBagGroupId(group.luckyNumber, group.group) ?? [];
            float groupRate = contents.Sum(static content => content.m_itemCost);
            foreach (CLuckeyBagData content in contents)
                yield return (content, 100f * group.reward_rate / totalRate * content.m_itemCost / groupRate);
        }
    }
}
