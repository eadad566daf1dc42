namespace Q4;

/// <summary>
/// Saves the records of a league season on the device. Rivals don't really play, so their records are drawn at random according to their
/// division.
/// </summary>
public sealed class SingleLeagueRecordManager : Singleton<SingleLeagueRecordManager>
{
    const string SaveName = "SingleMVPData";

    ILookup<(byte, eRECORD_CATEGORY), SingleLeagueRecordRankingDecision> decisions = null!;

    List<SingleLeagueRecordRanking> rankings = [];

    SingleMVPData? savedData;

    public SingleMVPData LoadedMVPData => savedData ??= Saves.Load<SingleMVPData>(SaveName) ?? new SingleMVPData();

    protected override void OnInstance()
    {
        decisions = BinaryParser.StartLoadData<SingleLeagueRecordRankingDecision>("SINGLE_LEAGUE_RECORD_RANKING_DECISION_data")
            .ToLookup(static row => (row.divisionIndex, row.category));
        rankings = BinaryParser.StartLoadData<SingleLeagueRecordRanking>("SINGLE_LEAGUE_RECORD_RANKING_TABLE_data");
    }

    /// <summary>What each record of a division brings.</summary>
    public IReadOnlyList<SingleLeagueRecordRanking> GetRankings(byte division) => rankings.FindAll(row => row.divisionIndex == division);

    /// <summary>The records that the player holds. Only averages may be 0.</summary>
    public IReadOnlyList<eRECORD_CATEGORY> OwnRecords => [.. LoadedMVPData.MVPDic
        .Where(static entry => entry.Value.Key == Login.playerID && (entry.Value.Value > 0f || entry.Key == eRECORD_CATEGORY.AVERAGE_SCORE))
        .Select(static entry => entry.Key)];

    /// <summary>Another player may log in, with records of his own.</summary>
    public void ResetMemoryData() => savedData = null;

    public void Save() => Saves.Save(SaveName, LoadedMVPData);

    /// <summary>A season begins.</summary>
    public void ResetSingleLeagueRecord()
    {
        savedData = new SingleMVPData();
        Save();
    }

    /// <summary>A random value for a rival of a division; 0 if the table has no data.</summary>
    public float SimulateProbabilityValue(byte division, eRECORD_CATEGORY category)
    {
        RandomSource random = RandomSource.Shared;
        IEnumerable<SingleLeagueRecordRankingDecision> ranges = decisions[(division, category)];
        float draw = random.Range(0f, ranges.Sum(static range => range.rate));
        if (ranges.FirstOrDefault(range => (draw -= range.rate) <= 0f) is not { } drawnRange) return 0f;
        return category == eRECORD_CATEGORY.CHIPIN_COUNT
            ? random.Range(drawnRange.min, drawnRange.max)
            : MathF.Truncate(random.Range((float)drawnRange.min, drawnRange.max) * 1000f) / 1000f;
    }
}
