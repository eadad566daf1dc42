using System.Globalization;

namespace Plumefrolic;

/// <summary>Everything that a scene does besides talking, and what its skip button ends.</summary>
public sealed class DramaTriggerManager : SingletonMono<DramaTriggerManager>
{
    /// <summary>Seconds within which the key must be pressed again.</summary>
    const double SkipConfirmDuration = 3;

    /// <summary>Seconds before a chapter's name appears.</summary>
    const float CaptionDelay = 0.5f;

    public ScenarioEngine engine;
    public CartoonManager cartoons;
    public SceneObject mChapterTitleObject;
    public Q4Text mChapterTitle;
    public Q4Text m_Number;

    /// <summary>Tells the player to press the key again.</summary>
    public SceneObject m_SkipAgain;

    /// <summary>Shown during a conversation: buttons that hide the text, or open the previous texts.</summary>
    public SceneObject m_TalkButtons;

    (int Chapter, int Scene, int Cut) cinematic;
    double skipRequestTime = -SkipConfirmDuration;
    KeyInputGate keyGate;
    Routine? captionRoutine;

    /// <summary>What the skip button ends.</summary>
    public enum TriggerState
    {
        Talk,
        Cinematic_Movie,
        Cinematic_Cartoon,
        Cinematic_MovieFilePlay,
    }

    public TriggerState triggerState { get; private set; }

    /// <summary>Whether pictures or a chapter's name are shown. The page waits for their end.</summary>
    public bool IsCinematicWaiting => triggerState != TriggerState.Talk || captionRoutine is { Done: false } || Caption is not null;

