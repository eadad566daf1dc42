namespace Plumefrolic;

/// <summary>The golfers' comments on a piece of news that was already reported.</summary>
public sealed class UINewsfeedPopup : UINewsfeedTalk
{
    protected override IReadOnlyList<NewsLine> GetLines(eNEWS_CATEGORY feed) => News.GetTalkAfter(feed);

    /// <summary>Can't be closed early.</summary>
    public override bool TouchBackButtonClose() => false;
}
