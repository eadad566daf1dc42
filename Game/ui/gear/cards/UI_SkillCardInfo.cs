namespace Plumefrolic;

/// <summary>All about one skill card: what it gives now, how far it has come, and where it fits.</summary>
public sealed class UI_SkillCardInfo : Component
{
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Q4Text m_Rank;
    public Q4Text m_TextItemName;
    public Q4Text m_TextItemLevel;
    public Slider m_Level;
    public Q4Text m_TextItemDesc;
    public Lettering m_TextBonusStat;
    public Q4Text m_TextStat;
    public Q4Text m_TextFits;

    /// <summary>As it is when it is new.</summary>
    public void SetData(ItemData card) =>
        SetData(new ServerItemData { table_idx = card.table_idx, rank = (byte)card.rank, enchant_count = 1 });

    public void SetData(ServerItemData card)
    {
        ItemData item = card.itemInfo;
        SkillCardData? known = Items.GetSkillCardData(card.table_idx);
        SkillCardEnchantData? level = card.GetCardLevel();
        int most = known?.maxEnchant ?? 1;
        m_Frame.Show((int)item.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_Rank.TextKey = $"RANK_{(int)item.rank}";
        m_TextItemName.TextKey = item.name;
        m_TextItemLevel.text = CTextData.GetTextFormat("CARD_LEVEL_OF", card.enchant_count, most);
        m_Level.SetQuietly((float)card.enchant_count / most);
        m_TextItemDesc.text = level?.GetDescStr() ?? CTextData.GetText(item.desc);
        m_TextBonusStat.Content = $"+{GearWords.Points((int)(level?.statValue ?? 0f))}";
        m_TextStat.text = level is null ? "" : GearWords.Stat(level.m_eStatType);
        m_TextFits.text = known is { type: >= ITEM_TYPE.WOOD and <= ITEM_TYPE.GOLF_BALL }
            ? CTextData.GetTextFormat("CARD_FITS", CTextData.GetText(ItemData.GetTextKey(known.type))) : CTextData.GetText("CARD_FITS_ALL");
    }
}
