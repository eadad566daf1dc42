namespace Plumefrolic;

/// <summary>
/// The league's paper: what has happened in the season, told by caddies and talked about by golfers. Every round of the league makes its
/// news a little older.
/// </summary>
public sealed partial class NewsfeedManager : Singleton<NewsfeedManager>
{
    const string SaveName = "Newsfeed";
    const int Draws = 99;

    IReadOnlyDictionary<eNEWS_CATEGORY, Newsfeed> feeds = new Dictionary<eNEWS_CATEGORY, Newsfeed>();
    IReadOnlyList<NewsfeedRule> rules = [];
    ILookup<int, NewsfeedText> talks = Enumerable.Empty<NewsfeedText>().ToLookup(static line => line.dialog_group);
    IReadOnlyList<NewsfeedAdCostume> adverts = [];
    NewsfeedBook? kept;

    protected override void OnInstance()
    {
        feeds = BinaryParser.StartLoadData<Newsfeed>("NEWS_FEED_TABLE_data")
            .DistinctBy(static row => row.id).ToDictionary(static row => row.id);
        rules = [.. BinaryParser.StartLoadData<NewsfeedRule>("NEWS_FEED_RULE_TABLE_data").DistinctBy(static row => row.id)];
        talks = BinaryParser.StartLoadData<NewsfeedText>("CHARACTER_TALK_TABLE_data").ToLookup(static line => line.dialog_group);
        adverts = BinaryParser.StartLoadData<NewsfeedAdCostume>("NEWS_FEED_AD_COSTUME_TABLE_data", autoArray: true);
    }

    /// <summary>Another player logs in, who has his own paper.</summary>
    public void ResetMemoryData() => kept = null;

    /// <summary>The player begins anew. His first season may have the number of one whose paper is still here.</summary>
    public static void OnAccountReset() => Saves.Delete(SaveName);

    /// <summary>That of the running season. Between two seasons the last one's can still be talked about.</summary>
    public NewsfeedBook Book
    {
        get
        {
            kept ??= Saves.Load<NewsfeedBook>(SaveName) ?? new NewsfeedBook();
            if (League.SeasonId != 0 && kept.SeasonId != League.SeasonId) CreateFeedDB();
            return kept;
        }
    }

    public Newsfeed? GetFeed(eNEWS_CATEGORY feed) => feeds.GetValueOrDefault(feed);

    public IReadOnlyList<string> GetAdvert(eNEWS_CATEGORY feed) => adverts.FirstOrDefault(row => row.id == feed)?.imagePath ?? [];

    NewsfeedRule? RuleOf(eNEWS_CATEGORY feed) => rules.FirstOrDefault(rule => rule.id == feed);

    /// <summary>A season begins.</summary>
    void CreateFeedDB()
    {
        kept = new NewsfeedBook { SeasonId = League.SeasonId };
        Chat.ForgetNews();
        eNEWS_CATEGORY opening = League.IsPostSeason ? eNEWS_CATEGORY.POST_SEASON_OPEN : rules.FirstOrDefault()?.id ?? 0;
        if (Season.GetCompleteCount(eSINGLE_GAME_TYPE.NULL) > 0) Write(opening, isPlayed: true); // it was begun on another device
        else InsertIntoFeedDB(opening);
        SetADIntoFeedDB();
    }

    void Save() => Saves.Save(SaveName, Book);

    /// <summary>What can be read, the main news first.</summary>
    public IReadOnlyList<eNEWS_CATEGORY> Pages => [.. from entry in Book.Feeds
        where entry.Left > 0 && IsStillTrue(entry.Feed)
        let rule = RuleOf(entry.Feed)
        where rule is not null // an old paper may tell what no longer exists
        orderby rule.type, rule.index
        select entry.Feed];

    /// <summary>The first of the main news that the player hasn't seen.</summary>
    public eNEWS_CATEGORY? Unplayed =>
        Pages.Where(feed => RuleOf(feed)!.type == eNEWS_TYPE.MAIN && !Book.Feeds.Find(entry => entry.Feed == feed)!.IsPlayed)
        .Select(static feed => (eNEWS_CATEGORY?)feed).FirstOrDefault();

    /// <summary>Adds a piece of news, and tells of it in the chat, unless it is there already or doesn't concern the player.</summary>
    public void InsertIntoFeedDB(eNEWS_CATEGORY feed, bool isPlayed = false)
    {
        if (Write(feed, isPlayed) && RuleOf(feed)!.category_type != eNEWS_CATEGORY_TYPE.AD) Chat.TellOfNews(feed);
    }

    /// <returns>Whether it is news.</returns>
    bool Write(eNEWS_CATEGORY feed, bool isPlayed)
    {
        if (Book.Feeds.Exists(entry => entry.Feed == feed) || RuleOf(feed) is not { } rule || !feeds.ContainsKey(feed)
            || !IsStillTrue(feed)) return false;
        Book.Feeds.Add(new NewsfeedEntry { Feed = feed, IsPlayed = isPlayed, Left = rule.view_count });
        Save();
        return true;
    }

    public void MarkPlayed(eNEWS_CATEGORY feed)
    {
        if (Book.Feeds.Find(entry => entry.Feed == feed) is not { IsPlayed: false } entry) return;
        entry.IsPlayed = true;
        Save();
    }

    /// <summary>Maybe something that is to be had gets into the paper.</summary>
    void SetADIntoFeedDB()
    {
        int draw = RandomSource.Shared.Range(1, Draws + 1);
        foreach (NewsfeedRule rule in rules.Where(static rule => rule.category_type == eNEWS_CATEGORY_TYPE.AD)
            .OrderBy(static rule => rule.id))
        {
            draw -= rule.rate;
            if (draw > 0) continue;
            InsertIntoFeedDB(rule.id);
            return;
        }
    }

    /// <summary>A round of the league is over. Who leads is told once a season.</summary>
    void CheckAndDecreaseViewcountDB()
    {
        foreach (NewsfeedEntry entry in Book.Feeds) entry.Left--;
        Book.Feeds.RemoveAll(static entry => entry.Left <= 0 && entry.Feed != eNEWS_CATEGORY.SEASON_TOP);
    }

    /// <summary>Everything that is said about a piece of news, in its order.</summary>
    public IReadOnlyList<NewsLine> GetTalk(eNEWS_CATEGORY feed)
    {
        if (RuleOf(feed) is not { } rule || GetFeed(feed) is not { } news) return [];
        IEnumerable<NewsLine> report = news.prefabTextData.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(key => new NewsLine(new NewsfeedText
            {
                charName = news.reporterPath, desc = key, leftCharState = eNEWS_CHAR_STATE.NULL,
                rightCharState = eNEWS_CHAR_STATE.NULL
            }, IsReport: true));
        return [.. TalkOf(rule.drama_before), .. report, .. TalkOf(rule.drama_after)];
    }

    /// <summary>What golfers say when the reporter is done.</summary>
    public IReadOnlyList<NewsLine> GetTalkAfter(eNEWS_CATEGORY feed) =>
        RuleOf(feed) is { } rule && GetFeed(feed) is not null ? [.. TalkOf(rule.drama_after)] : [];

    IEnumerable<NewsLine> TalkOf(int group) => talks[group].Select(static line => new NewsLine(line, IsReport: false));
}
