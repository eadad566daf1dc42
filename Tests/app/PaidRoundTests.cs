using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A round that the server has opened, on its first tee.</summary>
public sealed class PaidRoundTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public PaidRoundTests()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.TeeOff();
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    public void Dispose() => pilot.Dispose();

    static SceneMainGame Scene => (SceneMainGame)CSceneMgr.Instance.CurrentScene!;

    void WaitForLobby() => pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);

    [Fact]
    public void A_result_without_a_server_is_sent_again()
    {
        CNetwork.Instance.DisconnetServer();
        Scene.FinishRound();
        CommonSteps.WaitForPay(pilot);
        pilot.Tap("NextButton");
        WaitForLobby();
    }

    /// <summary>There is nothing else to press behind the question.</summary>
    [Fact]
    public void A_result_that_the_server_refuses_waits_for_the_player()
    {
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_SINGLE_GAME_RESULT { err = 1 }, Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UIPopupBasic2Buttons>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UIPopupDownload/Right");
        CommonSteps.WaitForPay(pilot);
    }

    /// <summary>
    /// The camera has moved over the course behind the score card, and must stop doing so. The last ball may lie in a wood.
    /// </summary>
    [Fact]
    public void The_golfer_stands_on_the_green_beside_the_pay_and_stays_in_the_picture()
    {
        Scene.ShowRoundResult();
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.GetPopup<UIHoleResult>()!.NextButton();
        CommonSteps.WaitForPay(pilot);
        pilot.WaitUntil("the last gesture is over", static () => Golfer.PlayerState == PLAYERSTATE.PS_CEREMONYEND, 15f);
        Assert.Equal(TERRAINGROUP.TG_GREEN, CTerrain.Instance.GetTerrainGroup(Golfer.Transform.Position));
        Vector3 cameraDirection = Q4.CameraManager.Instance.m_sCurLookVector;
        pilot.WaitSeconds(5f);
        Assert.InRange(Turn.Angle(cameraDirection, Q4.CameraManager.Instance.m_sCurLookVector), 0f, 0.1f);
    }

    /// <summary>The server has paid the round, but the connection broke before its answer arrived.</summary>
    [Fact]
    public void A_rounds_value_is_known_even_if_its_pay_was_never_confirmed()
    {
        Assert.Equal(DAILY_MISSION_REWARD_STATUS.NOT_CLEAR, TrainingMissionStatus);
        Scene.FinishRound();
        CNetwork.Instance.PushBackSocketClosePacket();
        CommonSteps.WaitForPay(pilot);
        Assert.Equal(DAILY_MISSION_REWARD_STATUS.CLEAR_MISSION, TrainingMissionStatus);
    }

    static DAILY_MISSION_REWARD_STATUS? TrainingMissionStatus => Q4.MissionManager.Instance.GetDailyMission(eMISSION_TYPE.TRAINING)?.Status;

    [Fact]
    public void Leaving_a_round_closes_it_on_the_server_too()
    {
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, RoomManager.Instance.SingleGameMode);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        WaitForLobby();
        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
    }

    /// <summary>Other players play against such a recorded hole.</summary>
    [Fact]
    public void A_played_hole_can_serve_as_an_opponent()
    {
        (Hole hole, int cup) = (CTerrain.Instance.mCurHole!, CTerrain.Instance.mHoleCupNumber);
        int strokes = ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the hole is written down",
            static () => RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecord(1) is not null);
        ReplayHoleData? recording = null;
        // recordings of players come first
        WebManager.Instance.GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AI_DATA(new((int)hole.mID, strokes - hole.mPar, cup, Key: 0),
            answer => recording = ReplayJson.Read(Compression.Unzip(Convert.FromBase64String((string)answer!["playData"]!))), static _ =>
            { });
        pilot.WaitUntil("the web server sends the hole", () => recording is not null);
        Assert.Equal(strokes, recording!.ShotTimelineList.Count);
        Assert.True(recording.IsHoleDataValidation(hole.mPar, recording.HoleRecord.mScore));
        Assert.Equal(Golfer.mCharType, recording.PlayerDeckInfo.DeckInfoList[0].charType);
    }

    static CPlayer Golfer => CPlayerManager.MyPlayerInstance()!;

    void WaitForAim(int hole, int stroke) =>
        pilot.WaitUntil($"the golfer aims on hole {hole}", () => CEngine.Instance!.m_nRoundingIndex == hole
            && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == stroke, 90f);

    [Fact]
    public void A_ball_in_flight_lands_at_the_same_place_after_a_restart()
    {
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        while (!CPhysics.Instance.m_bBallTraceEnd) CPhysics.Instance.UpdatePhysics(false, 1f);
        Vector3 restPosition = CPhysics.Instance.m_sBallPosRecord[CPhysics.Instance.m_nBallTraceOffset];
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim(hole: 1, stroke: 2);
        Assert.Equal(0f, CUtil.GetDistXZ(restPosition, Golfer.m_sBallSourcePosition), 0.01f);
    }

    [Fact]
    public void A_power_cut_does_not_undo_a_stroke()
    {
        ScriptedGolfer.Swing(pilot);
        WaitForAim(hole: 1, stroke: 2);
        Vector3 ballPosition = Golfer.m_sBallSourcePosition;
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim(hole: 1, stroke: 2);
        Assert.Equal(0f, CUtil.GetDistXZ(ballPosition, Golfer.m_sBallSourcePosition), 0.01f);
    }

    [Fact]
    public void A_hole_that_was_just_finished_counts_after_a_restart()
    {
        int score = ScriptedGolfer.PlayHole(pilot, 1) - CTerrain.Instance.GetParNumber();
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim(hole: 2, stroke: 1);
        Assert.Equal(score, Golfer.GetTotalScore());
    }

    [Fact]
    public void A_round_with_a_damaged_file_is_given_up()
    {
        pilot.Quit();
        foreach (string file in Directory.GetFiles(Path.Combine(pilot.DataFolder, "ROUDINGSAVE"))) File.WriteAllText(file, "none");
        CommonSteps.ReturnWithoutRound(pilot);
    }

    /// <summary>The player must not be left waiting for a server that takes the result and never answers.</summary>
    [Fact]
    public void A_silent_server_is_given_up()
    {
        using var silentServer = new TcpListener(IPAddress.Loopback, 0);
        silentServer.Start();
        CNetwork.Instance.DisconnetServer();
        CNetwork.Instance.ConnectServerIP("127.0.0.1", ((IPEndPoint)silentServer.LocalEndpoint).Port, Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("it takes the connection", static () => CNetwork.Instance.IsConnectToGameServer());
        Scene.FinishRound();
        pilot.WaitUntil("the player is told", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null, 40f);
    }
}
