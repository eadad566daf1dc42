namespace Plumefrolic;

/// <summary>A player's position in the ranking, for all kinds of rounds.</summary>
/// <param name="Rank">From 1.</param>
/// <param name="Score">Strokes relative to par; null before the first hole is finished.</param>
public sealed record Standing(int Rank, bool IsMine, string Name, int? Score)
{
    public string ScoreText => Score is { } score ? CUtil.GetParText(score) : "-";

    /// <summary>The ranking, best player first. Equal scores share a rank.</summary>
    public static List<Standing> GetStandings()
    {
        var standings = new List<Standing>();
        foreach ((bool isMine, string name, int? score) in Room.IsSingleLeagueGame ? GetLeagueScores() : GetRoomScores())
        {
            int rank = standings.Count > 0 && standings[^1].Score == score ? standings[^1].Rank : standings.Count + 1;
            standings.Add(new Standing(rank, isMine, name, score));
        }
        return standings;
    }

    static IEnumerable<(bool IsMine, string Name, int? Score)> GetRoomScores()
    {
        Room.SortRank();
        return Room.RankList.Select(static player => (player == Room.m_tMyPlayer, player.DisplayName, GetScore(player)));
    }

    static int? GetScore(NetPlayer player) => player.mRoundingRecords.mRecords.GetHoleRecordCount() > 0 ? Room.GetScore(player) : null;

    static IEnumerable<(bool IsMine, string Name, int? Score)> GetLeagueScores()
    {
        SingleModeData league = League.m_data;
        int round = league.m_currentRoundIndex;
        return league.GetAllPlayerDataForLeaderBoard(round).Select(player =>
            (player.IsMyPlayer(), player.IsMyPlayer() ? Room.m_tMyPlayer.DisplayName : player.TeamName,
                (int?)player.GetRoundTotalScore(round)));
    }
}
