using System.Globalization;

namespace Q4;

/// <summary>The game's events by kind and number, and which of them is running now.</summary>
public sealed class EventManager : Singleton<EventManager>
{
    readonly Dictionary<eEVENT_TYPE, OrderedDictionary<int, CEventInfo>> eventFromTable = [];

    public void Parse()
    {
        eventFromTable.Clear();
        foreach (CEventInfo row in BinaryParser.StartLoadData<CEventInfo>("EVENT_TABLE_data"))
        {
            row.startDate = ParseDate(row.startDateString);
            row.endDate = ParseDate(row.endDateString);
            if (!eventFromTable.TryGetValue(row.type, out OrderedDictionary<int, CEventInfo>? events))
                eventFromTable[row.type] = events = [];
            events.TryAdd(row.ID, row);
        }
    }

    /// <summary>An invalid date counts as the earliest possible one.</summary>
    static DateTime ParseDate(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date : DateTime.MinValue;

    /// <summary>The events of a kind in the order of the table.</summary>
    public IReadOnlyDictionary<int, CEventInfo> EventInfoDic(eEVENT_TYPE type) => eventFromTable.GetValueOrDefault(type) ?? [];

    public CEventInfo? GetCurrentEventInfo(eEVENT_TYPE type)
    {
        DateTime now = ServerClock.GetCurrentTime();
        return EventInfoDic(type).Values.FirstOrDefault(row => row.isActive && row.startDate < now && now < row.endDate);
    }
}
