namespace Plumefrolic;

/// <summary>An opening film, and when it is the one to show.</summary>
public sealed class VideoPlayData
{
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("BEACTIVE")] public bool m_active;
    [ExcelKey("START_DAY")] public string m_str_startDay = "";
    [ExcelKey("END_DAY")] public string m_str_endDay = "";

    /// <summary>The film's template.</summary>
    [ExcelKey("FILE")] public string m_fileName = "";

    public bool IsShownAt(DateTime now) =>
        m_active && TimeManager.SetTime(m_str_startDay) <= now && now < TimeManager.SetTime(m_str_endDay);
}
