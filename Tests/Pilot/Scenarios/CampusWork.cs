using NetMessage;
using Q4;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>Sends two golfers to work on the campus, lets half an hour pass, and takes what they bring.</summary>
sealed class CampusWork : Scenario
{
    const int SortThePost = 1001;

    public override string Name => "campus";

    public override string Summary => "two golfers who go to work on the campus, come back, and bring something";

    static TeamActivityManager Campus => TeamActivityManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = LeapingClock.WithOpenDome();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Enter(pilot, "visit");
        pilot.Seconds(5f); // the visit completes a mission
        pilot.Picture("world");
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Until("the jobs are shown", static () => Windows.GetPopup<UIPopupTeamActivityInfo>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("jobs");
        pilot.Tap("OnClickPushOption");
        pilot.Seconds(0.8f);
        pilot.Picture("notices");
        Windows.GetPopup<UIPopupOption>()!.OnClose();
        pilot.Seconds(0.6f);
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Seconds(0.6f);
        pilot.Tap($"Helper{eCHAR_TYPE.D01}");
        pilot.Tap($"Helper{eCHAR_TYPE.D02}");
        pilot.Seconds(0.8f);
        pilot.Picture("helpers");
        pilot.Tap("Start");
        pilot.Until("the golfers begin to work", static () => Windows.GetPopup<UIPopupTeamActivity>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("beginning");
        pilot.Until("the scene is over", static () => Windows.GetPopup<UIPopupTeamActivity>() is null);
        pilot.Seconds(0.5f);
        pilot.Picture("work");
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.Seconds(1f);
        pilot.Picture("world-busy");
        UIPopupBase things = Windows.ShowPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityNotice", new Metadata
        {
            { "charTypes", (eCHAR_TYPE[])[eCHAR_TYPE.D01, eCHAR_TYPE.D02] }, { "placeType", eCAMPUS_PLACE.TEACHER_ROOM },
        }, UIWindowBase.EnumUIWindowType.menuPopup)!;
        pilot.Seconds(0.6f);
        pilot.Picture("things");
        things.OnClose();
        pilot.Seconds(0.5f);

        pilot.Quit();
        clock.Leap += TimeSpan.FromMinutes(31);
        Newcomer.ReturnToLobby(pilot);
        pilot.Until("the lobby marks the campus", static () => TickerModel.Instance.GetNode("Campus") != eTickerType.NONE);
        Enter(pilot, "world-done");
        uint gold = Gold;
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Seconds(1f);
        pilot.Picture("done");
        pilot.Tap("Take");
        pilot.Until("the rewards are shown", static () => Windows.GetPopup<UIPopupTeamActivityPerfectReward>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("brought");
        uint earned = Gold - gold;
        int points = Campus.CurrentTeamActivityPoint;
        if (earned == 0 || points == 0) throw new PilotFault($"The golfers brought {earned} gold and {points} points.");
        Windows.GetPopup<UIPopupTeamActivityPerfectReward>()!.OnClose();
        pilot.Seconds(0.5f);
        if (Campus.GetWorkOf(eCHAR_TYPE.D01) is not null || Campus.GetActivityState(SortThePost) != eACTIVITY_STATE.NONE)
            throw new PilotFault("The golfers still work.");

        pilot.ChangeAccount(static account =>
        {
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D02, static golfer => golfer.level = 5);
            Plumefrolic.Server.Campus.AddPoints(account, 60);
        });
        Newcomer.ReturnToLobby(pilot);
        Enter(pilot, "world-new");
        OpenNew(pilot);
        CallBack(pilot);
        OpenBox(pilot);
        VisitOthers(pilot);
        return $"{earned} gold, {points} points";
    }

