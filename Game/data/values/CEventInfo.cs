namespace Plumefrolic;

/// <summary>An event and when it runs.</summary>
public sealed class CEventInfo
{
    [ExcelKey("EVENT_TYPE")] public eEVENT_TYPE type;
    [ExcelKey("EVENT_ID")] public int ID;
    [ExcelKey("BEACTIVE")] public bool isActive;
    [ExcelKey("START_DAY")] public string startDateString = "";
    [ExcelKey("END_DAY")] public string endDateString = "";

    public DateTime startDate;
    public DateTime endDate;
}
