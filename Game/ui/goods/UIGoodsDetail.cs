namespace Plumefrolic;

/// <summary>All about one thing to wear: what it gives, alone and with others of its line.</summary>
public sealed class UIGoodsDetail : Component
{
    public SceneObject[] m_Grounds;
    public Image m_Art;
    public Q4Text m_Rank;
    public Q4Text m_Name;
    public UIRect m_Stats;
    public Q4Text m_Text;

    public void Show(ShelfItem shown, eCHAR_TYPE golfer)
    {
        UIUtil.ShowOnly(m_Grounds, shown.Rank - 1);
        UIUtil.ChangeSprite("Icons/", shown.Item.path, m_Art);
        m_Rank.TextKey = $"RANK_{shown.Rank}";
        m_Name.TextKey = shown.Item.name;
        m_Stats.Object.Active = shown.Item.IsGear();
        m_Text.text = shown.Item.IsGear() ? DescribeSet(shown.Item) : CTextData.GetText(shown.Item.desc);
        if (!shown.Item.IsGear()) return;
        int[] worn = InventoryManager.Instance.GetGearItemAbility(golfer, shown.Item.type, originStat: true);
        List<UIGoodsStat> rows = m_Stats.Object.GetAllBelow<UIGoodsStat>();
        for (int i = 0; i < rows.Count; i++) rows[i].Show(shown.Stats[i], worn[i]);
    }

    static string DescribeSet(ItemData gear)
    {
        if (ItemManager.Instance.GetGearSetItemData(gear.gearInfo.setGroupID) is not { } set) return CTextData.GetText(gear.desc);
        IEnumerable<string> bonuses = set.Tiers.SelectMany(tier => tier.AbilityIds
            .Select(ItemManager.Instance.GetAbilityData).OfType<AbilityData>()
            .Select(ability => CTextData.GetTextFormat("GOODS_SET", tier.Count, ability.GetDescStr())));
        return string.Join('\n', bonuses);
    }
}
