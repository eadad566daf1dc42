namespace Plumefrolic;

/// <summary>The league's paper, on the road of its season. It turns its pages by itself; a touch opens one.</summary>
public sealed class UINewsfeedBanner : InfinityCell<IReadOnlyList<eNEWS_CATEGORY>>
{
    const float UntilNext = 5f;

    public InfinityScrollView banners;
    public Q4Text ReporterName;
    public Image ReporterIcon;

    IReadOnlyList<eNEWS_CATEGORY> feedIndexList = [];
    int shownPage = -1;
    float autoFlipTimer;
    bool isHeld;

    /// <summary>One that comes back into sight is still open at its page.</summary>
    protected override void Show(IReadOnlyList<eNEWS_CATEGORY> pages)
    {
        if (feedIndexList.SequenceEqual(pages)) return;
        News.DrawPlaces();
        (feedIndexList, shownPage) = (pages, -1);
        banners.ChildClear();
        foreach (eNEWS_CATEGORY feed in pages) banners.AddChild(banners.m_CellTemplates[UINewsfeedContent.PatternOf(feed)], feed);
        banners.ReLoadData(resetPosition: true);
        banners.MoveIndex(0, lerp: false);
        banners.BeginScrollCallback = () => isHeld = true; // the player turns it himself
        banners.SnapComplateCallback = () => (isHeld, autoFlipTimer) = (false, 0f);
    }

    protected override void OnFrame()
    {
        if (feedIndexList.Count == 0) return;
        if (shownPage != banners.CurIndex) ShowReporter(shownPage = banners.CurIndex);
        UINewsfeedItem? open = UIWindowManager.Instance?.GetPopup<UINewsfeedItem>();
        if (open is not null && open.Feed != feedIndexList[banners.CurIndex] && feedIndexList.Contains(open.Feed))
            banners.MoveIndex(feedIndexList.ToList().IndexOf(open.Feed), lerp: false); // it has opened by itself
        autoFlipTimer = isHeld || open is not null || Quests.IsPlayingTutorial ? 0f : autoFlipTimer + Clock.RealDelta;
        if (autoFlipTimer > UntilNext) banners.MoveIndex((banners.CurIndex + 1) % feedIndexList.Count, lerp: true);
    }

    void ShowReporter(int page)
    {
        autoFlipTimer = 0f;
        string reporter = News.GetFeed(feedIndexList[page])?.reporterPath ?? "";
        ReporterName.TextKey = reporter;
        NewsfeedPictures.ShowReporter(reporter, ReporterIcon);
    }
}
