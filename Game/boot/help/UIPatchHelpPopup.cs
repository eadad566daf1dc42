namespace Plumefrolic;

/// <summary>Teaches golf in pictures while new content downloads. The mini-game is paused meanwhile.</summary>
public sealed class UIPatchHelpPopup : Component
{
    /// <summary>The lessons whose pages are shown, one after the other.</summary>
    public string[] m_Topics = [];

    public Q4Text m_titleText;
    public Q4Text m_pageCountText;
    public Q4Text m_pageDescriptionText;
    public UIRect m_imageRootTransform;
    public PatchMiniGame m_Game;

    readonly List<(string Topic, SceneObject Picture)> pages = [];
    int m_currentPageIndex;
    KeyInputGate keys;

    protected override void OnCreated()
    {
        foreach (string topic in m_Topics)
            if (CEngine.ShowPrefabUI(m_imageRootTransform, $"UI_TIP_{topic}", PathData.UI_PREFAB_PATH, setactive: true) is { } lesson)
                pages.AddRange(lesson.Transform.Children.Select(page => (topic, page.Object)));
    }

    protected override void OnEnabled()
    {
        m_Game.Enabled = false;
        SetPage(0);
    }

    protected override void OnDisabled() => m_Game.Enabled = true;

    protected override void OnFrame()
    {
        if (!keys.IsOpen(isCovered: AssetBundleDownloader.Instance is { IsAsking: true })) return;
        if (Input.Pressed(Key.Left)) OnClickLeft();
        else if (Input.Pressed(Key.Right)) OnClickRight();
        else if (Input.Pressed(Key.Back)) Close();
    }

    public void Open() => Object.Active = true;

    public void Close() => Object.Active = false;

    /// <summary>After the last page comes the first.</summary>
    void SetPage(int pageIndex)
    {
        m_currentPageIndex = (pageIndex + pages.Count) % pages.Count;
        for (int i = 0; i < pages.Count; i++) pages[i].Picture.Active = i == m_currentPageIndex;
        m_titleText.TextKey = $"TEACH_{pages[m_currentPageIndex].Topic}";
        m_pageCountText.text = $"{m_currentPageIndex + 1} / {pages.Count}";
        m_pageDescriptionText.TextKey = $"PATCH_TUTORIAL_HELP_{m_currentPageIndex + 1:00}";
    }

    public void OnClickLeft() => SetPage(m_currentPageIndex - 1);

    public void OnClickRight() => SetPage(m_currentPageIndex + 1);
}
