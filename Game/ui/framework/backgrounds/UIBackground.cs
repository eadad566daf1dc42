namespace Plumefrolic;

/// <summary>The loading picture between two scenes: where it goes, and a tip for the way.</summary>
public sealed class UIBackground : SingletonMono<UIBackground>
{
    const string Screen = "UI_Loading";

    SceneObject? shown;

    /// <param name="sceneName">The hole that is being loaded; empty on the way to the clubhouse.</param>
    public void StartLoadingScreen(string sceneName)
    {
        if (shown is not null || UIManager.Instance is not { } manager) return;
        shown = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + Screen)?.Make(manager.OverlayCanvasTransform_15);
        if (shown is null) return;
        shown.Transform.SiblingIndex = 0;
        if (shown.GetBelow<UILoadingTip>(hidden: true) is not { } tip) return;
        bool toCourse = sceneName.Length > 0;
        LOADING_STATE state = toCourse ? LOADING_STATE.ENTER_INGAME : LOADING_STATE.EXIT_INGAME;
        CLoadingUIData data = CLoadingUIData.Instance;
        LoadingUIData map = data.GetLoadingUIData(toCourse ? sceneName[..3] : "LOBBY");
        shown.GetBelow<LoadingPicture>()?.Show(map);
        TipData advice = data.GetTipDataAsRandomByLevel(state);
        tip.SetActiveUI(state);
        tip.SetLoadingUI(map);
        LoadingTipPrefab panel = data.GetPrefabData(advice.prefab_id);
        tip.SetTipContents(panel);
        tip.SetTipUI(advice, showsIcon: !panel.prefabname.Contains("DIALOGUE"));
    }

    public void EndScreenEffect()
    {
        shown?.Destroy();
        shown = null;
    }
}
