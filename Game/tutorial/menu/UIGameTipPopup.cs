namespace Plumefrolic;

/// <summary>Explains a lesson with pictures. If it is opened from the menu, the player can also start the lesson.</summary>
public sealed class UIGameTipPopup : UIPopupBase
{
    const float MenuScale = 0.92f;

    /// <summary>The heights of the panel, with and without its lower part.</summary>
    const float Height = 596f, PagesHeight = 506f;

    public SceneObject arrowLeft;
    public SceneObject arrowRight;
    public UIRect pages;
    public Q4Text description;

    /// <summary>The mark for the first page, which is the template for the others.</summary>
    public UITipPageMark pageInfo;

    public UIRect panel;
    public SceneObject bottom;
    public Q4Text memberTitle;
    public Image memberIcon;

    uint actId;
    GameTipPopupData? data;
    IReadOnlyList<Transform> pageList = [];
    List<UITipPageMark> marks = [];

    public int CurrentPage { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        actId = metadata.Get("id", 0u);
        data = Quests.GameTipPopupDataList.FirstOrDefault(pages => pages.id == actId);
        bottom.Active = metadata.Get("isOpenGameTipMenu", false);
        panel.SetHeight(bottom.Active ? Height : PagesHeight);
        if (bottom.Active)
        {
            Transform.LocalScale = new System.Numerics.Vector3(MenuScale);
            ShowGolfer();
        }
        InitPage();
    }

    void ShowGolfer()
    {
        eCHAR_TYPE golfer = CEngine.LessonGolfer;
        UIUtil.ShowGolferIcon(golfer, memberIcon);
        memberTitle.Content =
            CTextData.GetTextFormat("LESSON_GOLFER", Golfers.GetSlotInfo(golfer) is { } slot ? CTextData.GetText(slot.name) : "");
    }

    void InitPage()
    {
        arrowLeft.Active = arrowRight.Active = false;
        if (data is null || CEngine.ShowPrefabUI(pages, data.name, PathData.UI_PREFAB_PATH, setactive: true) is not { } pageSet) return;
        pageList = pageSet.Transform.Children;
        marks = UIUtil.ResizeChildren<UITipPageMark>(pageInfo.Transform.Parent!, data.textKeys.Length);
        SetPage(0);
    }

    void SetPage(int page)
    {
        if (data is null || pageList.Count == 0) return;
        int last = Math.Min(data.textKeys.Length, pageList.Count) - 1;
        CurrentPage = Math.Clamp(page, 0, last);
        for (int i = 0; i < pageList.Count; i++) pageList[i].Object.Active = i == CurrentPage;
        description.TextKey = data.textKeys[CurrentPage];
        arrowLeft.Active = CurrentPage > 0;
        arrowRight.Active = CurrentPage < last;
        for (int i = 0; i < marks.Count; i++) marks[i].m_Shown.Active = i == CurrentPage;
    }

    public void OnClickNext() => SetPage(CurrentPage + 1);

    public void OnClickPrev() => SetPage(CurrentPage - 1);

    public void OnClickClose() => OnClose();

    public void OnClickMemberChange()
    {
        UIPopupBase? choice = UIWindowManager.Instance?.ShowCharacterSelectPopup(eDeckType.practice);
        if (choice is not null) choice.CloseCallback += ShowGolfer;
    }

    public void OnClickStart() => Story.GetTutorialAct(actId)?.Start();
}
