namespace Plumefrolic;

/// <summary>Every popup that players open as they open menus: one line each. A button for one that doesn't stand here stays away.</summary>
static class PopupDoors
{
    public static readonly OrderedDictionary<ePOPUP_TYPE, PopupDoor> All = new()
    {
        [ePOPUP_TYPE.ATTENDANCE] = new("gift", "MENU_EVENTS", static windows => windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE)) { News = "EventPopup" },
        [ePOPUP_TYPE.CHATTING] = new("chat", "MENU_CHAT", static windows => windows.ShowChatPopup()) { News = "Chat" },
        [ePOPUP_TYPE.MAIL] = new("mail", "MENU_MAIL", static windows => windows.ShowPopupMail()) { News = "Mail" },
        [ePOPUP_TYPE.GAME_OPTION] = new("sliders", "OPTION_TITLE", static windows => windows.ShowPopupOption()),
    };

    /// <summary>Guests get nothing that they could keep, and nobody writes to them.</summary>
    public static bool Has(ePOPUP_TYPE popup) => All.ContainsKey(popup) && (Login.teamName != "" || popup == ePOPUP_TYPE.GAME_OPTION);
}
