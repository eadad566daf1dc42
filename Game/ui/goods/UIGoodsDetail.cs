namespace Plumefrolic;

/// <summary>The details of a wearable item: its stats, and the bonuses of its set.</summary>
public sealed class UIGoodsDetail : Component
{
    public UIRankFrame m_Frame;
    public Image m_Art;
    public Q4Text m_Rank;
    public Q4Text m_Name;
    public UIRect m_Stats;
    public Q4Text m_Text;

    public void Show(ShelfItem entry, eCHAR_TYPE golfer)
    {
        m_Frame.Show(entry.Rank);
        UIUtil.ChangeSprite("Icons/", entry.Item.path, m_Art);
        m_Rank.TextKey = $"RANK_{entry.Rank}";
        m_Name.TextKey = entry.Item.name;
        m_Stats.Object.Active = entry.Item.IsGear();
        m_Text.text = entry.Item.IsGear() ? DescribeSet(entry.Item, golfer) : Describe(entry.Item);
        if (!entry.Item.IsGear()) return;
        int[] wornStats = Inventory.GetGearItemAbility(golfer, entry.Item.type, originStat: true);
        UIGoodsStat.ShowAll(m_Stats.Object.GetAllInChildren<UIGoodsStat>(), entry.Stats, wornStats);
    }

    static string Describe(ItemData item) => PCIBuffManager.Instance.LastTime(item.table_idx) is { Length: > 0 } remainingTime
        ? $"{CTextData.GetText(item.desc)}\n{CTextData.GetTextFormat("GOODS_LASTS", remainingTime)}" : CTextData.GetText(item.desc);

    /// <summary>Describes the bonuses of the gear's set, and the golfer's progress towards them.</summary>
    static string DescribeSet(ItemData gear, eCHAR_TYPE golfer)
    {
        if (Items.GetGearSetItemData(gear.gearInfo.setGroupID) is not { } set) return CTextData.GetText(gear.desc);
        IEnumerable<string> bonuses = set.Tiers.SelectMany(tier => tier.AbilityIds
            .Select(Items.GetAbilityData).OfType<AbilityData>()
            .Select(ability => CTextData.GetTextFormat("GOODS_SET", tier.Count, ability.GetDescStr())));
        int wornPieces = Enumerable.Range((int)ITEM_TYPE.WOOD, (int)ITEM_TYPE.GOLF_BALL).Count(type =>
            Inventory.GetGearSetItemState((ITEM_TYPE)type, set.idx, golfer, setSubGroupId: 0) == eGEAR_SETITEM_STATE.EQUIP);
        return string.Join('\n', bonuses.Prepend(CTextData.GetTextFormat("GOODS_SET_WORN", wornPieces)));
    }
}
