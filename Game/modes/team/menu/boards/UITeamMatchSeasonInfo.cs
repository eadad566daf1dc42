using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// The lists of the season: the ranking, the prizes, the best golfers per course, and former winners. Each list is requested when it is
/// first opened.
/// </summary>
public sealed class UITeamMatchSeasonInfo : UIPopupBase
{
    /// <summary>The heights available to the list of rates.</summary>
    const float BelowCourses = 394f, BelowTabs = 462f;

    enum MENU_ORDER
    {
        RANKING,
        REWARD,
        RECORD,
        HALLOFFAME,
    }

    public UITabs m_infoTabs;

    /// <summary>Everybody, or friends.</summary>
    public UITabs m_rankingSubTab;

    /// <summary>Switches between golfers and caddies.</summary>
    public UITabs m_recordSubTab;
    public InfinityScrollView m_rankingContent;
    public UITeamMatchRankingPlayer m_myPlayer;
    public SceneObject m_noFriends;
    public InfinityScrollView m_rewardRoot;
    public InfinityScrollView m_rateRoot;
    public UIRect m_courseTabRoot;
    public Q4Text m_courseTitle;

    /// <summary>The frame of the list of rates. It is higher for caddies, which have no choice of courses.</summary>
    public UIRect m_rateFrame;

    /// <summary>The shown course, behind the rates.</summary>
    public Image m_courseBG;
    public InfinityScrollView m_hallOfFameRoot;
    public Q4Text m_seasonTimer;

