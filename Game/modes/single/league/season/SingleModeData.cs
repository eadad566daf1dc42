namespace Q4;

/// <summary>
/// The season of the single league: its players, rounds and places. Only <see cref="LeagueSeason"/> is saved; everything else is calculated
/// from it.
/// </summary>
public sealed partial class SingleModeData
{
    readonly LeagueSimulator simulator;
    readonly LeaguePhase regular;
    LeaguePhase? post;

    public SingleModeData(LeagueSeason season)
    {
        Season = season;
        simulator = new LeagueSimulator(season.Id, season.StageSeed,
            season.HasAlbatross ? RivalScoring.ALBATROSS : season.IsSteady ? RivalScoring.STEADY : RivalScoring.FORM);
        List<SingleLeaguePlayer> players = [.. season.Members.Select(static (member, index) => new SingleLeaguePlayer
        {
            m_playerIndex = (ushort)index, userVexaKey = member.Key, TeamName = member.Name, m_totalRankByPoint = (byte)(index + 1),
        })];
        bool onlyPost = season.Type == eSINGLE_LEAGUE_TYPE.POST;
        regular = new LeaguePhase(simulator, onlyPost ? [] : League.GetGames(Table?.GetGroupIndex(season.Type, post: false) ?? 0), players);
        RecalculateRanks();
    }

    public LeagueSeason Season { get; }

    SingleLeagueTable? Table => League.GetSingleLeagueTable(Season.Division);

    public int SeasonId => Season.Id;

    public byte Division => Season.Division;

    /// <summary>The regular season, which is still available during the finals.</summary>
    public LeaguePhase Regular => regular;

    /// <summary>Null before the finals.</summary>
    public LeaguePhase? Post => post;

    public LeaguePhase Phase => post ?? regular;

    public bool PostSeasonMode => Season.IsPost;

    public bool OnlyPostSeason => Season.Type == eSINGLE_LEAGUE_TYPE.POST;

    /// <summary>The best place first.</summary>
    public List<SingleLeaguePlayer> Players => Phase.Players;

    public SingleLeaguePlayer? MyPlayer => Phase.MyPlayer;

    public SingleLeaguePlayer? MyPlayerForRegularResult => regular.MyPlayer;

    public ushort m_currentRoundIndex => Season.Round;

    /// <summary>The current or last round; null without a season.</summary>
    public SingleLeagueGame? CurrentGame => GetGame(Season.Round);

    public SingleLeagueGame? GetGame(int round) => Phase.Games.FirstOrDefault(game => game.game_index == round);

    /// <summary>Calculates all places from the best results, and shows the progress of the current try.</summary>
    public void RecalculateRanks()
    {
        regular.Recalculate(Season.Regular);
        if (Season.IsPost)
        {
            post ??= CreatePostSeason();
            post.Recalculate(Season.Post);
        }
        if (Season.Running is { IsOver: false } currentTry && CurrentGame is { } game) UpdateTryRanks(game, currentTry);
    }

    /// <summary>The best players of the season continue with the points that they have.</summary>
    LeaguePhase CreatePostSeason()
    {
        int count = OnlyPostSeason ? Players.Count : (int)(Table?.GetPostRank(Season.Type) ?? 0);
        return new LeaguePhase(simulator, League.GetGames(Table?.GetGroupIndex(Season.Type, post: true) ?? 0),
        [
            .. regular.Players.Take(count).Select(static player => new SingleLeaguePlayer
            {
                m_playerIndex = player.m_playerIndex, userVexaKey = player.userVexaKey, TeamName = player.TeamName,
                m_tempRankPoint = player.TotalRankPoint, m_totalRankByPoint = player.m_totalRankByPoint,
            }),
        ]);
    }

    /// <summary>The finals begin.</summary>
    public void ConvertToPost()
    {
        Season.IsPost = true;
        (Season.Running, Season.Round) = (null, 0);
        RecalculateRanks();
        RefreshRank();
    }

    /// <summary>Marks the player's current place as shown.</summary>
    public void RefreshRank() => Season.PrevRank = Season.NewRank = Rank;

    /// <summary>The player's place; 0 without one.</summary>
    byte Rank => MyPlayer?.m_totalRankByPoint ?? 0;

    public ushort m_prevRanking => Season.PrevRank;

    public ushort m_newRanking => Season.NewRank;

    /// <summary>Whether the player's place has improved since it was last shown. Cups and events have separate tables.</summary>
    public bool CheckRankPopup() => Season.NewRank < Season.PrevRank
        && CurrentGame is { game_type: eSINGLE_GAME_TYPE.REGULAR or eSINGLE_GAME_TYPE.POST } && GetSingleLeagueRankChangeList().Count == 2;

    public void RefreshPrevRank() => Season.PrevRank = Season.NewRank;

    /// <summary>The player and the rival who was overtaken or has overtaken the player; empty without rivals.</summary>
    public IReadOnlyList<SingleLeaguePlayer> GetSingleLeagueRankChangeList()
    {
        int ownIndex = Players.FindIndex(static player => player.IsMyPlayer());
        int rivalIndex = Season.NewRank < Season.PrevRank ? ownIndex + 1 : ownIndex - 1;
        return ownIndex >= 0 && rivalIndex >= 0 && rivalIndex < Players.Count ? [Players[ownIndex], Players[rivalIndex]] : [];
    }

    public SingleLeagueResult GetResult(int round) => Season.Results.GetValueOrDefault((ushort)round) ?? SingleLeagueResult.None;

    /// <summary>How often the player has finished a round.</summary>
    public int GetTryCount(int round) => GetResult(round).Tries;

    /// <summary>The best score first.</summary>
    public IEnumerable<SingleLeaguePlayer> GetAllPlayerDataForLeaderBoard(int roundIndex) => Phase.GetPlayers((ushort)roundIndex)
        .OrderBy(player => player.GetRoundTotalScore(roundIndex)).ThenBy(static player => player.m_playerIndex);
}
