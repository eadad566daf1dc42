using static Plumefrolic.ClubWarMemberRecordData;

namespace Plumefrolic;

/// <summary>
/// How the clan's members play for it: what the server has told, and how the player looks at it as long as the game runs.
/// </summary>
public sealed class ClanWarRecordManager : Singleton<ClanWarRecordManager>
{
    /// <summary>How many the server tells at once.</summary>
    const ushort Most = 500;

    readonly List<CLUB_WAR_MEMBER_RECORD> records = [];
    readonly Dictionary<long, string> names = [];

    /// <summary>What doesn't count at the moment.</summary>
    readonly HashSet<(RecordKind Kind, int Value)> hidden = [];

    public eCLUB_WAR_MEMBER_RECORD_TYPE SelectedTab { get; private set; } = eCLUB_WAR_MEMBER_RECORD_TYPE.CUR;

    public Column SelectedColumn { get; private set; } = Column.Score;

    /// <summary>The smallest figure first.</summary>
    public bool IsAscending { get; private set; } = true;

    /// <summary>The server has told all that there is.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Asks for the records of a time.</summary>
    public void Ask(eCLUB_WAR_MEMBER_RECORD_TYPE time)
    {
        (SelectedTab, IsComplete) = (time, false);
        records.Clear();
        Network.GAME_REQ_CLUB_WAR_MEMBER_RECORD2(time, 0, Most).Await();
    }

    /// <summary>There may be more than one answer holds: then the rest is asked for.</summary>
    public void AddToBuffer(sGAME_ANS_CLUB_WAR_MEMBER_RECORD2 answer)
    {
        if (answer.reqIdx != records.Count) return; // of a question that nobody asks any more
        records.AddRange(answer.memberRecords);
        foreach (CLUB_WAR_MEMBER_NAME member in answer.memberNames) names[member.userVexaKey] = member.teamName.Text();
        IsComplete = answer.memberRecords.Count == 0 || records.Count >= answer.totalCount;
        if (IsComplete) UIWindowManager.Instance?.GetPopup<UIPopupClanWarRecord>()?.RefreshPage();
        else Network.GAME_REQ_CLUB_WAR_MEMBER_RECORD2(SelectedTab, (ushort)records.Count, Most).Await();
    }

    public bool IsOn(RecordKind kind, int value) => !hidden.Contains((kind, value));

    public void SetOn(RecordKind kind, int value, bool isOn)
    {
        if (isOn) hidden.Remove((kind, value));
        else hidden.Add((kind, value));
    }

    bool CheckFilter(CLUB_WAR_MEMBER_RECORD record) =>
        record.recordData.totalHoleCount > 0 && IsOn(RecordKind.Par, (int)record.recordData.parType)
        && IsOn(RecordKind.Course, (int)record.recordData.mapType) && IsOn(RecordKind.Golfer, (int)record.charType);

    /// <summary>The best scores first, in which order the records open.</summary>
    public void SortByScore() => (IsAscending, SelectedColumn) = (true, Column.Score);

    /// <summary>Another column; the same once more turns the order round. Few strokes and short ways come first, else the most.</summary>
    public void SortBy(Column column) => (IsAscending, SelectedColumn) =
        (column == SelectedColumn ? !IsAscending : column is Column.Strokes or Column.NearPin or Column.Score, column);

    /// <summary>What counts, one entry for each golfer of a member, in the chosen order.</summary>
    public List<ClubWarMemberRecordData> MakeViewData()
    {
        var sums = new OrderedDictionary<(long, eCHAR_TYPE), ClubWarMemberRecordData>();
        foreach (CLUB_WAR_MEMBER_RECORD record in records.Where(CheckFilter))
            if (sums.TryGetValue((record.userVexaKey, record.charType), out ClubWarMemberRecordData? sum)) sum.AddData(record.recordData);
            else sums.Add((record.userVexaKey, record.charType),
                new ClubWarMemberRecordData(record, names.GetValueOrDefault(record.userVexaKey, "")));
        int turn = IsAscending ? 1 : -1;
        return [.. sums.Values.OrderBy(entry => entry.ValueOf(SelectedColumn) * turn)];
    }
}
