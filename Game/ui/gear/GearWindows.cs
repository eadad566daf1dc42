namespace Plumefrolic;

static class GearWindows
{
    const string Base = "BASE_GEAR_INDEX";

    public static ulong BaseGear(this Metadata? metadata) => metadata.Get(Base, 0ul);

    static UIPopupBase? Show(this UIWindowManager windows, string name, ulong gear) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, new Metadata { { Base, gear } });

    public static UIPopupBase? ShowPopupGearEnchant(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearEnchant", gear);

    public static UIPopupBase? ShowPopupGearUpgrade(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearUpgrade", gear);

    public static UIPopupBase? ShowPopupGearFitting(this UIWindowManager windows, ulong gear) => windows.Show("UI_GearFitting", gear);

    public static UIPopupBase? ShowGearTransferMessagePopup(this UIWindowManager windows, ulong taker, ulong giver, Action confirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_GearTransfer",
            new Metadata { { "baseServerIndex", taker }, { "matServerIndex", giver }, { "confirmAction", confirmed } });

    public static UIPopupBase? ShowGearFittingMessagePopup(this UIWindowManager windows, eCHAR_TYPE golfer, Action confirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_GearFitting",
            new Metadata { { "charType", golfer }, { "confirmAction", confirmed } });

    /// <summary>A piece that has lost its levels or its fitting to a ticket.</summary>
    public static UIPopupBase? ShowGearInitResult(this UIWindowManager windows, eTICKET_TYPE ticket, ulong gear) =>
        windows.Show(ticket == eTICKET_TYPE.GEAR_ENCHANT_INIT ? "UI_GearEnchantInit" : "UI_GearFittingInit", gear);

    /// <summary>What comes of gear or cards that have been taken apart.</summary>
    /// <param name="bonus">What luck has added.</param>
    /// <param name="cards">The keys of those that were in the gear, and are back.</param>
    public static UIPopupBase? ShowPopupGearSellResult(this UIWindowManager windows, IReadOnlyList<ITEM_INFO> gains,
        IReadOnlyList<ITEM_INFO> bonus,
        IReadOnlyList<ulong> cards) => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearDisassemble",
            new Metadata { { "GEARPIECE_LIST", gains }, { "BONUS_LIST", bonus }, { "SKILLCARD_LIST", cards } });

    public static UIPopupBase? ShowPopupGearReset(this UIWindowManager windows, eTICKET_TYPE ticket) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearReset", new Metadata { { "TICKET_TYPE", ticket } });

    public static UIPopupBase? ShowGearSelect(this UIWindowManager windows, GearChoice choice) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearSelect", new Metadata { { nameof(GearChoice), choice } });

    public static UIPopupBase? ShowPopupGearResult(this UIWindowManager windows, GearResult result) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearResult", new Metadata { { nameof(GearResult), result } });

    /// <param name="piece">The parts that come out.</param>
    public static UIPopupBase? ShowPopupGearPieceExchange(this UIWindowManager windows, int piece) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearPieceExchange", new Metadata { { "TABLE_INDEX", piece } });

    public static UIPopupBase? ShowPopupGearScrollSell(this UIWindowManager windows, ulong scroll) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GearScrollSell", new Metadata { { "SERVER_INDEX", scroll } });

    public static UIPopupBase? ShowGearSimulation(this UIWindowManager windows, eCHAR_TYPE golfer) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GEAR_SIMULATION", new Metadata { { "CHAR_TYPE", golfer } });

    public static UIPopupBase? ShowSingleGearSetSelect(this UIWindowManager windows, List<SingleGearSetItem> sets, Action<int> chosen) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_SINGLE_GEARSET", new Metadata { { "SETS", sets }, { "CHOSEN", chosen } });

    /// <summary>Above the chat, and above a profile that a round's score card has opened.</summary>
    static UIPopupBase? ShowThing(this UIWindowManager windows, Metadata thing) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_PopupNoticeItemInfo", thing,
        windows.GetAnswerLayer(UIWindowBase.EnumUIWindowType.chatPopup));

    /// <summary>Tells all about a thing of the player's.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, ulong serverIndex) =>
        windows.ShowThing(new Metadata { { "serverIndex", serverIndex } });

    /// <summary>Tells about a package of the shop.</summary>
    public static UIPopupBase? ShowPackageInfo(this UIWindowManager windows, int shopID) =>
        windows.ShowThing(new Metadata { { "shopID", shopID } });

    /// <summary>Tells all about a thing that is to be had, or that somebody wears.</summary>
    /// <param name="rank">How good clothes have become; 0 for as good as they are made.</param>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, int tableIndex, int rank = 0) =>
        windows.ShowThing(new Metadata { { "tableIndex", tableIndex }, { "rank", rank } });

    /// <summary>Tells all about what one of the player's golfers plays with, also where it is only what he has brought along.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, eCHAR_TYPE golfer, ITEM_TYPE gearType) =>
        Bag.GetEquipServerIdx(golfer, gearType) is not 0 and var worn ? windows.ShowPopupNoticeItemInfo(worn)
            : windows.ShowThing(new Metadata { { "tableIndex", Bag.GetDefault(golfer, gearType).table_idx }, { "golfer", golfer } });

    /// <summary>Tells all about a piece that somebody else's golfer plays with.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, FriendCharacterProfile owner, ITEM_TYPE gearType) =>
        windows.ShowThing(new Metadata { { "owner", owner }, { "gearType", gearType } });

    /// <summary>Tells all about gear that somebody else has told of.</summary>
    public static UIPopupBase? ShowPopupNoticeItemInfo(this UIWindowManager windows, GEARITEM gear, int skillCardId = 0,
        int skillCardEnchant = 0) =>
        windows.ShowThing(new Metadata { { "gear", gear }, { "skillCardId", skillCardId }, { "skillCardEnchant", skillCardEnchant } });
}
