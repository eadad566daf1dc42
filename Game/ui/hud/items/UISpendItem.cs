namespace Plumefrolic;

/// <summary>
/// The items that make the next shot easier. Only suitable ones are visible. For other players' golfers, shows what they have.
/// </summary>
public sealed class UISpendItem : UIGameBase
{
    public List<UISpendItemButton> m_sItemButtonList = [];
    public UISpendItemEffect m_sUiSpendItemEffect;

    bool isNewHole;

    /// <summary>Lessons and some rules don't allow items.</summary>
    static bool IsAllowed => !Room.IsGameTipMode && !Room.IsBuiltInTutorialMode
        && Room.CurGameRule?.IsEnableInGameFunction(INGAME_FUNCTION_LIMIT.USE_ITEM) != false;

    /// <summary>The options of a friendly round; null for other rounds.</summary>
    static FriendlyMatchOption? FriendlyOptions => Room.IsFriendlyMatchGame ? FriendlyMatches.FriendlyMatchOption
        : Room.IsMultiFriendlyMatchGame ? FriendlyMatches.MultiFriendlyMatchOption : null;

    /// <summary>Whether a friendly round is played without items, which are then shown as locked.</summary>
    public static bool AreLocked => FriendlyOptions is { useItem: false };

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && IsAllowed && (Golfer is { m_bMyPlayer: true } || Golfer is not null && Room.IsShared);
            if (!base.IsActive) return;
            RefreshEnable();
            if (isNewHole && Golfer is { m_bMyPlayer: true }) ShowGifts();
        }
    }

    public override void OnInitHole(byte holeIndex) => isNewHole = true;

    void ShowGifts()
    {
        isNewHole = false;
        foreach (UISpendItemButton button in m_sItemButtonList) button.ShowGift();
    }

    public void RefreshEnable()
    {
        if (Golfer is not { } golfer) return;
        foreach (UISpendItemButton button in m_sItemButtonList) button.Refresh(golfer);
    }

    /// <summary>Items are free in practice and training.</summary>
    public static bool IsFree =>
        Room.SingleGameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING;

    /// <summary>The task that must be finished before a practice round lends its item; null if there is none.</summary>
    public static QuestData? GetLockingTask(SpendItemData item) => !Room.IsSingleGameTrainingMode ? null
        : Story.CurActInstance.mPlayerQuest.Find(task => !task.mClearConfirm && task.mActReward == item.table_idx);

    public static int GetFreeUseCount(SpendItemData item) =>
        CPlayerManager.MyPlayerInstance()?.FreeItems.GetFreeSpendItemCount(item, eSPECIAL_RULE_TIMING.NONE) ?? 0;

    /// <summary>
    /// The number of available uses: free ones, those given by a lesson, and the player's own items, limited by the round's rules.
    /// </summary>
    public static int GetItemRemainCount(SpendItemData item) => GetFreeUseCount(item) + Inventory.GetTutorialSpendItemCount(item.table_idx)
        + (SpecialRules.IsBanSpendItem(item.type) ? 0 : GetPaidCount(item));

    static int GetPaidCount(SpendItemData item)
    {
        int owned = Inventory.GetHaveItemCountToScriptIdx(item.table_idx);
        byte limits = Room.GetSpendCountLimitIndexByGameMode();
        if (limits == 0) return owned;
        int used = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem.Find(entry => entry.spendId == item.table_idx)?.spendCnt
            ?? 0;
        return Math.Clamp(Items.GetSpendItemLimitCount(item.type, limits) - used, 0, owned);
    }

    public void UseSpendItem(SpendItemData item)
    {
        if (Golfer is not { IsPlayerControlled: true, IsAllowInput: true } golfer || golfer.IsSpendItemInUse(item.type)) return;
        bool isLent = IsFree || Inventory.UseTutorialSpendItem(item.table_idx);
        if (!isLent && !UseItemInGame(item)) return;
        golfer.SetSpendItem(item);
        PlayerActions.Send(golfer.mVexaID, PLAYERACTION.ITEMUSE, item.table_idx);
        // The tee may change the maximum distance, and players who start watching later only receive the last aim.
        if (item.type == eSPEND_TYPE.TEE) RoundCamera.CurrentCam?.SendAim();
        UISpendItemButton? pressedButton = m_sItemButtonList.Find(button => button.m_eSpendType == item.type);
        if (item.type == eSPEND_TYPE.WINDSHIELD && pressedButton is not null)
            Hud?.UiWind?.FlyShieldIn(pressedButton.m_sIcon.Sprite, pressedButton.Rect);
        ShowEffectMessage(item);
        if (isLent) golfer.KeepChalkByLuck(item.type); // there is no answer that would trigger it
    }

    /// <summary>
    /// Plays the effect when the visible golfer uses an item, for watchers as well. When an interrupted round continues, its items are
    /// restored before the golfer aims, without an effect.
    /// </summary>
    public void ActivateSpendEffect(eSPEND_TYPE itemType)
    {
        if (Golfer is not { PlayerState: >= PLAYERSTATE.PS_AIM }) return;
        SoundManager.Instance?.PlayGameSE("SE_UI_Com_Item_Use", 1f);
        m_sUiSpendItemEffect.Activate(m_sItemButtonList.FindIndex(button => button.m_eSpendType == itemType));
    }

    /// <summary>Uses an item, and lets the round's host inform all players. Only leftover chalk is handled on this device alone.</summary>
    /// <returns>False if the player has none.</returns>
    static bool UseItemInGame(SpendItemData data)
    {
        InventoryManager inventory = Inventory;
        bool isLeftoverChalk = data.type == eSPEND_TYPE.PUTTINGGUIDE
            && BuffManager.Instance.GetBuffEffectValue(eBUFF_TYPE.REUSE_PUTTGUIDE) > 0;
        bool isFree = isLeftoverChalk || GetFreeUseCount(data) > 0;
        ServerItemData? pile = inventory.GetHaveItemToScriptIdx(data.table_idx, ITEM_TYPE.USE);
        if (pile is null && !isFree) return false;
        var item = new SPEND_ITEM
        {
            itemUniqueId = pile is null ? SPEND_ITEM.NoPile : inventory.GetServerUniqueId(pile.server_idx),
            spendId = data.table_idx, spendCnt = (pile?.Count ?? 0) - (isFree ? 0 : 1),
        };
        if (isLeftoverChalk) LocalHost.ConfirmItemUse(item);
        else Room.Host.OnItemUsed(item);
        return true;
    }

    /// <summary>Shows a message about the item's effect.</summary>
    public static void ShowEffectMessage(SpendItemData item) => UIWindowManager.Instance?.ShowInstancePopupText(
        CTextData.GetTextFormat("SPEND_USED", CTextData.GetText(item.itemName), CTextData.GetText(item.desc)));
}
