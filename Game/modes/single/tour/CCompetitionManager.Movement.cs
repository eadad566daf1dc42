namespace Q4;

/// <content>
/// The recent changes of rank, compared with the older of two saved lists. That list is kept while the player looks repeatedly; after a
/// longer break, the list last seen replaces it.
/// </content>
public sealed partial class CCompetitionManager
{
    static readonly string[] SnapshotPrefixes = ["competitionRankInfo_A_", "competitionRankInfo_B_"];

    static string GetSnapshotKey(string prefix) => $"{prefix}{Login.playerID}";

    /// <summary>
    /// Null if the saved ranks belong to another tour. They may still be there if the player left before the new tour was announced.
    /// </summary>
    LocalDataRankInfoContainer? GetLocalRankInfoContainer(string prefix) =>
        LocalDataRankInfoContainer.Load(GetSnapshotKey(prefix), LocalSaveManager.DataPath) is { } snapshot
            && snapshot.uniqueID == CompetitionInfo.tourUniqueId ? snapshot : null;

    /// <summary>
    /// Saves the first ranks of a new tour even if the player doesn't look at them, so that nobody appears as changed or new.
    /// </summary>
    public void RememberFirstRanks()
    {
        ClearLocalRankData();
        RequestRanks(SetRankChangeLocalData);
    }

    public void ClearLocalRankData()
    {
        foreach (string prefix in SnapshotPrefixes)
            new SaveFile(Path.Combine(LocalSaveManager.DataPath, GetSnapshotKey(prefix))).TryDelete();
    }

    void SaveLocalRankInfoList(string prefix) => new LocalDataRankInfoContainer
    {
        uniqueID = CompetitionInfo.tourUniqueId,
        dataSavedTime = ServerClock.GetCurrentTime(),
        rankInfoList = [.. m_sCompetitionRankInfoList.Select(static entry =>
            new LocalDataRankInfo { userVexaKey = entry.userVexaKey, rank = entry.rank, myPlayer = entry.myPlayer })],
    }.Save(GetSnapshotKey(prefix));

    /// <summary>Sets the change of each rank, and saves the ranks if it is time for that.</summary>
    public void SetRankChangeLocalData()
    {
        if (m_sCompetitionRankInfoList.Count == 0) return; // the request failed
        LocalDataRankInfoContainer?[] snapshots = [.. SnapshotPrefixes.Select(GetLocalRankInfoContainer)];
        if (snapshots is [null, null] || IsOutdated(snapshots[1])) SaveLocalRankInfoList(SnapshotPrefixes[0]);
        if (IsOutdated(snapshots[0])) SaveLocalRankInfoList(SnapshotPrefixes[1]);
        LocalDataRankInfoContainer? olderSnapshot = snapshots.OfType<LocalDataRankInfoContainer>().MinBy(static list => list.dataSavedTime);
        foreach (CCompetitionRankInfo entry in m_sCompetitionRankInfoList) SetRankChange(entry, olderSnapshot);
    }

    static bool IsOutdated(LocalDataRankInfoContainer? snapshot) => snapshot is not null
        && ServerClock.GetPastTime(snapshot.dataSavedTime).TotalMinutes > (Values?.singleRankingRenewalMinutes ?? 0);

    static void SetRankChange(CCompetitionRankInfo entry, LocalDataRankInfoContainer? snapshot)
    {
        int previousRank = snapshot?.rankInfoList.Find(savedEntry => savedEntry.userVexaKey == entry.userVexaKey)?.rank ?? 0;
        entry.rankChangeState = previousRank == 0 ? eRankChangeState.NEW
            : entry.rank < previousRank ? eRankChangeState.UP
            : entry.rank > previousRank ? eRankChangeState.DOWN
            : eRankChangeState.NONE;
        entry.RankChangeAmount = previousRank == 0 ? 0 : Math.Abs(entry.rank - previousRank);
    }
}
