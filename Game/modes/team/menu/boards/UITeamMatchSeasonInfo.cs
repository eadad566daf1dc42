/*
 * Shows the season's lists under a row of tabs. Except for the prizes, which come from data
 * already at hand, a tab's Init method requests what is still missing and draws what is there;
 * when the answer arrives, it is stored in a field and drawn by the same Show method. The fields
 * keep the answers while the popup exists, so that switching back needs no new request. Since
 * another subtab or course may be chosen before an answer arrives, the Show methods read the
 * current selection again.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// The lists of the season: the ranking, the prizes, the best golfers per course, and former winners. Each list is requested when it is
/// first opened.
/// </summary>
public sealed class UITeamMatchSeasonInfo : UIPopupBase
{
    /// <summary>The heights available to the list of rates.</summary>
    const float HeightBelowCourses = 394f, HeightBelowTabs = 462f;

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

    /// <summary>
    /// Answers by course number. A null answer is stored too, and since InitRecord checks only for
    /// the key, that course isn't requested again.
    /// </summary>
    readonly Dictionary<int, JsonNode?> courseRates = [];
    /// <summary>
    /// Null until an answer arrives. Parse turns even an unusable answer into an empty list, which
    /// then counts as loaded.
    /// </summary>
    List<TeamRankLine>? allPlayers, friends;
    List<TeamChampion>? champions;
    /// <summary>
    /// Unlike for a course, a null answer counts as missing here and is requested again when the
    /// caddies are next opened.
    /// </summary>
    JsonNode? caddieRates;
    int selectedCourse;
    SecondTicker ticker;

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
            case MENU_ORDER.RANKING:
                InitRanking();
                break;
            case MENU_ORDER.REWARD:
                // The grades are stored from the lowest up, so they are reversed to put the best
                // one first.
                m_rewardRoot.Show([.. TeamMatches.TeamMatchGradeDic.Values.Reverse()],
                    static grade => grade == TeamMatches.GetMyTeamMatchGradeInfo());
                break;
            case MENU_ORDER.RECORD:
                InitRecord();
                break;
            case MENU_ORDER.HALLOFFAME:
                InitHallOfFame();
                break;
        }
    }

    /// <summary>Requests a list, and shows it when it arrives if it is still selected.</summary>
    void RequestList(Action<WebPacketProtocolClient.DelegateAnsPacket> request, Action<JsonNode?> storeAnswer, Action show)
    {
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web); // otherwise the empty list would look like the result
        request(answer =>
        {
            if (this == null) return;
            // Has to come before show, which reads the answer from the fields.
            storeAnswer(answer);
            show();
        });
    }

    void InitRanking()
    {
        int season = TeamMatches.Data.SeasonId;
        bool showsAllPlayers = m_rankingSubTab.Current == 0;
        if (showsAllPlayers && allPlayers is null)
            RequestList(onAnswer => Web.GAME_REQ_TEAMMATCH_RANKING(season, "GLOBAL", onAnswer),
                answer => allPlayers = TeamRankLine.Parse(answer),
                ShowRanking);
        if (!showsAllPlayers && friends is null)
            RequestList(onAnswer => Web.GAME_REQ_TEAMMATCH_FRIEND_RANKING(season, onAnswer), answer => friends = TeamRankLine.Parse(answer),
                ShowRanking);
        // Draws even while a request is under way, so that the rows of the other subtab don't
        // remain until the answer arrives.
        ShowRanking();
    }

    /// <summary>The player's own row is always below the list, and also among the friends after the first match.</summary>
    void ShowRanking()
    {
        // The line from the full ranking comes first; Own replaces it until that list has arrived,
        // or if the player isn't in it.
        TeamRankLine ownLine = allPlayers?.Find(static line => line.IsOwn) ?? TeamRankLine.Own;
        bool showsAllPlayers = m_rankingSubTab.Current == 0;
        // The friends are sorted again with the player among them, equal points by the higher
        // player number, and then counted from 1. For example, a player ranked 57 overall with 200
        // points, between friends with 300 and 100, gets rank 2 here.
        TeamRankLine[] lines = showsAllPlayers ? [.. allPlayers ?? []] : friends is null ? []
            : [.. friends.Concat(ownLine.Rank > 0 ? [ownLine] : []).OrderByDescending(static line => (line.Points, line.Player))
                .Select(static (line, i) => line with { Rank = i + 1 })];
        m_rankingContent.Show(lines, static line => line.IsOwn);
        m_noFriends.Active = friends is not null && !showsAllPlayers && lines.Length == 0;
        // Among friends the row takes its rank from the list above, or 0, shown as a dash, if the
        // player isn't in that list.
        m_myPlayer.Init(showsAllPlayers ? ownLine : Array.Find(lines, static line => line.IsOwn) ?? ownLine with { Rank = 0 });
    }

    void InitRecord()
    {
        IReadOnlyList<int> courses = TeamMatches.TeamMatchAllBuffCoursesSet;
        // 0 means that no course has been chosen yet; without any courses it stays 0.
        if (selectedCourse == 0) selectedCourse = courses.FirstOrDefault();
        bool showsGolfers = m_recordSubTab.Current == 0;
        m_courseTabRoot.Object.Active = showsGolfers;
        List<UITeamMatchCourseTab> tabs = UIUtil.ResizeChildren<UITeamMatchCourseTab>(m_courseTabRoot, courses.Count)[..courses.Count];
        m_courseTitle.text = showsGolfers && TeamMatchStages.FindStageOfCourse(selectedCourse) is { } stage
            ? TeamMatchStages.GetCourseName(stage) : "";
        for (int i = 0; i < courses.Count; i++) tabs[i].Show(courses[i], courses[i] == selectedCourse, ShowCourse);
        m_rateFrame.SizeDelta = m_rateFrame.SizeDelta with { Y = showsGolfers ? HeightBelowCourses : HeightBelowTabs };
        if (!showsGolfers) UIUtil.ChangeSprite("Icons/", "back-kites", m_courseBG);
        else if (TeamMatchStages.FindStageOfCourse(selectedCourse) is { } courseStage)
            UIUtil.ChangeSprite(PathData.IMAGE_STORY_PATH, $"{courseStage.mCourseImage}_LOADING", m_courseBG);
        // A copy, because selectedCourse may change before the answer arrives, and the rates would
        // then be stored under the wrong course.
        int requestedCourse = selectedCourse;
        if (showsGolfers && !courseRates.ContainsKey(requestedCourse))
            RequestList(onAnswer => Web.GAME_REQ_TEAMMATCH_CHARACTER_WIN_RATE((uint)requestedCourse, onAnswer),
                answer => courseRates[requestedCourse] = answer, ShowRates);
        if (!showsGolfers && caddieRates is null)
            RequestList(onAnswer => Web.GAME_REQ_TEAMMATCH_CADDIE_WIN_RATE(onAnswer), answer => caddieRates = answer, ShowRates);
        ShowRates();
    }

    void ShowCourse(int newCourse)
    {
        selectedCourse = newCourse;
        InitRecord();
    }

    /// <summary>
    /// Entries without data come last. If the request failed, the list is empty, so that it doesn't look as if nobody had ever won.
    /// </summary>
    void ShowRates()
    {
        if (m_recordSubTab.Current == 0)
            Show(courseRates.GetValueOrDefault(selectedCourse), Golfers.ActiveCharacters, static golfer =>
                new TeamWinner(Golfers.GetSlotInfo(golfer)?.icon ?? "", $"figure-{golfer}", Golfers.GetSlotInfo(golfer)?.name ?? ""));
        else Show(caddieRates, TeamMatches.TeamMatchBuffCaddieDic.Values.Select(static row => row.seasonCaddie), static caddie =>
            CCaddieData.Instance.GetCaddie(caddie) is { } row
                ? new TeamWinner(row.cardimage, row.cardimage, row.name) : new TeamWinner("", "", ""));

        // Golfers and caddies share this method and differ in the enum that the IDs are parsed
        // into. The rows come from the candidates, not from the answer, so a candidate whose entry
        // is missing or unreadable still appears, with a rate of 0.
        void Show<T>(JsonNode? answer, IEnumerable<T> candidates, Func<T, TeamWinner> createWinner) where T : struct, Enum
        {
            Dictionary<T, float> rates = [];
            JsonArray entries = answer as JsonArray ?? [];
            foreach (JsonObject entry in entries.OfType<JsonObject>())
                if (Enum.TryParse($"{entry["ID"]}", out T candidate)
                    && float.TryParse($"{entry["winRate"]}", System.Globalization.CultureInfo.InvariantCulture, out float percent))
                    rates[candidate] = percent;
            m_rateRoot.ChildClear();
            // The sort is stable, so candidates with equal rates keep their order. With rates of
            // 40, 55 and none, the places are 1 for 55, 2 for 40 and 3 for the one without data.
            // The first place uses template 1, the others template 0.
            foreach ((int i, T candidate) in candidates.OrderByDescending(candidate => rates.GetValueOrDefault(candidate)).Index())
                if (entries.Count > 0)
                    m_rateRoot.AddChild(m_rateRoot.m_CellTemplates[i == 0 ? 1 : 0],
                        new TeamWinRate(createWinner(candidate), rates.GetValueOrDefault(candidate), i + 1));
            m_rateRoot.ReLoadData(resetPosition: true);
        }
    }

    void InitHallOfFame()
    {
        if (champions is null)
            RequestList(static onAnswer => Web.GAME_REQ_TEAMMATCH_SEASON_WINNER(onAnswer), answer => champions = TeamChampion.Parse(answer),
                ShowChampions);
        ShowChampions();
    }

    void ShowChampions() => m_hallOfFameRoot.Show(champions ?? []);

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        m_seasonTimer.text = TeamMatchManager.GetTeamMatchRemainTimeText(TeamMatches.GetTeamMatchSeasonTime(false));
    }
}
