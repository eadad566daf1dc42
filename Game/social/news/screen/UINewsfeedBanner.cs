namespace Plumefrolic;

/// <summary>
/// The league's paper, page by page. It turns them by itself. Main news that the player hasn't seen open at once, one after the other.
/// </summary>
public sealed class UINewsfeedBanner : UIPopupBase
{
    const float UntilNext = 5f;

    public InfinityScrollView banners;
    public Q4Text ReporterName;
    public Image ReporterIcon;

    IReadOnlyList<eNEWS_CATEGORY> feedIndexList = [];
    int shownPage = -1;
    float autoFlipTimer;
    bool isHeld;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        feedIndexList = News.Pages;
        foreach (eNEWS_CATEGORY feed in feedIndexList) banners.AddChild(banners.m_CellTemplates[UINewsfeedContent.PatternOf(feed)], feed);
        banners.ReLoadData(resetPosition: true);
        banners.MoveIndex(0, lerp: false);
        banners.BeginScrollCallback = () => isHeld = true; // the player turns it himself
        banners.SnapComplateCallback = () => (isHeld, autoFlipTimer) = (false, 0f);
        PlayNext();
    }

    void PlayNext()
    {
        if (this == null || News.Unplayed is not { } feed) return;
        News.MarkPlayed(feed);
        banners.MoveIndex(feedIndexList.ToList().IndexOf(feed), lerp: false);
        UIWindowManager.Instance?.ShowNewsfeed(feed, PlayNext);
        if (feed == eNEWS_CATEGORY.SEASON_OPEN) SoundManager.Instance?.PlayGameSE("SE_UI_SingleMode_GameOpen", 1f);
    }

    protected override void OnFrame()
    {
        if (feedIndexList.Count == 0) return;
        if (shownPage != banners.CurIndex) ShowReporter(shownPage = banners.CurIndex);
        autoFlipTimer = !isHeld && UIWindowManager.Instance?.GetPopup<UINewsfeedItem>() is null ? autoFlipTimer + Clock.RealDelta : 0f;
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
