using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>One player plays a round of the tour, and another one watches it.</summary>
sealed class WatchedRival : Scenario
{
    const string ServerFolder = "server";

    public override string Name => "watch";

    public override string Summary => "a player's tour round, as somebody else sees it";

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D04, "Larks");
        TourRound.TeeOff(pilot);
        TraceWitness played = TraceWitness.Begin();
        Newcomer.PlayPaidRound(pilot);
        played.End();
        long player = LoginData.Instance.playerID;
        int score = Total(RoomManager.Instance.m_tMyPlayer);
        OpenList(pilot);
        pilot.Until("the tour's list is there", static () => SceneObject.Find("WatchRound") is { ActiveInScene: true }, 30f);
        pilot.Seconds(2f);
        pilot.Picture("list");
        pilot.Tap("WatchRound");
        pilot.Until("the player's own round is shown", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Tap("PauseButton");
        pilot.Seconds(0.5f);
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        pilot.Until("the tour is back", static () => GamePilot.IsInLobby, 60f);
        pilot.Quit();

        ForgetPlayer(pilot);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Wrens");
        if (LoginData.Instance.playerID == player) throw new PilotFault("The second player has the first one's account.");
        FindRival(pilot, clock, player, score);
        pilot.Tap("WatchRound");
        TraceWitness seen = TraceWitness.Begin();
        pilot.Until("the rival aims", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(2f);
        pilot.Picture("rival-aims");
        pilot.Until("the rival has holed out", static () => CPlayerManager.CurPlayerInstance()?.IsHoleOut() == true, 300f);
        pilot.Seconds(2f);
        pilot.Picture("rival-holes-out");
        Engine.Clock.Scale = 4f;
        pilot.Until("the replay has ended", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 2000f);
        Engine.Clock.Scale = 1f;
        pilot.Seconds(1f);
        pilot.Picture("rival-card");
        if (!played.Shots.SequenceEqual(seen.End().Shots)) throw new PilotFault("The balls don't fly as they were recorded.");
        int found = Total(RoomManager.Instance.ReplayPlayer!);
        if (found != score) throw new PilotFault($"The rival scored {score}, and is seen to score {found}.");
        return $"{played.Shots.Count} shots, {score} in all";
    }

    static int Total(NetPlayer player) => player.mRoundingRecords.TotalScore;

    static void OpenList(GamePilot pilot)
    {
        pilot.Until("the tour is open", static () => SceneObject.Find("RankButtonAction") is not null);
        pilot.Seconds(2f);
        Newcomer.CloseNews(pilot);
        pilot.Tap("RankButtonAction");
    }

    /// <summary>The ranking is shown some minutes after a tour has begun.</summary>
    static void FindRival(GamePilot pilot, LeapingClock clock, long player, int score)
    {
        Newcomer.EnterTour(pilot);
        pilot.Until("a tour begins", static () => UIWindowManager.Instance?.GetPopup<UICompetitionStartPopup>() is not null);
        pilot.Quit();
        clock.Leap += TimeSpan.FromMinutes(11);
        Newcomer.ReturnToLobby(pilot);
        Newcomer.EnterTour(pilot);
        OpenList(pilot);
        pilot.Until("the tour's list is there", static () => SceneObject.Find("WatchRound") is { ActiveInScene: true }, 30f);
        pilot.Seconds(1f);
        pilot.Picture("met");
        if (CCompetitionManager.Instance.GetCompetitionRankList()
            .Single(static entry => entry is { myPlayer: false, AIPlayer: false }) is var rival
            && (rival.userVexaKey, rival.tourScore, rival.teamName.Text()) != (player, score, "Larks")) throw new PilotFault(
                "The ranking shows another rival or another score.");
    }

    /// <summary>Removes everything except the server's data, so that the device is new for another player.</summary>
    static void ForgetPlayer(GamePilot pilot)
    {
        foreach (string file in Directory.GetFiles(pilot.DataFolder)) File.Delete(file);
        foreach (string folder in Directory.GetDirectories(pilot.DataFolder))
            if (Path.GetFileName(folder) != ServerFolder) Directory.Delete(folder, recursive: true);
    }
}
