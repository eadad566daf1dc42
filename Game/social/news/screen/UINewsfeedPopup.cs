namespace Plumefrolic;

/// <summary>What golfers say about a piece of news that is told already.</summary>
public sealed class UINewsfeedPopup : UINewsfeedTalk
{
    protected override IReadOnlyList<NewsLine> LinesOf(eNEWS_CATEGORY feed) => News.GetTalkAfter(feed);

    /// <summary>Nobody is interrupted.</summary>
    public override bool TouchBackButtonClose() => false;
}
