using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The round's screen during a real stroke on the first hole.</summary>
public sealed class RoundScreenTests : GolferTest
{
    static UIInGame Hud => UIWindowManager.Instance!.InGame!;

    [Fact]
    public void The_round_screens_parts_appear_and_disappear_with_the_golfers_actions()
    {
        AssertVisibility(true, typeof(UIShotButton), typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton),
            typeof(UIWindInfo), typeof(UI_NameCardGroup));
        Assert.Null(Hud.GetGameUI<UINameCardGroupBase>());

        Hud.UiAbilityEffect!.IsActive = true;
        Pilot.Tap("BTN_SHOT");
        WaitForState(PLAYERSTATE.PS_ACCURACY);
        AssertVisibility(true, typeof(UIShotButton), typeof(UIGauge), typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIPauseButton));
        AssertVisibility(false, typeof(UIAbilityEffect));
        eCLUB_TYPE club = Golfer.m_eClubType;
        Pilot.Tap("ClubRight");
        Pilot.Press(Key.Down);
        Assert.Equal((club, PLAYERSTATE.PS_ACCURACY), (Golfer.m_eClubType, Golfer.PlayerState));

        Pilot.WaitUntil("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble()
            && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime());
        Pilot.Tap("BTN_SHOT");
        WaitForState(PLAYERSTATE.PS_SHOT);
        AssertVisibility(true, typeof(UIDistanceInfo));
        AssertVisibility(false, typeof(UIShotButton), typeof(UIGauge), typeof(UIClubInfo), typeof(UIPauseButton));
        WaitForState(PLAYERSTATE.PS_AIM);
        Assert.Equal("2ND", Hud.UiShotButton!.m_sShotCount.Content);
        Pilot.Step(2);
        // the distance of the last ball, until it disappears
        Assert.NotEqual("0.0", Hud.GetGameUI<UIDistanceInfo>()!.m_imgTextFlyingDistance.number.Content);
    }

    [Fact]
    public void A_lesson_has_no_hole_and_no_score()
    {
        RoomManager.Instance.IsGameTipMode = true;
        Hud.ShowCourseEnterUI(observe: false);
        AssertVisibility(true, typeof(UITutorialMenu));
        AssertVisibility(false, typeof(UIInGameHoleInfo), typeof(UI_NameCardGroup));
        Q4.CameraManager.Instance.StartScreenSplit();
        Assert.False(Hud.GetGameUI<UIPlayerHSplit>()!.m_Standing.Active);
    }

    [Fact]
    public void The_last_watched_player_is_not_named_on_the_next_tee()
    {
        UIObserverInfo plate = Hud.GetGameUI<UIObserverInfo>()!;
        plate.Object.Active = false;
        plate.Show(Golfer);
        plate.Object.Active = true;
        Assert.False(plate.mInfo.Active);
    }

    [Fact]
    public void A_putt_shows_how_far_it_rolled_and_is_not_skipped()
    {
        PlaceBall(12f);
        Swing();
        WaitForState(PLAYERSTATE.PS_SHOT);
        AssertVisibility(true, typeof(UIDistanceInfo), typeof(UIPlayerTurn));
        AssertVisibility(false, typeof(UIShotSkipButton));
    }

    [Fact]
    public void The_word_for_a_putt_disappears_with_the_stroke_that_led_to_it()
    {
        Transform words = PlayToEaglePutt();
        Golfer.PlayMulligan();
        Assert.DoesNotContain(words.Children, static word => word.Object.Active);
    }

    [Fact]
    public void The_word_for_a_putt_appears_once_even_if_autoplay_starts()
    {
        Transform words = PlayToEaglePutt();
        Hud.GetGameUI<UIIngameShow>()!.HideAllResultUI();
        foreach (PLAYERACTION action in (PLAYERACTION[])[PLAYERACTION.STARTAUTOPLAY, PLAYERACTION.STOPAUTOPLAY])
        {
            CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, action);
            Pilot.Step(3);
            Assert.Equal(action == PLAYERACTION.STARTAUTOPLAY, Golfer.IsAutoPlaying);
            Assert.DoesNotContain(words.Children, static word => word.Object.Active);
        }
    }

    /// <summary>Leaves the first putt short, so that the second one is a chance for an eagle.</summary>
    /// <returns>All words for putts, of which the one for that chance is visible.</returns>
    Transform PlayToEaglePutt()
    {
        PlaceBall(9f);
        Target.Instance!.SetPosition(Vector3.Lerp(Golfer.m_sBallSourcePosition, Cup, 0.6f));
        Swing();
        WaitForRest();
        Pilot.Step(1);
        Transform words = Hud.GetGameUI<UIIngameShow>()!.imageTextRoot.Find(nameof(eShowResultType.PUTTING_ADDRESS))!;
        Assert.Equal(nameof(eImageTextType.EAGLE_CHANCE), Assert.Single(words.Children, static word => word.Object.Active).Object.Name);
        return words;
    }

    /// <summary>
    /// The last moment on the way into the cup is shorter than a frame of a slow computer, or one in which something is loaded.
    /// </summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.2f)]
    [InlineData(0.25f)]
    [InlineData(0.3f)]
    public void A_holed_ball_gets_its_word_however_low_the_frame_rate(float frame)
    {
        PlaceBall(1f);
        Swing();
        while (Golfer.PlayerState != PLAYERSTATE.PS_HOLEIN) Loop.Step(frame);
        eImageTextType word = UIIngameShow.GetHoleResultImageTextType(Golfer.GetCurHoleScore(), Golfer.m_bShotResultIsChipIn, false);
        Transform wordTransform = Hud.GetGameUI<UIIngameShow>()!.imageTextRoot.FindDescendant($"{word}")!;
        Pilot.WaitUntil("the word for the hole is there", () => wordTransform.Object.Active, 4f);
    }

    [Fact]
    public void A_holed_ball_shows_its_bird_points_at_once()
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        PlaceBall(1f);
        Swing();
        WaitForState(PLAYERSTATE.PS_HOLEIN);
        Pilot.WaitSeconds(0.5f);
        Assert.Contains(Hud.GetGameUI<UIIngameShow>()!.uiShotPointList, static row => row.IsActive);
        float earned = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.TotalBirdPoint;
        Assert.True(earned > 0f);
        Assert.Equal(MathF.Truncate(earned), Hud.GetGameUI<UIBirdPoint>()!.birdPointValue);
    }

    /// <summary>After the last hole, the button would only change the setting for the next rounds.</summary>
    [Fact]
    public void A_golfer_who_has_holed_out_cannot_be_taken_over()
    {
        PlaceBall(1f);
        AssertVisibility(true, typeof(UIAutoPlayControl));
        Swing();
        WaitForState(PLAYERSTATE.PS_HOLEIN);
        AssertVisibility(false, typeof(UIAutoPlayControl));
    }

    [Fact]
    public void The_cards_total_changes_with_the_word_for_the_hole()
    {
        PlaceBall(1f);
        Swing();
        WaitForState(PLAYERSTATE.PS_HOLEIN);
        UI_NameCard card = Hud.CurrentUINameCardGroup!.Object.GetInChildren<UI_NameCard>()!;
        Assert.Equal((true, "-3"), (card.m_sHoleResult.Object.Active, card.m_sCurScore.Content));
    }

    /// <summary>
    /// The cards of two teams, and the possible results of a trick's balls, are where a golfer's abilities are shown otherwise.
    /// </summary>
    [Theory]
    [InlineData("UI_NameCardTeam")]
    [InlineData("UI_NameCardMiniGame")]
    public void Abilities_are_named_where_the_screen_is_free(string template)
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        UIRect lines = Hud.UiAbilityEffect!.Rect;
        lines.Object.Active = true;
        float usualEdge = GetEdge(lines, isUpper: true);
        UINameCardGroupBase cards =
            CEngine.ShowPrefabUI(Hud.Rect, template, PathData.UI_PREFAB_PATH, setactive: true)!.Get<UINameCardGroupBase>()!;
        cards.Init();
        cards.IsActive = true;
        Hud.CurrentUINameCardGroup = cards;
        Pilot.Step(3);
        Assert.True(GetEdge(lines, isUpper: true) < GetEdge(cards.PartAtRight!, isUpper: false));
        cards.Object.Active = false;
        Pilot.Step(1);
        Assert.Equal(usualEdge, GetEdge(lines, isUpper: true), 1);

        static float GetEdge(UIRect part, bool isUpper) =>
            part.ToWorldPoint(new Vector3(0f, isUpper ? part.Bounds.Top : part.Bounds.Y, 0f)).Y;
    }

    [Theory]
    [InlineData(eGAME_RULE.MATCH, eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH)]
    [InlineData(eGAME_RULE.MATCH, eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH)]
    [InlineData(eGAME_RULE.SWITCH_MATCH, eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH)]
    [InlineData(eGAME_RULE.MULTI_STROKE, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB)]
    [InlineData(eGAME_RULE.MULTI_STROKE, eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY)]
    public void Boxes_are_counted_where_the_server_has_some(eGAME_RULE rule, eMULTI_GAME_MODE mode)
    {
        RoomManager room = RoomManager.Instance;
        (room.NetworkType, room.MultiGameMode, room.m_GameRuleType) = (eNETWORK_TYPE.MULTI, mode, rule);
        using var players = new Server.OnlinePlayers(TimeProvider.System);
        Assert.Equal(new Server.Room(1, mode, new sGAME_NOT_ROOM_SETTING(), players, TimeProvider.System).HasBoxes,
            room.IsShowFieldBoxCount);
    }

    [Theory]
    [InlineData("UI_RoundResult_MATCH", eGAME_RULE.MATCH, eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH)]
    [InlineData("UI_RoundResultSwitch", eGAME_RULE.SWITCH_MATCH, eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH)]
    public void A_losing_player_is_shown_where_to_learn(string template, eGAME_RULE rule, eMULTI_GAME_MODE mode)
    {
        RoomManager room = RoomManager.Instance;
        (room.NetworkType, room.MultiGameMode, room.m_GameRuleType) = (eNETWORK_TYPE.MULTI, mode, rule);
        room.SetGameRule(rule, eSCORE.SCORE_PAR);
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO(), isUpdate: false);
        MatchModeManager.Instance.SetServerResultData(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.LOSE });
        Assert.False(TutorialDataManager.Instance.EnableDefeatedGameTipNotification);
        CEngine.ShowPrefabUI(Hud.Rect, template, PathData.UI_PREFAB_PATH, setactive: true)!.Get<UIRoundResultBase>()!.Init();
        Assert.True(TutorialDataManager.Instance.EnableDefeatedGameTipNotification);
    }

    /// <summary>
    /// Uphill and on the map, the aim is high on the screen, and the text beside it would hide how long the turn still lasts.
    /// </summary>
    [Fact]
    public void A_high_aims_marker_does_not_cover_the_clock()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.MATCH;
        UIRemainTime clock = Hud.GetGameUI<UIRemainTime>()!;
        clock.IsActive = true;
        Area clockArea = GetArea(clock.Rect);
        PlaceBall(100f);
        Pilot.Step(2);
        UIRect marker = Hud.GetGameUI<UITargetMarker>()!.m_sTargetCursorTransform;
        CameraManager cameraManager = CameraManager.Instance;
        cameraManager.ChangeState("TempCamera");
        for (float lookOffset = 0f; lookOffset < 40f; lookOffset += 1f)
        {
            cameraManager.LookAtPos(Target.AimPosition - Vector3.UnitY * lookOffset);
            Pilot.Step(2);
            float top = UIManager.Instance!.MainCanvasTransform.Size.Y / 2f - UIManager.Instance.GetUIScreenPoint(Target.AimPosition).Y;
            if (top < 70f) return;
            Assert.False(Overlap(GetArea(marker), clockArea), $"at {top}");
        }
        Assert.Fail("The aim never came near the clock.");
    }

    [Fact]
    public void A_missions_note_does_not_cover_the_clock()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.MATCH;
        UIRemainTime clock = Hud.GetGameUI<UIRemainTime>()!;
        clock.IsActive = true;
        LoginData.Instance!.teamName = "Larks"; // only players with a team get notifications
        UIWindowManager.Instance!.ShowMissionCompletePopup(new CChallengeMissionInfo());
        Pilot.WaitSeconds(1f);
        UI_MissionNotification note = UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>()!;
        Assert.False(Overlap(GetArea(note.Rect), GetArea(clock.Rect)));
    }

    /// <summary>
    /// A good stroke may win an honour just when the golfer comments on it and the word for the hole appears. Golfers who wait speak, too.
    /// </summary>
    [Theory]
    [InlineData(1138, 640, PLAYERSTATE.PS_SHOTEND)]
    [InlineData(1024, 768, PLAYERSTATE.PS_SHOTEND)]
    [InlineData(1138, 640, PLAYERSTATE.PS_AIM)]
    public void A_toast_keeps_clear_of_the_golfers_words_and_the_big_word(int width, int height, PLAYERSTATE state)
    {
        Vector2 before = Screen.Size;
        Screen.SetSize(width, height);
        try
        {
            Golfer.SetState(state);
            UIGolferTalk talk = Hud.GetGameUI<UIGolferTalk>()!;
            talk.IsActive = true;
            UIWindowManager.Instance!.ShowInstancePopupText("Honour won: Eagle eye\nHonour won: Green reader");
            Pilot.WaitSeconds(0.5f);
            Area toast = GetArea(UIWindowManager.Instance.GetInstancePopup<UI_InstanceMsg>()!.m_PopupTransform);
            Area words = GetArea(Hud.GetGameUI<UIIngameShow>()!.m_HoleWords);
            const float AboveLetters = 24f;
            Assert.True(toast.Top <= words.Y + AboveLetters, $"{toast.Top} {words.Y}");
            Assert.True(toast.Top <= GetArea(talk.Rect).Y);
        }
        finally
        {
            Screen.SetSize((int)before.X, (int)before.Y);
        }
    }

    [Fact]
    public void A_golfers_ongoing_words_move_below_a_new_explanation()
    {
        UIGolferTalk talk = Hud.GetGameUI<UIGolferTalk>()!;
        talk.Say(eCHAR_TYPE.D01, "VOICE_D01_HELLO");
        Pilot.WaitSeconds(0.5f);
        UITutorialInGameControl guide = QuestManager.Instance.UITutorialInGameControl;
        guide.ShowScript(UITutorialInGameScript.ePosition.top, "D01", "VOICE_D01_HELLO");
        Pilot.WaitSeconds(0.5f);
        Area scriptArea = GetArea(guide.Object.GetInChildren<UITutorialInGameScript>()!.root);
        QuestManager.Instance.HideTutorialUI();
        Assert.True(talk.IsActive);
        Assert.True(GetArea(talk.Rect).Top <= scriptArea.Y);
    }

    [Theory]
    [InlineData(2f)]
    [InlineData(-2f)]
    public void A_higher_or_lower_aim_has_the_same_colours_as_such_a_green(float height)
    {
        UITargetMarker aim = Hud.GetGameUI<UITargetMarker>()!;
        new HeightMark(aim.m_imgTargetHeightArrow, aim.m_imgTextTargetHeightDiff).Show(height);
        Color arrowColor = aim.m_imgTargetHeightArrow.Color, greenColor = CUtil.GetHeightColor(height, 0f, 1f, 1f);
        Assert.Equal(greenColor.R > greenColor.B, arrowColor.R > arrowColor.B);
    }

    static Area GetArea(UIRect part)
    {
        Vector3 corner = part.ToWorldPoint(new Vector3(part.Bounds.Min, 0f));
        return new Area(corner.X, corner.Y, part.Size.X, part.Size.Y);
    }

    static bool Overlap(Area first, Area second) =>
        first.X < second.Right && second.X < first.Right && first.Y < second.Top && second.Y < first.Top;

    [Fact]
    public void The_caddies_words_appear_above_the_players_cards() =>
        Assert.True(Hud.CurrentUINameCardGroup!.Transform.SiblingIndex < Hud.GetGameUI<UIPetInfo>()!.Transform.SiblingIndex);

    [Fact]
    public void Keys_do_not_affect_the_round_while_a_popup_asks_or_a_tester_types()
    {
        Hud.GetGameUI<UIPauseButton>()!.PauseButtonAction();
        Pilot.WaitSeconds(0.5f);
        Pilot.Press(Key.Space);
        Pilot.WaitSeconds(0.2f);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);

        UIWindowManager.Instance!.GetPopup<UIPauseWindow>()!.OnClickStay();
        Cheat testers = new SceneObject("Testers").Add<Cheat>();
        testers.OpenCheat();
        Pilot.WaitSeconds(0.5f);
        Pointers.Select(UIManager.Instance!.Object.GetInChildren<CheatWindow>()!.m_Script.Object);
        Pilot.Press(Key.Space);
        Pilot.WaitSeconds(0.2f);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);

        testers.Object.Destroy();
        Pointers.Select(null);
        Pilot.Press(Key.Space);
        WaitForState(PLAYERSTATE.PS_ACCURACY);
    }

    [Fact]
    public void The_pause_window_can_reduce_picture_effects()
    {
        Hud.GetGameUI<UIPauseButton>()!.PauseButtonAction();
        UIPauseWindow pauseWindow = UIWindowManager.Instance!.GetPopup<UIPauseWindow>()!;
        Assert.Equal(("Picture effects: On", "Shadows: On"), (pauseWindow.m_Effects.text, pauseWindow.m_Shadows.text));
        pauseWindow.OnClickEffects();
        pauseWindow.OnClickShadow();
        Assert.Equal(("Picture effects: Off", "Shadows: Off"), (pauseWindow.m_Effects.text, pauseWindow.m_Shadows.text));
        Assert.Equal((false, false, false),
            (PictureEffects.SmoothEdges, PictureEffects.WaterMirrors, CameraManager.Instance.MainCamera!.Shadows));
        Assert.True(GameOptionManager.Instance.EnableFaxx); // other rounds still have effects
        pauseWindow.OnClickEffects();
        Assert.True(PictureEffects.SmoothEdges);
    }

    [Fact]
    public void A_second_tap_while_a_popup_opens_does_not_change_the_view()
    {
        Vector2 pause = UISpace.GetCenterPixel((UIRect)SceneObject.Find("PauseButton")!.Transform);
        Pilot.Tap(pause);
        Pilot.Tap(pause);
        Pilot.WaitSeconds(0.5f);
        Assert.NotNull(UIWindowManager.Instance!.GetPopup<UIPauseWindow>());
        Assert.False(CameraManager.Instance.IsQuarterViewCam);
    }

    [Fact]
    public void Distances_follow_a_change_of_unit_during_the_round()
    {
        foreach (bool usesMetres in new[] { true, false, true })
        {
            GameOptionManager.Instance.EnableUnitMeter = usesMetres;
            Pilot.Step();
            Assert.Equal(usesMetres ? "m" : "yd", Hud.GetGameUI<UITargetMarker>()!.m_imgTextTargetDist.unit!.Content);
        }
    }

    /// <summary>Opens the map with a click on the course.</summary>
    void OpenMap()
    {
        Pilot.Tap(new Vector2(Screen.Width * 0.6f, Screen.Height * 0.55f));
        Assert.True(CameraManager.Instance.IsQuarterViewCam);
    }

    [Fact]
    public void The_view_button_appears_with_the_map_and_leads_up_and_down()
    {
        UICameraView button = Hud.GetGameUI<UICameraView>()!;
        Assert.False(button.IsActive);
        OpenMap();
        Pilot.WaitSeconds(0.5f);
        foreach (bool isHigh in new[] { true, false })
        {
            Pilot.Tap("CameraButton");
            Assert.Equal((true, isHigh), (CameraManager.Instance.IsQuarterViewCam, CameraManager.Instance.IsTopViewCam));
        }
        Golfer.ShotButtonAction();
        Pilot.Step();
        Assert.False(button.IsActive);
    }

    [Fact]
    public void The_aim_on_the_map_follows_the_finger_and_stops_at_the_ball()
    {
        OpenMap();
        Pilot.WaitSeconds(1f);
        Vector3 aimBefore = Aim;
        Vector2 center = new(Screen.Width / 2f, Screen.Height / 2f);
        Pilot.Drag(center, center + new Vector2(0f, 60f));
        Vector3 nearerAim = Aim;
        Assert.InRange(nearerAim.Length(), 10f, aimBefore.Length() - 10f);
        Pilot.Drag(center, center - new Vector2(0f, 40f));
        Assert.True(Aim.Length() > nearerAim.Length() + 5f);
        for (int i = 0; i < 6; i++) Pilot.Drag(center, center + new Vector2(0f, 250f));
        Assert.True(Vector3.Dot(Aim, aimBefore) > 0f, $"{Aim}");
    }

    /// <summary>The view moves with the mouse over the map, but the aim stays.</summary>
    [Fact]
    public void The_right_button_moves_the_view_over_the_map()
    {
        OpenMap();
        Pilot.WaitSeconds(2f);
        (Vector3 aim, Vector2 before) = (Aim, CUtil.GetScreenPosition(Target.AimPosition));
        IInputDevice previousDevice = Input.Device!;
        Input.Device = new RightDrag(new Vector2(Screen.Width / 2f, Screen.Height / 2f), new Vector2(4f, -2f));
        Pilot.Step(20);
        Input.Device = previousDevice;
        Pilot.WaitSeconds(2f);
        Vector2 moved = CUtil.GetScreenPosition(Target.AimPosition) - before;
        Assert.Equal(aim, Aim);
        Assert.InRange(moved.X, -150f, -30f);
        Assert.InRange(moved.Y, 5f, 150f);
    }

    [Fact]
    public void The_wheel_zooms_the_map_without_a_jump()
    {
        OpenMap();
        Pilot.WaitSeconds(3f);
        CameraManager cameraManager = CameraManager.Instance;
        float distanceBefore = Vector3.Distance(cameraManager.m_sCurPos, Target.AimPosition), maxStep = 0f;
        IInputDevice previousDevice = Input.Device!;
        Input.Device = new Wheel();
        for (int i = 0; i < 60; i++)
        {
            Vector3 point = cameraManager.m_sCurPos;
            Pilot.Step();
            maxStep = MathF.Max(maxStep, Vector3.Distance(point, cameraManager.m_sCurPos));
        }
        Input.Device = previousDevice;
        Assert.InRange(distanceBefore - Vector3.Distance(cameraManager.m_sCurPos, Target.AimPosition), 5f, 20f);
        Assert.InRange(maxStep, 0.5f, 7f);
    }

    /// <summary>A mouse wheel that turns by one step, and then rests.</summary>
    sealed class Wheel : IInputDevice
    {
        bool turned;

        public void Poll(InputState state) => (state.Wheel, turned) = (turned ? 0f : 1f, true);
    }

    sealed class RightDrag(Vector2 from, Vector2 step) : IInputDevice
    {
        int frame;

        public void Poll(InputState state)
        {
            state.MousePosition = from + step * frame++;
            state.Held.Add(Key.RightMouse);
        }
    }

    /// <summary>A fast computer divides the same movement into more and shorter frames.</summary>
    [Fact]
    public void A_drag_turns_the_aim_equally_far_at_any_frame_rate()
    {
        float turnAtLowRate = TurnByDrag(frames: 10), turnAtHighRate;
        Clock.Scale = 0.25f;
        try
        {
            turnAtHighRate = TurnByDrag(frames: 40);
        }
        finally
        {
            Clock.Scale = 1f;
        }
        Assert.InRange(turnAtLowRate, 2f, 5f);
        Assert.InRange(turnAtHighRate / turnAtLowRate, 0.9f, 1.1f);
    }

    float TurnByDrag(int frames)
    {
        Vector3 aimBefore = Aim;
        Vector2 center = new(Screen.Width / 2f, Screen.Height / 3f);
        Pilot.Drag(center, center + new Vector2(80f, 0f), frames);
        return Turn.Angle(aimBefore, Aim);
    }

    static Vector3 Aim => (Target.AimPosition - Golfer.m_sBallSourcePosition) with { Y = 0f };

    [Theory]
    [InlineData(3, 3)]
    [InlineData(1, 0)]
    public void The_turn_order_is_shown_where_golfers_take_turns(int golfers, int expectedCount)
    {
        RoomManager room = RoomManager.Instance;
        eCHAR_TYPE[] deck = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D04];
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI;
        room.m_tMyPlayer.SetTagTurnInfo([.. deck.Take(golfers)]);
        UIInGameCharacterSequanceInfo order = Hud.UIInGameCharacterSequance!;
        order.IsActive = true;
        Assert.Equal(expectedCount > 0, order.IsActive);
        List<UIInGameCharacterSlot> slots = order.Object.GetAllInChildren<UIInGameCharacterSlot>(includeHidden: true)
            .FindAll(static slot => slot.Object.ActiveInScene);
        Assert.Equal(Enumerable.Range(1, expectedCount), slots.Select(static slot => slot.SequanceIndex));
    }

    [Fact]
    public void Spins_run_out_where_a_rule_counts_them()
    {
        InGameSpecialRuleManager rules = InGameSpecialRuleManager.Instance;
        rules.AddSetSpecialRule(new InGameSpecialRuleData { ruleType = eSPECIAL_RULE_CATEGORY.LIMIT_SPIN_SHOT, ruleInfoCount = 1 });
        Assert.Null(SkillLimits.GetRefusalKey(Golfer, SKILL.DRAWSHOT));
        InGameSpecialRuleManager.Instance.CountSkills(SKILL.DRAWSHOT, SKILL.COUNT);
        Assert.Equal("SPINSHOT_LIMIT_NOTICE", SkillLimits.GetRefusalKey(Golfer, SKILL.DRAWSHOT));
        Assert.Null(SkillLimits.GetRefusalKey(Golfer, SKILL.TORNADO));
        rules.ResetSpecialRule();
    }

    [Theory]
    [InlineData(5f, false)]
    [InlineData(11f, true)]
    public void A_briefly_broken_connection_only_counts_as_slow(float seconds, bool isLost)
    {
        SceneObject cards = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_NameCardMulti")!.Create(Hud.Rect);
        cards.Active = true;
        UIConnectionMarks marks = cards.GetInChildren<UIConnectionMarks>(includeHidden: true)!;
        marks.ShowDisconnectUI(show: true);
        Pilot.WaitSeconds(seconds);
        marks.ShowDisconnectUI(show: true); // as when a watcher switches to the other side
        Assert.Equal((!isLost, isLost), (marks.mLoading.Active, marks.mDisconnect.Active));
        marks.ShowDisconnectUI(show: false);
        Pilot.WaitSeconds(11f);
        Assert.False(marks.mDisconnect.Active);
    }

    [Theory]
    [InlineData(PlayerConnectState.PLAYING, false)]
    [InlineData(PlayerConnectState.DISCONNECTED, true)]
    public void A_player_who_was_absent_on_rejoining_is_shown_as_absent(PlayerConnectState state, bool isAbsent)
    {
        RoomManager room = RoomManager.Instance;
        room.NetworkType = eNETWORK_TYPE.MULTI;
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1) { PlayerConnectingState = state });
        UI_NameCardGroupMulti cards =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_NameCardMulti")!.Create(Hud.Rect).Get<UI_NameCardGroupMulti>()!;
        cards.Init();
        cards.IsActive = true;
        Pilot.WaitSeconds(11f);
        Assert.Equal([false, isAbsent], room.Players.Select(player => cards.FindConnectionMarks(player.userVexaKey)!.mDisconnect.Active));
    }

    [Fact]
    public void The_wind_falls_silent_when_it_does_not_reach_the_ball()
    {
        const int FirstLoop = 5;
        CTerrain.Instance.SetWind(5, 0);
        CTerrain.Instance.PlayWindSound();
        Golfer.GetSpecialSkill(SKILL.WINDBREAKER, thishole: true);
        Assert.True(SoundManager.Instance!.IsPlayingChannel(FirstLoop));
        Golfer.SetSkill(SKILL.WINDBREAKER, observeshot: false);
        Pilot.WaitSeconds(0.1f);
        Assert.False(SoundManager.Instance.IsPlayingChannel(FirstLoop));
        Golfer.CancelSkill(SKILL.WINDBREAKER);
        Pilot.WaitSeconds(0.1f);
        Assert.True(SoundManager.Instance.IsPlayingChannel(FirstLoop));
        CTerrain.Instance.SetPlayerWindChange(5);
        Pilot.WaitSeconds(0.1f);
        Assert.False(SoundManager.Instance.IsPlayingChannel(FirstLoop));
    }

    [Fact]
    public void The_new_leaders_card_glides_to_the_top()
    {
        RoomManager room = RoomManager.Instance;
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1));
        UI_NameCardGroupMulti cards =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_NameCardMulti")!.Create(Hud.Rect).Get<UI_NameCardGroupMulti>()!;
        cards.Init();
        cards.IsActive = true;
        Pilot.WaitSeconds(0.1f);
        room.RankList[0].mRoundingRecords.mRecords.PushHoleRecord(
            new Q4.GAME.Record { mHole = 1, mPar = 4, mShotCount = 6, mScore = 2, mHoleOut = true });
        cards.Refresh(force: false);
        UI_NameCard leader = cards.Object.GetAllInChildren<UI_NameCard>().Find(static card => card.GetRank() == 1)!;
        Assert.True(leader.Rect.Shift.Y < -50f);
        Pilot.WaitSeconds(1.5f);
        Assert.Equal(0f, leader.Rect.Shift.Y);
    }

    /// <summary>
    /// A player who continues while another one waits isn't worse because of it. The places only change when the ball is seen in the cup.
    /// </summary>
    [Theory]
    [InlineData(3, false, PLAYERSTATE.PS_AIM, 0, 1)]
    [InlineData(5, true, PLAYERSTATE.PS_REPLAYSWING, 0, 1)]
    [InlineData(5, true, PLAYERSTATE.PS_SHOTEND, 1, 2)]
    public void The_ranks_follow_the_shown_scores(int strokes, bool isHoled, PLAYERSTATE state, int score, int rank)
    {
        RoomManager room = RoomManager.Instance;
        room.NetworkType = eNETWORK_TYPE.MULTI;
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1));
        room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord
        {
            mHole = 1, mPar = 4, mShotCount = (byte)strokes, mScore = (sbyte)(strokes - 4), mHoleOut = isHoled,
        });
        Golfer.SetState(state);
        room.SortRank();
        Assert.Equal((score, rank), (room.GetScore(room.m_tMyPlayer), room.GetPlayerRank(room.m_tMyPlayer.userVexaKey)));
    }

    void WaitForState(PLAYERSTATE state) => Pilot.WaitUntil($"{state}", () => Golfer.PlayerState == state, 60f);

    static void AssertVisibility(bool isVisible, params Type[] parts)
    {
        List<UIGameBase> allParts = UIManager.Instance!.Object.GetAllInChildren<UIGameBase>(includeHidden: true);
        foreach (Type part in parts) Assert.True(allParts.Find(candidate => candidate.GetType() == part)!.IsActive == isVisible, part.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_found_skill_comes_to_its_slot_even_if_the_screen_is_hidden(bool isHudHidden)
    {
        SceneObject slot = Hud.UiSkill!.m_sFieldSkillButton.Object;
        Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        Pilot.WaitSeconds(0.3f);
        Assert.False(slot.Active);
        if (isHudHidden) (Hud.Object.Active, Hud.Object.Active) = (false, true);
        else Pilot.WaitSeconds(1f);
        Assert.True(slot.Active);
    }

    [Fact]
    public void The_chosen_one_of_two_identical_skills_stays_marked_when_the_shot_gets_a_shape()
    {
        UISkillInfo skills = Hud.UiSkill!;
        RoomManager.Instance.m_tMyPlayer.GetSpecialSkill(SKILL.TORNADO, SKILL.TORNADO, thishole: false);
        Pilot.Step(2);
        skills.m_sFieldSkillButton2.SkillButtonAction();
        skills.m_sUpButton.SkillButtonAction();
        Assert.Equal((SKILL.LOWSHOT, SKILL.TORNADO), (Golfer.GetCurSkill(SKILLTYPE.NORMAL), Golfer.GetCurSkill(SKILLTYPE.SPECIAL)));
        Assert.Equal(
            (false, true), (skills.IsChosen(skills.m_sFieldSkillButton, Golfer), skills.IsChosen(skills.m_sFieldSkillButton2, Golfer)));
    }

    [Fact]
    public void A_kept_skill_is_not_announced_again_on_its_owners_next_turn()
    {
        const long Own = 1, Rival = 2;
        UISkillInfo skills = Hud.UiSkill!;
        skills.ShowFoundSkills(Own, SKILL.TORNADO, SKILL.COUNT);
        Assert.False(skills.m_sFieldSkillButton.Object.Active);
        skills.ShowFoundSkills(Rival, SKILL.COUNT, SKILL.COUNT);
        skills.ShowFoundSkills(Own, SKILL.TORNADO, SKILL.COUNT);
        Assert.True(skills.m_sFieldSkillButton.Object.Active);
    }

    [Fact]
    public void A_skill_held_at_an_interruption_is_not_announced_again()
    {
        var player = new NetAIPlayer(eCHAR_TYPE.D02, 1);
        player.GetSpecialSkill(SKILL.TORNADO, SKILL.COUNT, thishole: false);
        RoomManager.Instance.AddPlayer(player);
        Hud.UiSkill!.OnInitHole(1);
        Hud.UiSkill.ShowFoundSkills(player.userVexaKey, SKILL.TORNADO, SKILL.COUNT);
        Assert.True(Hud.UiSkill.m_sFieldSkillButton.Object.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_used_skill_is_announced_only_if_it_is_found_again(bool isFound)
    {
        SceneObject slot = Hud.UiSkill!.m_sFieldSkillButton.Object;
        Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        Pilot.WaitSilently("it is there", () => slot.Active);
        Hud.UiSkill.IsActive = false;
        Golfer.GAME_NOT_GAME_SHOT1(new sGAME_NOT_GAME_SHOT1 { shotInfo = new SHOT_INFO1 { skill2 = SKILL.TORNADO } });
        if (isFound) Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        else Golfer.PlayMulligan();
        Hud.UiSkill.IsActive = true;
        Pilot.WaitSeconds(0.2f);
        Assert.Equal(!isFound, slot.Active);
    }

    [Fact]
    public void The_shot_button_shows_a_skills_effect_on_a_bad_lie()
    {
        PlaceBall(150f);
        (Golfer.m_eBallTerrainType, Golfer.m_eBallTerrainGroup) = (eTERRAIN_TYPE.HEAVYROUGH, TERRAINGROUP.TG_HEAVYROUGH);
        Golfer.SetStatInvokeAbility(impactcontrolonly: false);
        Q4Text rangeLabel = Hud.UiShotButton!.m_sDistRangeLabel;
        string rangeInRough = rangeLabel.text;
        Golfer.SetSkill(SKILL.TROUBLEMASTER, observeshot: false);
        Assert.NotEqual(rangeInRough, rangeLabel.text);
        Golfer.CancelSkill(SKILL.TROUBLEMASTER);
        Assert.Equal(rangeInRough, rangeLabel.text);
    }

    [Fact]
    public void Only_a_lie_on_the_tee_costs_no_distance()
    {
        Q4Text rangeLabel = Hud.UiShotButton!.m_sDistRangeLabel;
        Assert.False(rangeLabel.Object.Active);
        PlaceBall(150f);
        Assert.True(rangeLabel.Object.Active);
        PlaceBall(5f);
        Assert.Equal((true, true), (Golfer.IsPutting(), rangeLabel.Object.Active));
    }

    [Fact]
    public void A_lost_ball_names_its_next_place_only_where_play_continues()
    {
        CStage stage = CTerrain.Instance.mCurStage;
        stage.SetHoleList([stage.GetHoleIDByIndex(1)]);
        stage.StartExtraHole();
        UIIngameShow words = Hud.GetGameUI<UIIngameShow>()!;
        foreach (byte hole in (byte[])[2, 1])
        {
            CTerrain.Instance.StartHole(hole);
            words.ShowLostBall(0f);
            Assert.Equal(hole == 1, words.objLostBall.IsActive);
        }
    }

    [Theory]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, eGAME_RULE.MATCH)]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY, eGAME_RULE.MULTI_STROKE)]
    public void Banned_items_are_locked_in_a_friendly_round(eMULTI_GAME_MODE mode, eGAME_RULE rule)
    {
        UISpendItem items = Hud.GetGameUI<UISpendItem>()!;
        UISpendItemButton soda = items.m_sItemButtonList.Find(static button => button.m_eSpendType == eSPEND_TYPE.PERFECTDRINK)!;
        FriendlyMatchManager friends = FriendlyMatchManager.Instance;
        RoomManager room = RoomManager.Instance;
        (room.NetworkType, room.MultiGameMode, room.m_GameRuleType) = (eNETWORK_TYPE.MULTI, mode, rule);
        InventoryManager.Instance.AddTutorialSpendItem(ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PERFECTDRINK)!.table_idx, 1);
        foreach (bool isAllowed in (bool[])[false, true])
        {
            friends.FriendlyMatchOption.useItem = friends.MultiFriendlyMatchOption.useItem = isAllowed;
            items.IsActive = true;
            Assert.Equal((true, isAllowed, !isAllowed, isAllowed),
                (soda.Object.ActiveInScene, soda.m_sButton.Interactable, soda.m_Lock.Active, soda.m_Count.Active));
        }
    }

    /// <summary>
    /// Elsewhere, a click opens the map. The same applies where the golfer putts, because the caddie is hardly visible there.
    /// </summary>
    [Theory]
    [InlineData(100f, 0f, true)]
    [InlineData(100f, 200f, false)]
    [InlineData(5f, 0f, false)]
    public void A_touch_on_the_caddie_is_meant_for_it(float distanceToCup, float sidewaysPixels, bool hitsCaddie)
    {
        PlaceBall(distanceToCup);
        Pilot.WaitSeconds(1f);
        CPet caddie = Golfer.m_CPet!;
        Vector2 center = CUtil.GetScreenPosition(caddie.Transform.Position + Vector3.UnitY * caddie.m_fPetHeadHeight / 2f);
        Pilot.Tap(center - new Vector2(sidewaysPixels, 0f));
        Pilot.Step(5);
        Assert.Equal((hitsCaddie, hitsCaddie),
            (CameraManager.Instance.IsFixedCam, caddie.GetCurAnimation() == PETANIMATION.PA_INGAME_IDLE04_TOUCH));
    }

    [Fact]
    public void Tasks_report_nothing_while_the_ball_decides_them()
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING;
        StoryManager.Instance.mCurAct = 1001;
        Hud.ShowCourseEnterUI(observe: false);
        Assert.True(Hud.m_MissionSide.Active);
        Swing();
        WaitForState(PLAYERSTATE.PS_SHOT);
        Assert.False(Hud.m_MissionSide.Active);
        WaitForState(PLAYERSTATE.PS_AIM);
        Assert.True(Hud.m_MissionSide.Active);
    }

    /// <summary>The emblem disappears at the end of its animation, and there is none after the first stroke.</summary>
    [Fact]
    public void A_continuing_lesson_shows_no_emblem_over_the_aim()
    {
        UILearningModeDirection banner =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_FamilyDirection")!.Create(Hud.Rect).Get<UILearningModeDirection>()!;
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1 });
        banner.IsActive = true;
        Assert.False(banner.Object.Active);
    }
}
