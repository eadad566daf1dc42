using NetMessage;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>Sends two golfers to work on the campus, lets half an hour pass, and takes what they bring.</summary>
sealed class CampusWork : Scenario
{
    const int SortThePostJob = 1001;

    public override string Name => "campus";

    public override string Summary => "two golfers who go to work on the campus, come back, and bring something";

    static TeamActivityManager Campus => TeamActivityManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        var clock = AdjustableClock.WithOpenDome();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        EnterCampus(pilot, "visit");
        pilot.WaitSeconds(5f); // the visit completes a mission
        pilot.TakePicture("world");
        pilot.Tap("GoTEACHER_ROOM");
        pilot.WaitUntil("the jobs are shown", static () => Windows.GetPopup<UIPopupTeamActivityInfo>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("jobs");
        pilot.Tap("OnClickPushOption");
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("notices");
        Windows.GetPopup<UIPopupOption>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.Tap("GoTEACHER_ROOM");
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Helper{eCHAR_TYPE.D01}");
        pilot.Tap($"Helper{eCHAR_TYPE.D02}");
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("helpers");
        pilot.Tap("Start");
        pilot.WaitUntil("the golfers begin to work", static () => Windows.GetPopup<UIPopupTeamActivity>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("beginning");
        pilot.WaitUntil("the scene is over", static () => Windows.GetPopup<UIPopupTeamActivity>() is null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("work");
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.WaitSeconds(1f);
        pilot.TakePicture("world-busy");
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1000, itemId = 410011, itemRank = 1, enchantCount = 3, totalAbt = [300, 20, 35, 0, 0],
            equipCharSlot = (byte)eCHAR_TYPE.D01,
        }, isNew: false);
        UIPopupBase rewardNotice = Windows.ShowPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityNotice", new Metadata
        {
            { "charTypes", (eCHAR_TYPE[])[eCHAR_TYPE.D01, eCHAR_TYPE.D02] }, { "placeType", eCAMPUS_PLACE.TEACHER_ROOM },
        }, UIWindowBase.EnumUIWindowType.menuPopup)!;
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("things");
        rewardNotice.OnClose();
        pilot.WaitSeconds(0.5f);

        pilot.Quit();
        clock.Offset += TimeSpan.FromMinutes(31);
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitUntil("the lobby marks the campus", static () => TickerModel.Instance.GetNode("Campus") != eTickerType.NONE);
        EnterCampus(pilot, "world-done");
        uint goldBefore = Gold;
        pilot.Tap("GoTEACHER_ROOM");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("done");
        pilot.Tap("Take");
        pilot.WaitUntil("the rewards are shown", static () => Windows.GetPopup<UIPopupTeamActivityPerfectReward>() is not null);
        pilot.WaitSeconds(1.6f); // the rewards appear one after another
        pilot.TakePicture("brought");
        uint earned = Gold - goldBefore;
        int points = Campus.CurrentTeamActivityPoint;
        if (earned == 0 || points == 0) throw new PilotException($"The golfers brought {earned} gold and {points} points.");
        Windows.GetPopup<UIPopupTeamActivityPerfectReward>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        if (Campus.GetWorkplace(eCHAR_TYPE.D01) is not null || Campus.GetActivityState(SortThePostJob) != eACTIVITY_STATE.NONE)
            throw new PilotException("The golfers still work.");

