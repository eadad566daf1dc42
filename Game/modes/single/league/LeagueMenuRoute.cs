using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The league has several menus; which one opens depends on how far its season is.</summary>
sealed class LeagueMenuRoute() : MenuRoute("UI_SINGLE_MAIN_NEW", GAME_REQ_SINGLE_LEAGUE_INFO, GAME_REQ_SINGLE_LEAGUE_PLAY_INFO)
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!League.m_errorState) return base.CanEnter(change);
        DenyEntry(change, static windows => windows.ShowPopupPauseWindow(
            UIPauseWindow.PAUSEWINDOWTYPE.MAINMENU_SINGLELEAGUEGIVEUP, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE,
            continueAction: GiveUp, giveUpAction: League.ClearRefusals));
        return false;
    }

    static void GiveUp()
    {
        LogReportManager.Instance?.ShowLogReportPopup(LOGREPORT_TYPE.SINGLELEAGUE_GIVEUP, League.GetLogData(),
            SingleModeManager.SavedFiles);
        Network.Send(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP()).Await(); // the answer starts the next season
    }

    protected override void Open(MenuChange change)
    {
        if (League.NeedsMembers) Network.networkInfoHelper.RequestInfos([GAME_REQ_SINGLE_LEAGUE_MEMBER], EnterSeasonMenu,
            new PacketErrorTrigger(DenyEntry));
        else EnterSeasonMenu();
    }

    static void EnterSeasonMenu() => MenuRoutes.Enter(new MenuChange(SeasonMenu));

    /// <summary>The menu for the season's current state. The finals have their own, with another name and music.</summary>
    public static eMENU_MODE SeasonMenu => League.NewSeason ? eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT
        : League.IsPostSeason ? eMENU_MODE.SINGLE_LEAGUE_MAIN_POST : eMENU_MODE.SINGLE_LEAGUE_MAIN_REGULAR;
}
