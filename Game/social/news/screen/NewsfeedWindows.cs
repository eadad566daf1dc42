namespace Plumefrolic;

static class NewsfeedWindows
{
    /// <summary>Opens the league's paper, unless all of its news are old.</summary>
    public static UIPopupBase? ShowNewsfeedBanner(this UIWindowManager windows)
    {
        if (News.Pages.Count > 0) return windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UINewsfeedBanner));
        windows.ShowInstancePopup("CHAT_NO_NEWS");
        return null;
    }

    /// <summary>Opens a piece of news, and lets golfers talk about it.</summary>
    /// <param name="next">What follows when all is said.</param>
    public static UIPopupBase? ShowNewsfeed(this UIWindowManager windows, eNEWS_CATEGORY feed, Action? next = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "NEWS_FEED_1001", new Metadata { { "feedIndex", feed }, { UIWindowBase.RESERVED_WORD_CLOSE_CALLBACK, next } });

    /// <summary>Lets golfers talk about a piece of news, above the chat that has told it.</summary>
    public static UIPopupBase? ShowNewsfeedTalk(this UIWindowManager windows, eNEWS_CATEGORY feed) =>
        windows.ShowChattingPopup(PathData.UI_PREFAB_PATH, nameof(UINewsfeedPopup), new Metadata { { "feedIndex", feed } });
}