        pilot.ChangeAccount(static account =>
        {
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D02, static golfer => golfer.level = 5);
            Plumefrolic.Server.Campus.AddPoints(account, 60);
        });
        CommonSteps.ReturnToLobby(pilot);
        EnterCampus(pilot, "world-new");
        OpenNewPlaceAndJob(pilot);
        CallGolferBack(pilot);
        OpenBox(pilot);
        VisitOtherPlaces(pilot);
        return $"{earned} gold, {points} points";
    }

    /// <summary>After a golfer has improved, opens a new place, and a new job in an old one.</summary>
    static void OpenNewPlaceAndJob(GamePilot pilot)
    {
        pilot.Tap("CAFE"); // the building itself
        pilot.WaitUntil("the place is offered", static () => Windows.GetPopup<UIPopupTeamActivityUnlockInfo>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("new-place");
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the place is open", static () => Campus.GetUnlockStateForPlace(eCAMPUS_PLACE.CAFE) == eUNLOCK_STATE.UNLOCKED);
        pilot.WaitSeconds(1.2f);
        pilot.TakePicture("opening");
        pilot.WaitUntil("the opening effect has ended", static () => Windows.GetPopup<UICampusUnlockEffect>() is null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("opened");
        pilot.Tap("GoTEACHER_ROOM");
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Job{SortThePostJob + 1}");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("new-job");
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the job is open", static () => Campus.GetUnlockStateForActivity(SortThePostJob + 1) == eUNLOCK_STATE.UNLOCKED);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("job-opened");
        pilot.Tap($"Job{SortThePostJob + 2}");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("closed-job");
        Windows.GetPopup<UIPopupTeamActivityUnlockInfo>()!.OnClose();
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.WaitSeconds(0.6f);
    }

    static void CallGolferBack(GamePilot pilot)
    {
        pilot.Tap("CAFE"); // the building itself
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Helper{eCHAR_TYPE.D02}");
        pilot.Tap("Start");
        pilot.WaitUntil("the golfer begins to work", static () => Windows.GetPopup<UIPopupTeamActivity>() is not null);
        pilot.WaitUntil("the scene is over", static () => Windows.GetPopup<UIPopupTeamActivity>() is null);
        pilot.WaitSeconds(4f);
        pilot.TakePicture("bakes");
        pilot.Tap("CallBack");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("call-back");
        pilot.Tap("OnClickCancel");
        pilot.WaitUntil("the golfer is back", static () => Campus.GetWorkplace(eCHAR_TYPE.D02) is null
            && Windows.GetPopup<UIPopupTeamActivityCancel>() is null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("called-back");
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.WaitSeconds(0.6f);
    }

    static void OpenBox(GamePilot pilot)
    {
        pilot.Tap("UITeamActivityTPGauge");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("box");
        pilot.Tap("OnClickReward");
        pilot.WaitUntil("the box is open", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("inside");
        pilot.WaitSeconds(0.6f);
        Windows.GetPopup<UI_GachaResult>()!.OnClose(); // shows everything at once
        pilot.WaitSeconds(0.5f);
        pilot.CloseBox();
        Windows.GetPopup<UIPopupTeamActivityReward>()!.OnClose();
        if (Campus.CurrentTeamActivityPoint != 5) throw new PilotException($"{Campus.CurrentTeamActivityPoint} points are left.");
        pilot.WaitSeconds(0.6f);
    }

    /// <summary>Visits the other places, which lead to their own menus, and comes back.</summary>
    static void VisitOtherPlaces(GamePilot pilot)
    {
        pilot.WaitSeconds(5f); // this also completes a mission
        foreach ((eCAMPUS_PLACE place, eMENU_MODE menu) in ((eCAMPUS_PLACE, eMENU_MODE)[])
            [(eCAMPUS_PLACE.DOME, eMENU_MODE.TRIMODE_STAGE_MAIN), (eCAMPUS_PLACE.LESSON, eMENU_MODE.TUTORIAL_TIP_MODE),
                (eCAMPUS_PLACE.COURSE_PRACTICE, eMENU_MODE.TRAINING_MODE), (eCAMPUS_PLACE.PHOTO, eMENU_MODE.CHARACTER_SCREENSHOT),
                (eCAMPUS_PLACE.LEARNING, eMENU_MODE.LEARNING_MODE_MAIN), (eCAMPUS_PLACE.WORKSHOP, eMENU_MODE.WORKSHOP)])
        {
            pilot.Tap($"Sign{place}/Touch");
            pilot.WaitUntil($"{menu} is open", () => Windows.CurrentMenu == menu);
            pilot.WaitSeconds(1f);
            pilot.Tap("Button - Back");
            pilot.WaitUntil("the campus is back", static () => Windows.CurrentMenu == eMENU_MODE.TEAM_ACTIVITY_MAIN);
            pilot.WaitSeconds(1f);
        }
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby-again");
    }

    static void EnterCampus(GamePilot pilot, string picture)
    {
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickTeamActivity");
        pilot.WaitUntil("the campus is there", static () => Windows.GetMenu<UITeamActivityMain>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture(picture);
    }
}
