/*
 * Decides whether a menu request may go on to fetching server data and opening. NetworkForMenu
 * calls MayEnter first: true lets the request continue, false ends it there. A refusing check may
 * show a message, or start another menu change through Divert. Many checks apply just to
 * shortcuts, so a player who walks in passes them. Some checks also set state in shared managers
 * or add to the request's bag.
 */
namespace Plumefrolic;

/// <content>Who may enter which menu. Most let everybody in; some only those who come on foot.</content>
static partial class MenuEntrance
{
    static bool MayEnter(MenuRequest request)
    {
        switch (request.Menu)
        {
            case eMENU_MODE.FITTINGROOM_CADDIE:
                // Without a caddie screen the menu gets MAX. If the request has no bag yet, Add
                // places one at index 1, so the parameter array needs at least two entries.
                request.Add("SelectedCaddie", UICharacterCaddie.Instance?.m_eCurCaddieType ?? eCADDIE_TYPE.MAX);
                return true;
            case eMENU_MODE.COSTUME_SHOP:
                // Both shops write the same m_GachaType, so each entry must replace what the other
                // one left.
                CGacha.Instance.m_GachaType = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT;
                return true;
            case eMENU_MODE.GACHA:
                CGacha.Instance.m_GachaType = eGACHA_POINT_TYPE.eGEAR_GACHA_POINT;
                return true;
            case eMENU_MODE.MATCH_MODE:
                if (!IsOpen(request)) return false;
                // Set after the check, so a refused shortcut leaves the match state as it was.
                MatchModeManager.Instance.mMatchState = eMATCH_STATE.MATCH_STATE_ENTER;
                MatchModeManager.Instance.mMatchMode = eMATCH_MODE.MATCH_MODE_SINGLE;
                return true;
            case eMENU_MODE.MINIGAME_MODE or eMENU_MODE.TOUR_ENTRANCE: return IsOpen(request);
            case eMENU_MODE.TRAINING_MODE: return IsPlaceOpen(request, eCAMPUS_PLACE.COURSE_PRACTICE);
            case eMENU_MODE.LEARNING_MODE_MAIN: return IsPlaceOpen(request, eCAMPUS_PLACE.LEARNING);
            case eMENU_MODE.WORKSHOP: return IsPlaceOpen(request, eCAMPUS_PLACE.WORKSHOP);
            case eMENU_MODE.TRIMODE_STAGE_MAIN: return IsPlaceOpen(request, eCAMPUS_PLACE.DOME) && IsTriModeOpen();
            case eMENU_MODE.BIRDIE_PASS: return !request.IsShortCut || HasSeason();
            case eMENU_MODE.TEAMMATCH_MAIN: return !request.IsShortCut || IsTeamMatchOpen(request);
            case eMENU_MODE.SINGLE_MODE: return ChooseLeagueMenu();
            case eMENU_MODE.CAT_GRACE_MAIN or eMENU_MODE.CAT_GRACE_STAGE or eMENU_MODE.MIDDLE_AGES_MAIN or eMENU_MODE.MIDDLE_AGES_STAGE
                or eMENU_MODE.PICNIC_MAIN or eMENU_MODE.PICNIC_STAGE or eMENU_MODE.AFTERLIFE_MAIN or eMENU_MODE.AFTERLIFE_STAGE:
                return IsEventOpen(request);
            case eMENU_MODE.CLAN: return MayEnterClan();
            // IsOnChannel may move the player to another channel, so a locked menu must be refused
            // before it runs.
            case eMENU_MODE.MATCH_SWITCH_MODE: return IsOpen(request) && IsOnChannel(request, eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE);
            case eMENU_MODE.CLAN_WAR_ROOM: return IsOnChannel(request, eCHANNEL_TYPE.CLUB_MODE);
            default: return true;
        }
    }

    static bool IsOpen(MenuRequest request)
    {
        if (!request.IsShortCut || Windows.GetMenuOpenConditions(request.Menu)) return true;
        Windows.BlockMenu(request.Menu, showMessage: true);
        return false;
    }

    /// <summary>A shortcut to a place that isn't open ends on the campus, which tells how to open it.</summary>
    static bool IsPlaceOpen(MenuRequest request, eCAMPUS_PLACE place)
    {
        eUNLOCK_STATE state = TeamActivityManager.Instance.GetUnlockStateForPlace(place);
        if (!request.IsShortCut || state == eUNLOCK_STATE.UNLOCKED) return true;
        // The state read above is passed on when the campus has finished its enter animation; if
        // its window is gone by then, nothing happens.
        Divert(eMENU_MODE.TEAM_ACTIVITY_MAIN, () => Windows.GetMenu<UITeamActivityMain>()?.OnClickPlaceNoActivity(place, state));
        return false;
    }