    /// <summary>After a golfer has improved, opens a new place, and a new job in an old one.</summary>
    static void OpenNew(GamePilot pilot)
    {
        pilot.Tap("CAFE"); // the building itself
        pilot.Until("the place is offered", static () => Windows.GetPopup<UIPopupTeamActivityUnlockInfo>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("new-place");
        pilot.Tap("OnClickConfirm");
        pilot.Until("the place is open", static () => Campus.GetUnlockStateForPlace(eCAMPUS_PLACE.CAFE) == eUNLOCK_STATE.UNLOCKED);
        pilot.Seconds(1.2f);
        pilot.Picture("opening");
        pilot.Until("the opening effect has ended", static () => Windows.GetPopup<UICampusUnlockEffect>() is null);
        pilot.Seconds(0.6f);
        pilot.Picture("opened");
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Seconds(0.6f);
        pilot.Tap($"Job{SortThePost + 1}");
        pilot.Seconds(0.6f);
        pilot.Picture("new-job");
        pilot.Tap("OnClickConfirm");
        pilot.Until("the job is open", static () => Campus.GetUnlockStateForActivity(SortThePost + 1) == eUNLOCK_STATE.UNLOCKED);
        pilot.Seconds(0.6f);
        pilot.Picture("job-opened");
        pilot.Tap($"Job{SortThePost + 2}");
        pilot.Seconds(0.6f);
        pilot.Picture("closed-job");
        Windows.GetPopup<UIPopupTeamActivityUnlockInfo>()!.OnClose();
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.Seconds(0.6f);
    }

    static void CallBack(GamePilot pilot)
    {
        pilot.Tap("CAFE"); // the building itself
        pilot.Seconds(0.6f);
        pilot.Tap($"Helper{eCHAR_TYPE.D02}");
        pilot.Tap("Start");
        pilot.Until("the golfer begins to work", static () => Windows.GetPopup<UIPopupTeamActivity>() is not null);
        pilot.Until("the scene is over", static () => Windows.GetPopup<UIPopupTeamActivity>() is null);
        pilot.Seconds(4f);
        pilot.Picture("bakes");
        pilot.Tap("CallBack");
        pilot.Seconds(0.6f);
        pilot.Picture("call-back");
        pilot.Tap("OnClickCancel");
        pilot.Until("the golfer is back", static () => Campus.GetWorkOf(eCHAR_TYPE.D02) is null
            && Windows.GetPopup<UIPopupTeamActivityCancel>() is null);
        pilot.Seconds(0.6f);
        pilot.Picture("called-back");
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.Seconds(0.6f);
    }

    static void OpenBox(GamePilot pilot)
    {
        pilot.Tap("UITeamActivityTPGauge");
        pilot.Seconds(0.6f);
        pilot.Picture("box");
        pilot.Tap("OnClickReward");
        pilot.Until("the box is open", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.Seconds(0.8f);
        pilot.Picture("inside");
        pilot.Seconds(0.6f);
        UI_GachaResult box = Windows.GetPopup<UI_GachaResult>()!;
        box.OnClose(); // shows everything at once
        pilot.Seconds(0.5f);
        pilot.TurnGoldenCards();
        box.OnClose();
        Windows.GetPopup<UIPopupTeamActivityReward>()!.OnClose();
        if (Campus.CurrentTeamActivityPoint != 5) throw new PilotFault($"{Campus.CurrentTeamActivityPoint} points are left.");
        pilot.Seconds(0.6f);
    }

    /// <summary>Visits the other places, which lead to their own menus, and comes back.</summary>
    static void VisitOthers(GamePilot pilot)
    {
        pilot.Seconds(5f); // this also completes a mission
        foreach ((eCAMPUS_PLACE place, eMENU_MODE menu) in ((eCAMPUS_PLACE, eMENU_MODE)[])
            [(eCAMPUS_PLACE.DOME, eMENU_MODE.TRIMODE_STAGE_MAIN), (eCAMPUS_PLACE.LESSON, eMENU_MODE.TUTORIAL_TIP_MODE),
            (eCAMPUS_PLACE.COURSE_PRACTICE, eMENU_MODE.TRAINING_MODE), (eCAMPUS_PLACE.PHOTO, eMENU_MODE.CHARACTER_SCREENSHOT),
            (eCAMPUS_PLACE.LEARNING, eMENU_MODE.LEARNING_MODE_MAIN), (eCAMPUS_PLACE.WORKSHOP, eMENU_MODE.WORKSHOP)])
        {
            pilot.Tap($"Sign{place}/Touch");
            pilot.Until($"{menu} is open", () => Windows.CurrentMenu == menu);
            pilot.Seconds(1f);
            pilot.Tap("Button - Back");
            pilot.Until("the campus is back", static () => Windows.CurrentMenu == eMENU_MODE.TEAM_ACTIVITY_MAIN);
            pilot.Seconds(1f);
        }
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        pilot.Picture("lobby-again");
    }

    static void Enter(GamePilot pilot, string picture)
    {
        pilot.Seconds(1f);
        pilot.Tap("OnClickTeamActivity");
        pilot.Until("the campus is there", static () => Windows.GetMenu<UITeamActivityMain>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture(picture);
    }
}