    readonly Dictionary<int, JsonNode?> courseRates = [];
    List<TeamRankLine>? everybody, friends;
    List<TeamChampion>? champions;
    JsonNode? caddieRates;
    int course;
    SecondTicker clock;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_infoTabs.Chosen.Add(ChangeTab);
        m_rankingSubTab.Chosen.Add(_ => InitRanking());
        m_recordSubTab.Chosen.Add(_ => InitRecord());
        InitRanking();
    }

    void ChangeTab(int tab)
    {
        switch ((MENU_ORDER)tab)
        {
            case MENU_ORDER.RANKING: InitRanking(); break;
            case MENU_ORDER.REWARD:
                m_rewardRoot.Show([.. TeamMatches.TeamMatchGradeDic.Values.Reverse()],
                static grade => grade == TeamMatches.GetMyTeamMatchGradeInfo()); break;
            case MENU_ORDER.RECORD: InitRecord(); break;
            case MENU_ORDER.HALLOFFAME: InitHallOfFame(); break;
        }
    }

    /// <summary>Requests a list, and shows it when it arrives if it is still selected.</summary>
    void Ask(Action<WebPacketProtocolClient.DelegateAnsPacket> question, Action<JsonNode?> take, Action show)
    {
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web); // otherwise the empty list would look like the result
        question(answer =>
        {
            if (this == null) return;
            take(answer);
            show();
        });
    }

    void InitRanking()
    {
        int season = TeamMatches.Data.SeasonId;
        bool isAll = m_rankingSubTab.Current == 0;
        if (isAll && everybody is null)
            Ask(take => Web.GAME_REQ_TEAMMATCH_RANKING(season, "GLOBAL", take), answer => everybody = TeamRankLine.Read(answer),
                ShowRanking);
        if (!isAll && friends is null)
            Ask(take => Web.GAME_REQ_TEAMMATCH_FRIEND_RANKING(season, take), answer => friends = TeamRankLine.Read(answer), ShowRanking);
        ShowRanking();
    }

    /// <summary>The player's own row is always below the list, and also among the friends after the first match.</summary>
    void ShowRanking()
    {
        TeamRankLine own = everybody?.Find(static line => line.IsOwn) ?? TeamRankLine.Own;
        bool isAll = m_rankingSubTab.Current == 0;
        TeamRankLine[] shown = isAll ? [.. everybody ?? []] : friends is null ? []
            : [.. friends.Concat(own.Rank > 0 ? [own] : []).OrderByDescending(static line => (line.Points, line.Player))
                .Select(static (line, i) => line with { Rank = i + 1 })];
        m_rankingContent.Show(shown, static line => line.IsOwn);
        m_noFriends.Active = friends is not null && !isAll && shown.Length == 0;
        m_myPlayer.Init(isAll ? own : Array.Find(shown, static line => line.IsOwn) ?? own with { Rank = 0 });
    }

    void InitRecord()
    {
        IReadOnlyList<int> courses = TeamMatches.TeamMatchAllBuffCoursesSet;
        if (course == 0) course = courses.FirstOrDefault();
        bool isGolfers = m_recordSubTab.Current == 0;
        m_courseTabRoot.Object.Active = isGolfers;
        List<UITeamMatchCourseTab> tabs = UIUtil.ResizeChildren<UITeamMatchCourseTab>(m_courseTabRoot, courses.Count)[..courses.Count];
        m_courseTitle.text = isGolfers && TeamMatchStages.OfCourse(course) is { } stage ? TeamMatchStages.NameOf(stage) : "";
        for (int i = 0; i < courses.Count; i++) tabs[i].Show(courses[i], courses[i] == course, ShowCourse);
        m_rateFrame.SizeDelta = m_rateFrame.SizeDelta with { Y = isGolfers ? BelowCourses : BelowTabs };
        if (!isGolfers) UIUtil.ChangeSprite("Icons/", "back-kites", m_courseBG);
        else if (TeamMatchStages.OfCourse(course) is { } place)
            UIUtil.ChangeSprite(PathData.IMAGE_STORY_PATH, $"{place.mCourseImage}_LOADING", m_courseBG);
        int asked = course;
        if (isGolfers && !courseRates.ContainsKey(asked))
            Ask(take => Web.GAME_REQ_TEAMMATCH_CHARACTER_WIN_RATE((uint)asked, take), answer => courseRates[asked] = answer, ShowRates);
        if (!isGolfers && caddieRates is null)
            Ask(take => Web.GAME_REQ_TEAMMATCH_CADDIE_WIN_RATE(take), answer => caddieRates = answer, ShowRates);
        ShowRates();
    }

    void ShowCourse(int shown)
    {
        course = shown;
        InitRecord();
    }

    /// <summary>
    /// Entries without data come last. If the request failed, the list is empty, so that it doesn't look as if nobody had ever won.
    /// </summary>
    void ShowRates()
    {
        if (m_recordSubTab.Current == 0)
            Show(courseRates.GetValueOrDefault(course), Golfers.ActiveCharacters, static golfer =>
                new TeamWinner(Golfers.GetSlotInfo(golfer)?.icon ?? "", $"figure-{golfer}", Golfers.GetSlotInfo(golfer)?.name ?? ""));
        else Show(caddieRates, TeamMatches.TeamMatchBuffCaddieDic.Values.Select(static row => row.seasonCaddie), static caddie =>
            CCaddieData.Instance.GetCaddie(caddie) is { } row
                ? new TeamWinner(row.cardimage, row.cardimage, row.name) : new TeamWinner("", "", ""));

        void Show<T>(JsonNode? answer, IEnumerable<T> all, Func<T, TeamWinner> look) where T : struct, Enum
        {
            Dictionary<T, float> rates = [];
            JsonArray told = answer as JsonArray ?? [];
            foreach (JsonObject rate in told.OfType<JsonObject>())
                if (Enum.TryParse($"{rate["ID"]}", out T who)
                    && float.TryParse($"{rate["winRate"]}", System.Globalization.CultureInfo.InvariantCulture,
                        out float percent)) rates[who] = percent;
            m_rateRoot.ChildClear();
            foreach ((int i, T who) in all.OrderByDescending(who => rates.GetValueOrDefault(who)).Index())
                if (told.Count > 0)
                    m_rateRoot.AddChild(m_rateRoot.m_CellTemplates[i == 0 ? 1 : 0],
                        new TeamWinRate(look(who), rates.GetValueOrDefault(who), i + 1));
            m_rateRoot.ReLoadData(resetPosition: true);
        }
    }

    void InitHallOfFame()
    {
        if (champions is null)
            Ask(static take => Web.GAME_REQ_TEAMMATCH_SEASON_WINNER(take), answer => champions = TeamChampion.Read(answer), ShowChampions);
        ShowChampions();
    }

    void ShowChampions() => m_hallOfFameRoot.Show(champions ?? []);

    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        m_seasonTimer.text = TeamMatchManager.GetTeamMatchRemainTimeText(TeamMatches.GetTeamMatchSeasonTime(false));
    }
}
