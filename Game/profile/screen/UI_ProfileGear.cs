namespace Plumefrolic;

/// <summary>A thing that a golfer plays with or wears. A touch tells more of it.</summary>
public sealed class UI_ProfileGear : Component
{
    public Image Equip;
    public UIRankFrame EquipRankBg;
    [Optional] public Q4Text? m_Enchant;

    Action? told;

    /// <summary>What one of the player's golfers plays with.</summary>
    public void SetTabPlayerEquipImage(eCHAR_TYPE charType, ITEM_TYPE gearType)
    {
        ServerItemData gear = Bag.GetHaveItem(Bag.GetEquipServerIdx(charType, gearType));
        Show(charType, gearType, Bag.GetWornOrOwn(charType, gearType).table_idx, gear.rank, gear.enchant_count,
            () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(charType, gearType));
    }

    /// <summary>What somebody else's golfer plays with.</summary>
    public void SetTabFriendEquipImage(FriendCharacterProfile profileInfo, ITEM_TYPE gearType)
    {
        GEARITEM gear = profileInfo.GetGear(gearType).Gear;
        Show(profileInfo.charType, gearType, gear.itemId, gear.itemRank, gear.enchantCount, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(profileInfo, gearType));
    }

    public void ShowCostume(eCHAR_TYPE charType, ITEM_TYPE part, int item, int rank) =>
        Show(charType, part, item, rank, 0, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(item, rank));

    /// <summary>Golfers bring along what nobody gives them.</summary>
    void Show(eCHAR_TYPE golfer, ITEM_TYPE type, int id, int rank, int enchant, Action tell)
    {
        ItemData item = Items.GetItem(id), own = Bag.GetDefault(golfer, type);
        told = item != ItemData.NULL ? tell : own != ItemData.NULL ? () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(own.table_idx) : null;
        if (item == ItemData.NULL) item = own;
        Equip.Object.Active = item != ItemData.NULL;
        if (item != ItemData.NULL) UIUtil.ShowPicture(item.path, Equip);
        EquipRankBg.Show(rank > 0 ? rank : (int)item.rank);
        m_Enchant?.text = enchant > 0 ? $"+{enchant}" : "";
    }

    public void OnClickInfo() => told?.Invoke();
}
