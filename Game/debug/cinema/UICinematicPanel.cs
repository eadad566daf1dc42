namespace Plumefrolic;

/// <summary>A panel for scene designers: loads a scene, plays it and jumps to any of its cuts.</summary>
public sealed class UICinematicPanel : Component
{
    /// <summary>Shows the name of the chosen scene.</summary>
    public Q4Text loadButtonText;
    public Q4Button loadButton, startButton, xmlloadButton;

    /// <summary>Visible while a scene plays.</summary>
    public SceneObject m_Running;

    /// <summary>The current cut, and the cut to jump to.</summary>
    public Slider cutSlider, cutReloadSlider;
    public Q4Text currentCutText, reloadCutText;

    CinematicCutData[] scenes = [];
    int sceneIndex;
    bool isLoaded;
    (int Cut, int All, float Next) shownState;

    CinematicCameraManager player;

    /// <summary>The first cut of the chosen scene.</summary>
    CinematicCutData FirstCut => scenes[sceneIndex];

    [CheatMenu("Cheat/Cinema/Panel")]
    static void Open() => Cheat.Toggle(nameof(UICinematicPanel));

    protected override void OnEnabled()
    {
        player = CinematicCameraManager.GetOrCreate();
        player.Loaded += OnLoaded;
        TestReload();
    }

    protected override void OnDisabled() => player.Loaded -= OnLoaded;

    /// <summary>Also reads the table again, in case it has changed.</summary>
    public void TestReload()
    {
        CinematicManager.Instance.Parse();
        scenes = [.. CinematicManager.Instance.StartingCuts];
        sceneIndex = 0;
        Choose(0);
    }

    /// <param name="step">The number of scenes to move on by.</param>
    public void Choose(int step)
    {
        (sceneIndex, isLoaded) = ((sceneIndex + step + scenes.Length) % scenes.Length, false);
        loadButtonText.text = $"CHAPTER{FirstCut.chapter:00}_SCENE{FirstCut.scene:00}, cut {FirstCut.cut}";
    }

    public void TestButtonLoad() => CinematicManager.Instance.LoadCinematic(FirstCut.chapter, FirstCut.scene, FirstCut.cut);

    void OnLoaded() => isLoaded = true;

    public void TestButtonStart()
    {
        isLoaded = false; // a scene that was played must be loaded again
        cutReloadSlider.SetQuietly(1f);
        CinematicManager.Instance.StartCinematic(FirstCut.chapter, FirstCut.scene, FirstCut.cut);
    }

    public void CutReload(float cut) => player.JumpToCut(FirstCut.cut - 1 + (int)cut);

    public void Skip() => player.OnSkip();

    protected override void OnFrame()
    {
        bool isPlaying = player.IsPlaying;
        m_Running.Active = isPlaying;
        loadButton.IsInteractable(!isPlaying);
        xmlloadButton.IsInteractable(!isPlaying);
        startButton.IsInteractable(isLoaded && !isPlaying);
        var state = (player.CurrentPlayCut - FirstCut.cut + 1, player.TotalCutCount, cutReloadSlider.Value);
        if (!isPlaying || state == shownState) return;
        shownState = state;
        cutSlider.Max = cutReloadSlider.Max = shownState.All;
        cutSlider.SetQuietly(shownState.Cut);
        (currentCutText.text, reloadCutText.text) = ($"{shownState.Cut}/{shownState.All} cut", $"{shownState.Next} cut");
    }

    public void OnClickClose() => Object.Active = false;
}
