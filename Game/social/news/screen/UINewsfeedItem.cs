namespace Plumefrolic;

/// <summary>A piece of news, opened: its reporter tells it, and golfers say what they think of it.</summary>
public sealed class UINewsfeedItem : UINewsfeedTalk
{
    public InfinityScrollView m_bannerArtRoot;
    public SceneObject m_bannerBlindImage;

    /// <summary>Holds the reporter's face while he speaks.</summary>
    public SceneObject m_ReporterFrame;
    public Image m_charIcon;

    protected override IReadOnlyList<NewsLine> LinesOf(eNEWS_CATEGORY feed) => News.GetTalk(feed);

    protected override void Prepare()
    {
        m_bannerArtRoot.AddChild(m_bannerArtRoot.m_CellTemplates[UINewsfeedContent.PatternOf(Feed)], Feed);
        m_bannerArtRoot.ReLoadData(resetPosition: true);
    }

    protected override void OnLine(NewsLine line)
    {
        (m_bannerBlindImage.Active, m_ReporterFrame.Active) = (!line.IsReport, line.IsReport);
        if (line.IsReport) NewsfeedPictures.ShowReporter(line.Text.charName, m_charIcon);
    }

    /// <summary>
    /// What closes along with the league's screens, as when a friend has asked the player to a round, leads to no other news.
    /// </summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        if (isAnimationSkip) CloseCallback = null;
        base.OnClose(isForceClose, isAnimationSkip);
    }
}
