using System.Globalization;

namespace Plumefrolic;

/// <summary>A box whose contents change each season.</summary>
public sealed class CShopRotationGearBoxTable
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("START_TIME")] public string start_time = "";

    /// <summary>The length of a season in minutes.</summary>
    [ExcelKey("RESET_TIME")] public int reset_time;

    /// <summary>The probability of a legendary piece, in percent.</summary>
    [ExcelKey("RATE_5")] public float rate_5;
    [ExcelKey("RATE_4")] public float rate_4;
    [ExcelKey("IN_TYPE")] public eITEM_TYPE in_type;
    [ExcelKey("IN_TYPE_ID")] public int in_type_id;
    [ExcelKey("IN_NCOUNT")] public int in_ncount;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("ICON")] public string icon = "";

    /// <summary>The season at a given time; the first one for all earlier times.</summary>
    public (DateTime Start, DateTime End) SeasonAt(DateTime time)
    {
        DateTime firstStart = DateTime.Parse(start_time, CultureInfo.InvariantCulture);
        DateTime start = firstStart.AddMinutes(reset_time * Math.Max(0, Math.Floor((time - firstStart).TotalMinutes / reset_time)));
        return (start, start.AddMinutes(reset_time));
    }
}
