namespace Q4;

/// <summary>A ticket that lets players into a fair. New ones come with time.</summary>
public sealed class EventModeTicketTable
{
    [ExcelKey("ID")] public int id;

    /// <summary>The highest number that arrives automatically.</summary>
    [ExcelKey("CHARGE_MAX")] public int charge_max;

    /// <summary>The minutes until the next one arrives.</summary>
    [ExcelKey("CHARGE_TIME")] public int charge_time;

    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("ICON")] public string icon = "";
}
