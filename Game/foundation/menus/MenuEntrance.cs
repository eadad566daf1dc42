namespace Plumefrolic;

/// <summary>
/// The way into a menu: whether the player may enter it now, and what the server must tell before it can open. A menu that stays closed
/// says why, or leads to where it can be opened.
/// </summary>
static partial class MenuEntrance
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    static DateTime Now => TimeManager.Instance.GetCurrentTime();

    public static void NetworkForMenu(MessageParam[] parameters)
    {
        var request = new MenuRequest(parameters);
        if (request.Menu == eMENU_MODE.DEFAULT || !MayEnter(request)) return;
        if (request.Menu == eMENU_MODE.TEAMMATCH_MAIN)
            TeamMatchManager.Instance.CheckTeamMatchFinishTimeAndRunCallback(() => Fetch(request));
        else Fetch(request);
    }

    /// <summary>Guests play without a server: nobody can tell them anything.</summary>
    static void Fetch(MenuRequest request)
    {
        CNetwork network = CNetwork.Instance;
        eSERVER_GAME_REQ[] questions = network.IsConnectToGameServer() ? Information(request.Menu) : [];
        network.networkInfoHelper.RequestInfos(questions, () => Open(request));
    }

    static void Open(MenuRequest request)
    {
        if (request.Menu == eMENU_MODE.TOUR_MODE)
        {
            CCompetitionManager competition = CCompetitionManager.Instance;
            request.Add("isFirstCompetition", competition.IsFirstStartCompetition());
            competition.m_bCompetitionEnd = false;
            competition.PacketProcess(() => Windows.RunMenuChange(request.Parameters));
        }
        else Windows.RunMenuChange(AtTab(request).Parameters);
    }

    /// <summary>A shortcut into a menu with tabs opens it afresh at the tab.</summary>
    static MenuRequest AtTab(MenuRequest request)
    {
        if (!request.IsShortCut) return request;
        return request.Menu switch
        {
            eMENU_MODE.COSTUME_SHOP => Afresh("COSTUME_SHOP_PANEL", Tab<COSTUME_SHOP_PANEL>()),
            eMENU_MODE.GACHA => Afresh("menuTab", Tab<GACHA_MENU_PANEL>() is null ? null : request.ShortcutTab),
            eMENU_MODE.CLAN => Afresh("TAB", Tab<TAB_DEFINE>()),
            _ => request,
        };

        object? Tab<T>() where T : struct, Enum => Enum.TryParse(request.ShortcutTab, out T tab) ? tab : null;

        MenuRequest Afresh(string key, object? tab)
        {
            var menu = new MessageParam(request.Menu);
            return new MenuRequest(tab is null ? [menu] : [menu, new MessageParam(new Metadata { { key, tab } })]);
        }
    }
}
