using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class WidgetTests : WidgetTest
{
    const string SlowButton = """
        <node name="GO" rect="0 0 100 50">
          <Leaf /><Q4Button /><AnimationStatePlayer />
          <ClipPlayer><Clips><Clip Name="BTN_PRESS"><Tracks><ClipTrack Scale="0 1, 0.3 0.9" /></Tracks></Clip></Clips></ClipPlayer>
        </node>
        """;

    int clicks;

    [Fact]
    public void A_click_waits_for_its_animation_and_holds_touches_back()
    {
        SceneObject button = Make(SlowButton);
        button.Get<Q4Button>()!.Clicked.Add(() => clicks++);
        Tap(50, 25);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        Tap(50, 25);
        Assert.Equal(0, clicks);
        Run(0.5f);
        Assert.Equal(1, clicks);
        Assert.False(UIManager.Instance.IsUITouchBlock);

        Tap(50, 25);
        button.Active = false;
        Run(0.5f);
        Assert.Equal(1, clicks);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    /// <summary>The picture was taken when the popup opened.</summary>
    [Theory]
    [InlineData(1280, 720, 1f, 1f)]
    [InlineData(1600, 720, 1f, 0.8f)]
    [InlineData(1280, 900, 0.8f, 1f)]
    public void The_picture_behind_a_popup_is_never_stretched(int width, int height, float visibleWidth, float visibleHeight)
    {
        Screen.SetSize(width, height);
        Run(0.1f);
        Area visibleArea = UIManager.Instance!.MenuBlur!.blurBackground.GetVisibleArea(new Vector2(640f, 360f));
        Assert.Equal(new Vector2(visibleWidth, visibleHeight), visibleArea.Size,
            static (expected, size) => Vector2.Distance(expected, size) < 0.001f);
        Assert.Equal(new Vector2(0.5f), visibleArea.Center);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 0)]
    public void Only_a_held_press_opens_the_tip_however_slow_the_frames(int heldFrames, int expected)
    {
        SceneObject button = Make("""
            <node rect="0 0 100 50"><Leaf HitTarget="true" /><Q4Button /><UIMiniTooltipLauncher tooltipTextKey="MAIL_TAB_SHOP" /></node>
            """);
        button.Get<Q4Button>()!.Clicked.Add(() => clicks++);
        Drag(new Vector2(50f, 25f), new Vector2(50f, 25f), frameTime: 0.5f, heldFrames);
        Run(0.5f);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void A_tapped_icon_describes_itself_until_the_next_press()
    {
        Make("""<node rect="0 0 100 50"><Leaf HitTarget="true" /><UIMiniTooltipLauncher tooltipTextKey="MAIL_TAB_SHOP" /></node>""");
        Tap(50f, 25f);
        Run(2f);
        UIMiniTooltip tip = Scenes.FindAll<UIMiniTooltip>().Single();
        Assert.True(tip.Object.ActiveInScene);
        Tap(500f, 300f);
        Assert.False(tip.Object.ActiveInScene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tips_do_not_open_while_all_buttons_are_locked(bool isLocked)
    {
        Make("""<node rect="0 0 100 50"><Leaf HitTarget="true" /><UIMiniTooltipLauncher tooltipTextKey="MAIL_TAB_SHOP" /></node>""")
            .Get<UIMiniTooltipLauncher>()!
            .OnPointerDown(new PointerEvent());
        UIManager.Instance!.AllBlockInteractableQ4Button(isLocked);
        Run(0.5f);
        Assert.Equal(isLocked, !Scenes.FindAll<UIMiniTooltip>().Any(static tip => tip.Object.ActiveInScene));
    }

    [Fact]
    public void Dragging_something_across_an_icon_opens_no_tip()
    {
        int readCount = 0;
        Make("""<node rect="0 0 100 50"><Leaf HitTarget="true" /><UIMiniTooltipLauncher /></node>""")
            .Get<UIMiniTooltipLauncher>()!.tooltipUpdateText = () => $"{++readCount}";
        Drag(new Vector2(500f, 300f), new Vector2(50f, 25f), frameTime: 0.5f, heldFrames: 3);
        Assert.Equal(0, readCount);
        IInputDevice previousDevice = Input.Device!;
        Input.Device = new RightButton();
        Run(1f);
        Assert.Equal(0, readCount);
        Input.Device = previousDevice;
        Drag(new Vector2(50f, 25f), new Vector2(50f, 25f), frameTime: 0.5f, heldFrames: 3);
        Assert.True(readCount > 0);
    }

    sealed class RightButton : IInputDevice
    {
        public void Poll(InputState state)
        {
            state.MousePosition = new Vector2(50f, 25f);
            state.Held.Add(Key.RightMouse);
        }
    }

    [Fact]
    public void Materials_that_improve_clothes_have_tips()
    {
        SceneObject hiddenScreen = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_CostumeCharacter")!.Create(MainCanvas,
            active: false);
        SceneObject ticket =
            hiddenScreen.GetAllInChildren<UI_CostumeUpgradePanel>(includeHidden: true)[0].upgradeTicketImg.Object.Copy(MainCanvas);
        Assert.NotNull(Pointers.FindTarget(UISpace.GetCenterPixel(ticket.Rect))?.Get<UIMiniTooltipLauncher>());
    }

    /// <summary>The tooltip must notice the press, although the button takes it.</summary>
    [Theory]
    [InlineData("UI_CostumeCharacter", typeof(UI_EquipCostume))]
    [InlineData("UI_CostumeBook", typeof(UI_EquipCostumeBook))]
    [InlineData("UI_CostumeShop", typeof(UI_EquipCostumeCombine))]
    [InlineData("UI_Friendly_Match_Multi", typeof(UI_MultiFriendlyMatchOptionSpecialRuleItem))]
    public void Holding_a_tile_to_read_about_it_does_not_select_it(string screen, Type tile)
    {
        SceneObject hiddenScreen = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + screen)!.Create(MainCanvas, active: false);
        SceneObject button = hiddenScreen.GetAllInChildren<Component>(includeHidden: true).First(tile.IsInstanceOfType)
            .Object.Copy(MainCanvas);
        button.Active = true;
        button.GetInChildren<UIMiniTooltipLauncher>()!.tooltipUpdateText = static () => "All about it";
        UIManager.Instance!.ButtonClickCallback += _ => clicks++;
        Vector2 center = UISpace.GetCenterPixel(button.Rect);
        Assert.NotNull(Pointers.FindTarget(center)!.GetInParents<Selectable>());
        Drag(center, center, frameTime: 0.5f, heldFrames: 2);
        Assert.Equal(0, clicks);
    }

    [Theory]
    [InlineData(-200f)]
    [InlineData(-27f)]
    [InlineData(50f)]
    public void The_tip_about_balanced_stats_shows_the_players_golfer(float gap)
    {
        ItemManager.Instance.Parse();
        PowerGapData[] golfer = [.. Enumerable.Range(1, 4).Select(stat => ItemManager.Instance.GetPowerGapData((eABILITY_TYPE)stat, gap))];
        var card = (UIMiniTooltipPowerGapData)Windows.ShowPowerGapDataTooltipPopup([2000, 1800, 1800, 1800, 1800], golfer, MainCanvas)!;
        Assert.All(card.m_StatTexts, static statText => Assert.Equal("180", statText.text));
        Assert.All(Enumerable.Range(0, 4), stat => Assert.Single(card.m_Rows, row => row.m_Descs[stat].Color == Color.White));
    }

    [Fact]
    public void A_view_gliding_from_the_wheel_accepts_clicks_and_drags()
    {
        UIManager touches = UIManager.Instance!;
        (float pinchAmount, Vector2 dragged) = (0f, default);
        touches.TouchOnPinchCallback += amount => pinchAmount += amount;
        touches.TouchOnClickCallback += _ => clicks++;
        touches.TouchOnDragCallback += delta => dragged += delta;
        WheelSteps = 1f;
        Loop.Step(0.02f);
        Tap(500, 300);
        Drag(new Vector2(500f, 300f), new Vector2(580f, 300f));
        Assert.Equal(1, clicks);
        Assert.Equal(-60f, dragged.X, 1f); // the first step only begins the drag
        Run(1f);
        Assert.Equal(80f * UISpace.Scale, pinchAmount, 1f);
    }

    /// <summary>Other players see an aim when it is released.</summary>
    [Fact]
    public void A_held_view_is_released_when_another_window_comes_to_the_front()
    {
        UIManager touches = UIManager.Instance!;
        int releases = 0;
        touches.TouchOnUpCallback += () => releases++;
        touches.TouchOnClickCallback += _ => clicks++;
        CancelTap(500, 300);
        Assert.Equal((1, 0), (releases, clicks));
    }

    [Fact]
    public void A_double_click_on_a_disappearing_control_never_reaches_what_lies_behind()
    {
        SceneObject button = Make("<node rect='0 0 100 50'><Leaf /><Q4Button /></node>");
        button.Get<Q4Button>()!.Clicked.Add(() => button.Active = false);
        UIManager.Instance!.TouchOnClickCallback += _ => clicks++;
        Tap(50, 25);
        Tap(50, 25);
        Assert.Equal(0, clicks);
        Run(0.5f);
        Tap(50, 25);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Buttons_are_blocked_by_name_including_later_ones()
    {
        UIManager manager = UIManager.Instance!;
        Make("<node name='A' rect='0 0 50 50'><Leaf /><Q4Button /></node>").Get<Q4Button>()!.Clicked.Add(() => clicks += 1);
        manager.AllBlockInteractableQ4Button(true, "A");
        Make("<node name='B' rect='50 0 50 50'><Leaf /><Q4Button /></node>").Get<Q4Button>()!.Clicked.Add(() => clicks += 10);
        Tap(25, 25);
        Tap(75, 25);
        Assert.Equal(1, clicks);
        manager.RemoveAllBlockReason();
        Tap(75, 25);
        Assert.Equal(11, clicks);

        manager.ButtonClickWaitFlagCallback = (name, button) => clicks += name == "B" ? 100 : 0;
        Tap(75, 25);
        Assert.Equal(111, clicks);
    }

    /// <summary>Guides open menus while all buttons are blocked.</summary>
    [Fact]
    public void Unusable_buttons_look_it_as_soon_as_a_guide_ends()
    {
        UIManager manager = UIManager.Instance!;
        manager.AllBlockInteractableQ4Button(true);
        Leaf face = Make("<node rect='0 0 50 50'><Leaf /><Q4Button Interactable='false' /></node>").Get<Leaf>()!;
        Run(0.1f);
        manager.AllBlockInteractableQ4Button(false);
        Run(0.1f);
        Assert.True(face.Disabled);
    }

    [Fact]
    public void Plain_text_replaces_a_key_and_a_function_replaces_both()
    {
        Q4Text label = Make("<node><Q4Text Content='first' /></node>").Get<Q4Text>()!;
        Assert.Equal("first", label.text);
        label.TextKey = "";
        Assert.Equal("first", label.text);
        label.m_TextKey = "NO_SUCH_KEY";
        label.text = "second";
        label.UpdateText();
        Assert.Equal("second", label.text);
        int calls = 0;
        label.UpdateTextCallback = () => $"call {++calls}";
        label.UpdateText();
        Assert.Equal("call 2", label.text);
    }

    [Fact]
    public void A_fade_covers_the_screen_and_an_interrupted_one_lets_touches_through()
    {
        UIManager manager = UIManager.Instance!;
        UIFadeInOut fade = manager.FadeInOut!;
        string finishedFades = "";
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, 0.3f, MainCanvas, () => finishedFades += "out ");
        Run(0.1f);
        Assert.True(manager.IsAllTouchBlock);
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, 0.2f, MainCanvas, () => finishedFades += "again ", isInputBlock: false);
        Assert.False(manager.IsUITouchBlock);
        Run(0.4f);
        Assert.Equal("again ", finishedFades);
        Assert.Equal(eFadingType.fadeOutFinish, fade.GetFadingControl(eFadingEffectType.color)!.FadingType);

        fade.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, 0.2f, MainCanvas, wait: 1f);
        Run(0.9f);
        var control = (UIFadeInOutColorControl)fade.GetFadingControl(eFadingEffectType.color)!;
        Assert.Equal(1f, control.image.Color.A);
        Run(0.5f);
        Assert.False(fade.IsPlaying);
        Assert.False(control.image.Object.Active);
    }

    [Fact]
    public void States_play_their_clips_and_report_once()
    {
        SceneObject box = Make("""
            <node>
              <AnimationStatePlayer isAnimationPlayingTouchBlock="true" />
              <ClipPlayer><Clips>
                <Clip Name="X_OPEN" Wrap="Loop"><Tracks><ClipTrack Scale="0 0, 0.5 1 Linear" /></Tracks></Clip>
                <Clip Name="X_ACTION" Wrap="Loop"><Tracks><ClipTrack Scale="0 1, 0.5 2" /></Tracks></Clip>
              </Clips></ClipPlayer>
            </node>
            """);
        AnimationStatePlayer player = box.Get<AnimationStatePlayer>()!;
        int finishedCount = 0;
        Assert.Null(player.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS, finishCallback: () => finishedCount++));
        player.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN, finishCallback: () => finishedCount++, speed: -1f);
        Run(0.25f);
        Assert.InRange(box.Transform.LocalScale.X, 0.4f, 0.6f);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        Run(0.5f);
        Assert.Equal(1, finishedCount);
        Assert.Equal(0f, box.Transform.LocalScale.X, 0.001f);

        player.PlayAnimation(AnimationStatePlayer.ePlayState.ACTION, finishCallback: () => finishedCount++);
        Run(2f);
        Assert.Equal(1, finishedCount);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    [Fact]
    public void A_result_counts_up_and_stops_when_it_is_hidden()
    {
        SceneObject box = Make("<node><UISlidingNumber numText='#n' animationTime='2' /><node id='n'><Q4Text /></node></node>");
        UISlidingNumber number = box.Get<UISlidingNumber>()!;
        int finishedCount = 0;
        number.SetNumber(0, 10000, eTextForm.Comma, () => finishedCount++);
        number.StartManually();
        Run(1f);
        Assert.InRange(int.Parse(number.numText.text, System.Globalization.NumberStyles.AllowThousands), 4500, 5500);
        box.Active = false;
        Run(2f);
        Assert.Equal(0, finishedCount);
        box.Active = true;
        number.StartManually();
        Run(2.2f);
        Assert.Equal(("10,000", 1), (number.numText.text, finishedCount));
    }

    [Fact]
    public void An_emoticon_shows_every_frame_in_turn()
    {
        SceneObject box = Make("<node><UISpriteAnimation m_emoticonImage='#i' isAutoPlay='false' /><node id='i'><Image /></node></node>");
        UISpriteAnimation animation = box.Get<UISpriteAnimation>()!;
        Sprite[] frames = [.. new[] { "back", "next", "up" }.Select(name => Assets.Load<Sprite>("Icons/" + name)!)];
        int finishedCount = 0;
        animation.OnFinishedAnimationCallback = () => finishedCount++;
        animation.CopyData(null, frames, [0f, 0.1f, 0.2f], 0.3f, 2);
        animation.PlayAnimation();
        string frameIndexes = "";
        for (int i = 0; i < 15; i++)
        {
            animation.AnimationUpdate(0.051f);
            frameIndexes += animation.SpriteIndex;
        }
        Assert.Equal("011220011222222", frameIndexes);
        Assert.Equal(1, finishedCount);
        Assert.Same(frames[2], animation.m_emoticonImage.Sprite);
    }

    [Fact]
    public void A_screen_at_rest_leaves_no_garbage()
    {
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "Shop")!.Create(MainCanvas);
        Run(1f);
        Assert.InRange(Allocations.MeasureMin(() => Run(1f)), 0, 500);
    }

    [Theory]
    [InlineData(123.45f, 1, 123.4f)]
    [InlineData(0.25f, 1, 0.2f)]
    [InlineData(9.96f, 1, 10f)]
    [InlineData(3.5f, 0, 4f)]
    public void Distances_round_ties_to_even(float value, int decimals, float expected) =>
        Assert.Equal(expected, Q4IngameImageText.FloatRounding(value, decimals));

    [Theory]
    [InlineData(-42, "- minus 4 2")]
    [InlineData(7, "- - plus 7")]
    [InlineData(0, "- - - 0")]
    [InlineData(12345, "2 3 4 5")]
    public void A_number_made_of_pictures_is_written_from_the_right_with_its_sign(int number, string expected)
    {
        string images = string.Concat(Enumerable.Repeat("""<node field="m_Images"><Image /></node>""", 4));
        UIImageNumber imageNumber = Make($$"""
            <node>{{images}}
              <UIImageNumber m_tPathFormat="Icons/digit-{0}" m_tPlusPath="Icons/digit-plus" m_tMinusPath="Icons/digit-minus" />
            </node>
            """).Get<UIImageNumber>()!;
        imageNumber.SetNumber(88);
        imageNumber.SetNumber(number);
        Assert.Equal(expected, string.Join(' ', imageNumber.m_Images.Select(
            static image => image.Object.Active ? image.Sprite!.Name.Replace("digit-", "") : "-")));
    }

    /// <summary>A scrolling list reuses its cells, maybe before their pictures have been loaded.</summary>
    [Fact]
    public void Of_two_large_pictures_the_last_requested_stays()
    {
        new SceneObject("engine").Add<CEngine>();
        Image image = Make("<node><Image /></node>").Get<Image>()!;
        UIUtil.ShowPictureLater("card-photo-teo", image);
        UIUtil.ShowPictureLater("card-photo-wren", image);
        for (int i = 0; i < 200 && image.Sprite is null; i++)
        {
            Thread.Sleep(5);
            Run(0.05f);
        }
        Run(0.5f);
        Assert.Equal("card-photo-wren", image.Sprite?.Name);
    }
}
