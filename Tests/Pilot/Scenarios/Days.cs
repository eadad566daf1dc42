using Engine;
using NetMessage;
using Plumefrolic.Server;
using Q4;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>
/// Logs in on a first and a second day and in a new season, and takes the rewards of the missions, the season and the journey.
/// </summary>
sealed partial class Days : Scenario
{
    public override string Name => "day";

    public override string Summary =>
        "a first day, a second day and a new season: missions, mail, the season's levels, the journey's stops and bingo, each paid once";

    static MissionManager Missions => MissionManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        Cheat.IsAllowed = true; // otherwise this would take days
        try
        {
            return ComeBy(pilot);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    static string ComeBy(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        TakeMissions(pilot);
        LookAtSeason(pilot);
        Travel(pilot);
        ComeAgain(pilot, clock, days: 1);
        TakeAll(pilot, "second-day", ("toggleDaily", eMISSION_LIST.DAILY), ("toggleChallenge", eMISSION_LIST.CHALLENGE));
        TakeMail(pilot, letters: 4);
        LoginDays.Begin(pilot, eCHAR_TYPE.D02);
        PlayBingo(pilot);
        PlayOn(pilot, clock);
        OutstayWelcome(pilot);
        ComeAgain(pilot, clock, days: 28);
        if (Pass.BirdiePassServerInfo is not { freeRewardLevel: 0, isBirdiePass: false, seasonPoint: 10 })
            throw new PilotFault("The new season starts with old progress.");
        TakeAll(pilot, "new-season", ("toggleDaily", eMISSION_LIST.DAILY));
        OpenSeason(pilot);
        pilot.Picture("begun-anew");
        TakeLevel(pilot, 1);
        return $"{Gold} gold, {Gems} gems";
    }

    /// <summary>The list of the welcome must disappear when its time ends, even while the player is looking at it.</summary>
    static void OutstayWelcome(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.Until("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(1f);
        pilot.Tap("toggleCare");
        pilot.Seconds(0.4f);
        pilot.Picture("still-welcome");
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.SetTime(Managers.Login.careEndTime).AddSeconds(1).DBTIMESTAMP());
        pilot.Until("the welcome is over", static () => SceneObject.Find("toggleCare") is not { Active: true });
        pilot.Seconds(0.5f);
        pilot.Picture("welcome-over");
    }

    /// <summary>Restarts the game some days later, and checks that the server has the same money as the game had.</summary>
    static void ComeAgain(GamePilot pilot, LeapingClock clock, int days)
    {
        (uint, uint) money = (Gold, Gems);
        pilot.Quit();
        clock.Leap += TimeSpan.FromDays(days);
        Newcomer.ReturnToLobby(pilot);
        if ((Gold, Gems) != money) throw new PilotFault($"The game had {money}, and the server has {(Gold, Gems)}.");
        pilot.Seconds(1f);
        MenuTour.PutGreetingsAway(pilot);
        pilot.Picture("again");
    }

    /// <summary>A day ends while the game is running: the missions of the new day must appear.</summary>
    static void PlayOn(GamePilot pilot, LeapingClock clock)
    {
        clock.Leap += TimeSpan.FromDays(1);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
        pilot.Until("the new day's missions are there", static () => Missions[eMISSION_LIST.DAILY].HasUnclaimedReward);
        pilot.Seconds(0.5f);
        pilot.Picture("midnight");
    }

    /// <summary>Takes the reward for today's login, and for the goal that the days have reached.</summary>
    static void TakeAll(GamePilot pilot, string picture, params (string Tab, eMISSION_LIST List)[] waiting)
    {
        pilot.Tap("OnClickMission");
        pilot.Until("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(1f);
        pilot.Picture(picture);
        foreach ((string tab, eMISSION_LIST list) in waiting)
        {
            pilot.Tap(tab);
            pilot.Seconds(0.4f);
            if (!Missions[list].HasUnclaimedReward) throw new PilotFault($"There are no rewards for {list}.");
            pilot.Tap("OnClickReceiveAll");
            pilot.Until("all rewards are taken", () => !Missions[list].HasUnclaimedReward);
            CloseRewards(pilot);
        }
        pilot.Picture($"{picture}-taken");
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
    }

    /// <summary>The login is the day's first mission.</summary>
    static void TakeMissions(GamePilot pilot)
    {
        pilot.Tap("OnClickMission");
        pilot.Until("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("welcome");
        pilot.Tap("toggleDaily");
        pilot.Seconds(0.4f);
        pilot.Picture("today");
        uint gold = Gold;
        pilot.Tap("MissionDAILY1/OnClickRewardReceive");
        pilot.Until("the gold is here", () => Gold > gold);
        pilot.Seconds(0.6f);
        pilot.Picture("paid");
        CloseRewards(pilot);
        pilot.Picture("taken");
        pilot.Tap("toggleWeekly");
        pilot.Seconds(0.4f);
        pilot.Picture("week");
        pilot.Tap("toggleChallenge");
        pilot.Seconds(0.4f);
        pilot.Picture("rising");
        pilot.Tap("toggleEvent");
        pilot.Seconds(0.4f);
        pilot.Picture("season-goals");
    }

    static BirdiePassDataManager Pass => BirdiePassDataManager.Instance;

    /// <summary>The first level is open from the start; the second one is bought.</summary>
    static void LookAtSeason(GamePilot pilot)
    {
        pilot.ChangeAccount(static account =>
        {
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01, static golfer => golfer.level = 2); // opens the season
            Grant.Pay(account, new Payment(eITEM_TYPE.CASH, 500));
        });
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        OpenSeason(pilot);
        pilot.Picture("season");
        pilot.Tap("Level3/Prize");
        pilot.Seconds(0.6f);
        pilot.Picture("not-yet");
        if (SceneObject.Find("UI_MiniTooltip") is not { ActiveInScene: true }) throw new PilotFault("The prize isn't explained.");
        TakeLevel(pilot, 1);
        pilot.Tap("OnClickMission");
        pilot.Seconds(1f);
        pilot.Picture("points");
        pilot.Tap("UI_POPUP_BIRDIEPASS_MISSION/OnClose");
        pilot.Seconds(0.6f);
        pilot.Tap("OnClickLevelJump");
        pilot.Seconds(1f);
        pilot.Picture("jump");
        pilot.Tap("OnClickBuy");
        pilot.Until("the next level is reached", static () => Pass.Level == 2);
        pilot.Seconds(1f);
        TakeLevel(pilot, 2);
        pilot.Tap("OnClickBirdiePass");
        pilot.Until("the pass is offered", static () => Windows.GetPopup<UIPopupBuyItem>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("pass");
        pilot.Buy();
        pilot.Until("the player has the pass", static () => Pass.BirdiePassServerInfo!.isBirdiePass);
        CloseRewards(pilot);
        pilot.Picture("owned");
    }

    static void OpenSeason(GamePilot pilot)
    {
        pilot.Tap("OnClickBirdiepass");
        pilot.Until("the season opens", static () => Windows.GetMenu<UIBirdiePass>() is not null);
        pilot.Seconds(1f);
    }

    static StartQuestManager Journey => StartQuestManager.Instance;

    /// <summary>Travels from the first roll to the first reward, and to the end of the lap.</summary>
    static void Travel(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        pilot.Tap("OnClickStartQuest");
        pilot.Until("the journey begins", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("journey");
        Roll(pilot, "first");
        pilot.Tap("OnClickLater");
        pilot.Seconds(0.5f);
        pilot.Picture("to-do");
        TakeReward(pilot);
        GoTo(pilot, stop: 7);
        pilot.Tap("OnClickShortCut");
        pilot.Until("the caddies are there", static () => Windows.CurrentMenu == eMENU_MODE.CADDIE);
        pilot.Until("the visit completes the mission", static () => Journey.CurrentDiceMissionInfo!.missionCount == 1);
        pilot.Seconds(0.5f);
        Windows.ChangeMenu(eMENU_MODE.START_QUEST);
        pilot.Until("the journey goes on", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.Seconds(1f);
        TakeReward(pilot);
        GoTo(pilot, StartQuestManager.MAX_TILE_COUNT);
        pilot.Picture("lap");
        TakeReward(pilot);
        pilot.Picture("next-lap");
        Roll(pilot, "second-lap");
    }

    static void GoTo(GamePilot pilot, int stop, int lap = 1)
    {
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_DICE_MISSION_BOARD { round = (byte)lap, board = (byte)stop, missionActive = true });
        pilot.Until("the stop is reached", () => Journey.CurrentDiceMissionInfo is { } place && (place.round, place.board) == (lap, stop));
        pilot.Seconds(0.5f);
    }

    static void Roll(GamePilot pilot, string picture)
    {
        pilot.Tap("OnClickDice");
        pilot.Until("the die rolls", static () => Windows.GetPopup<UI_StartQuestDiceResult>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture($"{picture}-die");
        pilot.Until("the stop is shown", static () => Engine.SceneObject.Find("Arrival") is { Active: true });
        pilot.Seconds(0.6f);
        pilot.Picture($"{picture}-stop");
    }

    static void TakeReward(GamePilot pilot)
    {
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_DICE_MISSION_CLEAR());
        pilot.Until("the mission is complete", static () => Journey.GetStartQuestMission() is { } mission
            && Journey.CurrentDiceMissionInfo!.missionCount == mission.count);
        pilot.Seconds(0.5f);
        pilot.Tap("TakeIt");
        pilot.Until("the die can be rolled again", static () => Journey.CanRoll);
        CloseRewards(pilot);
    }

    static void TakeLevel(GamePilot pilot, int level)
    {
        pilot.Tap($"Level{level}/Prize");
        pilot.Until("the prize is taken", () => Pass.BirdiePassServerInfo!.freeRewardLevel == level);
        CloseRewards(pilot);
    }

    static void CloseRewards(GamePilot pilot)
    {
        pilot.Seconds(1f);
        Windows.GetPopup<UI_RewardPopup>()?.OnClose();
        while (Windows.GetPopup<UI_GachaResult>() is { } box)
        {
            pilot.Picture("box");
            box.OnClose(); // the first call opens the box, the second one closes it
            pilot.TurnGoldenCards();
            pilot.Seconds(1f);
        }
        Windows.GetPopup<UI_ConditionPackageNormalPopup>()?.OnClose(); // a good find opens an offer
        pilot.Seconds(1f);
    }
}
