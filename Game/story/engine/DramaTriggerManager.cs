namespace Plumefrolic;

/// <summary>What a scene does beside talking, and what its skip button ends.</summary>
public sealed class DramaTriggerManager : SingletonMono<DramaTriggerManager>
{
    public ScenarioEngine engine;
    public SceneObject mChapterTitleObject;
    public Q4Text mChapterTitle;
    public Q4Text m_Number;

    (int Chapter, int Scene, int Cut) cinematic;

    /// <summary>Pictures are shown: the page waits for their end.</summary>
    public bool IsCinematicWaiting { get; private set; }

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <summary>Shows a staged scene. One that doesn't exist keeps nobody waiting.</summary>
    public void StartCinematic(int chapter, int scene, int cut)
    {
        if (CinematicManager.Instance.GetCut(chapter, scene, cut) is null)
        {
            Log.Error($"There is no picture {cut} of scene {scene} in chapter {chapter}.");
            return;
        }
        (cinematic, IsCinematicWaiting, engine.IsSkip) = ((chapter, scene, cut), true, false);
        engine.messageWindow.Clear();
        CinematicCameraManager player = CinematicCameraManager.Make();
        player.Loaded += OnLoadCinematic;
        player.Ended += OnEndCinematic;
        CinematicManager.Instance.LoadCinematic(chapter, scene, cut);
    }

    void OnLoadCinematic()
    {
        if (IsCinematicWaiting) CinematicManager.Instance.StartCinematic(cinematic.Chapter, cinematic.Scene, cinematic.Cut);
    }

    void OnEndCinematic()
    {
        if (CinematicCameraManager.Instance is { } player)
        {
            player.Loaded -= OnLoadCinematic;
            player.Ended -= OnEndCinematic;
        }
        IsCinematicWaiting = false;
    }

    /// <summary>The scene is over, and with it whatever it still shows.</summary>
    public void EndCinematic()
    {
        if (!IsCinematicWaiting) return;
        CinematicCameraManager.Instance?.EndAnimationDirty();
        OnEndCinematic();
    }

    /// <summary>The scene belongs to an act: its chapter stands above.</summary>
    public void UpdateTalkUI(Act act)
    {
        Chapter chapter = StoryManager.Instance.GetChapter(act.mChapterID);
        mChapterTitleObject.Active = chapter != Chapter.NULL;
        m_Number.text = CTextData.GetTextFormat("STORY_CHAPTER", chapter.Number);
        mChapterTitle.TextKey = chapter.m_ChapterName;
    }

    protected override void OnFrame()
    {
        if (!engine.IsPlaying || UIWindowManager.Instance is { ExistPopup: true }) return;
        if (Input.Pressed(Key.Space) || Input.Pressed(Key.Enter)) OnClickScreen();
        else if (Input.Pressed(Key.Back)) OnSkip();
    }

    public void OnClickScreen() => engine.OnClickScreen();

    /// <summary>Ends the pictures that are shown, or else the whole scene.</summary>
    public void OnSkip()
    {
        if (IsCinematicWaiting) EndCinematic();
        else engine.IsSkip = true;
    }
}
