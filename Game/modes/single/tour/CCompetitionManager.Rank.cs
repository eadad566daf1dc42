using System.Text.Json.Nodes;

namespace Q4;

/// <content>The rank list: the rivals as the web server knows them, and the player.</content>
public sealed partial class CCompetitionManager
{
    /// <summary>Players without a round are last, all together.</summary>
    const int LastRank = SIZE_DEFINE.MAX_TOUR_RANK_COUNT + 1;

    readonly List<CCompetitionRankInfo> m_sCompetitionRankInfoList = [];

    public IReadOnlyList<CCompetitionRankInfo> GetCompetitionRankList() => m_sCompetitionRankInfoList;

    public CCompetitionRankInfo? GetCompetitionMyRankInfo() => m_sCompetitionRankInfoList.Find(static entry => entry.myPlayer);

    /// <summary>The rival shown beside a new place: the next one behind, except that second and last place show the one ahead.</summary>
    /// <param name="previousRank">The player's place until now; null for none.</param>
    /// <returns>Null if the place is the same.</returns>
    public CCompetitionRankInfo? GetNeighbour(CCompetitionRankInfo ownEntry, int? previousRank)
    {
        if (ownEntry.notPlayed || ownEntry.rank == previousRank) return null;
        int index = m_sCompetitionRankInfoList.IndexOf(ownEntry);
        return m_sCompetitionRankInfoList.ElementAtOrDefault(index == 1
            || index == m_sCompetitionRankInfoList.Count - 1 ? index - 1 : index + 1);
    }

    public void ForgetRanks() => m_sCompetitionRankInfoList.Clear();

    /// <summary>
    /// Requests the rivals' results and sorts the ranking. If the request fails or the answer belongs to the last tour, the list stays as
    /// it was.
    /// </summary>
    public void RequestRanks(Action onDone)
    {
        long requestedTour = CompetitionInfo.tourUniqueId;
        Web.GAME_REQ_TOUR_RANK(competitionUniqueIdGroup, answer =>
        {
            if (requestedTour == CompetitionInfo.tourUniqueId) SetRankInfo(answer as JsonArray);
            onDone();
        }, _ => onDone());
    }

    /// <summary>An answer with anything missing changes nothing.</summary>
    void SetRankInfo(JsonArray? answer)
    {
        List<CCompetitionRankInfo?> rivals = [.. (answer ?? []).Select(Read)];
        if (answer is null || rivals.Contains(null)) UIWindowManager.Instance?.ShowInstancePopup("COMPETITION_GUIDE_NOENTRY");
        else SetRankInfoForClientData(rivals!);
    }

    static CCompetitionRankInfo? Read(JsonNode? entry)
    {
        if (entry is not JsonObject || !long.TryParse($"{entry["userVexaKey"]}", out long key)
            || !long.TryParse($"{entry["tourUniqueId"]}", out long id)
            || !short.TryParse($"{entry["tourScore"]}", out short score) || !ushort.TryParse($"{entry["birdPoint"]}", out ushort points)
            || entry["teamName"] is not { } name || entry["charDeck"] is not JsonArray team) return null;
        var rival = new CCompetitionRankInfo { userVexaKey = key, competitionUniqueId = id, tourScore = score, birdPoint = points };
        rival.teamName.Put($"{name}");
        rival.charCnt = (byte)Math.Min(team.Count, rival.charDeck.Length);
        for (int i = 0; i < rival.charCnt; i++)
            rival.charDeck[i] = byte.TryParse($"{team[i]}", out byte golfer) ? golfer : (byte)eCHAR_TYPE.NONE;
        return rival;
    }

    public void SetRankInfoForClientData(IEnumerable<CCompetitionRankInfo> rivals)
    {
        m_sCompetitionRankInfoList.Clear();
        m_sCompetitionRankInfoList.AddRange(rivals);
        m_sCompetitionRankInfoList.Add(CreateMyCompetitionRankInfo());
        SortRank(m_sCompetitionRankInfoList);
        foreach (CCompetitionRankInfo entry in m_sCompetitionRankInfoList)
        {
            if (GetCompetitionReward((eTOUR_GRADE)CompetitionInfo.grade, CompetitionInfo.tier, entry.rank) is not { } reward) continue;
            entry.prizeGold = reward.rewardType == eITEM_TYPE.GOLD ? reward.rewardStack : 0;
            entry.prizeExp = reward.rewardExp;
        }
    }

    public CCompetitionRankInfo CreateMyCompetitionRankInfo()
    {
        var ownEntry = new CCompetitionRankInfo
        {
            myPlayer = true,
            userVexaKey = Login.playerID,
            competitionUniqueId = CompetitionInfo.tourUniqueId,
            tourScore = CompetitionInfo.tourScore,
            birdPoint = CompetitionInfo.birdPoint,
            charCnt = CompetitionInfo.charCnt,
            charDeck = [.. CompetitionInfo.charDeck],
        };
        ownEntry.teamName.Put(Login.teamName);
        return ownEntry;
    }

    /// <summary>
    /// The player and the nearest rivals who have played, alternately above and below, with ranks within this group. They accompany the
    /// player on the tour.
    /// </summary>
    public List<CCompetitionRankInfo> GetCompetitionPlayGroupList(bool excludeAIPlayer)
    {
        int ownIndex = m_sCompetitionRankInfoList.FindIndex(static entry => entry.myPlayer), count = m_sCompetitionRankInfoList.Count;
        if (ownIndex < 0) return [];
        int rivalCount = (Values?.TOUR_UPPER_INDEX_COUNT ?? 0) + (Values?.TOUR_LOWER_INDEX_COUNT ?? 0);
        List<CCompetitionRankInfo> group =
        [
            m_sCompetitionRankInfoList[ownIndex].Copy(),
            .. Enumerable.Range(1, count).SelectMany(distance => new[] { ownIndex - distance, ownIndex + distance })
                .Where(index => index >= 0 && index < count).Select(index => m_sCompetitionRankInfoList[index])
                .Where(entry => !entry.notPlayed
                    && !(excludeAIPlayer && entry.AIPlayer)).Take(rivalCount).Select(static entry => entry.Copy()),
        ];
        SortRank(group);
        return group;
    }

    /// <summary>Fewer strokes win, then more bird points. Equals share the better rank, and the ranks after it are left out.</summary>
    public static void SortRank(List<CCompetitionRankInfo> list)
    {
        CCompetitionRankInfo[] sorted = [.. list.OrderBy(entry => entry.tourScore).ThenByDescending(entry => entry.birdPoint)];
        for (int i = 0; i < sorted.Length; i++)
        {
            CCompetitionRankInfo entry = sorted[i];
            bool sharesWithLast = i > 0 && !entry.HasNoScore
                && (sorted[i - 1].tourScore, sorted[i - 1].birdPoint) == (entry.tourScore, entry.birdPoint);
            entry.rank = entry.HasNoScore ? LastRank : sharesWithLast ? sorted[i - 1].rank : i + 1;
            entry.tie = sharesWithLast;
            if (sharesWithLast) sorted[i - 1].tie = true;
        }
        list.Clear();
        list.AddRange(sorted);
    }
}
