/*
 * Plays the tutorial lessons through a GamePilot and checks what each leaves behind: attempts,
 * gold, learned marks, the swing lock and the teacher's overlay. Nearly all tests start the server
 * before they enter the lobby, then begin a lesson by its id with StartTutorialTipPlay. From
 * there, LessonPlayer plays it to the end, or ShowGameTipResult opens the result window without a
 * stroke, where only the outcome matters. MissFirstStroke and MeetTeacher do this preparation for
 * the tests about the swing lock and the teacher's words. The game's state sits in static
 * singletons, so the order of the calls within a test matters.
 */
using AssetBundles;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Tests;

public sealed class LessonTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so each has its own pilot. The
    /// callback discards what it is given.
    /// </summary>
    readonly GamePilot pilot = new(new PilotOptions(), _ => { });

    /// <summary>
    /// The first round fails on purpose, so PlayLesson has to return 2 - 0 = 2 attempts; the second
    /// has to return 2 - 1 = 1.
    /// </summary>
    [Fact]
    public void A_failed_lesson_is_repeated_and_then_pays_once()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        // Read once, before both rounds. As each round expects this value + 200, the second
        // completion must add nothing.
        uint gold = Gold;
        for (int attempt = 0; attempt < 2; attempt++)
        {
            CEngine.Instance!.StartTutorialTipPlay(101);
            Assert.Equal(2 - attempt, LessonPlayer.PlayLesson(pilot, 101, failFirst: attempt == 0));
            Assert.Equal(gold + 200, Gold);
            pilot.Tap("OnClickExit");
            // The second round starts from the lobby like the first, so the way back has to be
            // finished.
            pilot.WaitSilently("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        }
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The lock must be gone once the golfer aims again after the missed stroke, and while it is
    /// set, the keyboard must obey it like the button.
    /// </summary>
    [Fact]
    public void The_teacher_locks_every_way_to_swing_for_at_most_one_stroke()
    {
        CPlayer golfer = MissFirstStroke();
        // The golfer aims again only after the teacher's comment on the stroke. The speaker isn't
        // there all the time, so the talk is continued only while speakerRoot exists.
        while (golfer.PlayerState != PLAYERSTATE.PS_AIM)
        {
            pilot.WaitSeconds(0.3f);
            if (Engine.SceneObject.Find("speakerRoot") is not null) pilot.ContinueTalk();
        }
        pilot.WaitSeconds(1f);
        UIShotButton button = UIWindowManager.Instance!.InGame!.UiShotButton!;
        // Nobody has unlocked the button by hand, so the lesson itself must have done it.
        Assert.True(button.m_sButton.q4Interactable);

        // Sets the lock directly. If the space key ignored it, the gauge would start and the state
        // would no longer be PS_AIM after half a second.
        button.EnableButton(false);
        pilot.Press(Engine.Key.Space);
        pilot.WaitSeconds(0.5f);
        Assert.Equal(PLAYERSTATE.PS_AIM, golfer.PlayerState);
    }

    /// <summary>
    /// Goes the same way as the test of the lock, but taps the middle of the screen, where no
    /// button is named, instead of using ContinueTalk.
    /// </summary>
    [Fact]
    public void After_a_stroke_a_click_on_the_course_continues_too()
    {
        CPlayer golfer = MissFirstStroke();
        pilot.WaitUntil("the teacher speaks", static () => Engine.SceneObject.Find("speakerRoot") is not null);
        pilot.Tap(Engine.Screen.Size / 2f); // shows all of the teacher's text
        // The text is complete by now, so this tap is the one that continues. If the course
        // swallowed it, the golfer wouldn't aim again and the wait would fail after 10 seconds.
        pilot.Tap(Engine.Screen.Size / 2f);
        pilot.WaitUntil("the ball is back", () => golfer.PlayerState == PLAYERSTATE.PS_AIM, 10f);
    }

    /// <summary>Misses with the stroke of the first lesson, and waits until the ball rests.</summary>
    CPlayer MissFirstStroke()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        CEngine.Instance!.StartTutorialTipPlay(101);
        pilot.WaitUntil("the lesson begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(2f);
        // Can't be null here, because the wait above ends only when the player exists and aims.
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        // Turns the aim aside, so that the stroke misses what the lesson asks for.
        Target.Instance!.RotateTarget(25f);
        ScriptedGolfer.Swing(pilot); // before the teacher has finished: the lock comes during the swing
        // In a lesson, the resting ball leads to this state rather than straight back to PS_AIM.
        // Callers start from here, before the teacher's comment has been clicked away.
        pilot.WaitUntil("the ball rests", () => golfer.PlayerState == PLAYERSTATE.PS_GAMETIP_SHOTRESULT, 60f);
        return golfer;
    }

    /// <summary>Starts the first lesson, which begins with the teacher's words.</summary>
    void MeetTeacher()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        CEngine.Instance!.StartTutorialTipPlay(101);
        // Returns while the teacher still speaks, as the callers want to act during the speech.
        // MissFirstStroke waits for PS_AIM instead.
        pilot.WaitUntil("the teacher speaks", static () => QuestManager.Instance.IsSpeaking, 60f);
    }

    /// <summary>
    /// The shot is tapped during the speech, while the button is still open. The end of the speech
    /// locks it, and the running gauge must fall back from PS_ACCURACY to PS_AIM.
    /// </summary>
    [Fact]
    public void A_running_gauge_ends_when_the_teacher_locks_the_button()
    {
        MeetTeacher();
        pilot.WaitSeconds(1f);
        pilot.Tap("BTN_SHOT");
        pilot.WaitUntil("the gauge runs", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_ACCURACY });
        while (QuestManager.Instance.IsSpeaking) pilot.ContinueTalk();
        // The lock takes effect in the game's own update, so it gets two steps before the state is
        // checked.
        pilot.Step(2);
        Assert.Equal(PLAYERSTATE.PS_AIM, CPlayerManager.MyPlayerInstance()!.PlayerState);
        // One attempt is enough: the interrupted swing neither counts as a stroke nor blocks the
        // lesson.
        Assert.Equal(1, LessonPlayer.PlayLesson(pilot, 101));
    }

    /// <summary>
    /// The target is put on the ring before the lesson asks for it. When the speech ends, the aim
    /// must be accepted as it is, without another move, which shows in the unlocked button.
    /// </summary>
    [Fact]
    public void Aiming_while_the_teacher_still_speaks_counts()
    {
        MeetTeacher();
        pilot.WaitSeconds(1f);
        Target.Instance!.SetPosition(LessonMarks.Find("AIM_RING")!.Transform.Position);
        while (QuestManager.Instance.IsSpeaking) pilot.ContinueTalk();
        Assert.True(UIWindowManager.Instance!.InGame!.UiShotButton!.m_sButton.q4Interactable);
    }

    /// <summary>
    /// Pauses twice: first during the speech, to see that the lesson stands still, then while the
    /// hand points at the shot button, to see that the hand disappears.
    /// </summary>
    [Fact]
    public void Pausing_while_the_teacher_speaks_misses_nothing_and_hides_the_hand()
    {
        MeetTeacher();
        pilot.WaitSeconds(2f);
        UIWindowManager windows = UIWindowManager.Instance!;
        // Kept to be compared by reference after the pause: the very same step must be current,
        // not a later one or a copy.
        QuestData? questBefore = QuestManager.Instance.CurrentQuestData;
        windows.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, RoomManager.Instance.SingleGameMode);
        pilot.WaitSeconds(1f);
        pilot.Press(Engine.Key.Back);
        pilot.WaitUntil("the window is closed", () => windows.GetPopup<UIPauseWindow>() is null);
        Assert.Same(questBefore, QuestManager.Instance.CurrentQuestData);

        UITutorialInGameControl overlay = QuestManager.Instance.UITutorialInGameControl;
        // Puts the overlay into the state of a step that only points at something, whatever step
        // the lesson has reached.
        overlay.HideScript();
        overlay.ShowUI(new TutorialMark("SELECT_TUTORIAL", "BTN_SHOT"));
        windows.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, RoomManager.Instance.SingleGameMode);
        pilot.WaitSeconds(1f);
        // The overlay is hidden through the alpha of its group, so the object itself may stay
        // active.
        Assert.Equal(0f, overlay.Object.Get<Engine.UIGroup>()!.Alpha);
        overlay.ShowUI(new TutorialMark("SELECT_TUTORIAL", "BTN_SHOT")); // a guide that has shown its text a moment later
        pilot.Step(2);
        // ShowUI during the pause must not bring the hand back over the window.
        Assert.Equal(0f, overlay.Object.Get<Engine.UIGroup>()!.Alpha);
    }

    /// <summary>
    /// The result window appears while the connection is down. The game has to reconnect and report
    /// the lesson by itself, since the test does neither.
    /// </summary>
    [Fact]
    public void Lessons_learned_offline_count_when_the_server_returns()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        CEngine.Instance!.StartTutorialTipPlay(101);
        pilot.WaitUntil("the lesson begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CNetwork.Instance.DisconnetServer();
        // Stands in for playing: it opens the window that follows a completed lesson.
        UIWindowManager.Instance!.ShowGameTipResult(StoryManager.Instance.GetTutorialAct(101)!);
        pilot.WaitUntil("it is learned", static () => TutorialDataManager.Instance.GetGameTipLevelClearData(101));
        Assert.True(CNetwork.Instance.IsConnectToGameServer());
    }

    /// <summary>
    /// Like the test before, but the player leaves at once. The unreported lesson has to be kept
    /// through the change of scene and sent from the lobby.
    /// </summary>
    [Fact]
    public void Leaving_before_reconnecting_still_counts_the_lesson()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        uint gold = Gold;
        CEngine.Instance!.StartTutorialTipPlay(101);
        pilot.WaitUntil("the lesson begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CNetwork.Instance.DisconnetServer();
        UIWindowManager.Instance!.ShowGameTipResult(StoryManager.Instance.GetTutorialAct(101)!);
        CEngine.Instance.EndGame();
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);
        pilot.WaitUntil("the server knows", static () => TutorialDataManager.Instance.GetGameTipLevelClearData(101), 60f);
        // Exactly one reward: less would mean a lost report, more a repeated one. The empty list
        // below shows that nothing is left to be sent again.
        Assert.Equal(gold + 200, Gold);
        Assert.Empty(TutorialDataManager.Instance.PendingLessons);
    }

    /// <summary>The target areas lie on holes whose tees may be moved.</summary>
    [Fact]
    public void Following_the_teacher_completes_the_lesson_soon()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        CEngine.Instance!.StartTutorialTipPlay(102);
        // Follows the chain of mNextStage up to the lesson where it is 0. Only the first is
        // started directly; the others are reached with the result window's button, which is not
        // tapped after the last.
        for (uint lesson = 102; lesson != 0; lesson = StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage)
        {
            // PlayLesson returns the number of attempts, and both bounds are included: a fifth
            // attempt fails the test.
            Assert.InRange(LessonPlayer.PlayLesson(pilot, lesson), 1, 4);
            if (StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage != 0) pilot.Tap("OnClickNext");
        }
    }

    /// <summary>
    /// Checks both places from which a lesson can start, the popup in the lobby and the result
    /// window. Each must stay open while a bundle is awaited.
    /// </summary>
    [Fact]
    public void A_lesson_waits_for_its_new_grass_and_thanks_the_player_for_fetching_it()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowGameTipPopup(101, isOpenGameTipMenu: true);
        pilot.WaitSeconds(0.7f);
        AssetBundleManager.SetAwaitedBundles(["c01h01"]);
        pilot.Tap("UIPopupGameTip/OnClickStart");
        pilot.WaitSeconds(1f);
        Assert.True(GamePilot.IsInLobby);

        // With nothing awaited any more, the same button must start the lesson, so the first tap
        // has not used it up.
        AssetBundleManager.SetAwaitedBundles([]);
        pilot.Tap("UIPopupGameTip/OnClickStart");
        pilot.WaitUntil("the lesson begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // The deck and the leader differ on purpose. The grinning speaker must be D01 from the
        // practice deck; with D02 in both places, a picture taken from the wrong one would go
        // unnoticed.
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.practice, [eCHAR_TYPE.D01]);
        CharacterSlotManager.Instance.m_leaderCharacter = eCHAR_TYPE.D02;
        AssetBundleManager.SetAwaitedBundles(["c01h12"]);
        var result = (UIGameTipResult)windows.ShowGameTipResult(StoryManager.Instance.GetTutorialAct(101)!)!;
        pilot.WaitSeconds(1.5f);
        Assert.Same(ResourceLoader.Load<Engine.Sprite>($"{PathData.UI_PATH}TALK/D01/D01_GRIN"), result.m_Speaker.Sprite);
        pilot.Tap("OnClickNext");
        pilot.WaitSeconds(1f);
        // The same instance must still be open, so the tap has neither closed the window nor
        // replaced it by another.
        Assert.Same(result, windows.GetPopup<UIGameTipResult>());
        AssetBundleManager.SetAwaitedBundles([]);
    }

    /// <summary>The last lesson can be chosen first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Training_is_offered_after_the_last_lesson(bool hasOthers)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        // Single also checks the table: it throws unless exactly one lesson has no successor.
        TutorialAct lastLesson = StoryManager.Instance.tutorialActList.Single(static act => act.mNextStage == 0);
        // Marks all lessons but the last as learned, so that the last completes the set. Without
        // this, it is the only one learned, and training must not be offered.
        if (hasOthers)
            TutorialDataManager.Instance.SetNetworkData(
                StoryManager.Instance.tutorialActList.Where(act => act != lastLesson).Select(static act => act.mID));
        CEngine.Instance!.StartTutorialTipPlay(lastLesson.mID);
        pilot.WaitUntil("the lesson begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIWindowManager.Instance!.ShowGameTipResult(lastLesson);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickExit");
        pilot.WaitSilently("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        // The absence of a window can't be waited for, so both cases give it three seconds to
        // appear.
        pilot.WaitSeconds(3f);
        Assert.Equal(hasOthers, UIWindowManager.Instance!.GetPopup<UI_TrainingEntrance>() is not null);
    }

    /// <summary>
    /// Reads only the tables and needs no server. The speaker is the second part of a message's
    /// value, so "A,B,C" gives B. The distinct speakers must be exactly the lesson's mTeacher: a
    /// second speaker fails, and so does a lesson without messages.
    /// </summary>
    [Fact]
    public void A_lessons_card_names_its_speaker()
    {
        foreach (TutorialAct lesson in BinaryParser.StartLoadData<TutorialAct>("TUTORIAL_TIP_RULE_TABLE_data"))
            Assert.Equal([lesson.mTeacher], BinaryParser.StartLoadData<QuestData>($"TUTORIAL_{lesson.mStageId}_TABLE_data")
                .Where(static step => step.mType == eQUEST_TYPE.TUTORIAL_MESSAGE)
                .Select(static step => step.m_strValue.Split(',')[1]).Distinct());
    }

    [Fact]
    public void New_lessons_are_marked_on_every_tab()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.TUTORIAL_TIP_MODE);
        pilot.WaitUntil("the lessons are listed", static () => UIWindowManager.Instance.CurrentMenuBase is UIMenuGameTip);
        Engine.SceneObject menu = UIWindowManager.Instance.CurrentMenuBase!.Object;
        // Switches to the second tab. Exactly one toggle may be on afterwards, so the first must
        // have gone off by itself.
        menu.GetAllInChildren<UIMenuGameTipTabItem>()[1].IsOn = true;
        Assert.Single(menu.GetAllInChildren<Engine.Toggle>(), static tab => tab.IsOn);
        Assert.All(menu.GetAllInChildren<UIMenuGameTipItem>(), static card => Assert.True(card.notification.Active));

        // The menu stays open meanwhile. Lesson 105 is expected on the first card of the second
        // tab, which has to change without being opened again.
        CNetwork.Instance.GAME_REQ_STUDY_MODE_ROUND_CLEAR(105); // the server only learns of it now
        pilot.WaitUntil("its card says that it is learned", () => menu.GetAllInChildren<UIMenuGameTipItem>()[0].clearObject.Active);
    }

    /// <summary>
    /// Fills several managers with traces of the old team, then starts over in two ways: by a reset
    /// on this device, and by cleared account data as after a reset elsewhere.
    /// </summary>
    [Fact]
    public void A_player_who_starts_over_has_to_learn_everything_again()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        TutorialDataManager.Instance.EnableNewGameTipNotification = false;
        TeamMatchManager.Instance.Data.SupportCaddie = eCADDIE_TYPE.P05;
        TeamMatchManager.Instance.Save();
        OpenInvitationalManager.Instance.SetPlayerTotalStat();
        // Makes sure that the old state is really set, as the opposite is expected after the
        // reset.
        Assert.False(TutorialDataManager.Instance.IsNewLesson(101));
        RoomManager.SetAutoPlaying(eTOTAL_GAME_MODE.LEAGUE, true);
        CNetwork.Instance.GAME_REQ_ACCOUNT_RESET(deletesAccount: false);
        CommonSteps.CreateTeam(pilot, eCHAR_TYPE.D02, "Others");
        TutorialDataManager lessonData = TutorialDataManager.Instance;
        Assert.True(lessonData.IsNewLesson(101));
        Assert.True(lessonData.EnableNewGameTipNotification);
        Assert.False(RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE));
        Assert.Equal(eCADDIE_TYPE.NONE, TeamMatchManager.Instance.Data.SupportCaddie);
        OpenInvitationalManager.Instance.BeginWeek();
        Assert.Equal(0, OpenInvitationalManager.Instance.LocalRankData.TotalStat); // no stronger team is remembered

        lessonData.EnableNewGameTipNotification = false;
        LocalAccountData.Clear(); // the player has started over on another device, which this one learns after the login
        lessonData.OnSetNewMatchData();
        Assert.True(lessonData.IsNewLesson(101));

        // With every lesson learned, there is nothing left to point out, so the notification must
        // be off again.
        lessonData.SetNetworkData(StoryManager.Instance.tutorialActList.Select(static lesson => lesson.mID)); // learned on another device
        Assert.False(lessonData.EnableNewGameTipNotification);
    }

    /// <summary>
    /// Two rounds start the same three steps, each with its own TutorialStep objects. A step of the
    /// cancelled round that completes late must not advance the round that replaced it.
    /// </summary>
    [Fact]
    public void A_late_answer_to_a_cancelled_guide_does_not_affect_the_next()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        List<TutorialStep> startedSteps = [];
        QuestManager questManager = QuestManager.Instance;
        for (int round = 0; round < 2; round++)
        {
            OrderedDictionary<uint, QuestData> steps = [];
            for (uint id = 11; id <= 13; id++)
            {
                var step = new QuestData
                {
                    mID = id, mCount = 1, nextId = 1, mMenuMode = "INFORMATION_EVENT",
                    mProgress = new TutorialStep(startedSteps.Add)
                };
                // Needs a call of its own, because the initializer above can't refer to the step
                // that it is still creating.
                step.mProgress.SetData(step);
                steps.Add(id, step);
            }
            questManager.StopTutorial();
            questManager.StartScript(steps[11], steps);
        }
        // The list now holds the first step of each round. Completing the cancelled one must start
        // nothing, so the count stays at 2; completing the current one starts its successor, which
        // makes 3.
        startedSteps[0].Complete();
        Assert.Equal(2, startedSteps.Count);
        startedSteps[1].Complete();
        Assert.Equal(3, startedSteps.Count);
    }

    /// <summary>
    /// The second pass is the real check: the hand shown for GEAR must be gone when CHARACTER
    /// begins. The last assertion of each pass proves that there was a hand to remove.
    /// </summary>
    [Fact]
    public void The_next_speaker_removes_the_last_ones_hand()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        QuestManager questManager = QuestManager.Instance;
        foreach (string menu in (string[])["GEAR", "CHARACTER"])
        {
            Assert.True(questManager.CheckTutorialStartType(eStartTutorialType.CALL_INFORMATION, topic: $"INFORMATION_{menu}"));
            Assert.Null(Engine.SceneObject.Find("SELECT_TUTORIAL"));
            questManager.UITutorialInGameControl.ShowUI(new TutorialMark("SELECT_TUTORIAL", "MatchButton"));
            Assert.NotNull(Engine.SceneObject.Find("SELECT_TUTORIAL"));
        }
    }

    public void Dispose() => pilot.Dispose();
}
