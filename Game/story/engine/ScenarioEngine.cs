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

    readonly Dictionary<char, string> stage = [];
    readonly Chatter chatter = new();
    Action? ended;
    Routine? playing;

    /// <summary>Whether the scene continues without waiting for the player.</summary>
    public bool IsSkipping { get; set; }

    public bool IsPlaying => playing is not null;

    public ScenarioPage? Page { get; private set; }

    /// <param name="ended">Called after the last page, or immediately if there is no such scene.</param>
    public void StartScenario(string label, int page, Action ended)
    {
        EndScenario();
        if (StoryScene.Load(label) is not { } scene)
        {
            Log.Error($"There is no scene '{label}'.");
            ended();
            return;
        }
        this.ended = ended;
        foreach (UI_MainEpisodeCharacter character in Characters) character.Init(Rect.Bounds);
        backgroundImage.Object.Active = false;
        playing = StartRoutine(Play(scene, page));
    }

    UI_MainEpisodeCharacter[] Characters => [leftCharacter, rightCharacter];

    public void EndScenario()
    {
        playing?.Stop();
        (playing, ended, Page, IsSkipping) = (null, null, null, false);
        stage.Clear();
        blur.DisableBlur();
        messageWindow.Return();
        messageWindow.Clear();
        messageWindow.m_Log.Clear();
    }

    /// <summary>Shows the rest of a line, or turns the page.</summary>
    public void OnClickScreen()
    {
        if (Page is not { } said) return;
        if (said.IsWaitingForTap) Page = null;
        else said.ShowAll();
    }

    IEnumerator Play(StoryScene scene, int first)
    {
        yield return null; // lets the caller finish its preparations
        Routine? own = playing;
        for (StoryScene? next = scene; next is not null; first = 0)
        {
            scene = next;
            next = null;
            foreach (StoryStep step in scene.Pages.Skip(first).SelectMany(static page => page))
            {
                if (step.Action == StoryAction.Next) next = StoryScene.Load(step.What);
                else if (step.Action != StoryAction.Say) Do(step);
                else if (!IsSkipping) yield return Say(step);
                if (playing != own) yield break; // the step has ended the scene
                while (DramaTriggerManager.Instance is { IsCinematicWaiting: true }) yield return null;
            }
        }
        Action? finished = ended;
        EndScenario();
        finished?.Invoke();
    }

    IEnumerator Say(StoryStep step)
    {
        Page = new ScenarioPage(step.Who, CTextData.GetText(step.What));
        foreach ((char side, string who) in stage) Face(side, who == step.Who, step.Who == "");
        CInGameDramaStarter.Instance?.HideGolfer();
        messageWindow.OnTextChanged(Page);
        bool isGolfer = step.Who.StartsWith('D');
        if (isGolfer) chatter.Begin(StoryCast.GetCharacterId(step.Who), step.What);
        else if (step.Who != "") Squeak(StoryCast.GetCharacterId(step.Who));
        while (Page is { } said && !IsSkipping)
        {
            said.Type(Clock.Delta);
            if (isGolfer && !said.IsWaitingForTap) chatter.Update();
            yield return null;
        }
        SoundManager.Instance?.StopVoice(ShortFade);
        Page = null;
    }

    /// <summary>Plays the sound of a caddie, which is the same for all texts.</summary>
    static void Squeak(string caddie) => SoundManager.Instance?.PlayVoice($"{caddie}_BUNDLE/VOICE_{caddie}_ADVICE", 1f);

    void Face(char side, bool speaks, bool isTold)
    {
        UI_MainEpisodeCharacter character = At(side);
        if (isTold) character.DoColor(character.image.Color.WithAlpha(0f), FadeSeconds);
        else character.ScaleInOut(speaks, useAnimation: true);
    }

    UI_MainEpisodeCharacter At(char side) => side == 'R' ? rightCharacter : leftCharacter;

    void Do(StoryStep step)
    {
        char side = step.Who.LastOrDefault();
        switch (step.Action)
        {
            case StoryAction.Bg:
                ShowPicture(step.What);
                break;
            case StoryAction.Enter:
                stage[side] = step.Who;
                At(side).SetSprite(StoryCast.FaceOf(step.Who, step.What));
                At(side).FrameIn(useAnimation: !IsSkipping);
                break;
            case StoryAction.Face:
                At(side).SetSprite(StoryCast.FaceOf(step.Who, step.What));
                break;
            case StoryAction.Move:
                At(side).Hop();
                break;
            case StoryAction.Leave:
                stage.Remove(side);
                At(side).FrameOut(useAnimation: !IsSkipping);
                break;
            case StoryAction.Sound when !IsSkipping:
                SoundManager.Instance?.PlayGameSE(step.What, 1f);
                break;
            case StoryAction.Send:
                DramaCommands.Run(DramaTriggerManager.Instance!, step.What);
                break;
            case StoryAction.Music:
                SoundManager.Instance?.PlayBGMForMenuAndCourse(step.What, loop: true);
                break;
        }
    }

    /// <summary>Shows a blurred picture for memories and dreams.</summary>
    public void ShowBlurredPicture(string name, float seconds)
    {
        ShowPicture(name);
        ClearPicture(seconds);
        blur.EnableBlur(useAnimation: true);
    }

    /// <summary>Fades out all characters until somebody speaks.</summary>
    public void ClearPicture(float seconds = FadeSeconds)
    {
        messageWindow.Clear();
        foreach (UI_MainEpisodeCharacter character in Characters) character.DoColor(character.image.Color.WithAlpha(0f), seconds);
    }

    /// <param name="name">A course, or one of its holes.</param>
    void ShowPicture(string name)
    {
        blur.DisableBlur();
        backgroundImage.Object.Active = true;
        UIUtil.ChangeSprite($"{PathData.IMAGE_STORY_PATH}{name[..3]}_LOADING", backgroundImage);
    }
}
