using System.Collections;

namespace Plumefrolic;

/// <summary>Plays scenes of the story page by page: the characters, their texts, and the sounds.</summary>
public sealed class ScenarioEngine : Component
{
    /// <summary>Seconds in which the characters fade out for a text without a speaker.</summary>
    const float FadeSeconds = 0.25f;

    const float ShortFade = 0.1f;

    public UI_MainEpisodeCharacter leftCharacter;
    public UI_MainEpisodeCharacter rightCharacter;
    public Image backgroundImage;
    public UI_MainEpisodeBlur blur;
    public ScenarioMessageWindow messageWindow;

    readonly Dictionary<char, string> speakersBySide = [];
    readonly Chatter chatter = new();
    Action? onEnded;
    Routine? playRoutine;

    /// <summary>Whether the scene continues without waiting for the player.</summary>
    public bool IsSkipping { get; set; }

    public bool IsPlaying => playRoutine is not null;

    public ScenarioPage? Page { get; private set; }

    /// <param name="onEnded">Called after the last page, or immediately if there is no such scene.</param>
    public void StartScenario(string label, int page, Action onEnded)
    {
        EndScenario();
        if (StoryScene.Load(label) is not { } scene)
        {
            Log.Error($"There is no scene '{label}'.");
            onEnded();
            return;
        }
        this.onEnded = onEnded;
        foreach (UI_MainEpisodeCharacter character in Characters) character.Init(Rect.Bounds);
        backgroundImage.Object.Active = false;
        playRoutine = StartRoutine(Play(scene, page));
    }

    UI_MainEpisodeCharacter[] Characters => [leftCharacter, rightCharacter];

    public void EndScenario()
    {
        playRoutine?.Stop();
        (playRoutine, onEnded, Page, IsSkipping) = (null, null, null, false);
        speakersBySide.Clear();
        blur.DisableBlur();
        messageWindow.ReturnToText();
        messageWindow.Clear();
        messageWindow.m_Log.Clear();
    }

    /// <summary>Shows the rest of a line, or turns the page.</summary>
    public void OnClickScreen()
    {
        if (Page is not { } page) return;
        if (page.IsWaitingForTap) Page = null;
        else page.ShowAll();
    }

    IEnumerator Play(StoryScene scene, int firstPage)
    {
        yield return null; // lets the caller finish its preparations
        Routine? ownRoutine = playRoutine;
        for (StoryScene? nextScene = scene; nextScene is not null; firstPage = 0)
        {
            scene = nextScene;
            nextScene = null;
            foreach (StoryStep step in scene.Pages.Skip(firstPage).SelectMany(static page => page))
            {
                if (step.Action == StoryAction.Next) nextScene = StoryScene.Load(step.Argument);
                else if (step.Action != StoryAction.Say) Execute(step);
                else if (!IsSkipping) yield return Say(step);
                if (playRoutine != ownRoutine) yield break; // the step has ended the scene
                while (DramaTriggerManager.Instance is { IsCinematicWaiting: true }) yield return null;
            }
        }
        Action? onFinished = onEnded;
        EndScenario();
        onFinished?.Invoke();
    }

    IEnumerator Say(StoryStep step)
    {
        Page = new ScenarioPage(step.Character, CTextData.GetText(step.Argument));
        foreach ((char side, string speaker) in speakersBySide) SetProminence(side, speaker == step.Character, step.Character == "");
        CInGameDramaStarter.Instance?.HideGolfer();
        messageWindow.OnTextChanged(Page);
        bool isGolfer = step.Character.StartsWith('D');
        if (isGolfer) chatter.Start(StoryCast.GetCharacterId(step.Character), step.Argument);
        else if (step.Character != "") PlayCaddieSound(StoryCast.GetCharacterId(step.Character));
        while (Page is { } page && !IsSkipping)
        {
            page.Type(Clock.Delta);
            if (isGolfer && !page.IsWaitingForTap) chatter.Update();
            yield return null;
        }
        SoundManager.Instance?.StopVoice(ShortFade);
        Page = null;
    }

    /// <summary>Plays the sound of a caddie, which is the same for all texts.</summary>
    static void PlayCaddieSound(string caddie) => SoundManager.Instance?.PlayVoice($"{caddie}_BUNDLE/VOICE_{caddie}_ADVICE", 1f);

    void SetProminence(char side, bool isSpeaking, bool isNarration)
    {
        UI_MainEpisodeCharacter character = GetCharacter(side);
        if (isNarration) character.DoColor(character.image.Color.WithAlpha(0f), FadeSeconds);
        else character.ScaleInOut(isSpeaking, useAnimation: true);
    }

    UI_MainEpisodeCharacter GetCharacter(char side) => side == 'R' ? rightCharacter : leftCharacter;

    void Execute(StoryStep step)
    {
        char side = step.Character.LastOrDefault();
        switch (step.Action)
        {
            case StoryAction.Bg:
                ShowPicture(step.Argument);
                break;
            case StoryAction.Enter:
                speakersBySide[side] = step.Character;
                GetCharacter(side).SetSprite(StoryCast.GetFacePath(step.Character, step.Argument));
                GetCharacter(side).FrameIn(useAnimation: !IsSkipping);
                break;
            case StoryAction.Face:
                GetCharacter(side).SetSprite(StoryCast.GetFacePath(step.Character, step.Argument));
                break;
            case StoryAction.Move:
                GetCharacter(side).Hop();
                break;
            case StoryAction.Leave:
                speakersBySide.Remove(side);
                GetCharacter(side).FrameOut(useAnimation: !IsSkipping);
                break;
            case StoryAction.Sound when !IsSkipping:
                SoundManager.Instance?.PlayGameSE(step.Argument, 1f);
                break;
            case StoryAction.Send:
                DramaCommands.Run(DramaTriggerManager.Instance!, step.Argument);
                break;
            case StoryAction.Music:
                SoundManager.Instance?.PlayBGMForMenuAndCourse(step.Argument, loop: true);
                break;
        }
    }

    /// <summary>Shows a blurred picture for memories and dreams.</summary>
    public void ShowBlurredPicture(string courseOrHole, float seconds)
    {
        ShowPicture(courseOrHole);
        ClearPicture(seconds);
        blur.EnableBlur(useAnimation: true);
    }

    /// <summary>Fades out all characters until somebody speaks.</summary>
    public void ClearPicture(float seconds = FadeSeconds)
    {
        messageWindow.Clear();
        foreach (UI_MainEpisodeCharacter character in Characters) character.DoColor(character.image.Color.WithAlpha(0f), seconds);
    }

    /// <param name="courseOrHole">A course, or one of its holes.</param>
    void ShowPicture(string courseOrHole)
    {
        blur.DisableBlur();
        backgroundImage.Object.Active = true;
        UIUtil.ChangeSprite($"{PathData.IMAGE_STORY_PATH}{courseOrHole[..3]}_LOADING", backgroundImage);
    }
}
