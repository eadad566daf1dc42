namespace Plumefrolic;

static class GearWindows
{
    const string BaseGearKey = "BASE_GEAR_INDEX";

    public static ulong GetBaseGear(this Metadata? metadata) => metadata.Get(BaseGearKey, 0ul);

    static UIPopupBase? Show(this UIWindowManager windows, string name, ulong gear) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, new Metadata { { BaseGearKey, gear } });

    public static UIPopupBase? ShowPopupGearEnchant(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearEnchant", gear);

    public static UIPopupBase? ShowPopupGearUpgrade(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearUpgrade", gear);

    public static UIPopupBase? ShowPopupGearFitting(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearFitting", gear);

    public static UIPopupBase? ShowGearUpgradeMessagePopup(this UIWindowManager windows, ulong gear, Action onConfirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_GearUpgrade",
            new Metadata { { "serverIndex", gear }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed } });

    public static UIPopupBase? ShowGearTransferSelectPopup(this UIWindowManager windows, ulong targetGear) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearTransferSelect", new Metadata { { "serverIndex", targetGear } });

    public static UIPopupBase? ShowGearTransferMessagePopup(this UIWindowManager windows, ulong targetGear, ulong sourceGear,
        Action onConfirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_GearTransfer", new Metadata
        {
            { "baseServerIndex", targetGear }, { "matServerIndex", sourceGear },
            { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed },
        });

    public static UIPopupBase? ShowPopupGearFittingMatSelect(this UIWindowManager windows, ulong gear) =>
        windows.Show("UI_POPUP_GearFitting_MaterialSelect", gear);

    public static UIPopupBase? ShowGearFittingMessagePopup(this UIWindowManager windows, eCHAR_TYPE golfer, Action onConfirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_GearFitting",
            new Metadata { { "charType", golfer }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed } });

    public static UIPopupBase? ShowPopupGearEnchantInitResult(this UIWindowManager windows, ulong gear) =>
        windows.Show("UI_GearEnchantInit", gear);

    public static UIPopupBase? ShowPopupGearFittingInitResult(this UIWindowManager windows, ulong gear) =>
        windows.Show("UI_GearFittingInit", gear);

    /// <summary>Asks before gear is taken apart, and shows what the player will get.</summary>
    public static UIPopupBase? ShowPopupGearSell(this UIWindowManager windows, IReadOnlyList<ServerItemData> gear, bool isWarning,
        string question, Action onConfirmed) => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_Gear_Sell", new Metadata
        {
            { "DESTROY_LIST", (IReadOnlyList<GearDestroyData>)[.. gear.Select(Items.GetGearDestroyData).OfType<GearDestroyData>()] },
            { "IS_WARNING", isWarning }, { "message", question }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed },
        });

    /// <summary>Shows what the player got for gear that was taken apart.</summary>
    /// <param name="bonus">Randomly added rewards.</param>
    /// <param name="cards">The keys of the cards that were in the gear and have been returned.</param>
    public static UIPopupBase? ShowPopupGearSellResult(this UIWindowManager windows, IReadOnlyList<ITEM_INFO> gains,
        IReadOnlyList<ITEM_INFO> bonus,
        IReadOnlyList<ulong> cards) => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearDisassemble",
            new Metadata { { "GEARPIECE_LIST", gains }, { "BONUS_LIST", bonus }, { "SKILLCARD_LIST", cards } });

    /// <param name="gear">0 if the player still has to choose a piece.</param>
    public static UIPopupBase? ShowPopupGearReset(this UIWindowManager windows, eTICKET_TYPE ticket, ulong gear = 0) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearReset", new Metadata { { "TICKET_TYPE", ticket }, { BaseGearKey, gear } });

    public static UIPopupBase? ShowPopupGearResetSelect(this UIWindowManager windows, eTICKET_TYPE ticket) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearResetSelect", new Metadata { { "TICKET_TYPE", ticket } });

    public static UIPopupBase? ShowPopupGearResult(this UIWindowManager windows, GearResult result) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearResult", new Metadata { { nameof(GearResult), result } });

    /// <param name="piece">The resulting parts.</param>
    public static UIPopupBase? ShowPopupGearPieceExchange(this UIWindowManager windows, int piece) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearPieceExchange", new Metadata { { "TABLE_INDEX", piece } });

    public static UIPopupBase? ShowPopupGearScrollSell(this UIWindowManager windows, ulong scroll) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearScrollSell", new Metadata { { "SERVER_INDEX", scroll } });

    public static UIPopupBase? ShowGearSlotExtendPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearExpend", new Metadata());

    /// <param name="gear">0 for the golfer's default gear.</param>
    public static UIPopupBase? ShowGearInfo(this UIWindowManager windows, ITEM_TYPE type, ulong gear) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupGearInfo", new Metadata { { "ITEM_TYPE", type }, { "gearIndex", gear } });

    /// <param name="buttons">A bit for each visible button: <see cref="UI_PopupGearInfo.EquipButton"/>.</param>
    public static UIPopupBase? ShowGearInfoPopup(this UIWindowManager windows, ulong gear, eCHAR_TYPE golfer, Action<ulong> onEquip,
        int buttons) => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_GearInfo", new Metadata
        {
            { "SERVER_ID", gear }, { "CHAR_TYPE", golfer }, { "EQUIP_CALL_BACK", onEquip }, { "ENABLE_BTN", buttons },
        });

    public static UIPopupBase? ShowGearManage(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearManage");

    public static UIPopupBase? ShowGearSimulation(this UIWindowManager windows, eCHAR_TYPE golfer) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GEAR_SIMULATION", new Metadata { { "CHAR_TYPE", golfer } });

    public static UIPopupBase? ShowSingleGearSetSelect(this UIWindowManager windows, List<SingleGearSetItem> sets, Action<int> onChosen) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_SINGLE_GEARSET",
            new Metadata { { "SETS", sets }, { "CHOSEN", onChosen } });

    /// <summary>Opens above the chat, and above a profile that was opened from a round's score card.</summary>
    static UIPopupBase? ShowItemInfo(this UIWindowManager windows, Metadata parameters) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_PopupNoticeItemInfo", parameters,
            windows.GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.chatPopup));

    /// <summary>Shows the details of an item that the player owns.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, ulong serverIndex) =>
        windows.ShowItemInfo(new Metadata { { "serverIndex", serverIndex } });

    /// <summary>Shows the details of a package in the shop.</summary>
    public static UIPopupBase? ShowPackageInfo(this UIWindowManager windows, int shopID) =>
        windows.ShowItemInfo(new Metadata { { "shopID", shopID } });

    /// <summary>Shows the details of an item that the player can get, or that somebody wears.</summary>
    /// <param name="rank">The rank to which a costume has been improved; 0 for its original one.</param>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, int tableIndex, int rank = 0) =>
        windows.ShowItemInfo(new Metadata { { "tableIndex", tableIndex }, { "rank", rank } });

    /// <summary>Shows the details of the gear that one of the player's golfers uses, even if it is the default gear.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, eCHAR_TYPE golfer, ITEM_TYPE gearType) =>
        Inventory.GetEquipServerIdx(golfer, gearType) is not 0 and var wornGear ? windows.ShowPopupNoticeItemInfo(wornGear)
            : windows.ShowItemInfo(
                new Metadata { { "tableIndex", Inventory.GetDefaultItem(golfer, gearType).table_idx }, { "golfer", golfer } });

    /// <summary>Shows the details of a piece of gear that another player's golfer uses.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, FriendCharacterProfile owner, ITEM_TYPE gearType) =>
        windows.ShowItemInfo(new Metadata { { "owner", owner }, { "gearType", gearType } });

    /// <summary>Shows the details of gear from another player's message.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, GEARITEM gear, int skillCardId = 0,
        int skillCardEnchant = 0) =>
        windows.ShowItemInfo(new Metadata { { "gear", gear }, { "skillCardId", skillCardId }, { "skillCardEnchant", skillCardEnchant } });
}
