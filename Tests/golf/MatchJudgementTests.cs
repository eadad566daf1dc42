/*
 * Checks how a two-player match settles holes, play-offs, cards, league results and player
 * statistics. The constructor starts a real match and waits until the golfer may aim. The tests
 * then put strokes straight into the players' records and send the ball-stop event or call the
 * time-over method themselves, so most outcomes need no swing. RecordStrokes fills the first hole,
 * RecordHalvedHole and BeginPlayOff lead on to the tenth, and WaitForGolfersLine reads what the
 * golfer says. The tests share state through singletons such as RoomManager and CEngine, so
 * records must be complete before the event that judges them is sent.
 */
using System.Collections;
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using Q4.GAME;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>How a match judges a hole, with strokes that are entered by hand.</summary>
public sealed class MatchJudgementTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test case, so each case gets its own
    /// pilot. The empty delegate discards what the pilot hands to it.
    /// </summary>
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    /// <summary>
    /// Read from the singleton at each use, as are the two players below, so no reference is held
    /// here from one round to the next.
    /// </summary>
    static RoomManager Room => RoomManager.Instance;

    static NetPlayer Me => Room.m_tMyPlayer;

    static NetPlayer Other => Room.GetOtherPlayer()!;

    /// <summary>
    /// Runs before each test case. When it returns, hole 1 is loaded and the turn is the player's
    /// own, which the tests rely on when they record strokes or call methods on the golfer at once.
    /// </summary>
    public MatchJudgementTests()
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1, rule: eGAME_RULE.MATCH);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    /// <summary>
    /// xUnit calls this after each test case, also after a failed one.
    /// </summary>
    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Enters strokes 1 to the given number on hole 1 as a par 4; after three strokes the score is
    /// 3 - 4 = -1. Only the last stroke can be the one that holes out. Nothing is judged here: a
    /// test that needs the rule's verdict must send the ball-stop event afterwards.
    /// </summary>
    static void RecordStrokes(NetPlayer player, int strokes, bool holesOut = false)
    {
        Records records = player.mRoundingRecords.mRecords;
        for (int i = 1; i <= strokes; i++)
            records.PushShotRecord(new ShotRecord
            {
                mHole = 1, mPar = 4, mShotCount = (byte)i, mScore = (sbyte)(i - 4), mHoleOut = holesOut && i == strokes,
                CurBallPos = CTerrain.Instance.m_sTShotPos
            });
        // Closes the hole only for a player whose ball is in the cup, and only after the last
        // stroke is in the records. A player without this call still counts as playing.
        if (holesOut) records.HoleEnd(0f);
    }

    /// <summary>
    /// Writes the finished hole for both players without any strokes: a four on a par 4 and a draw.
    /// Thus neither the lead nor the total score moves, however many holes are entered this way.
    /// </summary>
    static void RecordHalvedHole(byte hole)
    {
        foreach (NetPlayer player in Room.Players)
        {
            player.mRoundingRecords.mRecords.PushHoleRecord(new Record { mHole = hole, mPar = 4, mShotCount = 4, mHoleOut = true });
            player.mRoundingRecords.mRecords.AddSingleMatchHoleResult(hole, eRESULT.DRAW);
        }
    }

    /// <summary>The rival has holed out in four.</summary>
    [Theory]
    [InlineData(2, eCONCEDE.WIN)]
    [InlineData(3, eCONCEDE.HALVE)]
    [InlineData(4, eCONCEDE.NONE)]
    public void A_stroke_may_still_win_or_halve_the_hole(int strokes, eCONCEDE expected)
    {
        // The rival's four is the number to beat. After two strokes, the next would be the third
        // and win; after three, it would be the fourth and halve; after four, a fifth could do
        // neither.
        RecordStrokes(Other, 4, holesOut: true);
        RecordStrokes(Me, strokes);
        Assert.Equal(expected, Room.IsConcedeShot(1, Me.userVexaKey));
        // The rival has already holed out, so no stroke of his is left that could decide anything.
        Assert.Equal(eCONCEDE.NONE, Room.IsConcedeShot(1, Other.userVexaKey));
    }

    /// <summary>The rival has holed out in four.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void A_lost_ball_shows_where_play_continues_while_the_hole_can_be_halved(int strokes, bool canContinue)
    {
        // After three strokes, a fourth could still equal the rival's four, so the place is shown.
        // After four, the hole can't be halved any more and the display stays off.
        RecordStrokes(Other, 4, holesOut: true);
        RecordStrokes(Me, strokes);
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        words.ShowLostBall(0f);
        Assert.Equal(canContinue, words.objLostBall.IsActive);
    }

    /// <summary>The players strike in turn until the hole is decided. The server must get the same card.</summary>
    [Theory]
    [MemberData(nameof(DecidedHoles.All), MemberType = typeof(DecidedHoles))]
    public void A_hole_is_decided_as_on_the_server(int myStrokes, int theirStrokes, eRESULT result, int myCardStrokes, int theirCardStrokes)
    {
        // The queued hole result is the sign that the match has decided. The handler uses |= so
        // that packets queued later don't reset the flag.
        bool isDecided = false;
        CNetwork.Instance.PacketQueued += id => isDecided |= id == eSERVER_GAME_NOT.GAME_NOT_GAME_HOLE_RESULT;
        // Each pass gives both players one stroke, the player first. The loop ends only through
        // the hole result, so the numbers in the data must lead to a decision.
        for (int stroke = 1; !isDecided; stroke++)
            foreach ((NetPlayer player, int neededStrokes) in new[] { (Me, myStrokes), (Other, theirStrokes) })
            {
                Records records = player.mRoundingRecords.mRecords;
                // A decision can fall after the first player's stroke, and then the second must
                // not strike again. A player who has holed out also waits while the other goes on.
                if (isDecided || records.IsHoleOut(1)) continue;
                records.PushShotRecord(new ShotRecord
                {
                    mHole = 1, mPar = 4, mShotCount = (byte)stroke, mHoleOut = stroke == neededStrokes,
                    CurBallPos = CTerrain.Instance.m_sTShotPos
                });
                // Stands in for the ball coming to rest. It must follow the record, because the
                // rule judges the hole by the strokes that are already entered.
                MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(player.userVexaKey)]);
            }
        pilot.Step(3);
        // The strokes on the card are compared with their own expected numbers, since they can
        // differ from the strokes played: a ball left lying adds one.
        Assert.Equal((result, myCardStrokes, theirCardStrokes), (Me.mRoundingRecords.mRecords.GetSingleMatchHoleResult(1),
            Me.mRoundingRecords.mRecords.GetHoleRecord(1)!.mShotCount, Other.mRoundingRecords.mRecords.GetHoleRecord(1)!.mShotCount));
    }

    /// <summary>A ball that was left lying costs a stroke there, as on the match's card.</summary>
    [Fact]
    public void The_league_keeps_what_the_match_has_shown()
    {
        SingleModeManager league = SingleModeManager.Instance;
        // A season needs its members before a round can start. The eight get the keys 0 to -7, and
        // the answer must be accepted or the rest would test nothing.
        Assert.True(league.ApplyAnswer(new sGAME_ANS_SINGLE_LEAGUE_SEASON_START
        {
            seasonId = 12, divisionIndex = 1,
            singleLeagueMembers = [.. Enumerable.Range(0, 8).Select(static index => new SINGLE_LEAGUE_MEMBER { userVexaKey = -index })],
        }, stageSeed: 1));
        league.StartRound(league.m_data.GetGame(7)!);
        // Set only now, because the constructor started an ordinary match. From here on, the
        // hole's result belongs to the league's round.
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        RecordStrokes(Other, 3, holesOut: true);
        RecordStrokes(Me, 3);
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Me.userVexaKey)]);
        LeagueTry attempt = league.m_data.Season.Running!;
        // Three strokes and one for the ball left lying make four, which is level on a par 4:
        // hence the score 0 although the hole is lost. Single also fails if the hole was entered
        // twice.
        Assert.Equal((0, eRESULT.LOSE), (attempt.Scores.Single(), attempt.Results.Single()));
    }

    /// <summary>The turn's clock also runs for the computer.</summary>
    [Fact]
    public void An_opponent_that_never_strikes_loses_its_turn()
    {
        // The player's stroke has to be a real one here, so that the turn passes to the rival
        // through the game itself.
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the other one has the turn", static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false }, 60f);
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // Without autoplay, the rival has nobody to strike for it, and only the clock can end its
        // turn.
        rival.AutoPlayer.IsAutoPlaying = false;
        // Moves the start of the turn two minutes into the past, so the test needn't sit through
        // the whole turn.
        rival.TurnStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-2).DBTIMESTAMP();
        pilot.WaitUntil("the turn comes back",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 90f);
        Assert.Equal(3, Other.mRoundingRecords.mRecords.GetHoleShotCount(1)); // the missed turn costs two strokes, and this is the next
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The clock of a turn runs in every kind of match.</summary>
    [Fact]
    public void Stepping_up_to_a_putt_takes_no_time_from_the_turn()
    {
        // At 100 percent, the intro of a putt isn't left to chance, so the test can't pass merely
        // because it was skipped.
        CEngine.Instance!.m_fPuttIntroPercent = 100f;
        // Six metres from the cup, at the height of the ground there. The radius is added because
        // the position is the ball's centre.
        Vector3 ballPosition = CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + Vector3.UnitX * 6f)
            + Vector3.UnitY * CConst.BALL_RADIUS;
        // NextShot takes the ball's place from the last record, so this must come first.
        Me.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mShotCount = 1, CurBallPos = ballPosition });
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        golfer.NextShot();
        // No step of the pilot lies between NextShot and this check: the golfer must be aiming at
        // once, without a state in between that would use up the turn.
        Assert.Equal((true, PLAYERSTATE.PS_AIM), (golfer.IsPutting(), golfer.PlayerState));
    }

    /// <summary>Plays nine level holes, which lead to a tenth.</summary>
    void BeginPlayOff()
    {
        // Eight holes exist only as records; just the ninth is loaded, because the play-off has to
        // grow out of a running last hole.
        for (byte hole = 1; hole <= 8; hole++) RecordHalvedHole(hole);
        CEngine.Instance!.LoadHole(9);
        // The index is part of the condition because the golfer was already aiming on the first
        // hole, and the wait could otherwise end before the ninth is there.
        pilot.WaitUntil("the last hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 9
            && CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Entered once the ninth hole is running and before its result is closed below, so that
        // the match is level when it looks for a next hole.
        RecordHalvedHole(9);
        ((GameRuleMatch)Room.CurGameRule!).EndHoleResultDirection([new MessageParam(null)]);
        pilot.WaitUntil("the play-off begins", static () => CTerrain.Instance.IsExtraHole()
            && CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    /// <summary>Each player has one stroke.</summary>
    [Fact]
    public void A_tied_match_goes_to_a_play_off()
    {
        BeginPlayOff();
        // The play-off must be held on a hole that wasn't among the nine of the round.
        Assert.DoesNotContain(CTerrain.Instance.mCurHole!.mID,
            Enumerable.Range(1, 9).Select(static hole => CTerrain.Instance.mCurStage.GetHoleIDByIndex(hole)));
        // Only the player's own golfer needs this; the rival strikes by itself. The wait is long
        // since both strokes and their scenes run in full.
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 300f);
        // All nine holes were halved, so the lead can only come from the play-off, and it is one
        // hole for either side.
        Assert.Equal(1, Math.Abs(Room.SingleMatchLead));
        // The single stroke is on the card of hole 10, but the total stays at 0 from the nine
        // pars: the play-off decides the match without changing the score.
        Assert.All(Room.Players, static player =>
            Assert.Equal((1, 0), (player.mRoundingRecords.mRecords.GetHoleRecord(10)!.mShotCount, player.mRoundingRecords.TotalScore)));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// No other play-off follows. If both balls are equally near, both players have won; if both are lost, both have lost.
    /// </summary>
    [Theory]
    [InlineData(false, eRESULT.WINNER)]
    [InlineData(true, eRESULT.LOSE)]
    public void A_tied_play_off_ends_the_match_as_well(bool areBallsLost, eRESULT result)
    {
        BeginPlayOff();
        Vector3 tee = CTerrain.Instance.m_sTShotPos;
        // A point on the ground three metres from the cup. Both players get the same one, so
        // neither is nearer.
        Vector3 green = CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + Vector3.UnitX * 3f);
        // A lost ball is entered as one that ends where it was played from, on the tee. Both
        // records must be in before the event, or the rule would still wait for the other stroke.
        foreach (NetPlayer player in Room.Players)
            player.mRoundingRecords.mRecords.PushShotRecord(
                new ShotRecord { mHole = 10, mPar = 3, mShotCount = 1, PreBallPos = tee, CurBallPos = areBallsLost ? tee : green });
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Me.userVexaKey)]);
        // Both players get the same result, so a tie doesn't have a winner on one side and a loser
        // on the other. The result of the whole match, checked next, must agree with it.
        Assert.All(Room.Players, player => Assert.Equal(result, player.mRoundingRecords.mRecords.GetSingleMatchHoleResult(10)));
        Assert.Equal(result, Room.CurGameRule!.MakeGameResult().gameResult);
    }

    /// <summary>
    /// By the tables, a ball stops 1 to 25 metres from the cup. The press must not add another random error, which would put every third
    /// ball into the water.
    /// </summary>
    [Fact]
    public void Autoplay_comes_as_close_in_a_play_off_as_the_tables_say()
    {
        BeginPlayOff();
        var plan = new AutoShotPlan(CPlayerManager.CurPlayerInstance()!);
        var distances = new List<float>();
        while (distances.Count < 30)
        {
            // Runs the planning to its end in one go, without any frames of the game. Only then
            // are the plan's place and ground of rest valid.
            for (IEnumerator planning = plan.PlanShot(); planning.MoveNext();) { }
            Assert.False(CTerrain.IsOBWaterTerrainType(plan.StopLie));
            distances.Add(CUtil.GetDistXZ(plan.StopPosition, CTerrain.Instance.GetHolePos()));
        }
        // Single balls may stop anywhere from 1 to 25 metres away, so only the average of thirty
        // plans is held to a range. The water is checked for each ball above.
        Assert.InRange(distances.Average(), 4f, 14f);
    }

    /// <summary>
    /// The distance of the rival's ball is only shown when it can't influence the player any more, and stays when the hole is over. A ball
    /// in the cup is marked at once.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_distance_to_beat_stays_hidden_until_the_players_own_stroke(bool isHoledOut)
    {
        BeginPlayOff();
        // The cards come in the order player, rival, so the last one is the rival's, where the
        // distance to beat appears.
        UINameCardMatch card = UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object
            .GetAllInChildren<UINameCardMatch>(includeHidden: true).Last();
        // The rival strikes first. After that stroke the card shows a dash in place of the
        // distance, and after the player's own stroke the dash must be gone. With a holed ball
        // there is no dash at either point.
        foreach (NetPlayer player in new[] { Other, Me })
        {
            player.mRoundingRecords.mRecords.PushShotRecord(
                new ShotRecord { mHole = 10, mPar = 3, mShotCount = 1, mHoleOut = isHoledOut, CurBallPos = CTerrain.Instance.m_sTShotPos });
            card.Refresh();
            Assert.Equal((isHoledOut, !isHoledOut && player == Other),
                (card.m_sHoleResult.Object.Active, card.m_sCurBirdPoint.text == "-"));
        }
        // Closes the hole for both. The refreshed card must keep the distance, or, for a holed
        // ball, the mark with an empty distance.
        foreach (NetPlayer player in Room.Players) player.MakeHoleResult();
        card.Refresh();
        Assert.Equal((isHoledOut, isHoledOut, false),
            (card.m_sHoleResult.Object.Active, card.m_sCurBirdPoint.text == "", card.m_sCurBirdPoint.text == "-"));
    }

    /// <summary>A bogey must not be called a par because the hole is level.</summary>
    [Theory]
    [InlineData(3, "VOICE_D01_BIRDIE")]
    [InlineData(4, "VOICE_D01_PAR")]
    [InlineData(5, "VOICE_D01_BOGEY")]
    public void A_halved_hole_is_announced_by_its_score(int strokes, string expectedLine)
    {
        // Both hole out in the same number, so the hole is halved in each case and only the score
        // can choose the line: 3 on a par 4 is a birdie, 5 a bogey.
        RecordStrokes(Other, strokes, holesOut: true);
        RecordStrokes(Me, strokes, holesOut: true);
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Me.userVexaKey)]);
        // Compares only the beginning, so the key may go on after it.
        Assert.StartsWith(expectedLine, WaitForGolfersLine());
    }

    /// <summary>Two strokes on a par 4 are no eagle if the ball isn't in the cup.</summary>
    [Fact]
    public void A_hole_the_opponent_gives_up_has_no_score()
    {
        RecordStrokes(Me, 2);
        // The notice is given to the client directly, as if the server had sent it. It carries -2,
        // which would be an eagle, but the ball isn't holed, so the line for a won hole is
        // expected to be the birdie's.
        CNetwork.Instance.PushNotice(new sGAME_NOT_GAME_HOLE_RESULT
        {
            count = 1, data = [new() { playerVexaKey = Me.userVexaKey, shot = 2, score = -2, holeResult = eRESULT.WINNER }],
        });
        Assert.StartsWith("VOICE_D01_BIRDIE", WaitForGolfersLine());
    }

    /// <summary>
    /// The rival holes out in three while the player lies three, so a fourth can't halve the hole.
    /// The player's card must show 4 strokes, one for the ball left lying, and no word for the
    /// score.
    /// </summary>
    [Fact]
    public void A_player_who_has_not_holed_out_has_no_score_on_his_card()
    {
        RecordStrokes(Other, 3, holesOut: true);
        RecordStrokes(Me, 3);
        MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(Me.userVexaKey)]);
        // The lead is counted from the player's side, so -1 means one hole down.
        pilot.WaitUntil("the hole is lost", static () => Room.SingleMatchLead == -1, 5f);
        // The cards may change a little later than the lead, so they get half a second.
        pilot.WaitSeconds(0.5f);
        List<UINameCardMatch> cards =
            UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UINameCardMatch>(includeHidden: true);
        // The word is read only if its object is active, because a hidden label can still hold an
        // old text.
        Assert.Equal([("", "4"), ("BIRDIE", "3")], cards.Select(
            static card => (card.m_sHoleResult.Object.Active ? card.m_sHoleResult.text : "", card.m_sStrokes.m_sCurShotCount.Content)));
    }

    /// <summary>
    /// Call this right after the event that makes the golfer speak. It returns the key of the line
    /// rather than the translated text, so the tests don't depend on a language.
    /// </summary>
    string WaitForGolfersLine()
    {
        UIGolferTalk talk = UIWindowManager.Instance!.InGame!.GetGameUI<UIGolferTalk>()!;
        // Hides a line that may still be showing, since the wait below would otherwise return that
        // one. This works as long as the new line starts in a later step and not within the event
        // itself.
        talk.IsActive = false;
        pilot.WaitUntil("the golfer speaks", () => talk.IsActive, 5f);
        return talk.m_Line.TextKey;
    }

    /// <summary>
    /// A lost ball is farther away than any other, however near to the cup it was played. After a break, only the records show that it was
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(eTERRAIN_TYPE.FAIRWAY, false, false)]
    [InlineData(eTERRAIN_TYPE.WATERHAZARD, false, true)]
    [InlineData(eTERRAIN_TYPE.WATERHAZARD, true, true)]
    public void A_lost_ball_is_out_of_the_play_off(eTERRAIN_TYPE lie, bool wasInterrupted, bool isOut)
    {
        // After a break there is no notice of the stroke, so the loss is known only from the count
        // in the record. In the other cases, the ground in the notice tells it.
        if (wasInterrupted) Me.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mShotCount = 1, mWaterOBCnt = 1 });
        else CPlayerManager.MyPlayerInstance()!.GAME_NOT_GAME_SHOT2(
            new sGAME_NOT_GAME_SHOT2 { shotCnt = 1, shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)lie } });
        UIHoleResultInfoMatch resultPanel = UIWindowManager.Instance!.InGame!.GetGameUI<UIHoleResultInfoMatch>()!;
        resultPanel.Init(isExtraTime: true);
        Assert.Equal(isOut, resultPanel.mTextExtraTime.text == CTextData.GetText("MATCHPLAY_TEXT_044"));
    }

    /// <summary>Only when the others have played is it certain that their tee shots were shorter.</summary>
    [Theory]
    [InlineData(new[] { 1f }, new[] { eSHOT_COMPENSATION.LONGEST_TEE_SHOT })]
    [InlineData(new[] { 999f, 1f }, new eSHOT_COMPENSATION[0])]
    public void The_longest_tee_shot_is_paid_with_the_next_stroke_even_if_that_is_lost(float[] otherDistances,
        eSHOT_COMPENSATION[] expectedPoints)
    {
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        ScriptedGolfer.Swing(pilot);
        // The count includes the stroke to come, so 2 means that the tee shot is finished.
        pilot.WaitUntil("it is known how far the ball goes", () => golfer.GetHoleShotCount() == 2, 30f);
        // A rival's 1 metre leaves the player's drive the longest. After 999 metres the prize is
        // gone, and the shorter shot that follows must not bring it back.
        foreach (float otherDistance in otherDistances) golfer.SetLongestTeeShot(otherDistance);
        // The stroke lost to the clock is the next one in the records, so the points for the tee
        // shot have to appear on it.
        golfer.GAME_NOT_GAME_SHOT_TIMEOVER(0);
        Assert.Equal(expectedPoints,
            Me.mRoundingRecords.mRecords.GetLastShotRecord()!.GetBirdPointList().Select(static points => points.type));
    }

    /// <summary>
    /// Some gear and skills get stronger with each perfect shot in a row. If the player was disconnected during the turn, the club is
    /// unknown.
    /// </summary>
    [Theory]
    [InlineData(eCLUB_TYPE.CT_1W)]
    [InlineData(eCLUB_TYPE.CT_MP)]
    public void A_stroke_lost_to_the_clock_ends_a_streak_of_perfect_shots(eCLUB_TYPE club)
    {
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        golfer.SetClub(club);
        Dictionary<int, int> streaks = Me.mRoundingRecords.mPerfectShotsInARow;
        // Starts above zero, so that the 0 at the end can only come from the lost stroke. The
        // streaks are kept by character.
        streaks[(int)golfer.mCharType] = 3;
        golfer.GAME_NOT_GAME_SHOT_TIMEOVER(0);
        Assert.Equal(0, streaks[(int)golfer.mCharType]);
    }

    [Fact]
    public void A_play_off_does_not_count_in_the_courses_statistics()
    {
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH;
        // Fetched while the first hole is still loaded, since the record is found by the ID of the
        // current hole.
        COURSE_RECORD course = PlayerProfile.Instance.SelectCourse((int)CTerrain.Instance.mCurHole!.mID);
        CStage stage = CTerrain.Instance.mCurStage;
        // Cutting the stage to one hole makes the second hole the extra one, without playing nine
        // before it.
        stage.SetHoleList([stage.GetHoleIDByIndex(1)]);
        stage.StartExtraHole();
        CTerrain.Instance.StartHole(2);
        ((IShotListener)PlayerProfile.Instance).OnShot(CPlayerManager.MyPlayerInstance()!, new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } },
            Record = new ShotRecord { mHole = 2, mScore = -2 },
        });
        // The ball was holed at two under par, so a hole that counted would show up in both
        // numbers.
        Assert.Equal((0, 0), (course.playholeCnt, course.totalScore));
    }

    /// <summary>The match may leave the hole before its last putt, and the player may leave the match.</summary>
    [Fact]
    public void Putts_count_once_their_hole_is_played_out()
    {
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH;
        COURSE_RECORD course = PlayerProfile.Instance.SelectCourse((int)CTerrain.Instance.mCurHole!.mID);
        // The putts are numbered within the hole. Two that end on the green count nothing yet,
        // even when the second was the last stroke allowed. Only the holed ball adds them, and it
        // adds 2, the number in its record, not the three calls.
        RecordPutt(1, eTERRAIN_TYPE.GREEN);
        RecordPutt(2, eTERRAIN_TYPE.GREEN, isLastAllowed: true);
        Assert.Equal(0, course.puttCnt);
        RecordPutt(2, eTERRAIN_TYPE.HOLE);
        Assert.Equal(2, course.puttCnt);

        // The ground at the end decides whether the putt is holed. The start is on the green in
        // each case, as for a real putt.
        static void RecordPutt(byte putts, eTERRAIN_TYPE endTerrain, bool isLastAllowed = false) =>
            ((IShotListener)PlayerProfile.Instance).OnShot(CPlayerManager.MyPlayerInstance()!, new ShotResult
            {
                Notice = new sGAME_NOT_GAME_SHOT2
                {
                    shotInfo = new SHOT_INFO_EX { startAreaType = (sbyte)eTERRAIN_TYPE.GREEN, endAreaType = (sbyte)endTerrain },
                },
                Record = new ShotRecord { mHole = 1, mPuttingCount = putts }, IsPutting = true, IsDoublePar = isLastAllowed,
            });
    }

    /// <summary>The invitational has a prize for the longest drive.</summary>
    [Theory]
    [InlineData(eTERRAIN_TYPE.SEMIROUGH, 250f)]
    [InlineData(eTERRAIN_TYPE.WATERHAZARD, 0f)]
    [InlineData(eTERRAIN_TYPE.FAIRWAY_OB, 0f)]
    public void A_lost_ball_does_not_count_as_a_drive(eTERRAIN_TYPE endTerrain, float expectedDistance)
    {
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH;
        // Clears earlier drives, because a longer one would hide the result of this stroke.
        PlayerProfile.Instance.ClearAllData();
        ((IShotListener)PlayerProfile.Instance).OnShot(CPlayerManager.MyPlayerInstance()!, new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)endTerrain } },
            Record = new ShotRecord { mHole = 1 }, IsTeeShot = true, DistanceMoved = 250f,
        });
        // The distance is 250 metres in each case; only the ground where the ball ends makes the
        // difference. Rough is still in play, water and out of bounds are not.
        Assert.Equal(expectedDistance, PlayerProfile.Instance.MyProfileData.playerInfo.bestDriveDist);
    }

    /// <summary>
    /// The same perfect drive of 250 metres is played in both modes. The stroke and its perfect
    /// impact count in each, while the best drive stays at 0 in the league.
    /// </summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR, 250f)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE, 0f)]
    public void Strokes_count_in_all_rounds_but_long_drives_only_in_some(eSINGLE_GAME_MODE mode, float expectedDistance)
    {
        Room.SingleGameMode = mode;
        PlayerProfile.Instance.ClearAllData();
        ((IShotListener)PlayerProfile.Instance).OnShot(CPlayerManager.MyPlayerInstance()!, new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.FAIRWAY } },
            Record = new ShotRecord { mHole = 1 }, IsTeeShot = true, DistanceMoved = 250f, ImpactZone = eIMPACT_ZONE.PERFECT,
        });
        GAME_RECORD records = PlayerProfile.Instance.MyProfileData.playerInfo;
        Assert.Equal((1, 1, expectedDistance), (records.shotCnt, records.perfectShotCnt, records.bestDriveDist));
    }

    /// <summary>Only the first putt on a hole shows how well a player putts from there.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_round_resumed_between_two_putts_remembers_the_first(byte putts, int expectedCount)
    {
        PlayerProfile profile = PlayerProfile.Instance;
        // The resumed record says how many putts were already made on the hole. With 0, the next
        // one is the first and counts; with 1, it is the second and doesn't.
        profile.ResumeRound(new Profile(), new Record { mHole = 1, mPuttingCount = putts });
        profile.UpdatePuttData(1, puttDist: 3f, success: true, useGuide: false);
        // The sum makes the test independent of the entry in which a putt of 3 metres is kept.
        Assert.Equal(expectedCount, profile.MyProfileData.puttData.puttAllCnt.Sum());
    }

    /// <summary>Otherwise, the player would wait for a turn that never comes.</summary>
    [Fact]
    public void Running_out_of_time_too_often_ends_the_hole_with_a_notice()
    {
        // One stroke short of double par: 7 on a par 4. The stroke lost to the clock is the eighth
        // and ends the hole.
        RecordStrokes(Me, 2 * CTerrain.Instance.GetParNumber() - 1);
        CPlayerManager.MyPlayerInstance()!.GAME_NOT_GAME_SHOT_TIMEOVER(0);
        pilot.WaitUntil("the other one plays on", static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false }, 10f);
        // The text is found by the name of the enum's member, so renaming either one breaks the
        // search.
        Transform doubleParText =
            UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!.imageTextRoot.FindDescendant(nameof(eImageTextType.DOUBLE_PAR))!;
        Assert.True(doubleParText.Object.Active);
    }

    [Fact]
    public void A_hole_given_up_on_its_tee_has_no_strokes_from_the_previous_one()
    {
        // Gives the first hole strokes that could wrongly be carried over to the second.
        RecordHalvedHole(1);
        CEngine.Instance!.LoadHole(2);
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.IsHoleStart()
            && CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        ((MatchReferee)Room.Host).SetSingleMatchGiveUp();
        pilot.Step(3);
        // Nobody has struck on this hole, so the card holds only the one stroke for the ball left
        // lying, and not the four from the hole before.
        Assert.All(Room.Players, static player => Assert.Equal(1, player.mRoundingRecords.mRecords.GetHoleRecord(2)!.mShotCount));
    }

    /// <summary>The next hole comes in any case.</summary>
    [Fact]
    public void The_question_about_giving_up_closes_when_the_hole_is_lost_to_the_clock()
    {
        RecordStrokes(Other, 3, holesOut: true);
        RecordStrokes(Me, 2);
        // Opened before the clock runs out, so that the loss of the hole has a window to close.
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode);
        CPlayerManager.MyPlayerInstance()!.GAME_NOT_GAME_SHOT_TIMEOVER(0);
        pilot.WaitSeconds(1f);
        // Makes sure that the hole was really lost; otherwise, a closed window would prove
        // nothing.
        Assert.Equal(eRESULT.LOSE, Me.mRoundingRecords.mRecords.GetSingleMatchHoleResult(1));
        Assert.Null(UIWindowManager.Instance.GetPopup<UIPauseWindow>());
    }

    /// <summary>The match ends wherever the golfers stand, so the cup may still be marked.</summary>
    [Fact]
    public void The_light_over_the_cup_goes_out_when_a_match_is_given_up()
    {
        // Kept in a variable, so the wait below watches this same object after it has been
        // switched off.
        SceneObject light = SceneObject.Find("effect_holecup")!;
        Assert.True(light.Active);
        ((MatchReferee)Room.Host).SetSingleMatchGiveUp();
        pilot.WaitUntil("the golfer is shown", () => !light.Active, 20f);
    }

    /// <summary>Otherwise, the words would cover the result and the golfer's face.</summary>
    [Fact]
    public void The_swing_is_not_explained_after_a_match_was_given_up()
    {
        // Lets the guides speak, which the test needs. The state is then set again, so that the
        // golfer begins to aim under the practice mode chosen here.
        QuestManager.ShouldSkipGuides = false;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_AIM);
        // The explanation must be running before the match is given up, or its absence at the end
        // would say nothing.
        pilot.WaitUntil("somebody explains the swing", static () => QuestManager.Instance.IsSpeaking);
        ((MatchReferee)Room.Host).SetSingleMatchGiveUp();
        pilot.WaitUntil("the golfer is shown",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_PVPRESULT }, 20f);
        Assert.Equal((false, false), (QuestManager.Instance.IsSpeaking, CGauge.Instance.BGaugePerfectStop));
    }

    /// <summary>
    /// The manager is a singleton and outlives the round, so it could carry the name of the player
    /// who gave up into the next one. The second round starts without the match rule and must find
    /// it empty.
    /// </summary>
    [Fact]
    public void Giving_up_a_match_gives_up_no_other_round()
    {
        ((MatchReferee)Room.Host).SetSingleMatchGiveUp();
        Assert.Equal(Me.userVexaKey, MatchModeManager.Instance.giveUpPlayerVexaKey);
        CEngine.Instance!.ClearCurrentRound();
        CEngine.Instance.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1);
        Assert.Null(MatchModeManager.Instance.giveUpPlayerVexaKey);
    }
}
