using Engine;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Plays all scenes of the story as a player would hear them.</summary>
public sealed class SceneTests : WidgetTest
{
    /// <summary>The scenes to which the tables refer.</summary>
    static IEnumerable<string> GetSceneLabels() =>
    [
        .. BinaryParser.StartLoadData<Act>("ACT_TABLE_data")
        .SelectMany(static act => new[] { act.mStartTalk, act.mEndTalk }).Where(Act.HasTalk),
        .. BinaryParser.StartLoadData<ComplusoryEvent>("COMPULSORY_EVENT_data").Select(static row => row.event_link),
        .. BinaryParser.StartLoadData<InGameTalkTable>("INGAME_TALK_TABLE_data").Select(static row => row.ann_value),
    ];

    [Fact]
    public void Every_scene_comes_to_its_end_with_all_its_texts_faces_and_sounds()
    {
        CInGameDramaStarter starter = CInGameDramaStarter.ExistingOrNew;
        ScenarioEngine engine = starter.advEngine;
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        int totalLines = 0;
        foreach (string label in GetSceneLabels())
        {
            StoryStep[] steps = [.. StoryScene.Load(label)!.Pages.SelectMany(static page => page)];
            foreach (StoryStep step in steps) AssertAssetExists(label, step);
            bool hasEnded = false;
            starter.StartDramaForTutorial(label, 0, () => hasEnded = true);
            int lines = 0;
            for (int frame = 0; !hasEnded && frame < 5000; frame++)
            {
                Loop.Step(0.05f);
                if (story.cartoons.iconBr.Active) story.OnClickScreen();
                if (engine.Page is not { IsWaitingForTap: true } page) continue;
                lines++;
                Assert.True(page.Text.Length > 0 && !page.Text.Contains('_', StringComparison.Ordinal), $"{label}: '{page.Text}'");
                engine.OnClickScreen();
            }
            Assert.True(hasEnded, $"{label} doesn't end.");
            Assert.True(lines >= steps.Count(static step => step.Action == StoryAction.Say), $"{label}: only {lines} lines.");
            totalLines += lines;
        }
        Assert.True(totalLines > 280, $"{totalLines} lines");
    }

    static void AssertAssetExists(string label, StoryStep step)
    {
        string? path = step.Action switch
        {
            StoryAction.Enter or StoryAction.Face => StoryCast.FacesPath + StoryCast.GetFacePath(step.Character, step.Argument),
            StoryAction.Bg => $"{PathData.IMAGE_STORY_PATH}{step.Argument[..3]}_LOADING",
            _ => null,
        };
        if (path is not null) Assert.True(Assets.Exists<Sprite>(path), $"{label}: there is no {path}");
        if (step.Action == StoryAction.Sound)
            Assert.True(Assets.Exists<AudioClip>(PathData.EFFECT_SOUND_PATH + step.Argument), $"{label}: there is no {step.Argument}");
    }

    /// <summary>Each text takes two clicks. A player who abandons the guide doesn't trigger its end.</summary>
    [Fact]
    public void An_episode_tells_all_its_texts_and_ends_once()
    {
        int endCount = 0;
        UI_MainEpisodePopup episode = UIWindowManager.Instance!.ShowMainEpisodePopup("STORY_00", () => endCount++)!;
        int shownTexts = 0;
        for (int frame = 0; endCount == 0 && frame < 5000; frame++)
        {
            Loop.Step(0.05f);
            episode.OnClickScreen();
            shownTexts = episode.ShownTextCount;
        }
        Run(1f);
        Assert.Equal((18, 1), (shownTexts, endCount));
        Assert.Null(UIWindowManager.Instance!.GetPopup<UI_MainEpisodePopup>());

        episode = UIWindowManager.Instance.ShowMainEpisodePopup("STORY_00", () => endCount++)!;
        Run(1f);
        episode.Abandon();
        Run(0.5f);
        Assert.Equal(1, endCount);
    }

