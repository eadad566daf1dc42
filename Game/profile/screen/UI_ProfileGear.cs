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
        ulong owned = InventoryManager.Instance.GetEquipServerIdx(charType, gearType);
        ServerItemData gear = InventoryManager.Instance.GetHaveItem(owned);
        Show(gear.table_idx, gear.rank, gear.enchant_count, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(owned));
    }

    /// <summary>What somebody else's golfer plays with.</summary>
    public void SetTabFriendEquipImage(FriendCharacterProfile profileInfo, ITEM_TYPE gearType)
    {
        (GEARITEM gear, int card, int cardLevel) = profileInfo.GetGear(gearType);
        Show(gear.itemId, gear.itemRank, gear.enchantCount, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(gear, card, cardLevel));
    }

    public void ShowCostume(int item, int rank) => Show(item, rank, 0, () => UIWindowManager.Instance?.ShowPopupNoticeItemInfo(item));

    void Show(int id, int rank, int enchant, Action tell)
    {
        ItemData item = ItemManager.Instance.GetItem(id);
        bool isThere = item != ItemData.NULL;
        told = isThere ? tell : null;
        Equip.Object.Active = isThere;
        if (isThere) UIUtil.ShowPicture(item.path, Equip);
        EquipRankBg.Show(rank > 0 ? rank : isThere ? (int)item.rank : 0);
        m_Enchant?.text = enchant > 0 ? $"+{enchant}" : "";
    }

    public void OnClickInfo() => told?.Invoke();
}
