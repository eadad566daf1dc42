/*
 * Checks how two parties that share balls play a hole: whose ball lies where, when a ball counts
 * as finished, how strokes, points and saved time add up, and what the labels, panels and result
 * card show. xUnit creates the class anew for each test case, so the constructor gives every case
 * a fresh party with the local player and two ball records. Some tests push shot or hole records
 * straight into that party, while others fill the room with players and let SetParty form the
 * parties. Tests that need real motion swing and then let the pilot run the game until a state is
 * reached. Settings go through singletons such as RoomManager.Instance, so each test sets the mode
 * or rule it depends on before it acts.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

public sealed class PartyTests : GolferTest
{
    /// <summary>
    /// Tests that call SetParty don't use this one; they ask the room for the party it has formed.
    /// </summary>
    readonly NetParty party = new(0);

    public PartyTests()
    {
        party.AddMember(RoomManager.Instance.m_tMyPlayer);
        // Two records, one for each ball. The index 0 or 1 passed to the party's methods below
        // picks the ball.
        party.InitRecord(2);
    }

    [Fact]
    public void A_member_continues_where_its_partys_ball_lies()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.SWITCH_MATCH;
        // 40 % of the way from the tee to the cup, put on the ground because the straight line
        // between them may run above or below the terrain.
        Vector3 lie = CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(CTerrain.Instance.m_sTShotPos, Cup, 0.4f));
        party.PushShotRecord(1, new ShotRecord { mShotCount = 1, CurBallPos = lie });
        // The ball has to be chosen before NextShot, which takes the stroke number and the
        // position from that ball's record.
        Golfer.m_nShotBallIndex = 1;
        Golfer.NextShot();
        // Ball 1 has one stroke on record, so this is its second. Only the horizontal distance is
        // compared, so a difference in height doesn't matter.
        Assert.Equal((2, 0f), (Golfer.GetHoleShotCount(), CUtil.GetDistXZ(lie, Golfer.m_sBallSourcePosition)));
        Swing();
        Pilot.WaitUntil("the ball rests", static () => Golfer.PlayerState >= PLAYERSTATE.PS_SHOTEND, 60f);
        // The new stroke went to ball 1 alone; ball 0 still has none.
        Assert.Equal((0, 2, 2), (party.GetShotRecordCount(0), party.GetShotRecordCount(1), Golfer.Result.StrokeCount));
        // A lost ball may be played again from near the old lie, so the 20 units of progress are
        // demanded only of a ball that wasn't lost.
        Assert.True(CUtil.GetDistXZ(lie, party.GetNextPosition(1, out _)) > 20f || Golfer.Result.IsLost);
    }

    /// <summary>On a par 4: a ball in the cup, one that was holed too late, and one that never will be.</summary>
    [Theory]
    [InlineData(5, true, true, true)]
    [InlineData(8, true, true, false)]
    [InlineData(8, false, true, false)]
    [InlineData(7, false, false, false)]
    public void A_ball_is_finished_in_the_cup_or_at_double_par(int strokes, bool isHoledOut, bool isFinished, bool isInTime)
    {
        // The stroke numbers in the test data rest on par 4, which makes 8 the double par.
        Assert.Equal(4, CTerrain.Instance.GetParNumber());
        party.PushShotRecord(0, new ShotRecord { mShotCount = (byte)strokes, mHoleOut = isHoledOut });
        // The first list holds every finished ball, the second only those holed before double par.
        // Holed with 5 strokes, a ball is in both; with 8 it is in the first alone, holed or not;
        // with 7 and not holed it is in neither.
        Assert.Equal((isFinished, isInTime), (party.HoleOutList.Contains(0), party.RealHoleOutList.Contains(0)));
    }

    /// <summary>
    /// Its player is absent. The party has finished as soon as the other ball is done, and the card already shows the final strokes.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void An_abandoned_ball_counts_all_its_strokes(int strokes)
    {
        // With 0 strokes the loop doesn't run, which covers a ball that was never struck.
        for (int stroke = 1; stroke <= strokes; stroke++) party.PushShotRecord(1, new ShotRecord { mShotCount = (byte)stroke });
        party.ScoreDoublePar(1);
        // ShotCount is the number of the next stroke, so 9 means that all 8 strokes of double par
        // are used up. Ball 0 is still in play, which keeps the party from having finished.
        Assert.Equal((9, false), (party.RecordList[1].ShotCount, party.HasFinishedHole));
        party.PushShotRecord(0, new ShotRecord { mShotCount = 3, mHoleOut = true });
        Assert.True(party.HasFinishedHole);
    }

    /// <summary>The penalty exceeds the last stroke of a par 4, but the hole doesn't count any more strokes.</summary>
    [Fact]
    public void A_ball_whose_last_turn_times_out_has_no_more_strokes_than_others()
    {
        (RoomManager.Instance.NetworkType, RoomManager.Instance.m_GameRuleType) = (eNETWORK_TYPE.MULTI, eGAME_RULE.SWITCH_MATCH);
        // Seven strokes are on record, so the turn that times out is the eighth and last one.
        party.PushShotRecord(1, new ShotRecord { mShotCount = 7, CurBallPos = CTerrain.Instance.m_sTShotPos });
        Golfer.m_nShotBallIndex = 1;
        Golfer.NextShot();
        Golfer.GAME_NOT_GAME_SHOT_TIMEOVER(1);
        party.ScoreDoublePar(1);
        // Neither the penalty nor the scoring after it may push the count past 9, the same value
        // that any abandoned ball gets.
        Assert.Equal(9, party.RecordList[1].ShotCount);
    }

    /// <summary>Both parties have a first and a second ball, so the numbers of all four would say nothing.</summary>
    [Fact]
    public void Balls_show_their_players_names_and_the_own_partys_also_numbers()
    {
        RoomManager room = RoomManager.Instance;
        // i / 2 gives teams 0, 1 and 1, so the first added player becomes the local player's
        // partner and the other two are the opponents.
        for (int i = 1; i < 4; i++) room.AddPlayer(new NetPlayer { userVexaKey = 70 + i, team = (eSLOT_TEAM)(i / 2) });
        room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;
        // The parties are formed from the teams, so all players have to be in the room by now.
        room.SetParty();
        UIBallNames ballNames = UIWindowManager.Instance!.InGame!.GetGameUI<UIBallNames>()!;
        ballNames.OnInitFinish(1);
        // Four players have a name each, but only the two balls of the local player's party have a
        // number.
        Assert.Equal((4, 2),
            (ballNames.Object.GetAllInChildren<UI_BallName>().Count, ballNames.Object.GetAllInChildren<UISwitchMatchBallInfo>().Count));
    }

    /// <summary>The records know about it as soon as the ball is struck.</summary>
    [Fact]
    public void A_ball_keeps_its_number_until_it_has_dropped()
    {
        RoomManager room = RoomManager.Instance;
        for (int i = 1; i < 4; i++) room.AddPlayer(new NetPlayer { userVexaKey = 70 + i, team = (eSLOT_TEAM)(i / 2) });
        (room.MultiGameMode, room.m_GameRuleType) = (eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, eGAME_RULE.SWITCH_MATCH);
        room.SetParty();
        UIBallNames ballNames = UIWindowManager.Instance!.InGame!.GetGameUI<UIBallNames>()!;
        ballNames.OnInitFinish(1);
        PlaceBall(4f);
        Swing();
        UISwitchMatchBallInfo number = ballNames.Object.GetAllInChildren<UISwitchMatchBallInfo>()[0];
        // The result already says that the ball will drop while it is still rolling, and this is
        // the moment at which a label that trusts the result would vanish too early.
        Pilot.WaitUntil("it is known to drop", static () => Golfer is { PlayerState: PLAYERSTATE.PS_SHOT, Result.IsHoleIn: true }, 20f);
        // Half a second gives the label time to react. The state is then checked along with it,
        // because a visible number proves nothing once the ball has dropped.
        Pilot.WaitSeconds(0.5f);
        Assert.Equal((PLAYERSTATE.PS_SHOT, true), (Golfer.PlayerState, number.m_Tag.Active));
        Pilot.WaitUntil("it has dropped", static () => Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        // One more step lets the label notice the new state.
        Pilot.Step();
        Assert.False(number.m_Tag.Active);
    }

    /// <summary>
    /// Everybody comes first on their own card. The partner, who has brought the first ball, must not see other strokes beside the names.
    /// </summary>
    [Fact]
    public void The_card_shows_each_ball_beside_the_player_who_has_brought_it()
    {
        RoomManager room = RoomManager.Instance;
        // The local player has index 1 and the partner, added first below, gets index 0. Ball 0 is
        // therefore the partner's and ball 1 the local player's.
        room.m_tMyPlayer.playerIndex = 1;
        for (int i = 1; i < 4; i++)
            room.AddPlayer(new NetPlayer { userVexaKey = 70 + i, playerIndex = (byte)(i == 1 ? 0 : i), team = (eSLOT_TEAM)(i / 2) });
        (room.MultiGameMode, room.m_GameRuleType) = (eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, eGAME_RULE.SWITCH_MATCH);
        room.SetParty();
        NetParty ownParty = room.GetParty(isMyParty: true)!;
        ownParty.PushHoleRecord(0, new Q4.GAME.Record { mHole = 1, mShotCount = 5, mScore = 1, mHoleOut = true });
        ownParty.PushHoleRecord(1, new Q4.GAME.Record { mHole = 1, mShotCount = 3, mScore = -1, mHoleOut = true });
        var card = (UIHoleResultSwitchMatch)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        // The local player's birdie with ball 1 comes before the partner's bogey with ball 0, so
        // the card goes by players and not by ball numbers.
        Assert.Equal(["BIRDIE", "BOGEY"], card.uiMyParty.uiRecords.Select(static ball => ball.resultImage.Content));
    }

    /// <summary>
    /// One stroke on the card isn't enough for an ace. Both cases record a single stroke on a par 4
    /// and differ only in whether the ball was holed.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_ball_in_the_cup_is_marked_as_an_ace(bool isHoledOut)
    {
        RoomManager room = RoomManager.Instance;
        for (int i = 1; i < 4; i++) room.AddPlayer(new NetPlayer { userVexaKey = 70 + i, team = (eSLOT_TEAM)(i / 2) });
        (room.MultiGameMode, room.m_GameRuleType) = (eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, eGAME_RULE.SWITCH_MATCH);
        room.SetParty();
        room.GetParty(isMyParty: true)!.PushHoleRecord(0,
            new Q4.GAME.Record { mHole = 1, mPar = 4, mShotCount = 1, mHoleOut = isHoledOut });
        var card = (UIHoleResultSwitchMatch)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        Assert.Equal(isHoledOut, card.uiMyParty.uiRecords[0].shotCountText.m_HitCountImage!.Object.Active);
    }

    /// <summary>
    /// Each label goes through AvoidOverlap in turn with the same list, which must gain the label's
    /// own area on each call, or later labels couldn't avoid earlier ones.
    /// </summary>
    [Fact]
    public void Names_of_balls_lying_together_are_stacked_and_cover_none()
    {
        for (int i = 1; i < 4; i++) RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = 70 + i });
        UIBallNames ballNames = UIWindowManager.Instance!.InGame!.GetGameUI<UIBallNames>()!;
        ballNames.OnInitFinish(1);
        List<UI_BallName> names = ballNames.Object.GetAllInChildren<UI_BallName>();
        Vector2[] balls = [new(0f, 20f), new(30f, 0f), new(-20f, 5f), new(200f, 5f)];
        // Something other than a label already takes up this small area, right where the stack
        // will grow.
        var occupiedAreas = new List<Area> { new(-4f, 76f, 8f, 8f) };
        for (int i = 0; i < names.Count; i++)
        {
            names[i].Rect.AnchoredPosition = balls[i];
            names[i].AvoidOverlap(occupiedAreas, isGradual: false);
        }
        // The first label stays at 20 and the second moves above it to 46. The third would come
        // next at 72, but that runs into the area at 76, so it ends at 98. The fourth is far to
        // the side and stays at 5.
        Assert.Equal([20f, 46f, 98f, 5f], names.Select(static name => name.Rect.AnchoredPosition.Y));
    }

    /// <summary>Their place on the screen is then so far away that moving a label up in steps would lead nowhere.</summary>
    [Fact]
    public void Names_of_balls_right_beside_the_camera_stay_in_place()
    {
        RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = 71 });
        UIBallNames ballNames = UIWindowManager.Instance!.InGame!.GetGameUI<UIBallNames>()!;
        ballNames.OnInitFinish(1);
        var occupiedAreas = new List<Area>();
        foreach (UI_BallName name in ballNames.Object.GetAllInChildren<UI_BallName>())
        {
            // Neighbouring float values are 1024 apart at this size, so adding a label's height of
            // a few dozen is rounded away. A loop that moves the label up until it is free would
            // never end.
            name.Rect.AnchoredPosition = new Vector2(0f, 1e10f);
            name.AvoidOverlap(occupiedAreas, isGradual: false);
            Assert.Equal(1e10f, name.Rect.AnchoredPosition.Y);
        }
    }

    /// <summary>When one ball is in the cup, its players take turns with the other one.</summary>
    [Theory]
    [InlineData(1, "+7")]
    [InlineData(0, "")]
    public void Only_the_player_who_struck_a_ball_hears_how_much_time_he_saved(int ball, string expectedText)
    {
        NetPlayer me = RoomManager.Instance.m_tMyPlayer;
        // The stroke was made with ball 1 and is kept in the player's own records, not in the
        // party's.
        me.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mShotCount = 1, mRemainTime = 7, mBallIndex = 1 });
        // With ball 0 in play, the last stroke on record belongs to the other ball, so the panel
        // must leave the text empty.
        Golfer.m_nShotBallIndex = ball;
        UISwitchPlayer playerPanel =
            CEngine.ShowPrefabUI(UIWindowManager.Instance!.InGame!.Rect, "UI_InGame_Switch", Q4.PathData.UI_PREFAB_PATH, setactive: true)!
            .Get<UIInGameSwitch>()!.switchPlayers[0];
        playerPanel.Show(me, isGiveUp: false);
        Assert.Equal(expectedText, playerPanel.plusRemainTime.text);
    }

    [Fact]
    public void A_double_bogey_fits_on_the_partys_panel()
    {
        party.PushShotRecord(0, new ShotRecord { mShotCount = 6, mScore = 2, mHoleOut = true });
        UINameCardSwitchBall ball =
            CEngine.ShowPrefabUI(UIWindowManager.Instance!.InGame!.Rect, "UI_InGame_Switch", PathData.UI_PREFAB_PATH, setactive: true)!
            .Get<UIInGameSwitch>()!.switchBalls[0];
        ball.Refresh(party.RecordList[0]);
        Q4Text result = ball.m_sHoleResult;
        Assert.Equal("DOUBLE BOGEY", result.text);
        // The preferred width applies to the nominal font size, so it is scaled to the size
        // actually shown: 200 wide at size 40 but shown at 30 makes 150. One unit is allowed for
        // rounding.
        Assert.InRange(result.PreferredWidth * result.ShownSize / result.Size, 0f, result.Rect.Size.X + 1f);
    }

    /// <summary>Otherwise, it would cover the golfer's face, which shows joy or grief at that moment.</summary>
    [Fact]
    public void A_partys_saved_time_is_shown_beside_its_golfer()
    {
        PlaceBall(2f);
        Swing();
        // The camera must have turned to the golfer as well, since the neck's place on the screen
        // is measured below.
        Pilot.WaitUntil("the golfer shows its joy",
            static () => Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN && CameraManager.Instance.IsShowingGolfer, 60f);
        UIInGameSwitch sign = CEngine.ShowPrefabUI(UIWindowManager.Instance!.InGame!.Rect, "UI_InGame_Switch",
            PathData.UI_PREFAB_PATH, setactive: true)!.Get<UIInGameSwitch>()!;
        sign.OpenHoleOut(isMyParty: true, isGiveUp: false);
        Pilot.WaitSeconds(1f);
        // Screen positions count from the left edge but the panel's from the centre, so half the
        // width is subtracted: on a screen 1920 wide, 1200 becomes 240.
        float neckX = CameraManager.Instance.MainCamera!.WorldToScreen(Golfer.m_sPlayerNeckTransform!.Position).X
            - Engine.Screen.Size.X / 2f;
        var panel = (Engine.UIRect)sign.m_rootObject.Transform;
        float panelLeft = panel.ToWorldPoint(new Vector3(panel.Bounds.Min, 0f)).X;
        // The lower limit keeps the panel 80 units to the right of the neck, the upper one keeps
        // its right edge on the screen.
        Assert.InRange(panelLeft, neckX + 80f, Engine.Screen.Size.X / 2f - panel.Size.X);
    }

    /// <summary>The balls have been swapped, so the player now has the one that the partner brought.</summary>
    [Fact]
    public void A_returning_player_sees_which_ball_he_plays()
    {
        const int HeronBall = 410057;
        PLAY_DECK_INFO deck = CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02);
        deck.eqGearsInfo[(int)eGEAR_TYPE.GOLFBALL].itemId = HeronBall;
        party.AddMember(new NetPlayer(new JOIN_INFO { userVexaKey = 71, playerIndex = 1, deckInfos = [deck] }));
        // The ball first gets the local player's look, so the partner's texture can only appear
        // through the call that follows.
        Golfer.m_CBall!.SetBallAsInitHole(RoomManager.Instance.m_tMyPlayer);
        new GameRuleSwitchMatch()
            .ProcessInitHolePlays(
                new sGAME_NOT_GAME_HOLE_PLAYS { plays = [new HOLE_PLAY { firstShotPlayerVexaKey = Golfer.mVexaID, ballIndex = 1 }] });
        Engine.Texture ballTexture = ResourceLoader.Load<Engine.Texture>($"{PathData.BALL_PATH}Texture/ball_M01T05")!;
        // The partner has index 1 and ball 1 is now played, so its texture is expected. Names are
        // compared because the loader and the material may hold different objects.
        Assert.Contains(Golfer.m_CBall.Object.GetAllInChildren<Engine.MeshRenderer>(includeHidden: true),
            renderer => renderer.Materials.Any(material => material.Texture?.Name == ballTexture.Name));
    }

    [Fact]
    public void All_balls_lie_on_the_tee_again_on_the_next_hole()
    {
        party.PushShotRecord(0, new ShotRecord { mShotCount = 2, mHoleOut = true, CurBallPos = Cup });
        party.PushHoleRecord(0, new Q4.GAME.Record { mHole = 1, mShotCount = 2, mScore = -2, mHoleOut = true, mRemainTime = 40 });
        party.BeginHole();
        // The count is 1 rather than 0 because it is the number of the stroke to come.
        Assert.Equal((0, 1, false), (party.HoleOutList.Count, party.RecordList[0].ShotCount, party.RecordList[0].IsHoleOut));
        Assert.Equal(CTerrain.Instance.m_sTShotPos, party.GetNextPosition(0, out _));
    }

    /// <summary>No hole is recorded for the player who has found the skill.</summary>
    [Fact]
    public void A_player_who_has_found_a_skill_finds_another_on_the_next_hole()
    {
        NetPlayer me = RoomManager.Instance.m_tMyPlayer;
        me.mRoundingRecords.IncreaseSpecialSkillGetCount();
        Assert.True(me.IsAcquiredSpecialSkillInCurrentHole());

        // The end of the hole's result has to clear the mark by itself, as no hole record is
        // pushed that could do it.
        new GameRuleSwitchMatch().EndHoleResultDirection([new MessageParam(new sGAME_NOT_GAME_HOLE_RESULT())]);

        Assert.False(me.IsAcquiredSpecialSkillInCurrentHole());
    }

    /// <summary>The strokes belong to the balls, but the points belong to the golfer.</summary>
    [Fact]
    public void A_golfers_earnings_carry_over_to_the_next_hole()
    {
        RoundingRecord round = RoomManager.Instance.m_tMyPlayer.mRoundingRecords;
        for (int hole = 1; hole <= 2; hole++)
        {
            var stroke = new ShotRecord { mShotCount = 1, mRemainTime = 7 };
            stroke.AddBirdPoint(eSHOT_COMPENSATION.PERFECTSHOT, 10f);
            round.mRecords.PushShotRecord(stroke);
            Assert.Equal((10f * hole, 7 * hole), (round.TotalBirdPoint, round.TotalShotRemainTime));
            // Dropping the strokes must leave the totals alone. After the second hole they are 20
            // points and 14 seconds, though only one stroke was on record at a time.
            round.mRecords.ForgetStrokes();
            Assert.Equal((10f * hole, 7 * hole), (round.TotalBirdPoint, round.TotalShotRemainTime));
        }
    }

    /// <summary>The last hole alone doesn't decide the match.</summary>
    [Theory]
    [InlineData(7, 4, 0, eRESULT.LOSE, false)]
    [InlineData(6, 4, 0, eRESULT.DRAW, true)]
    [InlineData(6, 4, 3, eRESULT.WINNER, true)]
    [InlineData(5, 4, 0, eRESULT.WINNER, false)]
    public void The_fewest_strokes_over_all_holes_win_before_saved_time(byte first, byte second, int savedSeconds, eRESULT result,
        bool isDecidedByTime)
    {
        var other = new NetParty(1);
        other.InitRecord(2);
        // The other side always has 4 + 6 = 10 strokes. This side wins the second hole 4 to 6 in
        // each case, yet loses with 7 + 4 = 11, so the sum must decide.
        foreach ((NetParty side, byte hole, byte strokes, int time) in new[] { (party, (byte)1, first, savedSeconds),
            (party, (byte)2, second, 0), (other, (byte)1, (byte)4, 0), (other, (byte)2, (byte)6, 0) })
            side.PushHoleRecord(0, new Q4.GAME.Record { mHole = hole, mShotCount = strokes, mHoleOut = true, mRemainTime = time });
        NetParty.UpdateStandings(other, party);
        // Time counts as the decider whenever the strokes are equal, even if it is equal too: 10
        // to 10 with no saved seconds is a draw by time, and 3 saved seconds turn it into a win.
        Assert.Equal((result, isDecidedByTime, first + second),
            (party.roundResult.result, party.roundResult.isTimeResult, party.roundResult.shotCount));
    }
}
