namespace Plumefrolic;

/// <summary>A piece of gear or costume. Clicking it shows its details.</summary>
public sealed class UI_ProfileGear : Component
{
    public Image Equip;
    public UIRankFrame EquipRankBg;

    /// <summary>The enchanting level. Fitted gear shows its fitting level instead.</summary>
    [Optional] public Q4Text? m_Enchant;

    /// <summary>The sum of its stats.</summary>
    [Optional] public Q4Text? m_Overall;

    /// <summary>The rank of the card in the gear, if there is one.</summary>
    [Optional] public UIRankFrame? m_SkillCard;
    [Optional] public Leaf? m_Fitting;
    [Optional] public Q4Text? m_FittingLevel;

    Action? showDetails;

    /// <summary>The improvements of a piece of gear.</summary>
    /// <param name="IsMaxEnchant">Whether it can't be enchanted any further.</param>
    /// <param name="CardRank">The rank of the card in it; 0 for none.</param>
    readonly record struct Improvements(int Enchant, bool IsMaxEnchant, int Fitting, int Overall, int CardRank);

    /// <summary>Shows the gear of one of the player's golfers.</summary>
    public void SetTabPlayerEquipImage(eCHAR_TYPE charType, ITEM_TYPE gearType)
    {
        ServerItemData gear = Inventory.GetHaveItem(Inventory.GetEquipServerIdx(charType, gearType));
        Show(charType, gearType, Inventory.GetWornOrDefaultItem(charType, gearType).table_idx, gear.rank,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(charType, gearType));
        ShowImprovements(new Improvements(gear.enchant_count, gear.IsMaxEnchant(), gear.fitting_count, gear.GetOverallStat(),
            Inventory.GetHaveItem(gear.equip_skillcard_slot).rank));
    }

    /// <summary>Shows the gear of another player's golfer.</summary>
    public void SetTabFriendEquipImage(FriendCharacterProfile profileInfo, ITEM_TYPE gearType)
    {
        (GEARITEM gear, int cardId, int cardLevel) = profileInfo.GetGear(gearType);
        Show(profileInfo.charType, gearType, gear.itemId, gear.itemRank,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(profileInfo, gearType));
        int cardPoints = Items.GetSkillCardData(cardId) is { } cardData
            ? (int)(Items.GetSkillCardEnchantData(cardData.enchantIndex, cardLevel)?.statValue ?? 0f) : 0;
        ShowImprovements(new Improvements(gear.enchantCount, Items.IsMaxEnchant(gear.itemId, gear.enchantCount), gear.fittingLevel,
            gear.totalAbt.Sum(static stat => stat) + cardPoints,
            cardId > 0 ? (int)Items.GetItem(cardId).rank : 0));
    }

    public void ShowCostume(eCHAR_TYPE charType, ITEM_TYPE part, int itemId, int rank)
    {
        Show(charType, part, itemId, rank, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(itemId, rank));
        ShowImprovements(default);
    }

    /// <summary>Shows an item, or the golfer's default one if there is none.</summary>
    void Show(eCHAR_TYPE golfer, ITEM_TYPE type, int id, int rank, Action showItemDetails)
    {
        ItemData item = Items.GetItem(id), defaultItem = Inventory.GetDefaultItem(golfer, type);
        showDetails = item != ItemData.NULL ? showItemDetails : defaultItem != ItemData.NULL ? () =>
            UIWindowManager.Instance?.ShowPopupNoticeItemInfo(defaultItem.table_idx) : null;
        if (item == ItemData.NULL) item = defaultItem;
        Equip.Object.Active = item != ItemData.NULL;
        if (item != ItemData.NULL) UIUtil.ShowPicture(item.path, Equip);
        EquipRankBg.Show(rank > 0 ? rank : (int)item.rank);
    }

    void ShowImprovements(Improvements improvements)
    {
        m_Enchant?.text = improvements.Enchant == 0 || improvements.Fitting > 0
            ? "" : improvements.IsMaxEnchant ? CTextData.GetText("GEAR_LAST_LEVEL") : $"+{improvements.Enchant}";
        m_Overall?.text = improvements.Overall > 0 ? GearText.Points(improvements.Overall) : "";
        m_Overall?.Color = CUtil.GetGearOverallEffectColor(improvements.Overall);
        m_SkillCard?.Object.Active = improvements.CardRank > 0;
        m_SkillCard?.Show(improvements.CardRank);
        m_Fitting?.Object.Active = improvements.Fitting > 0;
        m_Fitting?.SetLevelColor(isMaximum: improvements.Fitting >= Items.GearDefine.gearFittingMaxLevel);
        m_FittingLevel?.text = $"+{improvements.Fitting}";
    }

    public void OnClickInfo() => showDetails?.Invoke();
}
