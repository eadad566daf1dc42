namespace Plumefrolic;

/// <summary>Who leads the league: by places, in the records, in the cup and in the finals.</summary>
public sealed class UI_SinglePopupRank : UIPopupBase
{
    public Q4Toggle m_Regular;
    public Q4Toggle m_Record;
    public Q4Toggle m_Cup;
    public Q4Toggle m_Post;
    public InfinityScrollView m_ScrollView;
    public SceneObject contents_record;
    public UI_SingleCupRankView contents_cup;
    public Image m_Badge;
    public Q4Text m_Division;
    public Lettering m_Place;
    public Lettering m_Points;
    public Lettering m_ToFirst;
    public Q4Text m_Opens;

    /// <summary>The opacity of the shade if this opens on top of a window of the same size.</summary>
    const float ShadeOpacityOverWindow = 0.75f;

    static SingleModeData LeagueData => League.m_data;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata.Get("InGamePopup", false)) BackgroundAlphaControl?.backgroundAlpha = ShadeOpacityOverWindow;
        Q4Toggle[] tabs = [m_Regular, m_Record, m_Cup, m_Post];
        (m_Cup.Object.Active, m_Post.Object.Active) = (LeagueData.ExistCupMatch, LeagueData.PostSeasonMode);
        m_Regular.Object.Active = m_Record.Object.Active = !LeagueData.OnlyPostSeason;
        int firstPanel = (int)metadata.Get("tabMode", eSINGLE_RANK_PANEL_LIST.REGULAR);
        for (int i = 0; i < tabs.Length; i++)
        {
            var panel = (eSINGLE_RANK_PANEL_LIST)i;
            tabs[i].SetQuietly(i == firstPanel);
            tabs[i].Changed.Add(isOn => TabAction(isOn, panel));
        }
        TabAction(true, (eSINGLE_RANK_PANEL_LIST)firstPanel);
    }

    void TabAction(bool isOn, eSINGLE_RANK_PANEL_LIST panel)
    {
        if (!isOn) return;
        m_ScrollView.Object.Active = panel is eSINGLE_RANK_PANEL_LIST.REGULAR or eSINGLE_RANK_PANEL_LIST.POST;
        contents_record.Active = panel == eSINGLE_RANK_PANEL_LIST.RECORD;
        contents_cup.Object.Active = panel == eSINGLE_RANK_PANEL_LIST.CUP;
        if (m_ScrollView.Object.Active) ShowRanks(panel == eSINGLE_RANK_PANEL_LIST.POST);
        else if (contents_record.Active) ShowRecords(contents_record);
        else contents_cup.SetUI();
        ShowOwnRank(panel == eSINGLE_RANK_PANEL_LIST.POST);
    }

    /// <summary>
    /// A line is drawn below the last place that qualifies for the finals. In the finals, lines separate the players who left after each
    /// round, because they may have more points than those above. Before the first round, only the prizes for the places are shown.
    /// </summary>
    void ShowRanks(bool isPost)
    {
        LeaguePhase phase = isPost ? LeagueData.Phase : LeagueData.Regular;
        uint reward = League.GetSingleLeagueTable(LeagueData.Division)?.GetLeagueReward(LeagueData.Season.Type, isPost) ?? 0;
        bool isPlayed = phase.Players.Any(static player => player.TotalRankPoint > 0);
        SingleLeagueGame? firstScoringGame = phase.Games.FirstOrDefault(static game => game.rank_point != 0);
        uint lastQualifyingRank = isPost ? 0 : League.GetSingleLeagueTable(LeagueData.Division)?.GetPostRank(LeagueData.Season.Type) ?? 0;
        m_ScrollView.ChildClear();
        for (int i = 0; i < phase.Players.Count; i++)
        {
            if (i == lastQualifyingRank && lastQualifyingRank > 0)
                m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[1], CTextData.GetTextFormat("LEAGUE_CUT_LINE", lastQualifyingRank));
            SingleLeaguePlayer player = phase.Players[i];
            if (i > 0 && phase.FindEliminationRound(player) is { } round && round != phase.FindEliminationRound(phase.Players[i - 1]))
                m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[1], CTextData.GetTextFormat("LEAGUE_OUT_LINE", round));
            bool isTied = i > 0 && phase.Players[i - 1].m_totalRankByPoint == player.m_totalRankByPoint;
            uint pointsToEarn = firstScoringGame is null ? 0 : League.GetRankPointAtGame(firstScoringGame, (uint)i + 1);
            m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[0], isPlayed
                ? new LeagueRankLine(player, player.m_totalRankByPoint, isTied, reward)
                : new LeagueRankLine(null, i + 1, IsTied: false, reward) { PointsToEarn = pointsToEarn });
        }
        m_ScrollView.ReLoadData(resetPosition: true);
        m_ScrollView.MoveIndex(isPlayed ? phase.Players.FindIndex(static player => player.IsMyPlayer()) : -1, lerp: false);
    }

    /// <summary>Shows the records and their holders, in at least six tiles.</summary>
    public static void ShowRecords(SceneObject parent)
    {
        IReadOnlyList<SingleLeagueRecordRanking> rankings = SingleLeagueRecordManager.Instance.GetRankings(LeagueData.Division);
        List<UI_SingleLeagueRecordSlot> slots = UIUtil.ResizeChildren<UI_SingleLeagueRecordSlot>(parent.Transform, rankings.Count);
        for (int i = 0; i < rankings.Count; i++) slots[i].Init(rankings[i]);
    }

    void ShowOwnRank(bool isPost)
    {
        LeaguePhase phase = isPost ? LeagueData.Phase : LeagueData.Regular;
        UIUtil.ChangeSprite("Icons/", $"league-{LeagueData.Division}", m_Badge);
        m_Division.text = LeagueTexts.Division(LeagueData.Division);
        int points = phase.MyPlayer?.TotalRankPoint ?? 0;
        m_Place.Content = points > 0 ? $"{phase.MyPlayer?.m_totalRankByPoint}" : "-";
        m_Points.Content = $"{points}";
        int toFirst = phase.Players[0].TotalRankPoint - points;
        m_ToFirst.Content = toFirst < 0 ? "-" : $"{toFirst}"; // a player who is out of the finals may have more points than the leader
        m_Opens.text = isPost || League.IsOpenDivision(LeagueData.Division + 1)
            || League.GetSingleLeagueTable((byte)(LeagueData.Division + 1)) is null ? ""
            : CTextData.GetTextFormat("LEAGUE_OPENS_NEXT", League.GetSingleLeagueTable(LeagueData.Division)!.open_rank);
    }

    public void OnClickClose() => OnClose();
}

public enum eSINGLE_RANK_PANEL_LIST
{
    REGULAR = 0,
    RECORD = 1,
    CUP = 2,
    POST = 3,
}

/// <summary>A line of the league's table.</summary>
/// <param name="Player">Null for a place that nobody has yet.</param>
/// <param name="Reward">The list of prizes for places.</param>
public sealed record LeagueRankLine(SingleLeaguePlayer? Player, int Rank, bool IsTied, uint Reward)
{
    /// <summary>The points for this place in the first round; only shown before that round.</summary>
    public uint PointsToEarn { get; init; }
}
