namespace Plumefrolic;

/// <summary>The details of a piece of gear that belongs to the player, is offered, or belongs to somebody else.</summary>
public sealed class UI_GearInfo : Component
{
    const float MaxEffectLevel = 4f;

    public UIRankFrame m_Frame;
    public Image m_ImgIcon;

    /// <summary>The more a club has been improved, the more it glows.</summary>
    public Image m_Glow;
    public Q4Text m_Rank;
    public Q4Text m_TextItemName;
    public Q4Text m_TextItemLevel;
    public SceneObject[] m_Stars;
    public Q4Text m_TextOverall;

    /// <summary>The only golfer who can wear the piece, and its fitting level.</summary>
    public Leaf m_Fitting;
    public Image m_ImgEquipChar;
    public Q4Text m_TextFittingLevel;

    public UIGoodsStat[] m_Stats;
    public UI_GearDetailStat m_DetailStat;
    public SceneObject m_SkillCardBg;
    public UIRankFrame m_SkillCardRank;
    public Image m_ImgSkillCard;
    public Q4Text m_TextSkillCard;
    public Q4Text m_TextSkillCardBonusStat;

    /// <summary>The card's additional effect.</summary>
    public Q4Text m_TextSkillCardDesc;
    public UI_GearSetInfo m_SetItemInfo;
    public Color m_NoCard;

    // The colours of a normal stat, and of the one that the card increases
    public Color m_Plain;
    public Color m_WithCard;

    ServerItemData shownGear = ServerItemData.NULL;

    /// <summary>Whether the stats are compared with the golfer's current gear. Other players' gear isn't compared.</summary>
    public bool ComparesStats { get; set; } = true;

    /// <summary>Called when the player touches the place for the card.</summary>
    public Action? CardTouched { get; set; }

    /// <summary>Shows a new piece.</summary>
    public void Init(ItemData gear, eCHAR_TYPE golfer) => Init(new ServerItemData
    {
        table_idx = gear.table_idx, rank = (byte)gear.rank, gear_abt = [.. gear.gearInfo.GetStats().Select(static stat => (short)stat)],
    }, golfer);

    /// <summary>Shows a piece that the player owns, compared for the golfer who wears it, or else for the selected one.</summary>
    public void Init(ServerItemData ownedGear) => Init(ownedGear,
        ownedGear.equip_char_slot == ServerItemData.NOBODY ? Golfers.CurrentCharacter : (eCHAR_TYPE)ownedGear.equip_char_slot);

    /// <param name="card">The card in another player's gear, which isn't in the player's own bag.</param>
    public void Init(ServerItemData gear, eCHAR_TYPE golfer, SkillCardEnchantData? card = null)
    {
        bool isOtherPiece = (gear.server_idx, gear.table_idx) != (shownGear.server_idx, shownGear.table_idx);
        shownGear = gear;
        ItemData item = gear.itemInfo;
        m_Frame.Show(gear.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_Glow.Color = Color.White.WithAlpha(item.type <= ITEM_TYPE.WEDGE ? gear.GetClubEffectLevel() / MaxEffectLevel : 0f);
        m_Rank.TextKey = $"RANK_{gear.rank}";
        m_TextItemName.TextKey = item.name;
        m_TextItemLevel.text = CTextData.GetTextFormat("GEAR_LEVEL_OF", gear.enchant_count, item.gearInfo.maxEnchant);
        UIUtil.ShowFirst(m_Stars, gear.rank);
        ShowFitting();
        card ??= Inventory.GetHaveItem(gear.equip_skillcard_slot).GetCardLevel();
        ShowStats(golfer, card);
        ShowCard(card);
        m_DetailStat.Show(gear, card);
        m_SetItemInfo.Show(gear, golfer);
        // an update keeps what the player is reading
        if (isOtherPiece) m_DetailStat.Object.Active = m_SetItemInfo.m_PartList.Active = false;
    }

    void ShowFitting()
    {
        m_Fitting.Object.Active = shownGear.fitting_count > 0;
        m_Fitting.SetLevelColor(isMaximum: shownGear.IsMaxFitting());
        m_TextFittingLevel.text = $"+{shownGear.fitting_count}";
        if (shownGear.fitting_char_slot != ServerItemData.NOBODY)
            UIUtil.ShowGolferIcon((eCHAR_TYPE)shownGear.fitting_char_slot, m_ImgEquipChar);
    }

    void ShowStats(eCHAR_TYPE golfer, SkillCardEnchantData? card)
    {
        int[] stats = [.. shownGear.gear_abt];
        if (card is { m_eStatType: < eABILITY_TYPE.MAX }) stats[(int)card.m_eStatType] += (int)card.statValue;
        m_TextOverall.text = CTextData.GetTextFormat("GEAR_IN_ALL", GearText.Points(stats.Sum()));
        UIGoodsStat.ShowAll(m_Stats, stats,
            ComparesStats ? Inventory.GetGearItemAbility(golfer, shownGear.itemInfo.type, originStat: true) : stats);
        for (int i = 0; i < m_Stats.Length; i++)
            m_Stats[i].m_Value.Color = card is not null && i == (int)card.m_eStatType ? m_WithCard : m_Plain;
    }

    void ShowCard(SkillCardEnchantData? card)
    {
        m_SkillCardBg.Active = card is not null || CardTouched is not null; // a card can't be added to another player's gear
        m_SkillCardRank.Object.Active = card is not null;
        m_SkillCardRank.Show((int)(card?.m_sSkillCardData?.rank ?? 0));
        UIUtil.ChangeSprite("Icons/", card?.m_sSkillCardData?.img_icon ?? "card", m_ImgSkillCard);
        m_ImgSkillCard.Color = card is null ? m_NoCard : Color.White;
        m_TextSkillCard.text = card?.m_sSkillCardData is { } cardData
            ? CTextData.GetTextFormat("GEAR_CARD_IN_IT", CTextData.GetText(cardData.name), card.lv)
            : CTextData.GetText("GEAR_CARD_NONE");
        m_TextSkillCardBonusStat.text = card is null ? "" : GearText.CardBonus(card);
        m_TextSkillCardDesc.Object.Active = card is not null;
        m_TextSkillCardDesc.text = card?.GetDescStr() ?? "";
    }

    public void OnClickSkillCard() => CardTouched?.Invoke();

    public void OnClickDetailStat() => m_DetailStat.Object.Active = !m_DetailStat.Object.Active;
}