    [Fact]
    public void Skipping_takes_one_press_and_reports_the_end_once()
    {
        int endCount = 0;
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, () => endCount++);
        Run(0.5f);
        Assert.NotNull(CInGameDramaStarter.ExistingOrNew.advEngine.Page);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        DramaTriggerManager.Instance!.OnSkip();
        Run(0.2f);
        CInGameDramaStarter.ExistingOrNew.EndDrama();
        Assert.Equal(1, endCount);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    /// <summary>The key closes windows elsewhere, so a player who presses it once by habit must not miss a scene.</summary>
    [Fact]
    public void The_key_skips_a_scene_only_when_pressed_twice_quickly()
    {
        int endCount = 0;
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, () => endCount++);
        Run(0.5f);
        PressBack();
        Run(4f);
        PressBack();
        Assert.False(CInGameDramaStarter.ExistingOrNew.advEngine.IsSkipping);
        Assert.Equal(0, endCount);
        PressBack();
        Assert.Equal(1, endCount);
    }

    void PressBack()
    {
        PressedKey = Key.Back;
        Run(0.3f);
    }

    /// <summary>A click closes a panel that is waiting for it, and the talk continues. One press skips a strip, not the scene.</summary>
    [Fact]
    public void Drawn_scenes_hold_the_page_until_they_are_over()
    {
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, null);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        story.StartCartoon("TERRACES", underOpenSky: false);
        Run(1f);
        story.OnClickScreen();
        Assert.True(story.IsCinematicWaiting);
        story.OnSkip();
        Assert.False(story.IsCinematicWaiting || story.engine.IsSkipping);
        story.ContinueCartoon(0, "B");
        Run(1f);
        Assert.True(story.IsCinematicWaiting);
        story.OnClickScreen();
        Run(0.1f);
        Assert.False(story.IsCinematicWaiting);
        Log.Strict = false;
        story.StartCartoon("NOWHERE", underOpenSky: false);
        story.ContinueCartoon(7, "A");
        Assert.False(story.IsCinematicWaiting);
    }

    /// <summary>Many players are waiting for the pictures, so these are only skipped by a separate press.</summary>
    [Fact]
    public void A_skipped_talk_stops_at_its_pictures()
    {
        int endCount = 0;
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_04_B", 0, () => endCount++);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        Run(0.5f);
        story.OnTapCloseWindow(); // to see what is behind the talk
        story.OnSkip();
        Run(0.5f);
        Assert.Equal((DramaTriggerManager.TriggerState.Cinematic_Cartoon, 0), (story.triggerState, endCount));
        story.OnSkip();
        Run(0.5f);
        Assert.NotNull(story.engine.Page);
        Assert.False(story.engine.messageWindow.ReturnToText(), "What is said after the pictures can't be read.");
        story.OnSkip();
        Run(0.5f);
        Assert.Equal(1, endCount);
    }

    [Fact]
    public void The_button_that_hides_a_talk_also_brings_it_back()
    {
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, null);
        Run(0.5f);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        UIGroup messageGroup = story.engine.messageWindow.Object.Get<UIGroup>()!;
        foreach (float expectedAlpha in (float[])[0f, story.engine.messageWindow.m_Opacity])
        {
            story.OnTapCloseWindow();
            Assert.Equal(expectedAlpha, messageGroup.Alpha);
        }
    }

    sealed class MessageRecorder(List<string> messages)
    {
        void Hear(MessageParam[] parameters) => messages.Add(parameters[0].m_ParamText);
    }

    [Fact]
    public void Skipping_a_scene_skips_its_words_but_none_of_its_effects()
    {
        var messages = new List<string>();
        MessageQueue.RegisterHandler("Meadow", new MessageRecorder(messages));
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, null);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        story.OnSkip();
        DramaCommands.Run(story, "<StageBg> TALK_01_01");
        DramaCommands.Run(story, "Meadow/Hear clover");
        Assert.Equal((1, false), (messages.Count(static message => message == "clover"), story.IsCinematicWaiting));
        DramaCommands.Run(story, "SkipStop");
        DramaCommands.Run(story, "<StageBg> TALK_01_01");
        Assert.True(story.IsCinematicWaiting);
    }

    /// <summary>Tables write places in brackets.</summary>
    [Theory]
    [InlineData("1.5,0,-20")]
    [InlineData("(1.5,0,-20)")]
    public void A_scene_places_its_camera_as_written(string position)
    {
        _ = CInGameDramaStarter.ExistingOrNew;
        DramaCommands.Run(DramaTriggerManager.Instance!, $"<CameraOn> {position} 0,90,0");
        Assert.Equal(new System.Numerics.Vector3(1.5f, 0f, -20f), SceneObject.Find("Custom_Cam")!.Transform.Child(0).LocalPosition);
        DramaCommands.Run(DramaTriggerManager.Instance!, "<CameraOff>");
    }

    [Fact]
    public void A_scene_that_is_replaced_or_missing_is_not_awaited()
    {
        Log.Strict = false;
        var endedScenes = new List<string>();
        CInGameDramaStarter starter = CInGameDramaStarter.ExistingOrNew;
        starter.StartDramaForTutorial("STORY_01_B", 0, () => endedScenes.Add("first"));
        Run(0.5f);
        starter.StartDramaForTutorial("STORY_02", 0, () => endedScenes.Add("second"));
        Run(0.5f);
        starter.StartDramaForTutorial("NOWHERE", 0, () => endedScenes.Add("third"));
        Assert.Equal(["first", "second", "third"], endedScenes);
        Assert.False(starter.IsPlaying);
        Assert.False(UIManager.Instance!.IsUITouchBlock);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("TERRAIN:GREEN/NOWHERE", true)]
    [InlineData("TERRAIN:BUNKER", false)]
    [InlineData("TERRAIN:BUNKER,TERRAIN:GREEN", true)]
    [InlineData("LV:3", true)]
    [InlineData("LV:4", false)]
    [InlineData("LV:much", false)]
    [InlineData("LV,MOOD:good", true)]
    [InlineData("REPEAT:1", true)]
    [InlineData("REPEAT:0", false)]
    [InlineData("TERRAIN:GREEN,DIST:201", false)]
    public void A_rounds_scene_waits_for_its_moment(string condition, bool isFulfilled) =>
        Assert.Equal(isFulfilled, new EventRoundState(Level: 3, TERRAINGROUP.TG_GREEN, SceneCount: 1, Power: 200).Meets(condition));
}
