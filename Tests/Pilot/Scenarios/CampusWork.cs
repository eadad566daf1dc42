using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Sends two golfers to work on the campus, lets half an hour pass, and takes what they bring.</summary>
sealed class CampusWork : Scenario
{
    const int SortThePost = 1001;

    public override string Name => "campus";

    public override string Summary => "two golfers who go to work on the campus, come back, and bring something";

    static TeamActivityManager Campus => TeamActivityManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static uint Gold => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Enter(pilot, "visit");
        pilot.Seconds(5f); // the visit itself was a mission
        pilot.Picture("world");
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Until("the jobs are shown", static () => Windows.GetPopup<UIPopupTeamActivityInfo>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("jobs");
        pilot.Tap($"Helper{eCHAR_TYPE.D01}");
        pilot.Tap($"Helper{eCHAR_TYPE.D04}");
        pilot.Seconds(0.8f);
        pilot.Picture("helpers");
        pilot.Tap("Start");
        pilot.Until("they begin", static () => Windows.GetPopup<UIPopupTeamActivity>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("beginning");
        pilot.Until("the scene is over", static () => Windows.GetPopup<UIPopupTeamActivity>() is null);
        pilot.Seconds(0.5f);
        pilot.Picture("work");
        Windows.GetPopup<UIPopupTeamActivityInfo>()!.OnClose();
        pilot.Seconds(1f);
        pilot.Picture("world-busy");

        pilot.Quit();
        clock.Leap += TimeSpan.FromMinutes(31);
        Newcomer.ReturnToLobby(pilot);
        pilot.Until("the lobby knows", static () => TickerModel.Instance.GetNode("Campus") != eTickerType.NONE);
        Enter(pilot, "world-done");
        uint gold = Gold;
        pilot.Tap("GoTEACHER_ROOM");
        pilot.Seconds(1f);
        pilot.Picture("done");
        pilot.Tap("Take");
        pilot.Until("they show it", static () => Windows.GetPopup<UIPopupTeamActivityFinishReward>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("brought");
        uint earned = Gold - gold;
        int points = Campus.CurrentTeamActivityPoint;
        if (earned == 0 || points == 0) throw new PilotFault($"They brought {earned} gold and {points} points.");
        Windows.GetPopup<UIPopupTeamActivityFinishReward>()!.OnClose();
        pilot.Seconds(0.5f);
        if (Campus.GetWorkOf(eCHAR_TYPE.D01) is not null || Campus.GetActivityState(SortThePost) != eACTIVITY_STATE.NONE)
            throw new PilotFault("They still work.");
        return $"{earned} gold, {points} points";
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
