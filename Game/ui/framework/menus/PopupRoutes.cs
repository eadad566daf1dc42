namespace Plumefrolic;

/// <summary>All popups that open like menus: one line each.</summary>
static class PopupRoutes
{
    public static readonly OrderedDictionary<ePOPUP_TYPE, PopupRoute> All = new()
    {
        [ePOPUP_TYPE.ATTENDANCE] =
            new("gift", "MENU_EVENTS",
                static windowManager => windowManager.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE))
            { BadgePlace = "EventPopup" },
        [ePOPUP_TYPE.CHATTING] = new("chat", "MENU_CHAT", static windowManager => windowManager.ShowChatPopup()) { BadgePlace = "Chat" },
        [ePOPUP_TYPE.MAIL] = new("mail", "MENU_MAIL", static windowManager => windowManager.ShowPopupMail()) { BadgePlace = "Mail" },
        [ePOPUP_TYPE.GAME_OPTION] = new("sliders", "OPTION_TITLE", static windowManager => windowManager.ShowPopupOption()),

        // Only opened by banners, and by hints about where to get a caddie
        [ePOPUP_TYPE.VEXA_NOTICE] = new(static _ => Vexa.ShowNews()),
        [ePOPUP_TYPE.MATCH_CATALOG] = new(static windowManager => windowManager.ShowPopupLobbyStartModeSelect()),
        [ePOPUP_TYPE.COMPETITION_CATALOG] = new(static windowManager =>
            windowManager.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION)),
        [ePOPUP_TYPE.TRAINING_CATALOG] = new(static windowManager => windowManager.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING)),
        [ePOPUP_TYPE.BIRDIE_STAMP] = new(ShowStampCard),
    };

    /// <summary>Whether it has a button. Guests only have the options, because they can't keep anything or get any mail.</summary>
    public static bool HasButton(ePOPUP_TYPE popup) =>
        All.TryGetValue(popup, out PopupRoute? route) && route.Icon != "" && (Login.teamName != "" || popup == ePOPUP_TYPE.GAME_OPTION);

    static void ShowStampCard(UIWindowManager windowManager)
    {
        if (EventBoard.GetEventDataByTapType(EVENTMANEGE_TABTYPE.BIRDIE_STAMP, isInTime: true) is [var card, ..])
            // without a tab, the board would open with the offers
            windowManager.ShowPopupEventManager(EVENTMANEGE_TABTYPE.BIRDIE_STAMP, card.tapSlotIndex);
        else windowManager.ShowInstancePopup("BIRDIE_STAMP_3");
    }
}
