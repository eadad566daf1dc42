using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>The best players of the season.</content>
public sealed partial class MinigameManager
{
    const int RankCount = 5;

    readonly List<MinigameRankInfo> m_minigameRankList = [];

    /// <summary>The metres of the last whole round, by the server's count.</summary>
    public float TotalDistance { get; set; }

    /// <summary>From the first place on.</summary>
    public IReadOnlyList<MinigameRankInfo> RankList => m_minigameRankList;

    public void SetMinigameRankList(IEnumerable<MinigameRankInfo> list)
    {
        m_minigameRankList.Clear();
        m_minigameRankList.AddRange(list);
        for (int i = 0; i < m_minigameRankList.Count; i++) m_minigameRankList[i].rank = (uint)i + 1;
    }

    /// <summary>Asks for the ranks, then goes on with or without them.</summary>
    public void RequestRanks(Action onDone) => Web.GAME_REQ_MINIGAME_RANK(m_minigameInfo.periodKey, RankCount, answer =>
    {
        SetMinigameRankList((answer as JsonArray ?? []).Select(entry => ParseRankInfo(entry, SeasonStart)).OfType<MinigameRankInfo>());
        onDone();
    }, _ => onDone());

    /// <param name="seasonStart">The first day of the season. Records count their time from the start of its month.</param>
    internal static MinigameRankInfo? ParseRankInfo(JsonNode? entry, DateTime seasonStart) =>
        entry is JsonObject && entry["teamName"] is { } name
        && long.TryParse($"{entry["VexaKey"]}", out long key) && int.TryParse($"{entry["Score"]}", out int score)
            ? new MinigameRankInfo
            {
                vexaKey = key, teamName = $"{name}", bestScore = score,
                rankingRegisterTime = seasonStart.AddDays(1 - seasonStart.Day).AddSeconds(XMLUtil.TryParse<int>($"{entry["Time"]}")),
                leader = int.TryParse($"{entry["leader"]}", out int leader) ? (eCHAR_TYPE)leader : eCHAR_TYPE.D01,
            }
            : null;

    /// <summary>After a season that the player has seen, a window shows the player's place and prize, once.</summary>
    public void ShowLastSeasonResult()
    {
        string key = ServerFolder.GetSettingKey($"MINIGAME_SEASON_{Login.playerID}");
        (int season, int rule) = (m_minigameInfo.periodKey, m_minigameInfo.ruleId);
        string[] savedValues = Settings.Current.GetString(key).Split(' ');
        if (savedValues is not [var savedSeason, var savedRule] || !int.TryParse(savedSeason, out int lastSeason)
            || !int.TryParse(savedRule, out int lastRule))
            (lastSeason, lastRule) = (season, rule);
        if (lastSeason >= season)
        {
            if (season > 0) Settings.Current.Set(key, $"{season} {rule}");
            return;
        }
        Web.GAME_REQ_MINIGAME_RANK(lastSeason, RankCount, answer =>
        {
            Settings.Current.Set(key, $"{season} {rule}");
            int rank = 1 + (answer as JsonArray ?? []).Select(entry => ParseRankInfo(entry, SeasonStart))
                .ToList().FindIndex(static entry => entry?.myPlayer == true);
            if (rank > 0 && rewards.FirstOrDefault(row => row.id == lastRule && row.scoreType == SCORE_TYPE.RANKING
                && rank >= row.rewardRecordMin && rank <= row.rewardRecordMax) is { } prize)
                Windows.ShowPopupMinigameReward(lastRule, (uint)rank, prize);
        }, static _ => { });
    }

    /// <summary>Whether a distance beats one of the best.</summary>
    public bool IsTop5(float distanceRecord) =>
        distanceRecord == 0f || m_minigameRankList.Exists(entry => entry.bestScore / 1000f > distanceRecord);

    /// <summary>The player's own rank; 0 for none.</summary>
    public uint GetCurrentMyRank() => m_minigameRankList.FindLast(static entry => entry.myPlayer)?.rank ?? 0;
}
