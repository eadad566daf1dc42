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

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D04, "Larks");
        TourRound.TeeOff(pilot);
        ShotRecorder recordedShots = ShotRecorder.StartRecording();
        CommonSteps.PlayPaidRound(pilot);
        recordedShots.StopRecording();
        long playerId = LoginData.Instance.playerID;
        int score = GetTotalScore(RoomManager.Instance.m_tMyPlayer);
        OpenRanking(pilot);
        pilot.WaitUntil("the tour's list is there", static () => SceneObject.Find("WatchRound") is { ActiveInScene: true }, 30f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("list");
        pilot.Tap("WatchRound");
        pilot.WaitUntil("the player's own round is shown", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Tap("PauseButton");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        pilot.WaitUntil("the tour is back", static () => GamePilot.IsInLobby, 60f);
        pilot.Quit();

        DeletePlayerFiles(pilot);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Wrens");
        if (LoginData.Instance.playerID == playerId) throw new PilotException("The second player has the first one's account.");
        FindRival(pilot, clock, playerId, score);
        pilot.Tap("WatchRound");
        ShotRecorder watchedShots = ShotRecorder.StartRecording();
        pilot.WaitUntil("the rival aims", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("rival-aims");
        pilot.WaitUntil("the rival has holed out", static () => CPlayerManager.CurPlayerInstance()?.IsHoleOut() == true, 300f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("rival-holes-out");
        Engine.Clock.Scale = 4f;
        pilot.WaitUntil("the replay has ended", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 2000f);
        Engine.Clock.Scale = 1f;
        pilot.WaitSeconds(1f);
        pilot.TakePicture("rival-card");
        if (!recordedShots.Shots.SequenceEqual(watchedShots.StopRecording().Shots))
            throw new PilotException("The balls don't fly as they were recorded.");
        int watchedScore = GetTotalScore(RoomManager.Instance.ReplayPlayer!);
        if (watchedScore != score) throw new PilotException($"The rival scored {score}, and is seen to score {watchedScore}.");
        return $"{recordedShots.Shots.Count} shots, {score} in all";
    }

    static int GetTotalScore(NetPlayer player) => player.mRoundingRecords.TotalScore;

    static void OpenRanking(GamePilot pilot)
    {
        pilot.WaitUntil("the tour is open", static () => SceneObject.Find("RankButtonAction") is not null);
        pilot.WaitSeconds(2f);
        CommonSteps.CloseNewsPopups(pilot);
        pilot.Tap("RankButtonAction");
    }

    /// <summary>The ranking is shown some minutes after a tour has begun.</summary>
    static void FindRival(GamePilot pilot, AdjustableClock clock, long playerId, int expectedScore)
    {
        CommonSteps.EnterTour(pilot);
        pilot.WaitUntil("a tour begins", static () => UIWindowManager.Instance?.GetPopup<UICompetitionStartPopup>() is not null);
        pilot.Quit();
        clock.Offset += TimeSpan.FromMinutes(11);
        CommonSteps.ReturnToLobby(pilot);
        CommonSteps.EnterTour(pilot);
        OpenRanking(pilot);
        pilot.WaitUntil("the tour's list is there", static () => SceneObject.Find("WatchRound") is { ActiveInScene: true }, 30f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("met");
        if (CCompetitionManager.Instance.GetCompetitionRankList()
            .Single(static entry => entry is { myPlayer: false, AIPlayer: false }) is var rival
            && (rival.userVexaKey, rival.tourScore, rival.teamName.Text()) != (playerId, expectedScore, "Larks")) throw new PilotException(
                "The ranking shows another rival or another score.");
    }

    /// <summary>Removes everything except the server's data, so that the device is new for another player.</summary>
    static void DeletePlayerFiles(GamePilot pilot)
    {
        foreach (string file in Directory.GetFiles(pilot.DataFolder)) File.Delete(file);
        foreach (string folder in Directory.GetDirectories(pilot.DataFolder))
            if (Path.GetFileName(folder) != ServerFolder) Directory.Delete(folder, recursive: true);
    }
}
