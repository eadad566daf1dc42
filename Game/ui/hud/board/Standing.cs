namespace Plumefrolic;

/// <summary>A player's position in the ranking, for all kinds of rounds.</summary>
/// <param name="Rank">From 1.</param>
/// <param name="Score">Strokes relative to par; null before the first hole is finished.</param>
public sealed record Standing(int Rank, bool IsMine, string Name, int? Score)
{
    public string ScoreText => Score is { } score ? CUtil.GetParText(score) : "-";

    /// <summary>The ranking, best player first. Equal scores share a rank.</summary>
    public static List<Standing> OfAll()
    {
        var field = new List<Standing>();
        foreach ((bool isMine, string name, int? score) in Room.IsSingleLeagueGame ? OfLeague() : OfRoom())
        {
            int rank = field.Count > 0 && field[^1].Score == score ? field[^1].Rank : field.Count + 1;
            field.Add(new Standing(rank, isMine, name, score));
        }
        return field;
    }

    static IEnumerable<(bool IsMine, string Name, int? Score)> OfRoom()
    {
        Room.SortRank();
        return Room.RankList.Select(static player => (player == Room.m_tMyPlayer, player.DisplayName, ScoreOf(player)));
    }

    static int? ScoreOf(NetPlayer player) => player.mRoundingRecords.mRecords.GetHoleRecordCount() > 0 ? Room.ScoreOf(player) : null;

    static IEnumerable<(bool IsMine, string Name, int? Score)> OfLeague()
    {
        SingleModeData league = League.m_data;
        int round = league.m_currentRoundIndex;
        return league.GetAllPlayerDataForLeaderBoard(round).Select(player =>
            (player.IsMyPlayer(), player.IsMyPlayer() ? Room.m_tMyPlayer.DisplayName : player.TeamName,
                (int?)player.GetRoundTotalScore(round)));
    }
}
