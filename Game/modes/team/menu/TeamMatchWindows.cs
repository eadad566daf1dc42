/*
 * Wraps the opening of team match windows in extension methods of UIWindowManager, so that callers
 * pass typed arguments while template names and Metadata keys stay here. The popups go through
 * Show; ShowTeamMatchReady changes the whole menu instead, and CanChangeMenu opens nothing but
 * tells whether a change is possible now. The opened window reads its values back by the same
 * string keys. A key or a value's type must therefore be changed on both sides together, because
 * the compiler can't check that they agree.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The popups of team matches.</summary>
public static class TeamMatchWindows
{
    /// <summary>
    /// Adds the prefab folder that all these popups share. Metadata stays null for popups that are
    /// given no values, so their OnEnter must cope with null.
    /// </summary>
    static UIPopupBase? Show(UIWindowManager windows, string template, Metadata? metadata = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, template, metadata);

    /// <summary>
    /// UITeamMatchComparePopup reads both keys in OnEnter. The flag has to travel separately,
    /// because a team whose golfers only partly arrived looks the same as one with few golfers.
    /// </summary>
    public static void ShowPopupTeamMatchCompare(this UIWindowManager windows, TeamMatchUserInfo userInfo, bool failedToReceive) =>
        Show(windows, "UI_TEAMMATCH_COMPARE", new Metadata { { "USER_INFO", userInfo }, { "FAILED_TO_RECEIVE", failedToReceive } });

    /// <summary>
    /// Whether a menu whose time is up may open the next one now. Open popups and expected answers come first, and the next menu must not
    /// be opened twice.
    /// </summary>
    public static bool CanChangeMenu(this UIWindowManager windows, eMENU_MODE menu) =>
        !windows.ExistPopup && !Network.mSeqProcess.IsWait && windows.NextMenuMode != menu;

    /// <param name="endCallback">Called after the announcement.</param>
    public static void ShowPopupTeamMatchDirection(this UIWindowManager windows, eTEAMMATCH_DIRECTION type, uint stageNum = 0,
        Action? endCallback = null) =>
        Show(windows, "UI_TEAMMATCH_MAIN_OPEN_New",
            new Metadata { { "type", type }, { "stageNum", stageNum }, { "endCallback", endCallback } });

    /// <param name="memberSelectData">The data of a match that has already begun.</param>
    public static void ShowPopupTeamMatchGameSelect(this UIWindowManager windows, TeamMatchUserInfo userInfo,
        Metadata? memberSelectData = null) =>
        Show(windows, "UI_TEAMMATCH_SELECT", new Metadata { { "otherUserInfo", userInfo }, { "memberSelectData", memberSelectData } });

    /// <param name="onChosen">Called with the chosen caddie; NONE for none.</param>
    public static void ShowPopupTeamMatchCaddieSelect(this UIWindowManager windows, eCADDIE_TYPE caddie, Action<eCADDIE_TYPE> onChosen) =>
        Show(windows, "UI_TEAMMATCH_POPUP_CADDIE_INFO", new Metadata { { "caddie", caddie }, { "chosen", onChosen } });

    /// <summary>
    /// Passes nothing, because the popup starts from the deck and caddie stored in
    /// TeamMatches.Data.
    /// </summary>
    public static void ShowPopupTeamMatchDefense(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_POPUP_DEFENSEMEMBER");

    /// <summary>
    /// Needs no values either: the courses and their bonus come from the tables in TeamMatches.
    /// </summary>
    public static void ShowPopupTeamMatchCourseInfo(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_POPUP_COURSE_INFO");

    public static void ShowPopupTeamMatchShop(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_POPUP_SHOP");

    public static void ShowPopupTeamMatchGradeInfo(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_GRADE_INFO");

    public static void ShowPopupTeamMatchSeasonInfo(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_POPUP_SEASONINFO");

    public static void ShowPopupTeamMatchRecordInfo(this UIWindowManager windows) => Show(windows, "UI_TEAMMATCH_POPUP_GAMERESULT");

    /// <summary>
    /// The detail is handed over as raw JSON and may be null, so the popup has to read it itself
    /// and handle its absence.
    /// </summary>
    public static void ShowPopupTeamMatchRecordInfoDetail(this UIWindowManager windows, TeamMatchRecordInfo match, JsonNode? detail) =>
        Show(windows, "UI_TEAMMATCH_POPUP_GAMERESULT_DETAIL_INFO", new Metadata { { "INFO", match }, { "DETAIL_INFO", detail } });

    /// <summary>Shows both teams while their holes are simulated.</summary>
    public static void ShowTeamMatchReady(this UIWindowManager windows, int stageNum,
        List<TeamMatchManager.SimulationData> blueSimulationData,
        TeamMatchUserInfo blueUserInfo, List<TeamMatchManager.SimulationData> redSimulationData, TeamMatchUserInfo redUserInfo) =>
        windows.ChangeMenu(eMENU_MODE.TEAMMATCH_INGAME_READY, new Metadata
        {
            { "STAGE_KEY", stageNum }, { "BLUE_SIMULATOR_INFO_KEY", blueSimulationData }, { "RED_SIMULATOR_INFO_KEY", redSimulationData },
            { "BLUE_USERINFO", blueUserInfo }, { "RED_USERINFO", redUserInfo },
        });
}
