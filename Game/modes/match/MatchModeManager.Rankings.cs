using System.Text.Json.Nodes;

namespace Q4;

/// <content>The rankings, as last sent by the web server.</content>
public sealed partial class MatchModeManager
{
    readonly Dictionary<eMATCH_RAKING_TYPE, SortedList<int, MatchRankingInfo>> rankings = [];
    readonly Dictionary<eMATCH_RECORD_SEAOSN, float[]> records = [];

    /// <summary>Places among all; 0 for none.</summary>
    public int m_nMyRank, m_nOtherPlayerRank;

    /// <summary>The share of players who are as good or better, in percent.</summary>
    public float m_nMyRankPercentage, m_nOtherPlayerRankPercentage;

    /// <summary>Clears the player's results before another account logs in.</summary>
    public void ResetMemoryData()
    {
        records.Clear();
        (mMatchInfo, mPreviousMatchInfo, PreviousRank, m_bIsShowGradeInfo) = (null, null, 0, false);
        (m_nMyRank, m_nMyRankPercentage) = (0, 0f);
        (SeasonInit, SeasonInitErrorCount, mNewSeasonInfo) = (false, 0, null);
        MatchCoinEarned = false;
        ClearPendingRewards();
    }

    /// <summary>The players by their places.</summary>
    public IReadOnlyDictionary<int, MatchRankingInfo> GetRanking(eMATCH_RAKING_TYPE type) => rankings.GetValueOrDefault(type) ?? [];

    /// <summary>The world rank, which also decides the grades on a country's board; 0 if the player isn't on the list.</summary>
    public int GetWorldRank(long player) => player == Login.playerID && m_nMyRank > 0 ? m_nMyRank
        : GetRanking(eMATCH_RAKING_TYPE.GLOBAL).FirstOrDefault(entry => entry.Value.vexaKey == player).Key;

    /// <summary>The boards will be requested again. Old ranks must not be compared as if they were current.</summary>
    public void ForgetRankings() => rankings.Clear();

    /// <summary>A player of whom something is missing leaves his place empty.</summary>
    public void SetRanking(eMATCH_RAKING_TYPE type, JsonArray? answer)
    {
        SortedList<int, MatchRankingInfo> ranking = rankings[type] = [];
        foreach ((int index, JsonNode? entry) in (answer ?? []).Index())
            if (ReadPlayer(entry) is { } player) ranking[index + 1] = player;
    }

    static MatchRankingInfo? ReadPlayer(JsonNode? entry) =>
        entry is JsonObject && entry["userId"] is { } name && long.TryParse($"{entry["vexaKey"]}", out long key)
            && entry["score"] is JsonValue score && score.TryGetValue(out double points)
            ? new MatchRankingInfo($"{name}", key, (int)points, (eCHAR_TYPE)ReadCount(entry, "leaderCharIndex")) : null;

    /// <summary>The best players of the past seasons, the newest season first.</summary>
    public IReadOnlyList<MatchChampions> Champions { get; private set; } = [];

    /// <summary>Seasons of which something is missing are left out.</summary>
    public void SetChampions(JsonNode? answer) => Champions = [.. (answer as JsonArray ?? [])
        .Where(static season => season is JsonObject && season["date"] is not null && season["ranker"] is JsonArray)
        .Select(static season => new MatchChampions($"{season!["date"]}", [.. season["ranker"]!.AsArray().Select(static ranker =>
            (long.TryParse($"{ranker?["vexaKey"]}", out long player) ? player : 0, $"{ranker?["userId"]}"))]))];

    /// <summary>From master on, the player's grade depends on the rank.</summary>
    /// <param name="answer">Without a place, the player has none.</param>
    public void SetUserRank(bool isMyRank, JsonNode? answer)
    {
        int rank = ReadCount(answer, "rank"), players = ReadCount(answer, "totalRankCnt");
        float percentage = players > 0 ? MathF.Round(100f * rank / players, 2) : 0f;
        if (isMyRank) (m_nMyRank, m_nMyRankPercentage) = (rank, percentage);
        else (m_nOtherPlayerRank, m_nOtherPlayerRankPercentage) = (rank, percentage);
        if (!isMyRank) return;
        if (mMatchInfo is { grade: >= eMATCH_GRADE.MASTER } info && GetMatchGradeRuleByRanking(rank) is { } rule) info.grade = rule.grade;
        Changes.Mark();
    }

    /// <summary>The statistics by <see cref="eMATCH_RECORD"/>; null until the server has sent them.</summary>
    public IReadOnlyList<float>? GetMatchRecord(eMATCH_RECORD_SEAOSN season) => records.GetValueOrDefault(season);

    public void SetMatchRecord(eMATCH_RECORD_SEAOSN season, JsonNode? answer)
    {
        if (answer is not JsonObject || !answer.AsObject().ContainsKey("playHoleCnt")) return;
        int holes = ReadCount(answer, "playHoleCnt");
        var record = records[season] = new float[Enum.GetValues<eMATCH_RECORD>().Length];
        record[(int)eMATCH_RECORD.WIN_RATE] = 100f * GetFraction("totalWinCnt", ReadCount(answer, "totalRoundCnt"));
        record[(int)eMATCH_RECORD.PERFECT_RATE] = 100f * GetFraction("perfectShotCnt", ReadCount(answer, "totalShotCnt"));
        record[(int)eMATCH_RECORD.FAIRWAY_RATE] = 100f * GetFraction("totalFairWayCnt", holes);
        record[(int)eMATCH_RECORD.GREEN_RATE] = 100f * GetFraction("totalNiceOnGreenCnt", holes);
        record[(int)eMATCH_RECORD.SHOT_AVERAGE_COUNT] = GetFraction("totalScore", holes);
        record[(int)eMATCH_RECORD.PLAY_HOLE_COUNT] = holes;

        float GetFraction(string partName, int total) => total < 1 ? 0f : (float)ReadCount(answer, partName) / total;
    }

    static int ReadCount(JsonNode? answer, string name) =>
        answer is JsonObject && answer[name] is JsonValue value && value.TryGetValue(out double count) ? (int)count : 0;
}
