using System.Globalization;

namespace Plumefrolic;

/// <summary>What the boxes of a kind hold more of for a while.</summary>
public sealed class CGachaEventData
{
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("GROUP")] public int m_eventGroup;
    [ExcelKey("ITEM_GROUP")] public int m_eventItemGroup;
    [ExcelKey("GACHA_TYPE")] public eITEM_TYPE m_gachaType;
    [ExcelKey("START_TIME")] public string m_startDay = "";
    [ExcelKey("END_TIME")] public string m_endDay = "";
    [ExcelKey("SHOP_ID_1")] public int m_shopID1;
    [ExcelKey("SHOP_ID_2")] public int m_shopID2;
    [ExcelKey("SHOP_ID_3")] public int m_shopID3;
    [ExcelKey("SHOP_BG")] public string m_shopBg = "";
    [ExcelKey("EVENT_BANNER")] public string m_eventBanner = "";
    [ExcelKey("EVENT_ICON")] public string m_eventIcon = "";
    [ExcelKey("EVENT_TITLE")] public string m_eventTitle = "";
    [ExcelKey("EVENT_DESC")] public string m_eventDesc = "";

    /// <summary>Without a beginning it holds whenever no other does.</summary>
    public bool isDefault => m_startDay == "";

    public DateTime StartTime => Read(m_startDay);

    public DateTime EndTime => Read(m_endDay);

    static DateTime Read(string day) => DateTime.TryParse(day, CultureInfo.InvariantCulture, out DateTime time) ? time : DateTime.MinValue;
}
