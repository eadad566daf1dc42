namespace Plumefrolic;

/// <summary>A thing that a golfer plays with or wears. A touch tells more of it.</summary>
public sealed class UI_ProfileGear : Component
{
    public Image Equip;
    public UIRankFrame EquipRankBg;

    /// <summary>How far it has come. Fitted gear tells that instead.</summary>
    [Optional] public Q4Text? m_Enchant;

    /// <summary>All of its stats together.</summary>
    [Optional] public Q4Text? m_Overall;

    /// <summary>A card is in it, of this rank.</summary>
    [Optional] public UIRankFrame? m_SkillCard;
    [Optional] public Leaf? m_Fitting;
    [Optional] public Q4Text? m_FittingLevel;

    Action? told;

    /// <summary>What somebody has made of a piece of gear.</summary>
    /// <param name="IsLast">It can't be enchanted any further.</param>
    /// <param name="Card">The rank of the card in it; 0 for none.</param>
    readonly record struct Worth(int Enchant, bool IsLast, int Fitting, int Overall, int Card);

    /// <summary>What one of the player's golfers plays with.</summary>
    public void SetTabPlayerEquipImage(eCHAR_TYPE charType, ITEM_TYPE gearType)
    {
        ServerItemData gear = Bag.GetHaveItem(Bag.GetEquipServerIdx(charType, gearType));
        Show(charType, gearType, Bag.GetWornOrOwn(charType, gearType).table_idx, gear.rank,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(charType, gearType));
        ShowWorth(new Worth(gear.enchant_count, gear.IsMaxEnchant(), gear.fitting_count, gear.GetOverallStat(),
            Bag.GetHaveItem(gear.equip_skillcard_slot).rank));
    }

    /// <summary>What somebody else's golfer plays with.</summary>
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

    /// <summary>Golfers bring along what nobody gives them.</summary>
    void Show(eCHAR_TYPE golfer, ITEM_TYPE type, int id, int rank, Action tell)
    {
        ItemData item = Items.GetItem(id), own = Bag.GetDefault(golfer, type);
        told = item != ItemData.NULL ? tell : own != ItemData.NULL ? () =>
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
        m_Overall?.text = gear.Overall > 0 ? GearWords.Points(gear.Overall) : "";
        m_SkillCard?.Object.Active = gear.Card > 0;
        m_SkillCard?.Show(gear.Card);
        m_Fitting?.Object.Active = gear.Fitting > 0;
        m_Fitting?.ShowWhether(isLast: gear.Fitting >= Items.GearDefine.gearFittingMaxLevel);
        m_FittingLevel?.text = $"+{gear.Fitting}";
    }

    public void OnClickInfo() => told?.Invoke();
}
