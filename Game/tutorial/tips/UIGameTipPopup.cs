namespace Plumefrolic;

/// <summary>A tip in a few pictures, with a line for each.</summary>
public sealed class UIGameTipPopup : UIPopupBase
{
    public UIRect m_PageRoot;
    public Q4Text description;
    public SceneObject arrowLeft;
    public SceneObject arrowRight;

    /// <summary>A mark for each page; those after the first are copies of it.</summary>
    public UITipPageMark pageInfo;

    GameTipPopupData? gameTipPopupData;
    SceneObject[] pageList = [];
    List<UITipPageMark> marks = [];

    public int CurrentPage { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        (EnableBackgroundClose, EnableBackButtonTouchClose) = (false, true);
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        gameTipPopupData = GameTipPopupData.Find(metadata.Get("id", 0u));
        InitPage();
    }

    void InitPage()
    {
        if (gameTipPopupData is not { } tip || CEngine.ShowPrefabUI(m_PageRoot, tip.name, PathData.UI_PREFAB_PATH, setactive: true) is not { } pages) return;
        pageList = [.. pages.Transform.Children.Select(static page => page.Object)];
        marks = UIUtil.ResizeChildren<UITipPageMark>(pageInfo.Transform.Parent!, tip.textKeys.Length);
        SetPage(0);
    }

    public void SetPage(int page)
    {
        if (gameTipPopupData is not { } tip) return;
        int last = tip.textKeys.Length - 1;
        CurrentPage = Math.Clamp(page, 0, last);
        UIUtil.ShowOnly(pageList, CurrentPage);
        for (int i = 0; i < marks.Count; i++) marks[i].m_Shown.Active = i == CurrentPage;
        description.TextKey = tip.textKeys[CurrentPage];
        (arrowLeft.Active, arrowRight.Active) = (CurrentPage > 0, CurrentPage < last);
    }

    public void OnClickNext() => SetPage(CurrentPage + 1);

    public void OnClickPrev() => SetPage(CurrentPage - 1);

    public void OnClickClose() => OnClose();
}
