/*
 * Plays through several days of rewards against a server whose clock the scenario moves, and
 * throws when progress or money is not as expected. Run allows cheats and hands over to
 * PlaySeveralDays, which fixes the order: missions, season and journey on the first day, then mail
 * and bingo, a midnight, the end of the welcome and a new season. The steps build on each other
 * through the account and the menu that the previous step left open. Most follow one pattern: tap,
 * wait for the state that proves success, pause briefly for the windows, and take a picture.
 */
using Engine;
using NetMessage;
using Plumefrolic.Server;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>
/// Logs in on a first and a second day and in a new season, and takes the rewards of the missions, the season and the journey.
/// </summary>
sealed partial class DailyRewards : Scenario
{
    public override string Name => "day";

    public override string Summary =>
        "a first day, a second day and a new season: missions, mail, the season's levels, the journey's stops and bingo, each paid once";

    /// <summary>
    /// This and the similar properties below look up the instance at each use, so no step holds on
    /// to one across a restart of the game.
    /// </summary>
    static MissionManager Missions => MissionManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise this would take days
        try
        {
            return PlaySeveralDays(pilot);
        }
        finally
        {
            // The flag is static, so it is reset even when a step throws; otherwise cheats would
            // stay allowed after this scenario.
            Cheat.IsAllowed = false;
        }
    }

    static string PlaySeveralDays(GamePilot pilot)
    {
        // The server is given this clock, and later steps only add to its Offset: 1 day, 1 day at
        // midnight and 28 days make 30 in all.
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");
        TakeMissions(pilot);
        VisitSeason(pilot);
        TravelLap(pilot);
        ReturnAfterDays(pilot, clock, days: 1);
        // Rewards are taken before the mail is opened, and TakeMissionRewards ends in the lobby,
        // where the next step begins.
        TakeMissionRewards(pilot, "second-day", ("toggleDaily", eMISSION_LIST.DAILY), ("toggleChallenge", eMISSION_LIST.CHALLENGE));
        TakeMail(pilot, minLetterCount: 4);
        LoginStreak.StartStreak(pilot, eCHAR_TYPE.D02);
        PlayBingo(pilot);
        PlayPastMidnight(pilot, clock);
        WaitForEndOfWelcome(pilot);
        ReturnAfterDays(pilot, clock, days: 28);
        // VisitSeason took the prizes of levels 1 and 2 and bought the pass, so progress carried
        // over would show as a freeRewardLevel of 2 or as isBirdiePass. The pattern also fails
        // when there is no season info at all. The expected points are 10, not 0.
        if (Pass.BirdiePassServerInfo is not { freeRewardLevel: 0, isBirdiePass: false, seasonPoint: 10 })
            throw new PilotException("The new season starts with old progress.");
        TakeMissionRewards(pilot, "new-season", ("toggleDaily", eMISSION_LIST.DAILY));
        OpenSeason(pilot);
        pilot.TakePicture("begun-anew");
        TakeLevelReward(pilot, 1);
        return $"{Gold} gold, {Gems} gems";
    }

    /// <summary>The list of the welcome must disappear when its time ends, even while the player is looking at it.</summary>
    static void WaitForEndOfWelcome(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.WaitUntil("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("toggleCare");
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("still-welcome");
        // Only the game's own time is moved, to one second after the welcome ends; the server's
        // clock keeps its offset. The restart that follows in PlaySeveralDays begins with a new
        // login.
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.SetTime(Managers.Login.careEndTime).AddSeconds(1).DBTIMESTAMP());
        // The wait accepts a tab that is gone as well as one that is merely inactive.
        pilot.WaitUntil("the welcome is over", static () => SceneObject.Find("toggleCare") is not { Active: true });
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("welcome-over");
    }

    /// <summary>Restarts the game some days later, and checks that the server has the same money as the game had.</summary>
    static void ReturnAfterDays(GamePilot pilot, AdjustableClock clock, int days)
    {
        (uint, uint) moneyBefore = (Gold, Gems);
        pilot.Quit();
        // The clock moves while the game is closed, so the game meets the new day at login.
        // PlayPastMidnight covers the other case, a day that changes during play.
        clock.Offset += TimeSpan.FromDays(days);
        CommonSteps.ReturnToLobby(pilot);
        if ((Gold, Gems) != moneyBefore) throw new PilotException($"The game had {moneyBefore}, and the server has {(Gold, Gems)}.");
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        pilot.TakePicture("again");
    }

    /// <summary>A day ends while the game is running: the missions of the new day must appear.</summary>
    static void PlayPastMidnight(GamePilot pilot, AdjustableClock clock)
    {
        // Server and game keep separate times, so both are moved. The game's time is taken from
        // the clock after its offset has grown, which makes the two agree.
        clock.Offset += TimeSpan.FromDays(1);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
        // TakeMissionRewards waited for this flag to become false on the second day, so it can
        // serve here as the sign that new missions have arrived.
        pilot.WaitUntil("the new day's missions are there", static () => Missions[eMISSION_LIST.DAILY].HasUnclaimedReward);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("midnight");
    }

    /// <summary>Takes the reward for today's login, and for the goal that the days have reached.</summary>
    static void TakeMissionRewards(GamePilot pilot, string picture, params (string Tab, eMISSION_LIST List)[] lists)
    {
        pilot.Tap("OnClickMission");
        pilot.WaitUntil("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
        foreach ((string tab, eMISSION_LIST list) in lists)
        {
            pilot.Tap(tab);
            pilot.WaitSeconds(0.4f);
            // Without this check an empty list would pass unnoticed, since the wait after the tap
            // would be fulfilled at once.
            if (!Missions[list].HasUnclaimedReward) throw new PilotException($"There are no rewards for {list}.");
            pilot.Tap("OnClickReceiveAll");
            pilot.WaitUntil("all rewards are taken", () => !Missions[list].HasUnclaimedReward);
            CloseRewards(pilot);
        }
        pilot.TakePicture($"{picture}-taken");
        // The lobby is restored because callers go on with buttons such as those for the mail and
        // the season.
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
    }

    /// <summary>The login is the day's first mission.</summary>
    static void TakeMissions(GamePilot pilot)
    {
        pilot.Tap("OnClickMission");
        pilot.WaitUntil("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("welcome");
        pilot.Tap("toggleDaily");
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("today");
        // The amount is kept before the tap, so any increase counts as payment and the size of the
        // reward doesn't matter here.
        uint goldBefore = Gold;
        pilot.Tap("MissionDAILY1/OnClickRewardReceive");
        pilot.WaitUntil("the gold is here", () => Gold > goldBefore);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("paid");
        CloseRewards(pilot);
        pilot.TakePicture("taken");
        pilot.Tap("toggleWeekly");
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("week");
        pilot.Tap("toggleChallenge");
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("rising");
        pilot.Tap("toggleEvent");
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("season-goals");
    }

    static BirdiePassDataManager Pass => BirdiePassDataManager.Instance;

    /// <summary>The first level is open from the start; the second one is bought.</summary>
    static void VisitSeason(GamePilot pilot)
    {
        pilot.ChangeAccount(static account =>
        {
            // The row is found by the golfer type as key, so it must be the golfer with whom
            // PlaySeveralDays entered the lobby, D01.
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01, static golfer => golfer.level = 2); // opens the season
            Grant.Pay(account, new Payment(eITEM_TYPE.CASH, 500));
        });
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        OpenSeason(pilot);
        pilot.TakePicture("season");
        // Level 3 is out of reach here, so a tap on its prize must open an explanation and pay
        // nothing.
        pilot.Tap("Level3/Prize");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("not-yet");
        if (SceneObject.Find("UI_MiniTooltip") is not { ActiveInScene: true }) throw new PilotException("The prize isn't explained.");
        TakeLevelReward(pilot, 1);
        pilot.Tap("OnClickMission");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("points");
        pilot.Tap("UI_POPUP_BIRDIEPASS_MISSION/OnClose");
        pilot.WaitSeconds(0.6f);
        pilot.Tap("OnClickLevelJump");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("jump");
        pilot.Tap("OnClickBuy");
        // The purchase raises the level from 1 to 2, and only then can the second prize be taken.
        pilot.WaitUntil("the next level is reached", static () => Pass.Level == 2);
        pilot.WaitSeconds(1f);
        TakeLevelReward(pilot, 2);
        // This button offers the pass. Its name differs only in one capital letter from
        // OnClickBirdiepass, which opens the season in OpenSeason.
        pilot.Tap("OnClickBirdiePass");
        pilot.WaitUntil("the pass is offered", static () => Windows.GetPopup<UIPopupBuyItem>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("pass");
        pilot.ConfirmPurchase();
        pilot.WaitUntil("the player has the pass", static () => Pass.BirdiePassServerInfo!.isBirdiePass);
        CloseRewards(pilot);
        pilot.TakePicture("owned");
    }

    static void OpenSeason(GamePilot pilot)
    {
        // The button is tapped without a change of menu first, so callers must already be where it
        // is shown; both come from the lobby.
        pilot.Tap("OnClickBirdiepass");
        pilot.WaitUntil("the season opens", static () => Windows.GetMenu<UIBirdiePass>() is not null);
        pilot.WaitSeconds(1f);
    }

    static StartQuestManager Journey => StartQuestManager.Instance;

    /// <summary>Travels from the first roll to the first reward, and to the end of the lap.</summary>
    static void TravelLap(GamePilot pilot)
    {
        // VisitSeason ends in the season's menu, so the way to the journey leads through the lobby
        // first.
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStartQuest");
        pilot.WaitUntil("the journey begins", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("journey");
        RollDie(pilot, "first");
        // Puts the first stop's mission off, which shows the journey with the mission still to do
        // before TakeReward completes it.
        pilot.Tap("OnClickLater");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("to-do");
        TakeReward(pilot);
        GoToStop(pilot, stop: 7);
        pilot.Tap("OnClickShortCut");
        pilot.WaitUntil("the caddies are there", static () => Windows.CurrentMenu == eMENU_MODE.CADDIE);
        // At stop 7 the visit itself must fulfil the mission, so the count is checked here, before
        // TakeReward sends its cheat and would hide a failure.
        pilot.WaitUntil("the visit completes the mission", static () => Journey.CurrentDiceMissionInfo!.missionCount == 1);
        pilot.WaitSeconds(0.5f);
        Windows.ChangeMenu(eMENU_MODE.START_QUEST);
        pilot.WaitUntil("the journey goes on", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.WaitSeconds(1f);
        TakeReward(pilot);
        GoToStop(pilot, StartQuestManager.MAX_TILE_COUNT);
        pilot.TakePicture("lap");
        TakeReward(pilot);
        pilot.TakePicture("next-lap");
        // Another roll after the last stop's reward shows that the journey continues into a second
        // lap.
        RollDie(pilot, "second-lap");
    }

    static void GoToStop(GamePilot pilot, int stop, int lap = 1)
    {
        // Both numbers are sent as bytes but compared below as integers, so they must lie between
        // 0 and 255. A stop of 256 would be sent as 0, and the wait could not succeed.
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_DICE_MISSION_BOARD { round = (byte)lap, board = (byte)stop, missionActive = true });
        pilot.WaitUntil("the stop is reached", () => Journey.CurrentDiceMissionInfo is { } position
            && (position.round, position.board) == (lap, stop));
        pilot.WaitSeconds(0.5f);
    }

    static void RollDie(GamePilot pilot, string picture)
    {
        pilot.Tap("OnClickDice");
        pilot.WaitUntil("the die rolls", static () => Windows.GetPopup<UI_StartQuestDiceResult>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture($"{picture}-die");
        // The result popup appears before the piece has arrived, so the stop has its own wait. The
        // arrival window is left open for the caller.
        pilot.WaitUntil("the stop is shown", static () => Engine.SceneObject.Find("Arrival") is { Active: true });
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture($"{picture}-stop");
    }

    static void TakeReward(GamePilot pilot)
    {
        // The cheat fills the mission's count without playing it. The wait compares the game's own
        // count with the goal, so the button is tapped only after the answer has arrived.
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_DICE_MISSION_CLEAR());
        pilot.WaitUntil("the mission is complete", static () => Journey.GetStartQuestMission() is { } mission
            && Journey.CurrentDiceMissionInfo!.missionCount == mission.count);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("TakeIt");
        pilot.WaitUntil("the die can be rolled again", static () => Journey.CanRoll);
        CloseRewards(pilot);
    }

    static void TakeLevelReward(GamePilot pilot, int level)
    {
        pilot.Tap($"Level{level}/Prize");
        // freeRewardLevel holds the last level taken, so prizes are taken in rising order: it goes
        // from 0 to 1, then to 2.
        pilot.WaitUntil("the prize is taken", () => Pass.BirdiePassServerInfo!.freeRewardLevel == level);
        CloseRewards(pilot);
    }

    static void CloseRewards(GamePilot pilot)
    {
        // The popups open a moment after the state that callers wait for, hence the pause before
        // looking. Windows that did not open are skipped, so this can follow any reward.
        pilot.WaitSeconds(1f);
        Windows.GetPopup<UI_RewardPopup>()?.OnClose();
        // A box takes two passes, one to open it and one to close it, and the loop goes on until
        // no box is left. It would not end if a box stayed open after OnClose.
        while (Windows.GetPopup<UI_GachaResult>() is { } boxResult)
        {
            pilot.TakePicture("box");
            boxResult.OnClose(); // the first call opens the box, the second one closes it
            pilot.TurnGoldenCards();
            pilot.WaitSeconds(1f);
        }
        Windows.GetPopup<UI_ConditionPackageNormalPopup>()?.OnClose(); // a good find opens an offer
        pilot.WaitSeconds(1f);
    }
}
