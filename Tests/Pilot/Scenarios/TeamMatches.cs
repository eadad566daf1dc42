using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>From the lobby's door to a team match: a team is chosen, looked at, drawn a course with, and met with golfers for each hole.</summary>
sealed class TeamMatches : Scenario
{
    public override string Name => "team";

    public override string Summary => "a season of team matches: opponents, courses, who plays which hole, who defends at home";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static TeamMatchManager Match => TeamMatchManager.Instance;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Windows.EnterMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the teams are listed", static () => Teams().Count >= 5);
        pilot.Until("the season is opened", static () => Windows.GetPopup<UITeamMatchDirectionPopup>() is null);
        pilot.Seconds(1.5f);
        pilot.Picture("main");
        LookRound(pilot);
        Defend(pilot);
        ChooseTeam(pilot);
        DrawCourse(pilot);
        SendGolfers(pilot);
        return $"{Match.ServerInfoData.ladderPoint} points, {Match.GetTeamMatchTicketCount()} tickets";
    }

    static List<UITeamMatchMainUser> Teams() => Windows.GetMenu<UITeamMatchMain>()?.m_userContent.Object.GetAllBelow<UITeamMatchMainUser>() ?? [];

    static void LookRound(GamePilot pilot)
    {
        Look<UITeamMatchCourseInfo>(pilot, "OnClickBuffCourseInfo", "courses");
        Look<UITeamMatchGradeInfo>(pilot, "OnClickGradeInfo", "grades");
        Look<UITeamMatchShopPopup>(pilot, "OnClickTeamMatchShop", "shop");
        Look<UITeamMatchSeasonInfo>(pilot, "OnClickSeasonInfo", "ranks", "TabFriends", "TabRewards", "TabRates", "TabCaddies", "TabFame");
    }

    static void Look<T>(GamePilot pilot, string door, string picture, params ReadOnlySpan<string> tabs) where T : UIPopupBase
    {
        pilot.Tap(door);
        Open<T>(pilot, picture);
        foreach (string tab in tabs)
        {
            pilot.Tap(tab);
            pilot.Seconds(0.8f);
            pilot.Picture(tab);
        }
        pilot.Press(Key.Back);
        pilot.Until($"{picture} is closed", static () => Windows.GetPopup<T>() is null);
        pilot.Seconds(0.4f);
    }

    static void Open<T>(GamePilot pilot, string picture) where T : UIPopupBase
    {
        pilot.Until($"{picture} is open", static () => Windows.GetPopup<T>() is not null);
        Rest(pilot);
        pilot.Picture(picture);
    }

    /// <summary>Until everything has moved and the server has said all.</summary>
    static void Rest(GamePilot pilot)
    {
        pilot.Seconds(0.8f);
        pilot.Wait("the server has answered", static () => UIWaitBox.Instance is not { Object.Active: true });
        pilot.Seconds(0.4f);
    }

    static void Defend(GamePilot pilot)
    {
        pilot.Tap("OnClickSetDefense");
        Open<UITeamMatchDefensePopup>(pilot, "defence");
        pilot.Tap("Hole2");
        pilot.Seconds(0.3f);
        pilot.Tap($"Send{eCHAR_TYPE.D01}");
        pilot.Seconds(0.3f);
        pilot.Tap("UI_TEAMMATCH_POPUP_DEFENSEMEMBER/OnClickConfirm");
        pilot.Until("the team defends", static () => Windows.GetPopup<UITeamMatchDefensePopup>() is null);
        pilot.Seconds(0.5f);
    }

    static void ChooseTeam(GamePilot pilot)
    {
        pilot.Tap(Teams()[1].Object.Name);
        pilot.Seconds(1.5f);
        pilot.Picture("chosen");
        pilot.Tap("OnClickReady");
        Open<UITeamMatchComparePopup>(pilot, "compare");
        pilot.Tap("OnClickNext");
    }

    static void DrawCourse(GamePilot pilot)
    {
        Open<UITeamMatchSelectPopup>(pilot, "where");
        pilot.Tap("Course101");
        pilot.Seconds(0.4f);
        pilot.Picture("left-out");
        pilot.Tap("OnClickFinish");
        Open<UITeamMatchDirectionPopup>(pilot, "drawn");
        pilot.Until("the match has begun", static () => Windows.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.Object.Active == true);
    }

    static void SendGolfers(GamePilot pilot)
    {
        pilot.Seconds(4f);
        pilot.Tap("OnClickCaddieSelect");
        Open<UITeamMatchCaddieSelectPopup>(pilot, "caddies");
        pilot.Tap("UI_TEAMMATCH_POPUP_CADDIE_INFO/OnClickConfirm");
        pilot.Seconds(0.5f);
        pilot.Tap("AutoDeploy");
        pilot.Seconds(0.5f);
        pilot.Picture("members");
        pilot.Tap("TryClose");
        pilot.Until("leaving has its price", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.Until("the match is given up", static () => Windows.GetPopup<UITeamMatchSelectPopup>() is null && Match.ServerInfoData.loseCount == 1);
        pilot.Until("other teams are listed", static () => Teams().Count >= 5);
        Rest(pilot);
        pilot.Picture("given-up");
        pilot.Tap("OnClickRecordInfo");
        Open<UITeamMatchRecordInfo>(pilot, "records");
        Look<UITeamMatchRecordInfoDetail>(pilot, "Detail", "holes");
        pilot.Press(Key.Back);
        Rest(pilot);
    }
}
