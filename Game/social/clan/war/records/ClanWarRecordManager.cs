using static Plumefrolic.ClubWarMemberRecordData;

namespace Plumefrolic;

/// <summary>The records of the clan's members: the server's data, and the player's filter and sorting until the game is closed.</summary>
public sealed class ClanWarRecordManager : Singleton<ClanWarRecordManager>
{
    /// <summary>The highest number of records in an answer.</summary>
    const ushort MaxRecords = 500;

    readonly List<CLUB_WAR_MEMBER_RECORD> records = [];
    readonly Dictionary<long, string> names = [];

    /// <summary>The holes that are currently filtered out.</summary>
    readonly HashSet<(HoleFilter Kind, int Value)> excludedHoles = [];

    public eCLUB_WAR_MEMBER_RECORD_TYPE SelectedTab { get; private set; } = eCLUB_WAR_MEMBER_RECORD_TYPE.CUR;

    public Column SelectedColumn { get; private set; } = Column.Score;

    /// <summary>Whether the lowest figures come first.</summary>
    public bool IsAscending { get; private set; } = true;

    /// <summary>Whether the server has sent all records.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Requests the records of a period.</summary>
    public void RequestRecords(eCLUB_WAR_MEMBER_RECORD_TYPE period)
    {
        (SelectedTab, IsComplete) = (period, false);
        records.Clear();
        Network.GAME_REQ_CLUB_WAR_MEMBER_RECORD2(period, 0, MaxRecords).Await();
    }

    /// <summary>Adds the records from an answer. If there are more, the rest is requested.</summary>
    public void AddToBuffer(sGAME_ANS_CLUB_WAR_MEMBER_RECORD2 answer)
    {
        if (answer.reqIdx != records.Count) return; // the answer to an outdated request
        records.AddRange(answer.memberRecords);
        foreach (CLUB_WAR_MEMBER_NAME member in answer.memberNames) names[member.userVexaKey] = member.teamName.Text();
        IsComplete = answer.memberRecords.Count == 0 || records.Count >= answer.totalCount;
        if (IsComplete) UIWindowManager.Instance?.GetPopup<UIPopupClanWarRecord>()?.RefreshPage();
        else Network.GAME_REQ_CLUB_WAR_MEMBER_RECORD2(SelectedTab, (ushort)records.Count, MaxRecords).Await();
    }

    public bool IsIncluded(HoleFilter kind, int value) => !excludedHoles.Contains((kind, value));

    public void SetIncluded(HoleFilter kind, int value, bool isIncluded)
    {
        if (isIncluded) excludedHoles.Remove((kind, value));
        else excludedHoles.Add((kind, value));
    }

    bool CheckFilter(CLUB_WAR_MEMBER_RECORD record) =>
        record.recordData.totalHoleCount > 0 && IsIncluded(HoleFilter.Par, (int)record.recordData.parType)
        && IsIncluded(HoleFilter.Course, (int)record.recordData.mapType) && IsIncluded(HoleFilter.Golfer, (int)record.charType);

    /// <summary>Sorts by score, with the best first. This is the initial order.</summary>
    public void SortByScore() => (IsAscending, SelectedColumn) = (true, Column.Score);

    /// <summary>
    /// Sorts by a column, or reverses the order if it is already sorted by it. Strokes, distances and scores start with the lowest figure,
    /// all others with the highest.
    /// </summary>
    public void SortBy(Column column) => (IsAscending, SelectedColumn) =
        (column == SelectedColumn ? !IsAscending : column is Column.Strokes or Column.NearPin or Column.Score, column);

    /// <summary>The filtered records in the chosen order, with one entry for each golfer of a member.</summary>
    public List<ClubWarMemberRecordData> MakeViewData()
    {
        var sums = new OrderedDictionary<(long, eCHAR_TYPE), ClubWarMemberRecordData>();
        foreach (CLUB_WAR_MEMBER_RECORD record in records.Where(CheckFilter))
            if (sums.TryGetValue((record.userVexaKey, record.charType), out ClubWarMemberRecordData? sum)) sum.AddData(record.recordData);
            else sums.Add((record.userVexaKey, record.charType),
                new ClubWarMemberRecordData(record, names.GetValueOrDefault(record.userVexaKey, "")));
        int sign = IsAscending ? 1 : -1;
        return [.. sums.Values.OrderBy(entry => entry.GetValue(SelectedColumn) * sign)];
    }
}
