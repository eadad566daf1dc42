namespace Q4;

/// <summary>The part of the loading screen that names the course and gives a tip.</summary>
public sealed class UILoadingTip : Component
{
    public UIRect tipContents;
    public Q4Text tipText;
    public Q4Text moving;
    public Q4Text mapName;
    public Image infoicon;

    /// <summary>The background of the tip and the destination's name; hidden without them.</summary>
    public SceneObject tipPlate;
    public SceneObject wayPlate;

    string shownPrefabName = "";

    public void SetActiveUI(LOADING_STATE state)
    {
        tipPlate.Active = state is not (LOADING_STATE.BUILT_IN_CONTENT or LOADING_STATE.HOLE_MOVE or LOADING_STATE.HOLE_END);
        wayPlate.Active = state is >= LOADING_STATE.BUILT_IN_CONTENT and <= LOADING_STATE.ENTER_INGAME or LOADING_STATE.EXIT_INGAME;
    }

    public void SetLoadingUI(LoadingUIData? data) => mapName.text = CTextData.GetText(data?.mapName);

    /// <summary>Keeps the panel if the next tip uses the same template.</summary>
    public void SetTipContents(LoadingTipPrefab panel)
    {
        if (panel.prefabname != shownPrefabName || tipContents.ChildCount == 0)
        {
            ResetTipContents();
            shownPrefabName = panel.prefabname;
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_" + panel.prefabname)?.Create(tipContents);
        }
        tipContents.Object.GetInChildren<UILoadingContentsTipBase>()?.Init(panel);
    }

    public void SetTipUI(TipData tip, bool showsIcon)
    {
        tipText.text = CTextData.GetText(tip.tipTextKey);
        infoicon.Object.Active = showsIcon;
    }

    public void ResetTipContents()
    {
        for (int i = tipContents.ChildCount - 1; i >= 0; i--) tipContents.Child(i).Object.Destroy();
    }
}
