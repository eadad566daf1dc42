using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A ranked match against a house player's round, which the server has for every hole.</summary>
public sealed class RecordedMatchTests : IDisposable
{
    /// <summary>The id of a caddie's wish.</summary>
    const int FirstOnGreen = 1;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public RecordedMatchTests()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        MatchOpponent? found = null;
        MatchOpponent.Search(opponent => found = opponent);
        pilot.Until("somebody is found", () => found is not null);
        MatchModeManager.Instance.Opponent = found;
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START((int)found!.StageId, [eCHAR_TYPE.D01], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH);
        UntilAim();
    }

    public void Dispose() => pilot.Dispose();

    static RoomManager Room => RoomManager.Instance;

    static NetPlayer Other => Room.GetOtherPlayer()!;

    static CPlayer Rival => CPlayerManager.GetRoomPlayerByVexaID(Other.userVexaKey)!;

    void UntilAim() => pilot.Until("the golfer aims", static () => CEngine.Instance!.IsHoleStart()
        && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM, m_bMyPlayer: true }, 90f);

    [Fact]
    public void A_recorded_match_resumes_with_the_same_holes_and_recording_after_a_power_cut()
    {
        (string name, uint[] holes) = (Other.Name, [.. MatchModeManager.Instance.RoomCourse]);
        Assert.IsType<NetAIPlayer>(Other);
        Assert.NotNull(Other.ReplayDataControlClass);
        Assert.Equal(3, CTerrain.Instance.mCurStage.HoleCount);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the other has struck", static () => Other.mRoundingRecords.mRecords.GetHoleShotCount(1) > 1, 90f);
        pilot.Kill();
        Newcomer.ReturnToRound(pilot);
        UntilAim();
        Assert.Equal((name, holes[0], 3), (Other.Name, CTerrain.Instance.mCurHole!.mID, CTerrain.Instance.mCurStage.HoleCount));
        Assert.NotNull(Other.ReplayDataControlClass);
        pilot.Until("the other plays on, too", static () => Rival.IsAwaitingShot);
    }

    /// <summary>Makes the rival strike as soon as possible.</summary>
    static void Hurry() =>
        Other.ReplayDataControlClass!.GetShotTimeline(Other.mRoundingRecords.mRecords.GetShotRecordCount())!.PlayerShotData.Time = 0f;

    /// <summary>Puts the player's ball on the green, where it stays because the time is up.</summary>
    static void ReachGreen()
    {
        PlacedShot.Lay(2f);
        CPlayerManager.MyPlayerInstance()!.TurnStartTime = DateTime.UnixEpoch.DBTIMESTAMP();
    }

    [Fact]
    public void The_player_does_not_wait_for_the_other_before_a_ball_lies_on_the_green()
    {
        pilot.Press(Engine.Key.Back);
        Hurry();
        pilot.Until("the other's ball rests", static () => Rival is { PlayerState: PLAYERSTATE.PS_AIM }
            && Rival.GetHoleShotCount() == 2, 60f);
        Assert.True(CPlayerManager.MyPlayerInstance()!.m_bMain);
        UIPauseWindow pause = Assert.IsType<UIPauseWindow>(UIWindowManager.Instance!.GetPopup<UIPauseWindow>());
        pause.OnClose();
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the own ball rests", static () => CPlayerManager.MyPlayerInstance() is
        {
            m_bMain: true,
            PlayerState: PLAYERSTATE.PS_AIM
        } own && own.GetHoleShotCount() == 2, 60f);
        ReachGreen();
        pilot.Until("the other is watched", static () => Rival.m_bMain, 60f);
        UntilAim();
        Assert.False(Rival.IsAwaitingShot);
    }

    [Fact]
    public void The_first_ball_at_rest_on_the_green_is_first()
    {
        CaddieMissionManager wishes = CaddieMissionManager.Instance;
        var onGreen = new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.GREEN } },
            Record = new Q4.GAME.ShotRecord(), Par = 4, Count = 2,
        };
        SHOT_INFO_EX stroke = Other.ReplayDataControlClass!.GetShotTimeline(0)!.PlayerShotData.ShotInfoEx;
        System.Numerics.Vector3 green = CTerrain.Instance.GetHolePos() + System.Numerics.Vector3.UnitX;
        (stroke.ballresultx, stroke.ballresulty, stroke.ballresultz, stroke.endAreaType) =
            (green.X, green.Y, green.Z, (sbyte)eTERRAIN_TYPE.GREEN);
        Hurry();
        pilot.Until("the other's ball is on its way there", static () => Rival.IsStrokeUnderWay && RoomManager.IsOnGreen(Other));
        Assert.True(IsFirst());
        pilot.Until("it rests", static () => !Rival.IsStrokeUnderWay, 60f);
        Assert.False(IsFirst());

        bool IsFirst()
        {
            wishes.SetCaddieMission(FirstOnGreen, hole: 1, ruleId: 1);
            ShotListeners.OnShot(CPlayerManager.MyPlayerInstance()!, onGreen);
            ShotListeners.OnRest(CPlayerManager.MyPlayerInstance()!, onGreen);
            return wishes.IsCaddieMissionClear();
        }
    }

    /// <summary>Nobody sees the ball come to rest any more, but it lies on the green when the match continues.</summary>
    [Fact]
    public void The_first_ball_on_the_green_counts_for_the_caddie_even_if_the_match_is_interrupted()
    {
        CaddieMissionManager.Instance.SetCaddieMission(FirstOnGreen, hole: 1, ruleId: 1);
        PlacedShot.Lay(2f);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("it is known where the ball will rest", static () => CPlayerManager.MyPlayerInstance()!.IsShotJudged);
        Q4.GAME.SingleRoundingSave save = Q4.GAME.SingleRoundingSave.Instance;
        save.SaveChanges(); // as when the window is closed
        Assert.True(save.Load(LoginData.Instance.playerID));
        Assert.Equal(1, save.Loaded!.mCaddieMissionCount);
    }

    /// <summary>The player is already aiming, and there were no turns when that began.</summary>
    [Fact]
    public void The_stakes_are_announced_once_the_others_ball_has_dropped_unseen()
    {
        SHOT_INFO_EX stroke = Other.ReplayDataControlClass!.GetShotTimeline(0)!.PlayerShotData.ShotInfoEx;
        System.Numerics.Vector3 cup = CTerrain.Instance.GetHolePos();
        (stroke.ballresultx, stroke.ballresulty, stroke.ballresultz, stroke.endAreaType) = (cup.X, cup.Y, cup.Z, (sbyte)eTERRAIN_TYPE.HOLE);
        Hurry();
        string word = CTextData.GetText("MATCHPLAY_TEXT_005");
        pilot.Until("the player is told", () =>
            UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>() is { IsActive: true } toast && toast.m_Text.text == word, 60f);
        Assert.True(CPlayerManager.MyPlayerInstance() is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM });
    }

    /// <summary>The player's own ball may still drop.</summary>
    [Fact]
    public void A_hole_is_not_lost_while_the_players_ball_flies()
    {
        ScriptedGolfer.Swing(pilot);
        Other.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1, mHoleOut = true });
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Other.userVexaKey)]);
        Q4.GAME.Records own = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        pilot.Until("the ball rests", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOTEND }, 60f);
        Assert.False(own.HasSingleMatchHoleResult(1));
        pilot.Until("the hole is lost", () => own.HasSingleMatchHoleResult(1));
        Assert.Equal(-1, Room.SingleMatchLead);
    }

    [Fact]
    public void Both_balls_may_be_in_flight_when_a_match_is_interrupted()
    {
        ScriptedGolfer.Swing(pilot);
        Hurry();
        pilot.Until("both fly", static () => Rival.IsStrokeUnderWay && CPlayerManager.MyPlayerInstance()!.IsStrokeUnderWay);
        pilot.Step(2);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the ball flies again", static () => CPlayerManager.MyPlayerInstance() is { IsStrokeUnderWay: true }, 60f);
        UntilAim();
        Assert.Equal(2, CPlayerManager.MyPlayerInstance()!.GetHoleShotCount());
        pilot.Until("the other strikes again", static () => Rival.IsStrokeUnderWay, 60f);
    }

    /// <summary>Otherwise, the ball would already lie there when it comes into view, as if nothing had been struck.</summary>
    [Fact]
    public void A_ball_that_flew_unseen_is_shown_landing()
    {
        Hurry();
        pilot.Until("the other's ball flies", static () => Rival.PlayerState == PLAYERSTATE.PS_SHOT);
        float flight = Other.ReplayDataControlClass!.CurrentShotTimeline!.PlayerShotData.ShotInfoEx.lshotbeziertime[^1] / 1000f;
        pilot.Seconds(flight - 2f);
        ReachGreen();
        pilot.Until("the other is watched", static () => Rival.m_bMain, 1f);
        pilot.Seconds(0.5f);
        Assert.Equal(PLAYERSTATE.PS_SHOT, Rival.PlayerState);
    }

    /// <summary>
    /// The rival may have been interrupted while the stroke was recorded. Nobody has to wait longer for it than a turn lasts.
    /// </summary>
    [Theory]
    [InlineData(25f, false)]
    [InlineData(300f, true)]
    public void The_opponent_takes_his_recorded_time_if_his_turn_allows_it(float thought, bool isCut)
    {
        ReplayShotTimeline stroke = Other.ReplayDataControlClass!.GetShotTimeline(0)!;
        stroke.PlayerShotData.Time += thought;
        foreach (ReplayPlayerActionData action in stroke.PlayerActionDataList) action.Time += thought;
        ReachGreen();
        pilot.Until("the other aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        double since = Engine.Clock.Time;
        pilot.Until("he swings", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_REPLAYSWING }, 40f);
        Assert.Equal(isCut, Engine.Clock.Time - since < 15f);
    }

    /// <summary>Otherwise, the player would wait for ever. On the next hole, the opponent follows the recording again.</summary>
    [Fact]
    public void An_opponent_who_misses_a_cup_he_once_found_plays_on()
    {
        List<ReplayShotTimeline> strokes = Other.ReplayDataControlClass!.CurrentHoleReplayRecordDataList!;
        strokes.RemoveRange(1, strokes.Count - 1);
        for (int stroke = 1; stroke <= 2; stroke++)
        {
            ScriptedGolfer.Swing(pilot);
            pilot.Until("the other has struck", () => Other.mRoundingRecords.mRecords.GetHoleShotCount(1) > stroke, 90f);
            UntilAim();
        }
        CPlayer golfer = Rival;
        Assert.True(golfer.AutoPlayer.IsAutoPlaying);
        foreach (NetPlayer player in Room.Players)
            player.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 1, mShotCount = 4, mHoleOut = true });
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam((byte)1)]);
        pilot.Until("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2 && CEngine.Instance.IsHoleStart(), 90f);
        Assert.Equal((true, false), (golfer.UseReplayData, golfer.AutoPlayer.IsAutoPlaying));
    }

    /// <summary>
    /// The player's ball is in with the first stroke, and the rival's isn't, so the player has already seen the hole won.
    /// </summary>
    [Fact]
    public void A_player_who_returns_after_winning_a_hole_continues_with_the_next()
    {
        uint next = MatchModeManager.Instance.RoomCourse[1];
        Q4.GAME.Records own = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        own.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1, mHoleOut = true });
        own.IsSingleMatchShotCountCorrection = false;
        Q4.GAME.SingleRoundingSave.Instance.Save(immediate: true); // as when the ball drops
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Room.m_tMyPlayer.userVexaKey)]);
        pilot.Until("the hole is won", () => own.HasSingleMatchHoleResult(1), 90f);
        Assert.True(Q4.GAME.SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
        Assert.Equal(CCourseData.Instance.GetHoleByID(next)!.mHoleNumber, Q4.GAME.SingleRoundingSave.Instance.LoadedHole);
        pilot.Kill();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the next hole begins", () => CTerrain.Instance.mCurHole?.mID == next, 60f);
        Assert.Equal(1, Room.SingleMatchLead);
    }

    void BeginPlayOff()
    {
        CTerrain.Instance.mCurStage.StartExtraHole();
        foreach (NetPlayer player in Room.Players)
            for (byte played = 1; played <= 3; played++)
            {
                player.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = played, mShotCount = 4, mHoleOut = true });
                player.mRoundingRecords.mRecords.AddSingleMatchHoleResult(played, eRESULT.DRAW);
            }
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam((byte)3)]);
        pilot.Until("the play-off begins", static () => CEngine.Instance!.m_nRoundingIndex == 4 && CEngine.Instance.IsHoleStart(), 60f);
        UntilAim();
    }

    /// <summary>From the tee, a single stroke would decide little.</summary>
    [Fact]
    public void A_play_off_on_a_long_hole_starts_before_its_green()
    {
        const uint ParFive = 1010201;
        CTerrain terrain = CTerrain.Instance;
        ReplayHoleData last = Other.ReplayDataControlClass!.RoundData.ReplayHoleDataList[^1];
        (last.HoleId, last.ExtraTimeHoleInfo) = (ParFive, new() { extraTimeStartShotPos = 2, startShotCnt = 2 });
        terrain.SetStageHoleList(terrain.mCurStage.mID,
            [.. MatchModeManager.Instance.RoomCourse.Where(static hole => hole != ParFive).Take(3), ParFive], 3, matchRule: true);
        BeginPlayOff();
        Assert.Equal(ParFive, terrain.mCurHole!.mID);
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        Assert.InRange(own.m_fHoleDistXZ, 30f, 160f); // the hole has four such places
        Assert.Equal(own.GetBallPos(), Rival.GetBallPos());
        Assert.Equal((false, eSCORE.SCORE_EAGLE), (own.IsTShot(), own.GetCurHoleScore())); // holing out isn't a hole in one
        Assert.Equal(eSCORE.SCORE_EAGLE, (ShotResult.None with { Count = 1, Par = 5 }).Score);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the ball rests", () => own.Result is { Count: 1, Par: 5 }, 60f);
        Assert.Equal((true, false), (own.Result.IsGoodArea, own.Result.Record.mFairwayOn)); // the fairway wasn't reached by a drive
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_opponent_strikes_again_in_a_play_off()
    {
        BeginPlayOff();
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the other plays alone", static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, IsAutoPlaying: true },
            60f);
        pilot.Until("the match is decided", static () => UIWindowManager.Instance?.HoleResult is not null, 90f);
        Assert.Equal<int?>(1, Other.mRoundingRecords.mRecords.GetHoleRecord(4)?.mShotCount);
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
