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
    public void RequestRanks(Action done) => Web.GAME_REQ_MINIGAME_RANK(m_minigameInfo.periodKey, RankCount, answer =>
    {
        SetMinigameRankList((answer as JsonArray ?? []).Select(entry => Read(entry, FirstDay)).OfType<MinigameRankInfo>());
        done();
    }, _ => done());

    /// <param name="season">The first day of the season. Records count their time from the start of its month.</param>
    internal static MinigameRankInfo? Read(JsonNode? entry, DateTime season) =>
        entry is JsonObject && entry["teamName"] is { } name
        && long.TryParse($"{entry["VexaKey"]}", out long key) && int.TryParse($"{entry["Score"]}", out int score)
            ? new MinigameRankInfo
            {
                vexaKey = key, teamName = $"{name}", bestScore = score,
                rankingRegisterTime = season.AddDays(1 - season.Day).AddSeconds(XMLUtil.TryParse<int>($"{entry["Time"]}")),
                leader = int.TryParse($"{entry["leader"]}", out int leader) ? (eCHAR_TYPE)leader : eCHAR_TYPE.D01,
            }
            : null;

    /// <summary>After a season that the player has seen, a window shows the player's place and prize, once.</summary>
    public void ShowLastSeasonResult()
    {
        string key = ServerFolder.KeyOf($"MINIGAME_SEASON_{Login.playerID}");
        (int season, int rule) = (m_minigameInfo.periodKey, m_minigameInfo.ruleId);
        string[] known = Settings.Current.GetString(key).Split(' ');
        if (known is not [var seen, var seenRule] || !int.TryParse(seen, out int over) || !int.TryParse(seenRule, out int ruleThen))
            (over, ruleThen) = (season, rule);
        if (over >= season)
        {
            if (season > 0) Settings.Current.Set(key, $"{season} {rule}");
            return;
        }
        Web.GAME_REQ_MINIGAME_RANK(over, RankCount, answer =>
        {
            Settings.Current.Set(key, $"{season} {rule}");
            int place = 1 + (answer as JsonArray ?? []).Select(entry => Read(entry, FirstDay))
                .ToList().FindIndex(static entry => entry?.myPlayer == true);
            if (place > 0 && rewards.FirstOrDefault(row => row.id == ruleThen && row.scoreType == SCORE_TYPE.RANKING
                && place >= row.rewardRecordMin && place <= row.rewardRecordMax) is { } prize) Windows.ShowPopupMinigameReward(ruleThen,
                (uint)place, prize);
        }, static _ => { });
    }

    /// <summary>Whether a distance beats one of the best.</summary>
    public bool IsTop5(float distanceRecord) =>
        distanceRecord == 0f || m_minigameRankList.Exists(entry => entry.bestScore / 1000f > distanceRecord);

    /// <summary>The player's own rank; 0 for none.</summary>
    public uint GetCurrentMyRank() => m_minigameRankList.FindLast(static entry => entry.myPlayer)?.rank ?? 0;
}
