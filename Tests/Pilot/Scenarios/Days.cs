using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Comes by on a first and a second day and in a new season, and takes what missions, season and journey pay.</summary>
sealed class Days : Scenario
{
    public override string Name => "day";

    public override string Summary => "a first day, a second day and a new season: missions, the season's levels and the journey's stops, each paid once";

    static MissionManager Missions => MissionManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static uint Gold => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        TakeMissions(pilot);
        LookAtSeason(pilot);
        return $"{Gold} gold";
    }

    /// <summary>Coming by is the day's first mission.</summary>
    static void TakeMissions(GamePilot pilot)
    {
        pilot.Tap("OnClickMission");
        pilot.Until("the missions open", static () => Windows.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(1f);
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
    }

    static BirdiePassDataManager Pass => BirdiePassDataManager.Instance;

    /// <summary>The first level is there from the start; the second is bought.</summary>
    static void LookAtSeason(GamePilot pilot)
    {
        pilot.ChangeAccount(static account => account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01, static golfer => golfer.level = 2)); // opens it
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Tap("OnClickBirdiepass");
        pilot.Until("the season opens", static () => Windows.GetMenu<UIBirdiePass>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("season");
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
        pilot.Picture("second-level");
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
        pilot.Seconds(1f);
    }
}
