namespace Q4;

/// <summary>
/// The single league: a season of rounds against rivals, then the finals of the best. The server stores the player's results and pays the
/// prizes; the rivals' results are calculated on the device.
/// </summary>
public sealed partial class SingleModeManager : Singleton<SingleModeManager>
{
    const string SaveName = "SingleModeData";

    /// <summary>The division that everybody may play in.</summary>
    const byte START_DIVISION_INDEX = 1;

    /// <summary>The last place that is celebrated, whatever the number of players.</summary>
    const int LastGoodPlace = 10;

    public SingleModeData m_data { get; private set; } = null!;

    protected override void OnInstance() => Begin(new LeagueSeason());

    public int SeasonId => m_data.SeasonId;

    /// <summary>Whether the player can start a season: there is none, or its prizes have been collected.</summary>
    public bool NewSeason => SeasonId == 0 || m_data.Season.IsOver;

    public bool IsPostSeason => m_data.PostSeasonMode;

    /// <summary>The highest division that the player has opened.</summary>
    public byte MaxDivisionIndex { get; private set; } = START_DIVISION_INDEX;

    /// <summary>The last season after which the player has been told of a new one; -1 for none.</summary>
    public int NewSeasonAnnouncedAfter { get; set; } = -1;

    /// <summary>The division chosen for the next season.</summary>
    public SingleLeagueTable? SelectedDivision { get; set; }
    public eSINGLE_LEAGUE_TYPE SelectedType { get; set; }

    /// <summary>The round that the player last looked at or repeated. The deck has as many places as it allows.</summary>
    public SingleLeagueGame? SelectedGame { get; set; }

    /// <summary>The kind of rounds that the league's menu shows.</summary>
    public eSINGLE_GAME_TYPE TogglePos { get; set; }

    public bool IsOpenDivision(int division) => division <= Math.Max(MaxDivisionIndex, START_DIVISION_INDEX);

    public void Begin(LeagueSeason season)
    {
        m_data = new SingleModeData(season);
        TogglePos = eSINGLE_GAME_TYPE.REGULAR;
        LeagueGear.Refresh();
    }

    /// <summary>Does nothing while a restored season is incomplete, because the saved file still has data that it needs.</summary>
    public void Save()
    {
        if (SeasonId != 0 || !NeedsMembers) Saves.Save(SaveName, m_data.Season);
    }

    /// <summary>The files for a report to the makers about a season.</summary>
    public static string[] SavedFiles => LocalSaveManager.GetFilePaths(SaveName);

    /// <summary>The round that is played, or null.</summary>
    public SingleLeagueGame? GetCurrentSingleLeagueGame() => m_data.CurrentGame;

    /// <summary>The stage of the current round; 0 without a round.</summary>
    public uint CurrentStageId => GetCurrentSingleLeagueGame()?.GetStageIndex(m_data.Season.StageSeed) ?? 0;

    public SingleLeaguePlayer? MyPlayerData => m_data.MyPlayer;

    /// <summary>The player's place in the running round, from 1.</summary>
    public int GetMyTotalRankByScore() => Math.Max(MyPlayerData?.GetRoundLastRank(m_data.m_currentRoundIndex) ?? 1, 1);

    /// <summary>Whether the player's place in the current round is good enough to celebrate.</summary>
    public bool HasGoodPlace => GetMyTotalRankByScore() <= LastGoodPlace;

    /// <summary>The opponent in the current match; null in other rounds.</summary>
    public SingleLeaguePlayer? Opponent => GetCurrentSingleLeagueGame() is { } game ? FindOpponent(game) : null;

    SingleLeaguePlayer? FindOpponent(SingleLeagueGame game) => game.IsMatchPlay
        ? GetGroupPlayers(game, GetMyGroupNum(game)).FirstOrDefault(static player => player.m_playerIndex != 0) : null;

    public void StartRound(SingleLeagueGame game)
    {
        m_data.StartRound(game);
        Save();
    }

    /// <summary>A hole of a league game is over.</summary>
    /// <param name="holeIndex">From 0.</param>
    public void AddHoleResult(int holeIndex, int score, eRESULT result)
    {
        m_data.AddHole(holeIndex, score, result);
        Save();
    }

    /// <summary>The player's opponents in a round: the rivals nearest in the table, or the opponent of a match.</summary>
    /// <param name="group">From 0.</param>
    public IReadOnlyList<SingleLeaguePlayer> GetGroupPlayers(SingleLeagueGame game, int group)
    {
        if (game.IsMatchPlay)
            return m_data.Phase.GetPairs(game.game_index) is var pairs && group < pairs.Count ? [pairs[group].First, pairs[group].Second]
                : [];
        return [.. m_data.Phase.GetPlayers(game.game_index).Skip(group * (game.play_member_count + 1)).Take(game.play_member_count + 1)];
    }

    public int GetMyGroupNum(SingleLeagueGame game)
    {
        if (game.IsMatchPlay) return Math.Max(m_data.Phase.GetPairs(game.game_index).FindIndex(static pair => pair.First.m_playerIndex == 0
            || pair.Second.m_playerIndex == 0), 0);
        return Math.Max(m_data.Phase.GetPlayers(game.game_index).FindIndex(static player => player.m_playerIndex == 0), 0)
            / (game.play_member_count + 1);
    }

    public int GetMaxGroupNumber(SingleLeagueGame game) => game.IsMatchPlay ? m_data.Phase.GetPairs(game.game_index).Count
        : (m_data.Phase.GetPlayers(game.game_index).Count + game.play_member_count) / (game.play_member_count + 1);
}