    static UI_InstanceBg? Caption => UIWindowManager.Instance?.GetPopup<UI_InstanceBg>();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        cartoons.Ended += OnEndCinematic;
    }

    /// <summary>Ends the skipping of a conversation, so that the player sees the pictures.</summary>
    void ChangeState(TriggerState state)
    {
        (triggerState, engine.IsSkipping) = (state, false);
        engine.messageWindow.Clear();
    }

    /// <summary>Shows a staged scene. If it doesn't exist, the conversation continues.</summary>
    public void StartCinematic(int chapter, int scene, int cut)
    {
        if (CinematicManager.Instance.GetCut(chapter, scene, cut) is null)
        {
            Log.Error($"Chapter {chapter} has no cut {cut} in scene {scene}.");
            return;
        }
        cinematic = (chapter, scene, cut);
        ChangeState(TriggerState.Cinematic_Movie);
        engine.ClearPicture(); // the characters would cover the scene
        CInGameDramaStarter.Instance?.ShowGolfer();
        CinematicCameraManager player = CinematicCameraManager.GetOrCreate();
        player.Loaded += OnLoadCinematic;
        player.Ended += OnEndCinematic;
        CinematicManager.Instance.LoadCinematic(chapter, scene, cut);
    }

    /// <summary>Shows a strip by its name, or a whole panel by its number.</summary>
    public void StartCartoon(string name, bool underOpenSky)
    {
        bool hasStarted = int.TryParse(name, CultureInfo.InvariantCulture, out int panel)
            ? cartoons.StartCartoon(panel, underOpenSky) : cartoons.StartCartoon(name, underOpenSky);
        if (hasStarted) ChangeState(TriggerState.Cinematic_Cartoon);
        else Log.Error($"There is no cartoon '{name}'.");
    }

    /// <summary>Shows a part of a drawn panel.</summary>
    public void ContinueCartoon(int id, string order)
    {
        if (cartoons.ContinueCartoon(id, order)) ChangeState(TriggerState.Cinematic_Cartoon);
        else Log.Error($"The cartoon {id} has no part '{order}'.");
    }

    /// <summary>Shows a film, or its first seconds.</summary>
    public void StartMovieFile(string name, float seconds)
    {
        MoviePlayerManager player = MoviePlayerManager.GetOrCreate();
        if (!player.StartMovieFile(name, seconds))
        {
            Log.Warn($"The film '{name}' can't be shown here.");
            return;
        }
        ChangeState(TriggerState.Cinematic_MovieFilePlay);
        player.Ended += OnEndCinematic;
    }

    void OnLoadCinematic()
    {
        if (triggerState == TriggerState.Cinematic_Movie)
            CinematicManager.Instance.StartCinematic(cinematic.Chapter, cinematic.Scene, cinematic.Cut);
    }

    void OnEndCinematic()
    {
        if (CinematicCameraManager.Instance is { } player)
        {
            player.Loaded -= OnLoadCinematic;
            player.Ended -= OnEndCinematic;
        }
        MoviePlayerManager.Instance?.Ended -= OnEndCinematic;
        triggerState = TriggerState.Talk;
    }

    /// <summary>Called when the scene is over. Ends everything that it still shows.</summary>
    public void EndCinematic()
    {
        CloseCaption();
        if (triggerState == TriggerState.Cinematic_Cartoon) cartoons.OnSkip();
        if (triggerState == TriggerState.Cinematic_MovieFilePlay) MoviePlayerManager.Instance?.OnSkip();
        if (triggerState != TriggerState.Cinematic_Movie && CinematicCameraManager.Instance is not { IsPlaying: true }) return;
        CinematicCameraManager.Instance?.EndAnimationDirty();
        OnEndCinematic();
    }

    /// <summary>Shows the name of a chapter or a place. The next page waits for it.</summary>
    /// <param name="seconds">0 for the default time.</param>
    public void ShowStageName(float seconds, int chapter, [TextKey] string name) => captionRoutine = Windows.StartRoutine(
        Windows.ShowInstanceStoryPopupRoutine(CTextData.GetText(name), CaptionDelay, seconds, isTopAlign: false, chapter));

    void CloseCaption()
    {
        captionRoutine?.Stop();
        Caption?.OnClose();
    }

    /// <summary>Shows the chapter to which the scene's act belongs.</summary>
    public void UpdateTalkUI(Act act)
    {
        Chapter chapter = Story.GetChapter(act.mChapterID);
        mChapterTitleObject.Active = chapter != Chapter.NULL;
        m_Number.text = CTextData.GetTextFormat("STORY_CHAPTER", chapter.Number);
        mChapterTitle.TextKey = chapter.m_ChapterName;
    }

    protected override void OnFrame()
    {
        m_TalkButtons.Active = triggerState == TriggerState.Talk;
        m_SkipAgain.Active = engine.IsPlaying && Clock.RealTime < skipRequestTime + SkipConfirmDuration;
        if (!keyGate.IsOpen(Caption) || !engine.IsPlaying) return;
        if (Input.Pressed(Key.Space) || Input.Pressed(Key.Enter)) OnClickScreen();
        else if (Input.Pressed(Key.Back)) OnBackKey();
    }

    /// <summary>Skips the scene only if the key is pressed twice, because everywhere else it just closes something.</summary>
    void OnBackKey()
    {
        if (engine.messageWindow.ReturnToText()) return;
        bool isConfirmed = Clock.RealTime < skipRequestTime + SkipConfirmDuration;
        skipRequestTime = isConfirmed ? -SkipConfirmDuration : Clock.RealTime;
        if (isConfirmed) OnSkip();
    }

    public void OnClickScreen()
    {
        if (triggerState == TriggerState.Cinematic_Cartoon) cartoons.OnClickScreen();
        else if (!engine.messageWindow.ReturnToText()) engine.OnClickScreen();
    }

    public void OnTapCloseWindow() => engine.messageWindow.OnTapCloseWindow();

    public void OnTapBackLog() => engine.messageWindow.OnTapBackLog();

    /// <summary>Skips the current pictures, or else the conversation up to the next ones.</summary>
    public void OnSkip()
    {
        if (triggerState == TriggerState.Talk)
        {
            engine.IsSkipping = true;
            CloseCaption(); // the conversation waits for its end
        }
        // the current cut is shown to its end
        else if (triggerState == TriggerState.Cinematic_Movie) CinematicCameraManager.Instance?.OnSkip();
        else EndCinematic();
    }
}
