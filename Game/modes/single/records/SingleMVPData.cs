using System.Globalization;
using Q4.GAME;

namespace Q4;

/// <summary>The records of a league season: the statistics of all players, and the holders of the records.</summary>
public sealed class SingleMVPData
{
    public byte division { get; set; }

    public Dictionary<eRECORD_CATEGORY, RecordHolder> MVPDic { get; set; } = [];

    /// <summary>Games whose victory has been counted, so that playing one again doesn't count twice.</summary>
    public HashSet<string> StrokeWinRecord { get; set; } = [];

    public Dictionary<long, SingleLeagueRankRecord> recordDic { get; set; } = [];

    public SingleLeagueRankRecord? GetRecord(long key) => recordDic.GetValueOrDefault(key);

    public void InsertIntoOrModifyValue(eRECORD_CATEGORY category, float value, long key)
    {
        if (!recordDic.TryGetValue(key, out SingleLeagueRankRecord? record)) recordDic[key] = record = new SingleLeagueRankRecord();
        record.Add(category, value);
    }

    /// <summary>Adds a participant's statistics from the current round.</summary>
    public void SetRecordFromRoundingResult(NetPlayer player, long key)
    {
        Records round = player.mRoundingRecords.mRecords;
        IReadOnlyList<Record> holes = round.HoleRecordsList;
        int finishedHoles = holes.Count(static hole => hole.mHoleOut);
        InsertIntoOrModifyValue(eRECORD_CATEGORY.AVERAGE_SCORE, player.mRoundingRecords.TotalScore / (float)Math.Max(finishedHoles, 1),
            key);
        int chipIns = holes.Count(static hole => hole is { mChipIn: true, mHoleInOne: false });
        InsertIntoOrModifyValue(eRECORD_CATEGORY.CHIPIN_COUNT, chipIns, key);
        foreach (Record hole in holes)
            if (hole.mGreenOn) InsertIntoOrModifyValue(eRECORD_CATEGORY.AVERAGE_NEARPIN, hole.mDistanceToGreen, key);
        InsertIntoOrModifyValue(eRECORD_CATEGORY.CHIPIN_DISTANCE, round.bestChipinDistance, key);
        InsertIntoOrModifyValue(eRECORD_CATEGORY.PUTTING_DISTANCE, round.bestLongPuttingDistace, key);
    }

    /// <returns>False for a victory that has been counted before.</returns>
    public bool CheckAndSaveWinRecordForStroke(long key, uint gameGroup, int gameIndex) =>
        StrokeWinRecord.Add(string.Create(CultureInfo.InvariantCulture, $"{key} {gameGroup} {gameIndex}"));

    /// <summary>Updates the holders of the records. Of players with equal values, the one with the better place holds the record.</summary>
    /// <param name="rankedPlayers">The best place first.</param>
    public void CheckMVPStatus(IReadOnlyList<SingleLeaguePlayer> rankedPlayers)
    {
        foreach (SingleLeaguePlayer player in rankedPlayers)
        {
            if (GetRecord(player.userVexaKey) is not { } record) continue;
            for (eRECORD_CATEGORY category = 0; category < eRECORD_CATEGORY.Count; category++)
            {
                if (!record.Has(category)) continue;
                var challenger = new RecordHolder(player.userVexaKey, record.GetBestRecord(category));
                if (!MVPDic.TryGetValue(category, out RecordHolder? holder) || BeatsHolder(category, challenger, holder, rankedPlayers))
                    MVPDic[category] = challenger;
            }
        }
    }

    static bool IsLowerBetter(eRECORD_CATEGORY category) => category is eRECORD_CATEGORY.AVERAGE_SCORE or eRECORD_CATEGORY.AVERAGE_NEARPIN;

    static bool BeatsHolder(
        eRECORD_CATEGORY category, RecordHolder challenger, RecordHolder holder, IReadOnlyList<SingleLeaguePlayer> rankedPlayers)
    {
        if (challenger.Value != holder.Value)
            return (challenger.Value < holder.Value) == IsLowerBetter(category);
        return GetRankIndex(challenger) < GetRankIndex(holder);

        int GetRankIndex(RecordHolder player) => rankedPlayers.TakeWhile(other => other.userVexaKey != player.Key).Count();
    }
}
