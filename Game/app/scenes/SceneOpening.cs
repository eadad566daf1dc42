namespace Plumefrolic;

/// <summary>Plays the film with which the game opens, and leads on to the login.</summary>
public sealed class SceneOpening() : SceneBase("Opening")
{
    const float FadeSeconds = 0.6f;

    SceneObject? screen;

    /// <summary>Experienced players go straight to the login.</summary>
    public static bool ShouldPlay => VideoPlayChecker.Instance.IsNew && !QuestManager.ShouldSkipGuides;

    public static void Enter() => CSceneMgr.Instance.LoadScene(nameof(SceneOpening));

    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        VideoPlayChecker.Instance.SetPlayed();
        BackGroundCamera.Instance.SetCameraEnable(false);
        SoundManager.Instance?.PlayBGMForMenuAndCourse("TITLE", loop: true);
        if (UIManager.Instance is { } manager)
            manager.FadeInOut?.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, FadeSeconds, manager.OverlayCanvasTransform_15!);
        if (UIWindowManager.Instance is { } windows)
            screen = CEngine.ShowPrefabUI(windows.GetRoot(UIWindowBase.EnumUIWindowType.menu), nameof(UI_Opening),
                PathData.UI_PREFAB_PATH, setactive: true);
    }

    protected override void OnExit(SceneBase? newScene) => screen?.Destroy();
}
