using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A ranked match against a house player's round, which the server has for every hole.</summary>
public sealed class RecordedMatchTests : IDisposable
{
    /// <summary>The id of a caddie's wish.</summary>
    const int FirstOnGreenMission = 1;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public RecordedMatchTests()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        MatchOpponent? foundOpponent = null;
        MatchOpponent.Search(opponent => foundOpponent = opponent);
        pilot.WaitUntil("somebody is found", () => foundOpponent is not null);
        MatchModeManager.Instance.Opponent = foundOpponent;
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START((int)foundOpponent!.StageId, [eCHAR_TYPE.D01],
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH);
        WaitForAim();
    }

    public void Dispose() => pilot.Dispose();

    static RoomManager Room => RoomManager.Instance;

    static NetPlayer Opponent => Room.GetOtherPlayer()!;

    static CPlayer OpponentGolfer => CPlayerManager.GetRoomPlayerByVexaID(Opponent.userVexaKey)!;

    void WaitForAim() => pilot.WaitUntil("the golfer aims", static () => CEngine.Instance!.IsHoleStart()
        && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM, m_bMyPlayer: true }, 90f);

    [Fact]
    public void A_recorded_match_resumes_with_the_same_holes_and_recording_after_a_power_cut()
    {
        (string name, uint[] holes) = (Opponent.Name, [.. MatchModeManager.Instance.MatchHoleIds]);
        Assert.IsType<NetAIPlayer>(Opponent);
        Assert.NotNull(Opponent.ReplayDataControlClass);
        Assert.Equal(3, CTerrain.Instance.mCurStage.HoleCount);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the other has struck", static () => Opponent.mRoundingRecords.mRecords.GetHoleShotCount(1) > 1, 90f);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim();
        Assert.Equal((name, holes[0], 3), (Opponent.Name, CTerrain.Instance.mCurHole!.mID, CTerrain.Instance.mCurStage.HoleCount));
        Assert.NotNull(Opponent.ReplayDataControlClass);
        pilot.WaitUntil("the other plays on, too", static () => OpponentGolfer.IsAwaitingShot);
    }

    /// <summary>Makes the rival strike as soon as possible.</summary>
    static void HurryOpponent() =>
        Opponent.ReplayDataControlClass!.GetShotTimeline(Opponent.mRoundingRecords.mRecords.GetShotRecordCount())!.PlayerShotData.Time = 0f;

    /// <summary>Puts the player's ball on the green, where it stays because the time is up.</summary>
    static void PutBallOnGreen()
    {
        PlacedShot.PlaceBall(2f);
        CPlayerManager.MyPlayerInstance()!.TurnStartTime = DateTime.UnixEpoch.DBTIMESTAMP();
    }

    [Fact]
    public void The_player_does_not_wait_for_the_other_before_a_ball_lies_on_the_green()
    {
        pilot.Press(Engine.Key.Back);
        HurryOpponent();
        pilot.WaitUntil("the other's ball rests", static () => OpponentGolfer is { PlayerState: PLAYERSTATE.PS_AIM }
            && OpponentGolfer.GetHoleShotCount() == 2, 60f);
        Assert.True(CPlayerManager.MyPlayerInstance()!.m_bMain);
        UIPauseWindow pauseWindow = Assert.IsType<UIPauseWindow>(UIWindowManager.Instance!.GetPopup<UIPauseWindow>());
        pauseWindow.OnClose();
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the own ball rests", static () => CPlayerManager.MyPlayerInstance() is
        {
            m_bMain: true,
            PlayerState: PLAYERSTATE.PS_AIM
        } ownGolfer && ownGolfer.GetHoleShotCount() == 2, 60f);
        PutBallOnGreen();
        pilot.WaitUntil("the other is watched", static () => OpponentGolfer.m_bMain, 60f);
        WaitForAim();
        Assert.False(OpponentGolfer.IsAwaitingShot);
    }

    [Fact]
    public void The_first_ball_at_rest_on_the_green_is_first()
    {
        CaddieMissionManager caddieMissions = CaddieMissionManager.Instance;
        var shotOntoGreen = new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.GREEN } },
            Record = new Q4.GAME.ShotRecord(), Par = 4, StrokeCount = 2,
        };
        SHOT_INFO_EX recordedStroke = Opponent.ReplayDataControlClass!.GetShotTimeline(0)!.PlayerShotData.ShotInfoEx;
        System.Numerics.Vector3 greenPosition = CTerrain.Instance.GetHolePos() + System.Numerics.Vector3.UnitX;
        (recordedStroke.ballresultx, recordedStroke.ballresulty, recordedStroke.ballresultz, recordedStroke.endAreaType) =
            (greenPosition.X, greenPosition.Y, greenPosition.Z, (sbyte)eTERRAIN_TYPE.GREEN);
        HurryOpponent();
        pilot.WaitUntil("the other's ball is on its way there", static () => OpponentGolfer.IsStrokeUnderWay
            && RoomManager.IsOnGreen(Opponent));
        Assert.True(IsFirst());
        pilot.WaitUntil("it rests", static () => !OpponentGolfer.IsStrokeUnderWay, 60f);
        Assert.False(IsFirst());

        bool IsFirst()
        {
            caddieMissions.SetCaddieMission(FirstOnGreenMission, hole: 1, ruleId: 1);
            ShotListeners.OnShot(CPlayerManager.MyPlayerInstance()!, shotOntoGreen);
            ShotListeners.OnRest(CPlayerManager.MyPlayerInstance()!, shotOntoGreen);
            return caddieMissions.IsCaddieMissionClear();
        }
    }

    /// <summary>Nobody sees the ball come to rest any more, but it lies on the green when the match continues.</summary>
    [Fact]
    public void The_first_ball_on_the_green_counts_for_the_caddie_even_if_the_match_is_interrupted()
    {
        CaddieMissionManager.Instance.SetCaddieMission(FirstOnGreenMission, hole: 1, ruleId: 1);
        PlacedShot.PlaceBall(2f);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("it is known where the ball will rest", static () => CPlayerManager.MyPlayerInstance()!.IsShotJudged);
        Q4.GAME.SingleRoundingSave roundSave = Q4.GAME.SingleRoundingSave.Instance;
        roundSave.SaveChanges(); // as when the window is closed
        Assert.True(roundSave.Load(LoginData.Instance.playerID));
        Assert.Equal(1, roundSave.LoadedRound!.mCaddieMissionCount);
    }

    /// <summary>The player is already aiming, and there were no turns when that began.</summary>
    [Fact]
    public void The_stakes_are_announced_once_the_others_ball_has_dropped_unseen()
    {
        SHOT_INFO_EX recordedStroke = Opponent.ReplayDataControlClass!.GetShotTimeline(0)!.PlayerShotData.ShotInfoEx;
        System.Numerics.Vector3 cupPosition = CTerrain.Instance.GetHolePos();
        (recordedStroke.ballresultx, recordedStroke.ballresulty, recordedStroke.ballresultz, recordedStroke.endAreaType) = (cupPosition.X,
            cupPosition.Y, cupPosition.Z, (sbyte)eTERRAIN_TYPE.HOLE);
        HurryOpponent();
        string expectedText = CTextData.GetText("MATCHPLAY_TEXT_005");
        pilot.WaitUntil("the player is told", () =>
            UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>() is { IsActive: true } toast && toast.m_Text.text == expectedText,
            60f);
        Assert.True(CPlayerManager.MyPlayerInstance() is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM });
    }

    /// <summary>The player's own ball may still drop.</summary>
    [Fact]
    public void A_hole_is_not_lost_while_the_players_ball_flies()
    {
        ScriptedGolfer.Swing(pilot);
        Opponent.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1, mHoleOut = true });
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Opponent.userVexaKey)]);
        Q4.GAME.Records ownRecords = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        pilot.WaitUntil("the ball rests", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOTEND }, 60f);
        Assert.False(ownRecords.HasSingleMatchHoleResult(1));
        pilot.WaitUntil("the hole is lost", () => ownRecords.HasSingleMatchHoleResult(1));
        Assert.Equal(-1, Room.SingleMatchLead);
    }

    [Fact]
    public void Both_balls_may_be_in_flight_when_a_match_is_interrupted()
    {
        ScriptedGolfer.Swing(pilot);
        HurryOpponent();
        pilot.WaitUntil("both fly", static () => OpponentGolfer.IsStrokeUnderWay && CPlayerManager.MyPlayerInstance()!.IsStrokeUnderWay);
        pilot.Step(2);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the ball flies again", static () => CPlayerManager.MyPlayerInstance() is { IsStrokeUnderWay: true }, 60f);
        WaitForAim();
        Assert.Equal(2, CPlayerManager.MyPlayerInstance()!.GetHoleShotCount());
        pilot.WaitUntil("the other strikes again", static () => OpponentGolfer.IsStrokeUnderWay, 60f);
    }

    /// <summary>Otherwise, the ball would already lie there when it comes into view, as if nothing had been struck.</summary>
    [Fact]
    public void A_ball_that_flew_unseen_is_shown_landing()
    {
        HurryOpponent();
        pilot.WaitUntil("the other's ball flies", static () => OpponentGolfer.PlayerState == PLAYERSTATE.PS_SHOT);
        float flightTime = Opponent.ReplayDataControlClass!.CurrentShotTimeline!.PlayerShotData.ShotInfoEx.lshotbeziertime[^1] / 1000f;
        pilot.WaitSeconds(flightTime - 2f);
        PutBallOnGreen();
        pilot.WaitUntil("the other is watched", static () => OpponentGolfer.m_bMain, 1f);
        pilot.WaitSeconds(0.5f);
        Assert.Equal(PLAYERSTATE.PS_SHOT, OpponentGolfer.PlayerState);
    }

    /// <summary>
    /// The rival may have been interrupted while the stroke was recorded. Nobody has to wait longer for it than a turn lasts.
    /// </summary>
    [Theory]
    [InlineData(25f, false)]
    [InlineData(300f, true)]
    public void The_opponent_takes_his_recorded_time_if_his_turn_allows_it(float extraTime, bool isShortened)
    {
        ReplayShotTimeline recordedStroke = Opponent.ReplayDataControlClass!.GetShotTimeline(0)!;
        recordedStroke.PlayerShotData.Time += extraTime;
        foreach (ReplayPlayerActionData action in recordedStroke.PlayerActionDataList) action.Time += extraTime;
        PutBallOnGreen();
        pilot.WaitUntil("the other aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        double turnStart = Engine.Clock.Time;
        pilot.WaitUntil("he swings", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_REPLAYSWING }, 40f);
        Assert.Equal(isShortened, Engine.Clock.Time - turnStart < 15f);
    }

    /// <summary>Otherwise, the player would wait for ever. On the next hole, the opponent follows the recording again.</summary>
    [Fact]
    public void An_opponent_who_misses_a_cup_he_once_found_plays_on()
    {
        List<ReplayShotTimeline> strokes = Opponent.ReplayDataControlClass!.CurrentHoleReplayRecordDataList!;
        strokes.RemoveRange(1, strokes.Count - 1);
        for (int stroke = 1; stroke <= 2; stroke++)
        {
            ScriptedGolfer.Swing(pilot);
            pilot.WaitUntil("the other has struck", () => Opponent.mRoundingRecords.mRecords.GetHoleShotCount(1) > stroke, 90f);
            WaitForAim();
        }
        CPlayer golfer = OpponentGolfer;
        Assert.True(golfer.AutoPlayer.IsAutoPlaying);
        foreach (NetPlayer player in Room.Players)
            player.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 1, mShotCount = 4, mHoleOut = true });
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam((byte)1)]);
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2 && CEngine.Instance.IsHoleStart(),
            90f);
        Assert.Equal((true, false), (golfer.UseReplayData, golfer.AutoPlayer.IsAutoPlaying));
    }

    /// <summary>
    /// The player's ball is in with the first stroke, and the rival's isn't, so the player has already seen the hole won.
    /// </summary>
    [Fact]
    public void A_player_who_returns_after_winning_a_hole_continues_with_the_next()
    {
        uint nextHoleId = MatchModeManager.Instance.MatchHoleIds[1];
        Q4.GAME.Records ownRecords = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        ownRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1, mHoleOut = true });
        ownRecords.IsSingleMatchShotCountCorrection = false;
        Q4.GAME.SingleRoundingSave.Instance.Save(immediate: true); // as when the ball drops
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Room.m_tMyPlayer.userVexaKey)]);
        pilot.WaitUntil("the hole is won", () => ownRecords.HasSingleMatchHoleResult(1), 90f);
        Assert.True(Q4.GAME.SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
        Assert.Equal(CCourseData.Instance.GetHoleByID(nextHoleId)!.mHoleNumber, Q4.GAME.SingleRoundingSave.Instance.LoadedHole);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the next hole begins", () => CTerrain.Instance.mCurHole?.mID == nextHoleId, 60f);
        Assert.Equal(1, Room.SingleMatchLead);
    }

    void BeginPlayOff()
    {
        CTerrain.Instance.mCurStage.StartExtraHole();
        foreach (NetPlayer player in Room.Players)
            for (byte hole = 1; hole <= 3; hole++)
            {
                player.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = hole, mShotCount = 4, mHoleOut = true });
                player.mRoundingRecords.mRecords.AddSingleMatchHoleResult(hole, eRESULT.DRAW);
            }
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam((byte)3)]);
        pilot.WaitUntil("the play-off begins", static () => CEngine.Instance!.m_nRoundingIndex == 4 && CEngine.Instance.IsHoleStart(), 60f);
        WaitForAim();
    }

    /// <summary>From the tee, a single stroke would decide little.</summary>
    [Fact]
    public void A_play_off_on_a_long_hole_starts_before_its_green()
    {
        const uint ParFiveHoleId = 1010201;
        CTerrain terrain = CTerrain.Instance;
        ReplayHoleData lastHole = Opponent.ReplayDataControlClass!.RoundData.ReplayHoleDataList[^1];
        (lastHole.HoleId, lastHole.ExtraTimeHoleInfo) = (ParFiveHoleId, new() { extraTimeStartShotPos = 2, startShotCnt = 2 });
        terrain.SetStageHoleList(terrain.mCurStage.mID,
            [.. MatchModeManager.Instance.MatchHoleIds.Where(static holeId => holeId != ParFiveHoleId).Take(3), ParFiveHoleId], 3,
            matchRule: true);
        BeginPlayOff();
        Assert.Equal(ParFiveHoleId, terrain.mCurHole!.mID);
        CPlayer ownGolfer = CPlayerManager.MyPlayerInstance()!;
        Assert.InRange(ownGolfer.m_fHoleDistXZ, 30f, 160f); // the hole has four such places
        Assert.Equal(ownGolfer.GetBallPos(), OpponentGolfer.GetBallPos());
        Assert.Equal((false, eSCORE.SCORE_EAGLE), (ownGolfer.IsTShot(), ownGolfer.GetCurHoleScore())); // holing out isn't a hole in one
        Assert.Equal(eSCORE.SCORE_EAGLE, (ShotResult.None with { StrokeCount = 1, Par = 5 }).Score);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the ball rests", () => ownGolfer.Result is { StrokeCount: 1, Par: 5 }, 60f);
        // the fairway wasn't reached by a drive
        Assert.Equal((true, false), (ownGolfer.Result.IsGoodArea, ownGolfer.Result.Record.mFairwayOn));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_opponent_strikes_again_in_a_play_off()
    {
        BeginPlayOff();
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the other plays alone",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, IsAutoPlaying: true },
            60f);
        pilot.WaitUntil("the match is decided", static () => UIWindowManager.Instance?.HoleResult is not null, 90f);
        Assert.Equal<int?>(1, Opponent.mRoundingRecords.mRecords.GetHoleRecord(4)?.mShotCount);
    }

    /// <summary>A match may not begin even though an opponent was found for it.</summary>
    [Fact]
    public void An_opponent_found_for_a_match_plays_in_no_other_round()
    {
        Assert.NotEmpty(AINPCManager.Instance.AIReplayRoundDataList);
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1010, [eCHAR_TYPE.D01], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR);
        Assert.Empty(AINPCManager.Instance.AIReplayRoundDataList);
    }
}
