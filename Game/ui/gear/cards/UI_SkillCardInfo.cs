/*
 * Draws one skill card, whether owned or not. A plain ItemData is wrapped in a temporary
 * ServerItemData at level 1, so both ways in end in the same SetData. That takes the name, picture
 * and rank from the item, the bonus from the level, and the maximum level and kind of gear from
 * the card data.
 */
namespace Plumefrolic;

/// <summary>The details of a skill card: its current bonus, its level, and the gear that it fits.</summary>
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

    /// <summary>The kind of gear that the card fits.</summary>
    public Image m_ImgType;
    public Q4Text m_TextFits;

    /// <summary>Whether the selected golfer wears gear of this kind without a card.</summary>
    static bool WearsGearWithoutCard(ITEM_TYPE gear) =>
        Inventory.GetHaveItem(Inventory.GetEquipServerIdx(Golfers.CurrentCharacter, gear)) is var wornGear
        && wornGear != ServerItemData.NULL
            && wornGear.equip_skillcard_slot == 0;

    /// <summary>Shows a new card.</summary>
    public void SetData(ItemData card) =>
        SetData(new ServerItemData { table_idx = card.table_idx, rank = (byte)card.rank, enchant_count = 1 });

    public void SetData(ServerItemData card)
    {
        ItemData item = card.itemInfo;
        SkillCardData? cardData = Items.GetSkillCardData(card.table_idx);
        SkillCardEnchantData? level = card.GetCardLevel();
        // Falls back to 1 without card data, because the level is divided by it below.
        int max = cardData?.maxEnchant ?? 1;
        m_Frame.Show((int)item.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_Rank.TextKey = $"RANK_{(int)item.rank}";
        m_TextItemName.TextKey = item.name;
        m_TextItemLevel.text = CTextData.GetTextFormat("CARD_LEVEL_OF", card.enchant_count, max);
        // The cast keeps the fraction: level 3 of 5 fills 0.6, where whole numbers would give 0.
        m_Level.SetQuietly((float)card.enchant_count / max);
        // Without level data, the item's own description stands in.
        m_TextItemDesc.text = level?.GetDescStr() ?? CTextData.GetText(item.desc);
        m_TextBonusStat.Content = $"+{GearText.Points((int)(level?.statValue ?? 0f))}";
        m_TextStat.text = level is null ? "" : GearText.StatName(level.m_eStatType);
        // The kind of gear is known only from the card data, so the rest needs it.
        if (cardData is null) return;
        UIUtil.ChangeSprite("Icons/", SkillCardRules.GetGearPicture(cardData.type), m_ImgType);
        m_TextFits.text = CTextData.GetText($"CARD_FITS_{cardData.type}");
        // Adds to the text set just above; without that, repeated calls would pile up the note.
        if (WearsGearWithoutCard(cardData.type)) m_TextFits.text += $" {CTextData.GetText("CARD_HAS_ROOM")}";
    }
}
