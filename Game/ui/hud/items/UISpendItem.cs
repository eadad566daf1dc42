namespace Plumefrolic;

/// <summary>Things that are used up to make the next shot easier; those that help it are on the screen.</summary>
public sealed class UISpendItem : UIGameBase
{
    public List<UISpendItemButton> m_sItemButtonList = [];

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && !Room.IsGameTipMode && Golfer is { m_bMyPlayer: true };
            if (base.IsActive) RefreshEnable();
        }
    }

    public void RefreshEnable()
    {
        foreach (UISpendItemButton button in m_sItemButtonList) button.Refresh(Golfer!);
    }

    /// <summary>Practice costs nothing.</summary>
    public static bool IsFree => Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;

    /// <summary>What the player owns of it, but no more than the round allows.</summary>
    public static int GetItemRemainCount(SpendItemData item)
    {
        InventoryManager inventory = InventoryManager.Instance;
        int owned = inventory.GetHaveItemCountToScriptIdx(item.table_idx);
        byte limits = Room.GetSpendCountLimitIndexByGameMode();
        if (limits == 0) return owned;
        int used = inventory.Spent.FirstOrDefault(entry => entry.spendId == item.table_idx)?.spendCnt ?? 0;
        return Math.Clamp(ItemManager.Instance.GetSpendItemLimitCount(item.type, limits) - used, 0, owned);
    }

    public void UseSpendItem(SpendItemData item)
    {
        if (Golfer is not { m_bMyPlayer: true, IsAllowInput: true } golfer || golfer.IsSpendItemUse(item.type)) return;
        if (!IsFree) InventoryManager.Instance.UseSpendItem(item.table_idx);
        golfer.SetSpendItem(item);
        SoundManager.Instance?.PlayGameSE("SE_UI_Com_Item_Use", 1f);
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("SPEND_USED", CTextData.GetText(item.itemName), CTextData.GetText(item.desc)));
        RefreshEnable();
    }
}
