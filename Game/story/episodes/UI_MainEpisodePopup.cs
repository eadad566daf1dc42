using System.Collections;
using Do = Plumefrolic.EpisodeActionData.eAction;

namespace Plumefrolic;

/// <summary>
/// An episode: a separate scene with characters, texts and animated pictures. Its template defines what happens and when.
/// </summary>
public sealed class UI_MainEpisodePopup : UIPopupBase
{
    public EpisodeActionMarker[] Markers = [];

    /// <summary>An ID from the table of sounds; empty to keep the current music.</summary>
    public string m_Music = "";

    public UI_MainEpisodeCharacter leftCharacter;
    public UI_MainEpisodeCharacter rightCharacter;
    public UI_MainEpisodeChatDialogue chatDialogue;
    public UI_MainEpisodeBlur blur;
    public UI_MainEpisode2DTarget twoDimensionalSpaceTarget;
    public Image backgroundImage;

    readonly List<(ClipState Clip, float Speed)> cacheAnimatorSpeedList = [];
    List<ClipPlayer> allAnimators = [];
    Action? onFinishAction;
    Routine? markerRoutine;
    KeyInputGate keyGate;
    bool isPlaying;
    float time;
    int nextMarker;

    public int ShownTextCount { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        enableBackgroundClose = false;
        allAnimators = Object.GetAllInChildren<ClipPlayer>(includeHidden: true);
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onFinishAction = metadata?.Get<Action>("onFinishedCallback");
        (isPlaying, time, nextMarker, ShownTextCount) = (true, 0f, 0, 0);
        Init();
        backgroundImage.Object.Active = false;
        if (m_Music != "") SoundManager.Instance?.PlayBGMForMenuAndCourse(m_Music, loop: true);
    }

    void Init()
    {
        leftCharacter.Init(Rect.Bounds);
        rightCharacter.Init(Rect.Bounds);
        chatDialogue.Init();
        twoDimensionalSpaceTarget.Init();
    }

    /// <summary>Plays the menu's own music again.</summary>
    public override void OnExit()
    {
        base.OnExit();
        SoundManager.Instance?.StopVoice(0f);
        if (m_Music != "" && UIWindowManager.Instance?.CurrentMenuBase is { IsInGameMenu: false } menu)
            SoundManager.Instance?.PlayBGMForMenuAndCourse($"{menu.MenuMode}", loop: true);
        Action? onFinished = onFinishAction;
        onFinishAction = null;
        onFinished?.Invoke();
    }

    /// <summary>Ends an episode early, without calling its callback.</summary>
    public void Abandon()
    {
        onFinishAction = null;
        if (this != null) OnClose(true, true);
    }

    /// <summary>Also ends an episode whose template has no end.</summary>
    protected override void OnFrame()
    {
        if (!isPlaying) return;
        if (keyGate.IsOpen(this) && (Input.Pressed(Key.Space) || Input.Pressed(Key.Enter))) OnClickScreen();
        if (markerRoutine is not null) return;
        time += Clock.Delta;
        if (nextMarker == Markers.Length) End();
        else if (time >= Markers[nextMarker].Time) markerRoutine = StartRoutine(RunActions(Markers[nextMarker++].Actions));
    }

    void End()
    {
        isPlaying = false;
        OnClose();
    }

    IEnumerator RunActions(EpisodeActionData[] actions)
    {
        PauseDirector();
        foreach (EpisodeActionData action in actions)
        {
            if (action.action == Do.Exit)
            {
                End();
                yield break;
            }
            if (action.action == Do.Chat)
            {
                yield return chatDialogue.Talk(leftCharacter, rightCharacter, action);
                ShownTextCount++;
            }
            else if (RunAction(action) is > 0f and var seconds && action.useAnimationDelay) yield return Wait.Seconds(seconds);
        }
        ResumeDirector();
        markerRoutine = null;
    }

    /// <returns>The duration in seconds.</returns>
    float RunAction(EpisodeActionData action)
    {
        UI_MainEpisodeCharacter character = action.position == UI_MainEpisodeCharacter.ePosition.Right ? rightCharacter : leftCharacter;
        switch (action.action)
        {
            case Do.Init:
                Init();
                break;
            case Do.SettingCharacter:
                character.SetSprite(action.spriteName);
                break;
            case Do.SettingBG:
                backgroundImage.Object.Active = true;
                UIUtil.ChangeSprite($"{PathData.IMAGE_STORY_PATH}{action.textureName}_LOADING", backgroundImage);
                break;
            case Do.Display2D:
                twoDimensionalSpaceTarget.Start2D();
                break;
            case Do.DisableBlur:
                blur.DisableBlur();
                break;
        }
        return action.action switch
        {
            Do.FrameIn => character.FrameIn(action.useAnimation),
            Do.FrameOut => character.FrameOut(action.useAnimation),
            Do.FadeIn => character.FadeIn(action.useAnimation),
            Do.FadeOut => character.FadeOut(action.useAnimation),
            Do.CharacterScaleIn => character.ScaleInOut(isIn: true, action.useAnimation),
            Do.CharacterScaleOut => character.ScaleInOut(isIn: false, action.useAnimation),
            Do.EnableBlur => blur.EnableBlur(action.useAnimation),
            Do.Wait => action.waitSeconds,
            _ => 0f,
        };
    }

    /// <summary>Pauses the running animations during actions. Animations that the actions start aren't paused.</summary>
    void PauseDirector()
    {
        cacheAnimatorSpeedList.Clear();
        foreach (ClipState clip in allAnimators.Where(static player => player.Object.ActiveInScene)
            .SelectMany(static player => player.States))
        {
            cacheAnimatorSpeedList.Add((clip, clip.Speed));
            clip.Speed = 0f;
        }
    }

    void ResumeDirector()
    {
        foreach ((ClipState clip, float speed) in cacheAnimatorSpeedList) clip.Speed = speed;
    }

    public void OnClickScreen() => chatDialogue.SkipCurrentTalk();
}
