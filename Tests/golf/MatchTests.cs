/*
 * Plays a guest match against the computer in the running game and checks turn order, the turn
 * clock, skill boxes, the result card and the ways a match ends. xUnit builds a new instance of
 * the class for each test case, so the constructor starts a new match each time and Dispose ends
 * its pilot. The pilot moves the game forward through waits, steps and taps, while the tests read
 * and change the game's state directly through its static singletons. Because the match is still
 * loading when the constructor returns, each test waits until the player's own golfer aims.
 * Players, records and cameras are shared static state, so the order of setting up, stepping and
 * checking matters.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>A match against the computer, which plays its own strokes.</summary>
public sealed class MatchTests : IDisposable
{
    const uint FrontNine = 1010;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public MatchTests()
    {
        // StartGuestPlay is called from the lobby and doesn't wait for the first tee, which is
        // left to the tests.
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1, rule: eGAME_RULE.MATCH);
    }

    public void Dispose() => pilot.Dispose();

    static Records GetRecords(NetPlayer player) => player.mRoundingRecords.mRecords;

    /// <summary>Both players take turns until one can't catch up, and fewer strokes win the hole.</summary>
    [Fact]
    public void Strokes_alternate_and_decide_the_hole()
    {
        NetPlayer me = RoomManager.Instance.m_tMyPlayer;
        List<long> turns = [];
        // Subscribed before the first wait, so that the opening stroke can't be missed. The
        // handler notes whose turn it is when a stroke's packet is queued, not what the packet
        // says.
        CNetwork.Instance.PacketQueued += id =>
        {
            if (id == eSERVER_GAME_NOT.GAME_NOT_GAME_SHOT1) turns.Add(CPlayerManager.CurPlayerInstance()!.mVexaID);
        };
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // From here the player's golfer strikes without any input, so the whole hole plays itself.
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        // The index counts holes from 1, so 2 means that the first hole is over and its results
        // can be read.
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 600f);
        NetPlayer other = RoomManager.Instance.GetOtherPlayer()!;
        // Only the first three strokes are compared, because the length of the list depends on how
        // the hole went. With fewer than three strokes, Take returns a shorter list and the
        // comparison fails.
        Assert.Equal([me.userVexaKey, other.userVexaKey, me.userVexaKey], turns.Take(3));
        (int myStrokes, int theirStrokes) = (GetRecords(me).GetHoleShotCount(1), GetRecords(other).GetHoleShotCount(1));
        // Seen from the player's side, as the record it is compared with is the player's: 3
        // strokes against 4 give WINNER, 4 against 3 LOSE, and 4 against 4 DRAW.
        eRESULT expected = myStrokes < theirStrokes ? eRESULT.WINNER : myStrokes > theirStrokes ? eRESULT.LOSE : eRESULT.DRAW;
        Assert.Equal(expected, GetRecords(me).GetSingleMatchHoleResult(1));
        // Both ends are included. A count of 0, which an unrecorded hole might give, must not pass
        // as a win by fewer strokes.
        Assert.InRange(myStrokes, 2, 9);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Balanced_stats_help_the_rival_too()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        pilot.WaitUntil("the rival aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Entry 0 is left out of the check. A single NULL among the others is enough to fail.
        Assert.DoesNotContain(PowerGapData.NULL, CPlayerManager.CurPlayerInstance()!.Abilities.PowerGapDatas.Skip(1));
    }

    [Fact]
    public void The_card_stays_readable_until_the_players_own_turn()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        pilot.WaitUntil("the rival aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(0.5f);
        // The player's own name card is tapped during the rival's turn, which opens the result
        // card that the rest of the test follows.
        pilot.Tap($"NameCard - {RoomManager.Instance.m_tMyPlayer.Name}");
        pilot.WaitSeconds(0.5f);
        Assert.NotNull(UIWindowManager.Instance!.HoleResult);
        // Unlike the first wait, this one asks for no PS_AIM: the card has to go when the turn
        // changes, not only once the golfer aims.
        pilot.WaitUntil("the player's turn comes", static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true }, 90f);
        pilot.WaitSeconds(0.5f);
        Assert.Null(UIWindowManager.Instance.HoleResult);
    }

    /// <summary>As in waiting rooms.</summary>
    [Fact]
    public void The_back_key_closes_the_phrases_before_asking_about_leaving()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIWindowManager windows = UIWindowManager.Instance!;
        UIEmoticon talk = windows.InGame!.GetGameUI<UIEmoticonGroup>()!.uiEmoticon;
        pilot.WaitSeconds(1f);
        pilot.Tap("BTN_EMOTICON");
        Assert.True(talk.IsPopupOpen());
        windows.InGame.OnTouchBackButton();
        // Checked together after a single press: the phrases must be closed and the pause window
        // must not be there yet. A press that did both at once would fail here, and only the
        // second press may bring up the question.
        Assert.Equal((false, false), (talk.IsPopupOpen(), windows.GetPopup<UIPauseWindow>() is not null));
        windows.InGame.OnTouchBackButton();
        Assert.NotNull(windows.GetPopup<UIPauseWindow>());
    }

    [Fact]
    public void A_skill_box_opens_for_the_rival_too_and_is_gone_on_his_next_turn()
    {
        // The box counts as visible as long as the scene has an object of this name, so opening it
        // must remove the object.
        static bool IsBoxVisible() => SceneObject.Find("SKILL") is not null;
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Comes before the strokes begin, so that the box is already set up when the rival's turn
        // comes.
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        pilot.WaitUntil("the rival aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.True(IsBoxVisible());
        // wherever the rival's ball may come to rest
        FieldEventConferrerManager.Instance!.SetSkill(CTerrain.Instance.GetHolePos(), radiusupeffect: 50f, [SKILL.TORNADO]);
        pilot.WaitUntil("it has opened", static () => !IsBoxVisible(), 60f);
        // Kept in a local because CurPlayerInstance returns somebody else once the turn passes.
        // The next line makes sure that the box was opened during the rival's turn and not after
        // it.
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Assert.False(rival.m_bMyPlayer);
        // The stroke count tells this aim from the rival's first one, which would otherwise
        // satisfy the wait at once.
        pilot.WaitUntil("the rival aims again", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }
            && rival.GetHoleShotCount() == 2, 120f);
        Assert.False(IsBoxVisible());
    }

    /// <summary>The other side may also give up at any moment.</summary>
    [Theory]
    [InlineData(SKILL.BLACKHOLE, PLAYERSTATE.PS_AIM)] // shown on the map
    [InlineData(SKILL.BUBBLESHOT, PLAYERSTATE.PS_OBJECTAPPEAR)]
    [InlineData(SKILL.COUNT, PLAYERSTATE.PS_REPLAYSWING)] // in slow motion
    public void Giving_up_a_match_removes_all_traces_of_a_stroke(SKILL skill, PLAYERSTATE moment)
    {
        (CEngine.Instance!.m_fPerfectShotDirectionPercent, CEngine.Instance.m_fLookCharacterShotDirectionPercent) = (100f, 0f);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        // SKILL.COUNT stands for a stroke without any skill. Nothing is set then, and the check
        // before giving up expects no effect.
        if (skill != SKILL.COUNT) golfer.SetSkill(skill, observeshot: true);
        // The golfer already aims, so the row for PS_AIM needs no stroke.
        if (moment != PLAYERSTATE.PS_AIM)
        {
            // The first press sets the gauge going and the second stops it. In between, the cursor
            // is moved into the perfect zone, so that the stroke doesn't depend on timing.
            golfer.ShotButtonAction();
            pilot.WaitUntil("the gauge can be stopped", static () => CGauge.Instance.IsGaugeShotAble());
            CGauge.Instance.ChangeCursorTime(eIMPACT_ZONE.PERFECT, 0.5f, left: true);
            golfer.ShotButtonAction();
        }
        // For the slow motion the state alone isn't enough: the swing's trail must be drawn as
        // well, or there would be nothing for giving up to remove.
        pilot.WaitUntil("that state is reached", () => golfer.PlayerState == moment
            && (moment != PLAYERSTATE.PS_REPLAYSWING || CSwingTrail.Instance!.Object.Get<MeshRenderer>()!.Enabled));
        // The objects of PS_OBJECTAPPEAR get more time, since their effect must be running at the
        // next check.
        pilot.WaitSeconds(moment == PLAYERSTATE.PS_OBJECTAPPEAR ? 1.5f : 0.4f);
        // Proves that the trace exists before the match is given up. Without this, the check for
        // its absence below could pass for a skill that had never been shown.
        Assert.Equal(skill != SKILL.COUNT, IsSkillVisible());
        ((MatchReferee)RoomManager.Instance.Host).SetSingleMatchGiveUp();
        pilot.WaitSeconds(1f);
        Assert.True(CameraManager.Instance.IsShowingGolfer);
        Assert.Equal((false, false, false),
            (IsSkillVisible(), IsSkillAudible(), CSwingTrail.Instance!.Object.Get<MeshRenderer>()!.Enabled));
        // A stroke given up in slow motion must not leave the golfer moving slowly.
        Assert.Equal(1f, golfer.m_sPlayerAnimator!.Speed);
        Assert.InRange(CameraManager.Instance.MainCamera!.Near, 0f, 0.5f); // the camera is close to the golfer

        // Looks only at running effects, so one that has stopped but is still in the scene doesn't
        // count as visible.
        static bool IsSkillVisible() => Scenes.FindAll<Q4.effect.Effect>().Exists(static effect => effect.Running
            && (effect.Object.Name.StartsWith("EFF_CAST", StringComparison.Ordinal)
                || effect.Object.Name.StartsWith("EFF_BUBBLE", StringComparison.Ordinal)));
        // Matches one clip, that of the black hole. A source without a clip is passed over,
        // because the pattern tests Clip for null before it reads the name.
        static bool IsSkillAudible() => SoundManager.Instance!.Object.GetAllInChildren<AudioSource>()
            .Exists(static source => source is { Playing: true, Clip.Name: "SE_Skill_BlackHole_02" });
    }

    /// <summary>A recorded rival plays on unseen until a ball lies on the green.</summary>
    [Fact]
    public void A_skill_box_that_the_rival_has_opened_unseen_is_gone_when_he_is_watched()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer rival = CPlayerManager.GetOtherRoomPlayer()!;
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CTerrain.Instance.SetSkillFieldEvent(rival, isHoleStart: true);
        // Read while the box still exists, as it serves below as the place where the rival's ball
        // came to rest.
        System.Numerics.Vector3 box = SceneObject.Find("SKILL")!.Transform.Position;
        // Stands for a stroke made unseen: the record says that the ball lies exactly where the
        // box is, though the scene has not shown it. FocusView then has to bring the scene into
        // line with the records.
        GetRecords(rival.GetNetPlayer()!).PushShotRecord(new ShotRecord { mHole = 1, mShotCount = 1, CurBallPos = box });
        rival.FocusView();
        Assert.Null(SceneObject.Find("SKILL"));
    }

    /// <summary>A waiting golfer stands at its own ball, but never in anybody's way.</summary>
    [Fact]
    public void The_rival_waits_in_sight()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        myGolfer.AutoPlayer.IsAutoPlaying = true;
        // The count of 2 rules out the first aim from the tee. By then the rival has had a turn
        // too, and his ball lies out on the course.
        pilot.WaitUntil("it aims again", () => myGolfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }
            && myGolfer.GetHoleShotCount() == 2, 60f);
        // Otherwise the golfer would strike by itself while it is being moved about below.
        myGolfer.AutoPlayer.IsAutoPlaying = false;
        CPlayer rival = CPlayerManager.GetOtherRoomPlayer()!;
        // The rival is hidden both when far away (35) and when in the way (0.5), and shown in
        // between (3 and 15). The order makes each step change the expected value, so a visibility
        // that is never updated can't pass.
        foreach ((float distance, bool isVisible) in new[] { (15f, true), (35f, false), (3f, true), (0.5f, false) })
        {
            // Measured from the rival's ball, not from where he stands. The offset runs along one
            // axis only, so its length is the distance.
            myGolfer.SetPosition(rival.m_sBallSourcePosition + System.Numerics.Vector3.UnitX * distance);
            pilot.WaitSeconds(0.1f);
            Assert.Equal(isVisible, rival.m_bShow);
        }
    }

    /// <summary>Otherwise, the rival's caddie would seem to say them.</summary>
    [Fact]
    public void The_caddies_words_disappear_when_the_view_moves_to_the_rival()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIPetInfo talk = UIWindowManager.Instance!.InGame!.GetGameUI<UIPetInfo>()!;
        // The caddie must really accept the advice, or there would be no words to disappear.
        Assert.True(CPlayerManager.MyPlayerInstance()!.m_CPet!.CheckAdvice(eCADDIE_ADVICE_SITUATION.SHOT_OBJECT_COLLISION));
        pilot.Step(2);
        Assert.True(talk.IsShowPopup());
        // Hands the view to the rival without playing a stroke. The words must be gone after a
        // single frame.
        CPlayerManager.SetActive(CPlayerManager.GetOtherRoomPlayer(), active: true);
        pilot.Step(1);
        Assert.False(talk.IsShowPopup());
    }

    /// <summary>The window looks like a pause, but must not cost the player any strokes.</summary>
    [Fact]
    public void The_clock_runs_on_over_the_pause_question_and_ends_it()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("PauseButton");
        pilot.WaitSeconds(0.5f);
        UIPauseWindow window = UIWindowManager.Instance!.GetPopup<UIPauseWindow>()!;
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        Assert.True(window.mClock.ActiveInScene);
        // The cast drops the fraction: with 41.7 seconds left, the window has to contain 41.
        Assert.Contains($"{(int)myGolfer.m_RemainTime}", window.mClockText.text);
        // Takes a minute off the turn by moving its start back, instead of waiting for it. The
        // window must then close without being touched.
        myGolfer.TurnStartTime = Q4.TimeManager.Instance.GetCurrentTime().AddSeconds(-60).DBTIMESTAMP();
        pilot.WaitUntil("the window closes", static () => UIWindowManager.Instance!.GetPopup<UIPauseWindow>() is null, 5f);
    }

    /// <summary>The turn can't be missed any more, and the time that the player has saved is counted from there.</summary>
    [Fact]
    public void The_clock_stops_with_the_strike()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        myGolfer.AutoPlayer.IsAutoPlaying = true;
        pilot.WaitUntil("it swings", () => myGolfer.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 60f);
        // Lets the frame of the strike finish, so that the value read next is the one at which the
        // clock stopped.
        pilot.Step(1);
        float remainingTime = myGolfer.m_RemainTime;
        pilot.Step(10);
        // Compared exactly and without tolerance, because a clock that merely ran slower would
        // also be wrong. It must still be shown as well.
        Assert.Equal((true, remainingTime), (myGolfer.IsShowRemainTime(), myGolfer.m_RemainTime));
    }

    /// <summary>The server runs on the same machine, whose clock is corrected.</summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(3)]
    public void A_turn_keeps_its_length_when_the_servers_clock_is_set(int hours)
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        // Takes over the device's clock from the present moment, in whole seconds since the "s"
        // format drops fractions. It stays replaced until the test ends.
        using var device = new DeviceTime($"{Engine.Clock.Device.GetUtcNow():s}");
        // Uses up part of the turn first. If the new server time simply restarted the turn, about
        // ten seconds more would remain than before, and the range below would catch it.
        device.Now += TimeSpan.FromSeconds(10);
        pilot.Step(1);
        float remainingTime = myGolfer.m_RemainTime;
        // Delivers the server's time as a notice, three hours off in either direction. Ahead, it
        // could end the turn at once; behind, it could lengthen it.
        CNetwork.Instance.PushNotice(
            new sGAME_ANS_SERVER_TIME { serverTime = Q4.TimeManager.Instance.GetCurrentTime().AddHours(hours).DBTIMESTAMP() });
        pilot.Step(2);
        Assert.Equal(PLAYERSTATE.PS_AIM, myGolfer.PlayerState);
        Assert.InRange(myGolfer.m_RemainTime, remainingTime - 1.1f, remainingTime + 0.1f); // timestamps have whole seconds
    }

    /// <summary>Some systems count sleep in every clock, and the connection to the server may be lost by then.</summary>
    [Fact]
    public void Sleep_during_a_match_against_the_computer_costs_no_stroke()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        using var device = new DeviceTime($"{Engine.Clock.Device.GetUtcNow():s}");
        // Lets the game see the replaced clock once, so that the remaining time is measured by it
        // before the jump.
        pilot.Step(1);
        float remainingTime = myGolfer.m_RemainTime;
        // Sleep appears as one huge jump between two frames.
        device.Now += TimeSpan.FromHours(8);
        pilot.Step(2);
        Assert.Equal(PLAYERSTATE.PS_AIM, myGolfer.PlayerState);
        Assert.InRange(myGolfer.m_RemainTime, remainingTime - 1.1f, remainingTime + 0.1f); // timestamps have whole seconds
    }

    [Fact]
    public void Being_away_from_a_match_against_the_computer_costs_one_stroke_on_returning()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        // Pauses the loop as when the player leaves the game, which is a different case from the
        // device's sleep.
        Loop.Pause(true);
        // The turn began an hour ago and is long overdue, but this may only show after the return.
        myGolfer.TurnStartTime = Q4.TimeManager.Instance.GetCurrentTime().AddHours(-1).DBTIMESTAMP();
        pilot.WaitSeconds(5f);
        // Read before the loop resumes. The turn must not be lost while the player is away, only
        // in the first frames afterwards.
        PLAYERSTATE stateWhileAway = myGolfer.PlayerState;
        Loop.Pause(false);
        pilot.Step(2);
        Assert.Equal((PLAYERSTATE.PS_AIM, PLAYERSTATE.PS_TIMEOVER), (stateWhileAway, myGolfer.PlayerState));
    }

    /// <summary>Listening to the story's characters must not cost the player a stroke.</summary>
    [Fact]
    public void A_talk_takes_no_time_from_the_turn()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        using var device = new DeviceTime($"{Engine.Clock.Device.GetUtcNow():s}");
        pilot.Step(1);
        float remainingTime = myGolfer.m_RemainTime;
        myGolfer.SetTutorialPauseState(true);
        // Lets the whole length of a turn go by, so without the pause no time would be left. The
        // clock moves a second per frame, because one large jump could be taken for sleep, which
        // costs nothing anyway.
        for (int second = 0; second < Q4.TimeManager.Instance.SHOT_PERIOD.TotalSeconds; second++)
        {
            device.Now += TimeSpan.FromSeconds(1);
            pilot.Step(1);
        }
        myGolfer.SetTutorialPauseState(false);
        pilot.Step(1);
        Assert.Equal(PLAYERSTATE.PS_AIM, myGolfer.PlayerState);
        Assert.InRange(myGolfer.m_RemainTime, remainingTime - 1.1f, remainingTime + 0.1f); // timestamps have whole seconds
    }

    /// <summary>A player who was late has less time for the next stroke, but not for the next hole.</summary>
    [Fact]
    public void A_penalty_ends_with_its_hole()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager.Instance.m_tMyPlayer.IsPenaltyStroke = true;
        CEngine.Instance!.LoadHole(2);
        // The index is needed too: the golfer is already aiming on the first hole, so the second
        // condition alone could be met before the new hole is there.
        pilot.WaitUntil("the next tee shot is aimed", static () => CEngine.Instance!.m_nRoundingIndex == 2
            && CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // More time than a penalised turn ever has proves that the penalty set on the first hole
        // is no longer applied.
        Assert.True(CPlayerManager.MyPlayerInstance()!.m_RemainTime > Q4.TimeManager.Instance.SHOT_PENALTY_PERIOD.TotalSeconds);
    }

    /// <summary>
    /// Otherwise, the camera's look down would end a moment later, and change the picture of the golfer who gets the result.
    /// </summary>
    [Fact]
    public void Giving_up_a_match_closes_the_rivals_map()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
        // The quarter view is the map. The match has to be given up while the rival is looking at
        // it, as only then is there a camera move to cut short.
        pilot.WaitUntil("the rival looks at the map", static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: false }
            && CameraManager.Instance.IsQuarterViewCam, 90f);
        ((MatchReferee)RoomManager.Instance.Host).SetSingleMatchGiveUp();
        pilot.WaitUntil("the golfer is shown", static () => CameraManager.Instance.IsCeremony, 5f);
        pilot.WaitSeconds(0.5f);
        // Each frame is checked by itself, since a late switch of the picture may last only a
        // moment. Neither the fixed camera nor a remainder of the old picture may appear in any of
        // them.
        for (int frame = 0; frame < 60; frame++)
        {
            pilot.Step();
            Assert.False(CameraManager.Instance.IsFixedCam || Dissolve.OldPictureOpacity > 0f);
        }
    }

    [Fact]
    public void Giving_up_loses_the_match()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("PauseButton");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance?.HoleResult is not null);
        // Works the result out again from the current rule, so that the card's appearance alone
        // doesn't count as a loss.
        Assert.Equal(eRESULT.LOSE, RoomManager.Instance.CurGameRule!.MakeGameResult().gameResult);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_card_shows_the_closer_play_off_ball_however_small_the_margin()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Cuts the course down to one hole and adds an extra one, so that hole 1 is the whole
        // regular match and hole 2 the play-off.
        CStage stage = CTerrain.Instance.mCurStage;
        stage.SetHoleList([stage.GetHoleIDByIndex(1)]);
        stage.StartExtraHole();
        foreach (NetPlayer player in RoomManager.Instance.Players)
            for (byte hole = 1; hole <= 2; hole++)
                GetRecords(player).PushHoleRecord(new Q4.GAME.Record { mHole = hole, mFairwayOn = hole == 1, mParOn = hole == 1 });
        (CPlayerManager.MyPlayerInstance()!.m_fHoleDistXZ, CPlayerManager.GetOtherRoomPlayer()!.m_fHoleDistXZ) = (8.1f, 8.3f);
        var card = (UIHoleResultMatch)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        pilot.WaitSeconds(1f);
        // The last slot on the board is the play-off's.
        UILeaderBoardMatchResultSlot playOff = card.mGameResultBoard.Object.GetAllInChildren<UILeaderBoardMatchResultSlot>()[^1];
        Assert.NotEqual("", playOff.myResultBirdpoint.text);
        // The balls lie 8.1 and 8.3 from the hole. Both round to 8, so a card with whole numbers
        // would show the same text on both sides and fail.
        Assert.NotEqual(playOff.otherResultBirdpoint.text, playOff.myResultBirdpoint.text);
        Assert.Equal($"{stage.GetHoleByIndex(1)!.mPar}", card.m_ScoreBoard.m_ParNo.m_Sum!.text); // the stroke of the play-off isn't a score
        // Only hole 1 was recorded with fairway and green reached. If the play-off were counted,
        // one of two holes would give 50%.
        Assert.Equal(("100%", "100%"), (card.m_ScoreBoard.m_FairwayTotal.Content, card.m_ScoreBoard.m_GreenTotal.Content));
    }

    /// <summary>The balls still lie where they came to rest on the last hole.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_card_shows_no_play_off_before_both_have_played_it(bool hasRivalPlayed)
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CStage stage = CTerrain.Instance.mCurStage;
        stage.SetHoleList([stage.GetHoleIDByIndex(1)]);
        stage.StartExtraHole();
        foreach (NetPlayer player in RoomManager.Instance.Players)
            GetRecords(player).PushHoleRecord(new Q4.GAME.Record { mHole = 1, mHoleOut = true });
        // In one case nobody has played hole 2, in the other only the rival has. The card must
        // leave both sides of the play-off blank either way.
        if (hasRivalPlayed) GetRecords(RoomManager.Instance.GetOtherPlayer()!).PushHoleRecord(new Q4.GAME.Record { mHole = 2 });
        var card = (UIHoleResultMatch)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        UILeaderBoardMatchResultSlot playOff = card.mGameResultBoard.Object.GetAllInChildren<UILeaderBoardMatchResultSlot>()[^1];
        Assert.Equal(("", ""), (playOff.myResultBirdpoint.text, playOff.otherResultBirdpoint.text));
    }

    /// <summary>A player who waits for the rival's ball has time to read it.</summary>
    [Fact]
    public void The_card_shows_no_result_of_a_hole_only_one_has_finished()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        foreach (NetPlayer player in RoomManager.Instance.Players)
            GetRecords(player)
                .PushHoleRecord(new Q4.GAME.Record
                {
                    mHole = 1, mHoleResult = player == RoomManager.Instance.m_tMyPlayer
                    ? eRESULT.WINNER : eRESULT.LOSE
                });
        // Only the player has finished the second hole; the rival has no record of it.
        GetRecords(RoomManager.Instance.m_tMyPlayer).PushHoleRecord(new Q4.GAME.Record { mHole = 2, mHoleOut = true });
        var card = (UIHoleResultMatch)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        IEnumerable<UILeaderBoardMatchResultSlot> holes = card.mGameResultBoard.Object.GetAllInChildren<UILeaderBoardMatchResultSlot>()
            .Take(2);
        // Hole 1 shows the win and the loss, while hole 2 stays blank on both sides, even for the
        // player who has holed out.
        Assert.Equal([("O", "X"), ("", "")], holes.Select(static hole => (hole.myResult.Content, hole.otherResult.Content)));
        // The headline still speaks of hole 1, the last one that both have finished.
        Assert.Equal("HOLE WON!", card.m_Result.Content);
    }

    /// <summary>Two holes are left to play, even for a player who returns to the first of them with the ball in the cup.</summary>
    [Theory]
    [InlineData(2, false, eDORMIE.MINE)]
    [InlineData(-2, false, eDORMIE.THEIRS)]
    [InlineData(1, false, eDORMIE.NONE)]
    [InlineData(1, true, eDORMIE.NONE)]
    public void A_side_that_leads_by_all_remaining_holes_is_told_it_cannot_lose(int lead, bool isHoledOut, eDORMIE expected)
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager room = RoomManager.Instance;
        // Leaves exactly two holes to play, so a lead of 2 can't be lost any more while a lead of
        // 1 can.
        byte playedHoles = (byte)(CTerrain.Instance.mCurStage.HoleCount - 2);
        foreach (NetPlayer player in room.Players)
            for (byte hole = 1; hole <= playedHoles; hole++)
            {
                GetRecords(player).PushHoleRecord(new Q4.GAME.Record { mHole = hole });
                // The first holes, as many as the lead, are won by one side and the rest are
                // drawn. The condition reads as (player is mine) == (lead > 0): with -2, the
                // player loses holes 1 and 2, the rival wins them, and from hole 3 on all are
                // drawn.
                GetRecords(player).AddSingleMatchHoleResult(hole, hole > Math.Abs(lead)
                    ? eRESULT.DRAW : player == room.m_tMyPlayer == lead > 0 ? eRESULT.WINNER : eRESULT.LOSE);
            }
        // The player already has a record of the first remaining hole. If that hole were taken as
        // played, one would be left, and a lead of 1 would wrongly be reported as MINE.
        if (isHoledOut) GetRecords(room.m_tMyPlayer).PushHoleRecord(new Q4.GAME.Record { mHole = (byte)(playedHoles + 1) });
        Assert.Equal(expected, room.IsEnableDormieRound());
    }

    /// <summary>Nobody should play on when the result can't change any more.</summary>
    [Fact]
    public void A_decided_match_ends_early()
    {
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        RoomManager room = RoomManager.Instance;
        foreach (NetPlayer player in room.Players)
            for (byte hole = 1; hole <= 5; hole++)
            {
                // The hole's record is pushed first and its result added afterwards, for both
                // players, so that the two sides agree on all five holes.
                GetRecords(player).PushHoleRecord(new Q4.GAME.Record { mHole = hole, mShotCount = 4, mHoleOut = true });
                GetRecords(player).AddSingleMatchHoleResult(hole, player == room.m_tMyPlayer ? eRESULT.WINNER : eRESULT.LOSE);
            }
        Assert.Equal(5, room.SingleMatchLead);
        // Loads the last of the decided holes, as if it had just been played.
        CEngine.Instance!.LoadHole(5);
        // The scene must have finished loading as well, because the index alone doesn't show that
        // the hole is ready for its result.
        pilot.WaitUntil("the fifth hole is there", static () =>
            CEngine.Instance!.m_nRoundingIndex == 5 && CSceneMgr.Instance.CurrentScene is SceneMainGame { IsLoadCompleted: true }, 60f);
        ((GameRuleMatch)room.CurGameRule!).EndHoleResultDirection([new MessageParam(null)]);
        // The end of the hole's result was triggered by hand just before. With a lead that can't
        // be made up, it has to bring up the result card.
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance?.HoleResult is not null);
    }
}
