namespace Plumefrolic;

/// <summary>What the top bar shows over a menu, and where its back button leads.</summary>
public sealed class TopbarOnOffTableData
{
    [ExcelKey("menuMode")] public eMENU_MODE menuMode;
    [ExcelKey("TOP_TITLE")] public bool TOP_TITLE;
    [ExcelKey("TOP_GOLD")] public bool TOP_GOLD;
    [ExcelKey("TOP_CASH")] public bool TOP_CASH;
    [ExcelKey("TOP_COIN")] public bool TOP_COIN;

    /// <summary>The money that is shown there.</summary>
    [ExcelKey("SHOW_ITEM_TYPE")] public eITEM_TYPE SHOW_ITEM_TYPE;

    [ExcelKey("TOP_CUPIN_KEY")] public bool TOP_CUPIN_KEY;

    /// <summary>The tickets that the menu itself accepts.</summary>
    [ExcelKey("TOP_TICKET")] public bool TOP_TICKET;
    [ExcelKey("TOP_EVENTMODE_TICKET")] public bool TOP_EVENTMODE_TICKET;
    [ExcelKey("TOP_MISSION")] public bool TOP_MISSION;
    [ExcelKey("TOP_MAIL")] public bool TOP_MAIL;
    [ExcelKey("TOP_CHAT")] public bool TOP_CHAT;
    [ExcelKey("TOP_GLOBALMENU")] public bool TOP_GLOBALMENU;
    [ExcelKey("TOP_BACK")] public bool TOP_BACK;

    /// <summary>BEFORE_PAGE for the previous menu, DEFAULT for none.</summary>
    [ExcelKey("BACK_MENU")] public eMENU_MODE BACK_MENU;

    public bool Shows(UI_TopBarItemControl.eTopbarItemType item) => item switch
    {
        UI_TopBarItemControl.eTopbarItemType.TOP_TITLE => TOP_TITLE,
        UI_TopBarItemControl.eTopbarItemType.TOP_GOLD => TOP_GOLD,
        UI_TopBarItemControl.eTopbarItemType.TOP_CASH => TOP_CASH,
        UI_TopBarItemControl.eTopbarItemType.TOP_COIN => TOP_COIN,
        UI_TopBarItemControl.eTopbarItemType.TOP_CUPIN_KEY => TOP_CUPIN_KEY,
        UI_TopBarItemControl.eTopbarItemType.TOP_TICKET => TOP_TICKET,
        UI_TopBarItemControl.eTopbarItemType.TOP_EVENTMODE_TICKET => TOP_EVENTMODE_TICKET,
        UI_TopBarItemControl.eTopbarItemType.TOP_MISSION => TOP_MISSION,
        UI_TopBarItemControl.eTopbarItemType.TOP_MAIL => TOP_MAIL,
        UI_TopBarItemControl.eTopbarItemType.TOP_CHAT => TOP_CHAT,
        UI_TopBarItemControl.eTopbarItemType.TOP_GLOBALMENU => TOP_GLOBALMENU,
        UI_TopBarItemControl.eTopbarItemType.TOP_BACK => TOP_BACK,
        UI_TopBarItemControl.eTopbarItemType.TOP_INFORMATION => Quests.HasInformation(menuMode),
        _ => false,
    };
}
