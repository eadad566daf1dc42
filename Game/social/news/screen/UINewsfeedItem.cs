namespace Plumefrolic;

/// <summary>An opened piece of news: a reporter tells it, and golfers comment on it.</summary>
public sealed class UINewsfeedItem : UINewsfeedTalk
{
    public InfinityScrollView m_bannerArtRoot;
    public SceneObject m_bannerBlindImage;

    /// <summary>Contains the reporter's face while the reporter speaks.</summary>
    public SceneObject m_ReporterFrame;
    public Image m_charIcon;

    protected override IReadOnlyList<NewsLine> GetLines(eNEWS_CATEGORY feed) => News.GetTalk(feed);

    protected override void Prepare()
    {
        m_bannerArtRoot.AddChild(m_bannerArtRoot.m_CellTemplates[UINewsfeedContent.GetTemplateIndex(Feed)], Feed);
        m_bannerArtRoot.ReLoadData(resetPosition: true);
    }

    protected override void OnLine(NewsLine line)
    {
        (m_bannerBlindImage.Active, m_ReporterFrame.Active) = (!line.IsReport, line.IsReport);
        if (line.IsReport) NewsfeedPictures.ShowReporter(line.Text.charName, m_charIcon);
    }

    /// <summary>
    /// If it closes together with the league's menus, for example because a friend has invited the player, no other news follows.
    /// </summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        if (isAnimationSkip) CloseCallback = null;
        base.OnClose(isForceClose, isAnimationSkip);
    }
}
