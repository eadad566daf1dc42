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
    /// <param name="IsLast">Whether it can't be enchanted any further.</param>
    /// <param name="Card">The rank of the card in it; 0 for none.</param>
    readonly record struct Worth(int Enchant, bool IsLast, int Fitting, int Overall, int Card);

    /// <summary>Shows the gear of one of the player's golfers.</summary>
    public void SetTabPlayerEquipImage(eCHAR_TYPE charType, ITEM_TYPE gearType)
    {
        ServerItemData gear = Bag.GetHaveItem(Bag.GetEquipServerIdx(charType, gearType));
        Show(charType, gearType, Bag.GetWornOrOwn(charType, gearType).table_idx, gear.rank,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(charType, gearType));
        ShowWorth(new Worth(gear.enchant_count, gear.IsMaxEnchant(), gear.fitting_count, gear.GetOverallStat(),
            Bag.GetHaveItem(gear.equip_skillcard_slot).rank));
    }

    /// <summary>Shows the gear of another player's golfer.</summary>
    public void SetTabFriendEquipImage(FriendCharacterProfile profileInfo, ITEM_TYPE gearType)
    {
        (GEARITEM gear, int card, int level) = profileInfo.GetGear(gearType);
        Show(profileInfo.charType, gearType, gear.itemId, gear.itemRank,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(profileInfo, gearType));
        int fromCard = Items.GetSkillCardData(card) is { } data
            ? (int)(Items.GetSkillCardEnchantData(data.enchantIndex, level)?.statValue ?? 0f) : 0;
        ShowWorth(new Worth(gear.enchantCount, Items.IsMaxEnchant(gear.itemId, gear.enchantCount), gear.fittingLevel,
            gear.totalAbt.Sum(static stat => stat) + fromCard,
            card > 0 ? (int)Items.GetItem(card).rank : 0));
    }

    public void ShowCostume(eCHAR_TYPE charType, ITEM_TYPE part, int item, int rank)
    {
        Show(charType, part, item, rank, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(item, rank));
        ShowWorth(default);
    }

    /// <summary>Shows an item, or the golfer's default one if there is none.</summary>
    void Show(eCHAR_TYPE golfer, ITEM_TYPE type, int id, int rank, Action tell)
    {
        ItemData item = Items.GetItem(id), own = Bag.GetDefault(golfer, type);
        showDetails = item != ItemData.NULL ? tell : own != ItemData.NULL ? () =>
            UIWindowManager.Instance?.ShowPopupNoticeItemInfo(own.table_idx) : null;
        if (item == ItemData.NULL) item = own;
        Equip.Object.Active = item != ItemData.NULL;
        if (item != ItemData.NULL) UIUtil.ShowPicture(item.path, Equip);
        EquipRankBg.Show(rank > 0 ? rank : (int)item.rank);
    }

    void ShowWorth(Worth gear)
    {
        m_Enchant?.text = gear.Enchant == 0 || gear.Fitting > 0
            ? "" : gear.IsLast ? CTextData.GetText("GEAR_LAST_LEVEL") : $"+{gear.Enchant}";
        m_Overall?.text = gear.Overall > 0 ? GearText.Points(gear.Overall) : "";
        m_SkillCard?.Object.Active = gear.Card > 0;
        m_SkillCard?.Show(gear.Card);
        m_Fitting?.Object.Active = gear.Fitting > 0;
        m_Fitting?.SetIsLast(isLast: gear.Fitting >= Items.GearDefine.gearFittingMaxLevel);
        m_FittingLevel?.text = $"+{gear.Fitting}";
    }

    public void OnClickInfo() => showDetails?.Invoke();
}
