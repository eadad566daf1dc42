/*
 * Plays whole rounds through a GamePilot and checks who strikes, what is counted and what is shown
 * when a deck of three golfers shares a round. StartRound prepares the shared singletons and
 * starts a game under the given rule. The tests then let ScriptedGolfer or PlacedShot strike, or
 * change the state themselves, and wait with WaitUntil for the game to reach a certain state
 * before they assert. A wait for PS_AIM matters after StartRound, because the golfer isn't ready
 * to strike as soon as the game has started. Most tests end by checking that the pilot has
 * collected no errors.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Rounds in which the characters of a deck take turns.</summary>
public sealed class TagRoundTests : IDisposable
{
    const uint FrontNine = 1010;

    /// <summary>
    /// xUnit creates the class anew for each test, so every test has its own pilot and disposes of
    /// it afterwards. The callback drops what it is given; problems are looked up in pilot.Errors
    /// instead.
    /// </summary>
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Starts a practice round on the first hole with the deck D01, D02, D03. The game is started
    /// last, when the mode, the stage and the deck are already set. The cut score matters only to
    /// tests of the hole-cut rule; the others leave it at SCORE_NONE.
    /// </summary>
    void StartRound(eGAME_RULE rule, eSCORE cutScore = eSCORE.SCORE_NONE)
    {
        pilot.EnterLobby();
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        Assert.True(CTerrain.Instance.StartStage(FrontNine, 1));
        RoomManager.Instance.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03]);
        CEngine.Instance!.StartGame(new(rule, eNETWORK_TYPE.SINGLE) { CutScore = cutScore });
    }

    /// <summary>Every stroke counts, no matter which golfer plays it, and each hole begins with the next golfer.</summary>
    [Theory]
    [InlineData(eGAME_RULE.STROKE_TAG_SHOT)]
    [InlineData(eGAME_RULE.STROKE_TAG_HOLE)]
    public void A_hole_counts_the_strokes_of_all_its_golfers(eGAME_RULE rule)
    {
        StartRound(rule);
        List<eCHAR_TYPE> turns = [];
        // The callback notes the current golfer at each stroke, so the list must end up as long as
        // the returned number of strokes.
        int strokes = ScriptedGolfer.PlayHole(pilot, 1, _ => turns.Add(CPlayerManager.CurPlayerInstance()!.mCharType));
        pilot.WaitUntil("the next hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Equal(strokes, RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecord(1)!.mShotCount);
        // With STROKE_TAG_SHOT the deck is cycled: strokes 0, 1, 2, 3 belong to D01, D02, D03,
        // D01. The cast relies on these three having the values 0 to 2. With STROKE_TAG_HOLE, D01
        // plays them all.
        Assert.Equal(Enumerable.Range(0, strokes)
            .Select(stroke => rule == eGAME_RULE.STROKE_TAG_SHOT ? (eCHAR_TYPE)(stroke % 3) : eCHAR_TYPE.D01), turns);
        // The second hole belongs to the second golfer under both rules, no matter who struck last
        // on the first one.
        Assert.Equal(eCHAR_TYPE.D02, CPlayerManager.CurPlayerInstance()!.mCharType);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_golfer_taking_over_at_the_ball_is_shown_and_then_stands_ready()
    {
        StartRound(eGAME_RULE.STROKE_TAG_SHOT);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the next one aims",
            static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM, mCharType: eCHAR_TYPE.D02 }, 60f);
        // The golfer already counts as aiming while the appearance still plays. Half a second in,
        // it must be visible; four seconds later, it must have given way to the stance of the
        // golfer's club group.
        pilot.WaitSeconds(0.5f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        Assert.True(golfer.IsAnimatorPlayingAnimation(PLAYERANIMATION.PA_TEEOFF_APPEAR));
        pilot.WaitSeconds(4f);
        Assert.True(golfer.IsAnimatorPlayingAnimation(pv.CConst.ANIMATION_STAND[(int)golfer.m_eClubGroup]));
    }

    /// <summary>A player who plays on steps up to the ball once, and not first to where it lay before.</summary>
    [Fact]
    public void The_second_putt_is_announced_with_its_own_length()
    {
        StartRound(eGAME_RULE.STROKE_TAG_HOLE);
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the next hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        PlacedShot.Strike(pilot); // the hole is a par 5: the third stroke may be an eagle
        (CTerrain terrain, CPlayer golfer) = (CTerrain.Instance, PlacedShot.Golfer);
        Vector3 cup = terrain.GetHolePos();
        // Tries 16 points on a circle of 8 m around the cup, 22.5 degrees apart, and takes the
        // first on the green. If there were none, First would throw and the test would stop here.
        Vector3 lie = Enumerable.Range(0, 16)
            .Select(turn => cup + 8f * new Vector3(MathF.Sin(turn * MathF.Tau / 16f), 0f, MathF.Cos(turn * MathF.Tau / 16f)))
            .First(point => terrain.GetTerrainType(point) == eTERRAIN_TYPE.GREEN);
        golfer.SetPosition(terrain.GetBallPosition(lie));
        golfer.Reset();
        golfer.SetState(PLAYERSTATE.PS_AIM);
        // The target is 60% of the way to the cup, 4.8 m from the ball, so that the putt stops
        // about 3.2 m short. This needs m_sBallSourcePosition to hold the new lie already.
        Target.Instance!.SetPosition(Vector3.Lerp(golfer.m_sBallSourcePosition, cup, 0.6f));
        PlacedShot.Strike(pilot);
        // A distance still near 8 m would mean that the golfer hasn't moved up to the ball yet.
        Assert.InRange(golfer.m_fHoleDistXZ, 1f, 6f);
        pilot.WaitSeconds(0.1f);
        Transform words =
            UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!.imageTextRoot.Find(nameof(eShowResultType.PUTTING_ADDRESS))!;
        // Comparing the whole list of active words also fails if a word for the earlier lie is
        // still shown beside the right one.
        Assert.Equal([nameof(eImageTextType.EAGLE_CHANCE)], words.Children.Where(static word => word.Object.Active)
            .Select(static word => word.Object.Name));
    }

    [Fact]
    public void Words_stand_below_the_golfers_who_play_next()
    {
        StartRound(eGAME_RULE.STROKE_TAG_SHOT);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI; // this mode shows their order
        UIInGameCharacterSequanceInfo order = UIWindowManager.Instance!.InGame!.UIInGameCharacterSequance!;
        order.IsActive = true;
        AssertSpeechBelow(order.Rect);
        UIWindowManager.Instance.ShowInstancePopupText("Wind Jar: Takes 3 m/s of the wind away for a shot.");
        pilot.WaitSeconds(0.5f);
        AssertBelow(order.Rect, UIWindowManager.Instance.GetInstancePopup<UI_InstanceMsg>()!.m_PopupTransform);
    }

    static void AssertSpeechBelow(UIRect panel)
    {
        UIGolferTalk talk = UIWindowManager.Instance!.InGame!.GetGameUI<UIGolferTalk>()!;
        talk.Say(eCHAR_TYPE.D01, "VOICE_D01_WAIT");
        AssertBelow(panel, talk.Rect);
    }

    /// <summary>
    /// The rectangles have their own local coordinates, so both edges are compared in world space,
    /// where Y points up. The top of the text may touch the panel's lower edge but not rise above
    /// it.
    /// </summary>
    static void AssertBelow(UIRect panel, UIRect textRect) =>
        Assert.True(textRect.ToWorldPoint(new Vector3(0f, textRect.Bounds.Top, 0f))
            .Y <= panel.ToWorldPoint(new Vector3(0f, panel.Bounds.Y, 0f)).Y);

    /// <summary>Automatic play applies to all golfers of the team, both when it starts and when it ends.</summary>
    [Fact]
    public void Autoplaying_golfers_pass_the_turn_on()
    {
        StartRound(eGAME_RULE.STROKE_TAG_SHOT);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIAutoPlayControl control = UIWindowManager.Instance!.InGame!.GetGameUI<UIAutoPlayControl>()!;
        control.OnClickAutoPlay();
        List<(int Hole, eCHAR_TYPE Golfer)> strokes = [];
        // The condition also gathers data each time it is checked. A golfer stays in PS_SHOT for
        // many checks, so each pair of hole and golfer is added only once. The list therefore
        // shows who has struck on a hole, not how often.
        pilot.WaitUntil("the next hole's golfer strikes", () =>
        {
            if (CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT } golfer
                && !strokes.Contains((CEngine.Instance!.m_nRoundingIndex, golfer.mCharType)))
                strokes.Add((CEngine.Instance.m_nRoundingIndex, golfer.mCharType));
            return strokes.Exists(static shot => shot.Hole == 2);
        }, 300f);
        Assert.Equal([(1, eCHAR_TYPE.D01), (1, eCHAR_TYPE.D02)], strokes.Take(2));
        // The wait ends with the first stroke of hole 2, so the last entry is that hole's opening
        // golfer.
        Assert.Equal(eCHAR_TYPE.D02, strokes[^1].Golfer);
    }

    /// <summary>Fewer strokes win a hole for a side, and between equals more bird points.</summary>
    [Fact]
    public void Sides_win_holes_together()
    {
        StartRound(eGAME_RULE.STROKE_TEAM);
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the next hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager room = RoomManager.Instance;
        var rule = (GameRuleSingleTeam)room.CurGameRule!;
        Assert.Equal((0, 0), rule.GetWinningPoint()); // nobody plays against them
        Q4.GAME.Record ownRecord = room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecord(1)!;
        var rival = new NetAIPlayer(eCHAR_TYPE.D04, 1);
        room.AddPlayer(rival);
        // The rival has the same score and one more bird point, so only the points can decide. The
        // own side comes first in the result, hence (0, 1).
        var rivalRecord = new Q4.GAME.Record { mHole = 1, mScore = ownRecord.mScore, mBirdPoint = ownRecord.mBirdPoint + 1f };
        rival.mRoundingRecords.mRecords.PushHoleRecord(rivalRecord);
        Assert.Equal((0, 1), rule.GetWinningPoint());
        // Changes the record that was already pushed, so the winning points must be worked out
        // anew from it. With one stroke more the rival loses the hole, although the extra bird
        // point remains.
        rivalRecord.mScore++;
        Assert.Equal((1, 0), rule.GetWinningPoint());
        Assert.Equal(eRESULT.WINNER, rule.MakeGameResult().gameResult);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A watcher of such a round must see the same golfers take turns.</summary>
    [Theory]
    [InlineData(eGAME_RULE.STROKE_TAG_SHOT)]
    [InlineData(eGAME_RULE.STROKE_TAG_HOLE)]
    public void A_watched_round_has_the_same_golfers(eGAME_RULE rule)
    {
        StartRound(rule);
        List<eCHAR_TYPE> turns = [];
        for (int hole = 1; hole <= 2; hole++)
        {
            ScriptedGolfer.PlayHole(pilot, hole, _ => turns.Add(CPlayerManager.CurPlayerInstance()!.mCharType));
            // The next hole must be ready before the loop goes on, or before the game is ended
            // after hole 2.
            pilot.WaitUntil("the next hole begins", () => CEngine.Instance!.m_nRoundingIndex == hole + 1
                && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        }
        CEngine.Instance!.EndGame();
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        RoomManager.Instance.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D03]); // the player has used a single golfer since

        // The deck now holds only D03, so the right golfers can come only from the loaded
        // recording.
        Assert.True(CEngine.Instance.WatchRound(ReplayDataManager.Instance.LoadFromFile()));
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        List<eCHAR_TYPE> watchedTurns = [];
        bool wasFlying = false;
        pilot.WaitUntil("the round was watched", () =>
        {
            bool isFlying = CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT };
            // Counts a stroke only when PS_SHOT begins. Unlike a list of distinct golfers, this
            // keeps two strokes in a row by the same golfer apart, as STROKE_TAG_HOLE needs.
            if (isFlying && !wasFlying) watchedTurns.Add(CPlayerManager.CurPlayerInstance()!.mCharType);
            wasFlying = isFlying;
            // If fewer strokes are replayed than were played, the wait runs into its limit of 600
            // seconds.
            return watchedTurns.Count == turns.Count;
        }, 600f);
        Assert.Equal(turns, watchedTurns);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The first hole that isn't played well enough is the last one.</summary>
    [Fact]
    public void A_hole_below_the_pass_mark_ends_the_round()
    {
        StartRound(eGAME_RULE.STROKE_TAG_HOLE_CUT, eSCORE.SCORE_HOLEINONE);
        int strokes = ScriptedGolfer.PlayHole(pilot, 1);
        // Only a hole-in-one passes the mark, so more than one stroke guarantees the failure that
        // the rest of the test depends on.
        Assert.True(strokes > 1);
        pilot.WaitUntil("the round's card is shown", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 60f);
        // The index is still 1 when the card is shown, so no second hole has begun.
        Assert.Equal(1, CEngine.Instance!.m_nRoundingIndex);
        Assert.Equal(0, ((GameRuleHoleCut)RoomManager.Instance.CurGameRule!).GetSuccessHoleCount());
        UIGameRuleBase verdict = UIWindowManager.Instance!.InGame!.UiGameRuleBase!;
        // The verdict must be seen here first; otherwise its absence after the tap would prove
        // nothing.
        Assert.True(verdict.IsActive);
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the golfer says goodbye",
            static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_CEREMONY },
            60f);
        Assert.False(verdict.IsActive, "the hole's verdict stands on the round's result");
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The lesson ends its hole itself, behind a black picture.</summary>
    [Fact]
    public void Passing_a_lesson_shows_the_golfers_joy()
    {
        StartRound(eGAME_RULE.STROKE_TAG_HOLE_CUT, eSCORE.SCORE_HOLEINONE);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager.Instance.IsGameTipMode = true;
        var fade = (Q4.UIFadeInOutColorControl)UIManager.Instance!.FadeInOut!.GetFadingControl(Q4.eFadingEffectType.color)!;
        bool isDark = false;
        // Darkens the screen in a tenth of a second. The hole may end only after the callback has
        // reported full darkness, because the test is about a cover that is already there.
        UIManager.Instance.FadeInOut.StartColorFadeInOut(Q4.eFadingType.fadeOut, Color.Black, 0.1f,
            UIManager.Instance.OverlayCanvasTransform_15, () => isDark = true, wait: 0f);
        pilot.WaitUntil("it is dark", () => isDark, 5f);
        // No ball is struck. This record of a hole finished in 4 strokes on a par 4 stands for the
        // play, and must be pushed before MakeHoleResult is called for the notice.
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mPar = 4, mShotCount = 4, mHoleOut = true });
        CNetwork.Instance.PushNotice(RoomManager.Instance.MakeHoleResult());
        pilot.WaitUntil("the golfer says goodbye",
            static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_CEREMONY },
            10f);
        pilot.WaitSeconds(1f);
        // The golfer may already be in the ceremony while the cover is still lifting, hence the
        // second of waiting before this check.
        Assert.False(fade.IsCovering);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Every_ball_of_the_near_pin_game_is_played_from_the_tee()
    {
        StartRound(eGAME_RULE.NEARPIN);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        ScriptedGolfer.Swing(pilot);
        // The golfer also aims before the first stroke, so the state alone wouldn't tell the balls
        // apart. The shot count is already 2 while the second one is being aimed.
        pilot.WaitUntil("the next ball lies ready", static () =>
            CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == 2, 60f);
        // The distance ignores height and must be exactly zero: the ball starts from the tee
        // position itself, not from near it.
        Assert.Equal(0f, CUtil.GetDistXZ(CPlayerManager.CurPlayerInstance()!.m_sBallSourcePosition, CTerrain.Instance.m_sTShotPos));
        Assert.Empty(pilot.Errors);
    }
}