    /// <summary>
    /// MenuRequest.To builds six parameters, so index 6 is missing and the diverted change doesn't
    /// count as a shortcut.
    /// </summary>
    static void Divert(eMENU_MODE menu, Action whenOpen) =>
        Windows.RunMenuChange(MenuRequest.To(menu, new Metadata { { UIWindowBase.META_DATA_ENTER_ANIMATION_FINISH_CALLBACK, whenOpen } })
            .Parameters);

    /// <summary>Games of the main screen's choice are entered there.</summary>
    static void DivertToLobby(eMENU_MODE wanted) =>
        Divert(eMENU_MODE.LOBBY, () => Windows.ShowPopupLobbyStartModeSelect(new Metadata { { "SHORTCUT_MENUMODE", wanted } }));

    static void TellOpening(TimeSpan left) =>
        Windows.ShowInstancePopupText(TimeManager.GetRemainTimeString(left, eTIME_FORMAT.REMAIN_OPEN));

    static bool IsTriModeOpen()
    {
        TriModeManager tri = TriModeManager.Instance;
        // A locked dome isn't reported as closed here: shortcuts were already diverted by
        // IsPlaceOpen, and players on foot may go in.
        bool closed = TeamActivityManager.Instance.GetUnlockStateForPlace(eCAMPUS_PLACE.DOME) == eUNLOCK_STATE.UNLOCKED && !tri.IsOpened();
        if (closed) TellOpening(tri.GetRemaintime());
        return !closed;
    }

    static bool HasSeason()
    {
        BirdiePassDataManager pass = BirdiePassDataManager.Instance;
        if (pass.IsValidSeason()) return true;
        // With the next season starting at 12:00 and Now at 10:30, TellOpening gets 1 hour 30
        // minutes.
        if (pass.IsCheckNextSeasonStart(Now)) TellOpening(pass.m_nextSeasonStartTime - Now);
        else Windows.ShowInstancePopup("OPEN_TIME_LEFT_05");
        return false;
    }

    static bool IsTeamMatchOpen(MenuRequest request)
    {
        TeamMatchManager match = TeamMatchManager.Instance;
        if (!Windows.GetMenuOpenConditions(request.Menu))
        {
            DivertToLobby(request.Menu);
            return false;
        }
        if (match.IsSeasonOpen()) return true;
        TellOpening(match.GetTeamMatchSeasonTime(match.CheckTeamMatchFinishTime()) - Now);
        return false;
    }

    /// <summary>The league has several menus; which one opens depends on how far its season is.</summary>
    static bool ChooseLeagueMenu()
    {
        SingleModeManager league = SingleModeManager.Instance;
        if (league.m_errorState)
        {
            // A league in the error state opens no menu; continuing sends the give-up request to
            // the server, and the other action is empty.
            Windows.ShowPopupPauseWindow(
                UIPauseWindow.PAUSEWINDOWTYPE.MAINMENU_SINGLELEAGUEGIVEUP, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE,
                continueAction: static () => CNetwork.Instance.Send(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP()), giveUpAction: static () => { });
            return false;
        }
        // A missing or new season wins over the post season: SeasonId 0 leads to the difficulty
        // choice even if IsPostSeason is true.
        eMENU_MODE menu = league.SeasonId == 0 || league.NewSeason ? eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT
            : league.IsPostSeason ? eMENU_MODE.SINGLE_LEAGUE_MAIN_POST
            : eMENU_MODE.SINGLE_LEAGUE_MAIN_REGULAR;
        // The chosen menu replaces the request, which is why false is returned here too; the
        // request's other parameters are dropped.
        Windows.RunMenuChange([new MessageParam(menu)]);
        return false;
    }

    static bool IsEventOpen(MenuRequest request)
    {
        if (request.IsShortCut)
        {
            DivertToLobby(request.Menu);
            return false;
        }
        // A menu without a schedule is refused without a message.
        if (EventModeManager.Instance.GetScheduleTable(request.Menu) is not { } schedule) return false;
        int state = schedule.GetState(Now);
        if (state is 1 or 2)
        {
            EventModeManager.Instance.SetSelectedTable(schedule);
            return true;
        }
        // State 0 tells the remaining time; a state outside 0 to 2 is refused silently.
        if (state == 0)
            Windows.ShowInstancePopupText(CTextData.GetTextFormat("EVENT_MODE_MESSAGE_9",
                schedule.RemainTimeString(eTIME_FORMAT.MODE_COMMON)));
        return false;
    }
}
