using Q4.GAME;

namespace Plumefrolic;

/// <summary>How one player of the field stands, whatever kind of round it is.</summary>
/// <param name="Rank">From 1.</param>
/// <param name="Score">Strokes over par; null before the first hole is finished.</param>
public sealed record Standing(int Rank, bool IsMine, string Name, int? Score)
{
    public string ScoreText => Score is { } score ? CUtil.GetParText(score) : "-";

    /// <summary>The best player first.</summary>
    public static List<Standing> OfAll() => Room.IsSingleLeagueGame ? OfLeague() : OfRoom();

    static List<Standing> OfRoom()
    {
        Room.SortRank();
        return [.. Room.RankList.Select(static (player, place) =>
            new Standing(place + 1, player == Room.m_tMyPlayer, player.ShownName, ScoreOf(player.mRoundingRecords)))];
    }

    static int? ScoreOf(RoundingRecord round) => round.mRecords.GetHoleRecordCount() > 0 ? round.TotalScore : null;

    /// <summary>Players of the league with equal scores share a rank.</summary>
    static List<Standing> OfLeague()
    {
        SingleModeData league = League.m_data;
        int round = league.m_currentRoundIndex;
        var field = new List<Standing>();
        foreach (SingleLeaguePlayer player in league.GetAllPlayerDataForLeaderBoard(round))
        {
            int score = player.GetRoundTotalScore(round);
            int rank = field.Count > 0 && field[^1].Score == score ? field[^1].Rank : field.Count + 1;
            string name = player.IsMyPlayer() ? Room.m_tMyPlayer.ShownName : player.TeamName;
            field.Add(new Standing(rank, player.IsMyPlayer(), name, score));
        }
        return field;
    }
}
