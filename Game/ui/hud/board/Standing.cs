using Q4.GAME;

namespace Plumefrolic;

/// <summary>How one player of the field stands, whatever kind of round it is.</summary>
/// <param name="Rank">From 1.</param>
/// <param name="Score">Strokes over par; null before the first hole is finished.</param>
/// <param name="Golfer">Null where nobody sees who plays.</param>
/// <param name="LastHole">What the last hole came to.</param>
public sealed record Standing(int Rank, bool IsMine, string Name, int? Score)
{
    public eCHAR_TYPE? Golfer { get; init; }

    public Record? LastHole { get; init; }

    public float BirdPoints { get; init; }

    /// <summary>Plays on the own side, where sides play.</summary>
    public bool IsAlly { get; init; }

    static RoomManager Room => RoomManager.Instance;

    public string ScoreText => Score is { } score ? CUtil.GetParText(score) : "-";

    /// <summary>The best player first.</summary>
    public static List<Standing> OfAll() => Room.IsSingleLeagueGame ? OfLeague() : OfRoom();

    static List<Standing> OfRoom()
    {
        Room.SortRank();
        IEnumerable<NetPlayer> players = Room.IsReplayMode ? Room.RankList.OfType<NetReplayPlayer>() : Room.RankList;
        return [.. players.Select(static (player, place) => new Standing(place + 1, player == UIScoreBoard.Shown, player.ShownName, ScoreOf(player.mRoundingRecords))
        {
            Golfer = player.CharType, LastHole = player.mRoundingRecords.mRecords.GetLastHoleRecord(),
            BirdPoints = player.mRoundingRecords.TotalBirdPoint, IsAlly = Room.m_GameRuleType == eGAME_RULE.STROKE_TEAM && player.IsAlly,
        })];
    }

    static int? ScoreOf(RoundingRecord round) => round.mRecords.GetHoleRecordCount() > 0 ? round.TotalScore : null;

    /// <summary>Players of the league with equal scores share a rank.</summary>
    static List<Standing> OfLeague()
    {
        SingleModeData league = SingleModeManager.Instance.m_data;
        int round = league.m_currentRoundIndex;
        bool begins = CTerrain.Instance.GetHoleIndex() <= 1;
        var field = new List<Standing>();
        foreach (SingleLeaguePlayer player in league.GetAllPlayerDataForLeaderBoard(round))
        {
            int score = player.GetRoundTotalScore(round);
            bool level = !begins && field.Count > 0 && field[^1].Score == score;
            field.Add(new Standing(level ? field[^1].Rank : field.Count + 1, player.IsMyPlayer(),
                player.IsMyPlayer() ? Room.m_tMyPlayer.ShownName : player.TeamName, begins ? null : score)
            {
                Golfer = player.IsMyPlayer() ? Room.m_tMyPlayer.CharType : null,
            });
        }
        return field;
    }
}
