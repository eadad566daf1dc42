namespace Plumefrolic;

/// <summary>
/// The league's newspaper: what has happened in the season, reported by caddies and discussed by golfers. News disappears after a number of
/// league rounds.
/// </summary>
public sealed partial class NewsfeedManager : Singleton<NewsfeedManager>
{
    const string SaveName = "Newsfeed";
    const int MaxDraw = 99;

    IReadOnlyDictionary<eNEWS_CATEGORY, Newsfeed> feeds = new Dictionary<eNEWS_CATEGORY, Newsfeed>();
    IReadOnlyList<NewsfeedRule> rules = [];
    ILookup<int, NewsfeedText> talks = Enumerable.Empty<NewsfeedText>().ToLookup(static line => line.dialog_group);
    IReadOnlyList<NewsfeedAdCostume> adverts = [];
    NewsfeedBook? savedBook;

    protected override void OnInstance()
    {
        feeds = BinaryParser.StartLoadData<Newsfeed>("NEWS_FEED_TABLE_data")
            .DistinctBy(static row => row.id).ToDictionary(static row => row.id);
        rules = [.. BinaryParser.StartLoadData<NewsfeedRule>("NEWS_FEED_RULE_TABLE_data").DistinctBy(static row => row.id)];
        talks = BinaryParser.StartLoadData<NewsfeedText>("CHARACTER_TALK_TABLE_data").ToLookup(static line => line.dialog_group);
        adverts = BinaryParser.StartLoadData<NewsfeedAdCostume>("NEWS_FEED_AD_COSTUME_TABLE_data", autoArray: true);
    }

    /// <summary>Forgets the newspaper for another player.</summary>
    public void ResetMemoryData() => savedBook = null;

    /// <summary>Deletes the newspaper when the player starts over, because the first season may have the number of an old one.</summary>
    public static void OnAccountReset() => Saves.Delete(SaveName);

    /// <summary>The news of the current season. Between two seasons, those of the last one can still be read.</summary>
    public NewsfeedBook Book
    {
        get
        {
            savedBook ??= Saves.Load<NewsfeedBook>(SaveName) ?? new NewsfeedBook();
            if (League.SeasonId != 0 && savedBook.SeasonId != League.SeasonId) CreateFeedDB();
            return savedBook;
        }
    }

    public Newsfeed? GetFeed(eNEWS_CATEGORY feed) => feeds.GetValueOrDefault(feed);

    public IReadOnlyList<string> GetAdvert(eNEWS_CATEGORY feed) => adverts.FirstOrDefault(row => row.id == feed)?.imagePath ?? [];

    NewsfeedRule? FindRule(eNEWS_CATEGORY feed) => rules.FirstOrDefault(rule => rule.id == feed);

    /// <summary>Starts the news of a new season.</summary>
    void CreateFeedDB()
    {
        savedBook = new NewsfeedBook { SeasonId = League.SeasonId };
        Chat.ClearNews();
        eNEWS_CATEGORY opening = League.IsPostSeason ? eNEWS_CATEGORY.POST_SEASON_OPEN : rules.FirstOrDefault()?.id ?? 0;
        // the season was started on another device
        if (LeagueData.GetCompleteCount(eSINGLE_GAME_TYPE.NULL) > 0) AddEntry(opening, isPlayed: true);
        else InsertIntoFeedDB(opening);
        SetADIntoFeedDB();
    }

    void Save() => Saves.Save(SaveName, Book);

    /// <summary>The news that can be read, the main news first.</summary>
    public IReadOnlyList<eNEWS_CATEGORY> Pages => [.. from entry in Book.Feeds
        where entry.Left > 0 && IsStillTrue(entry.Feed)
        let rule = FindRule(entry.Feed)
        where rule is not null // old news may no longer exist
        orderby rule.type, rule.index
        select entry.Feed];

    /// <summary>The first main news that the player hasn't seen.</summary>
    public eNEWS_CATEGORY? NextUnseenNews =>
        Pages.Where(feed => FindRule(feed)!.type == eNEWS_TYPE.MAIN && !Book.Feeds.Find(entry => entry.Feed == feed)!.IsPlayed)
        .Select(static feed => (eNEWS_CATEGORY?)feed).FirstOrDefault();

    /// <summary>Adds a piece of news and announces it in the chat, unless it already exists or doesn't apply to the player.</summary>
    public void InsertIntoFeedDB(eNEWS_CATEGORY feed, bool isPlayed = false)
    {
        if (AddEntry(feed, isPlayed) && FindRule(feed)!.category_type != eNEWS_CATEGORY_TYPE.AD) Chat.AnnounceNews(feed);
    }

    /// <returns>Whether it was added.</returns>
    bool AddEntry(eNEWS_CATEGORY feed, bool isPlayed)
    {
        if (Book.Feeds.Exists(entry => entry.Feed == feed) || FindRule(feed) is not { } rule || !feeds.ContainsKey(feed)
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

    /// <summary>Adds an advertisement by chance.</summary>
    void SetADIntoFeedDB()
    {
        int draw = RandomSource.Shared.Range(1, MaxDraw + 1);
        foreach (NewsfeedRule rule in rules.Where(static rule => rule.category_type == eNEWS_CATEGORY_TYPE.AD)
            .OrderBy(static rule => rule.id))
        {
            draw -= rule.rate;
            if (draw > 0) continue;
            InsertIntoFeedDB(rule.id);
            return;
        }
    }

    /// <summary>
    /// Called after a round of the league. The news about the player's lead is kept, because it appears only once in a season.
    /// </summary>
    void CheckAndDecreaseViewcountDB()
    {
        foreach (NewsfeedEntry entry in Book.Feeds) entry.Left--;
        Book.Feeds.RemoveAll(static entry => entry.Left <= 0 && entry.Feed != eNEWS_CATEGORY.SEASON_TOP);
    }

    /// <summary>Everything that is said about a piece of news, in its order.</summary>
    public IReadOnlyList<NewsLine> GetTalk(eNEWS_CATEGORY feed)
    {
        if (FindRule(feed) is not { } rule || GetFeed(feed) is not { } news) return [];
        IEnumerable<NewsLine> report = news.prefabTextData.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(key => new NewsLine(new NewsfeedText
            {
                charName = news.reporterPath, desc = key, leftCharState = eNEWS_CHAR_STATE.NULL,
                rightCharState = eNEWS_CHAR_STATE.NULL
            }, IsReport: true));
        return [.. GetConversation(rule.drama_before), .. report, .. GetConversation(rule.drama_after)];
    }

    /// <summary>The golfers' comments after the report.</summary>
    public IReadOnlyList<NewsLine> GetTalkAfter(eNEWS_CATEGORY feed) =>
        FindRule(feed) is { } rule && GetFeed(feed) is not null ? [.. GetConversation(rule.drama_after)] : [];

    IEnumerable<NewsLine> GetConversation(int group) => talks[group].Select(static line => new NewsLine(line, IsReport: false));
}
