namespace Plumefrolic;

/// <summary>What may come out of lucky boxes, by their bags and the groups in these.</summary>
public sealed class CLuckyBag : Singleton<CLuckyBag>
{
    readonly Dictionary<(int Bag, int Group), List<CLuckeyBagData>> m_luckeyBagTypeItemDic = [];

    protected override void OnInstance()
    {
        foreach (CLuckeyBagData item in BinaryParser.StartLoadData<CLuckeyBagData>("LUCKYBAG_TABLE_data"))
            m_luckeyBagTypeItemDic.ListOf((item.m_bagID, item.m_groupID)).Add(item);
    }

    public IReadOnlyList<CLuckeyBagData>? GetItemsByBagGroupId(int bagId, int groupId) =>
        m_luckeyBagTypeItemDic.GetValueOrDefault((bagId, groupId));
}
