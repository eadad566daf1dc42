/*
 * Holds a row of the combining rules, whose day texts ParseCombine turns into dates after loading.
 */
namespace Plumefrolic;

/// <summary>The rules for combining costumes, permanent or for an event.</summary>
public sealed class CostumeCombineRule
{
    [ExcelKey("ID")] public int idx;
    [ExcelKey("COMBINE_TYPE")] public COMBINE_TYPE combine_type;
    [ExcelKey("SEASON_GRADE")] public int season_id;
    [ExcelKey("START_DAY")] public string startDay = "";
    [ExcelKey("END_DAY")] public string endDay = "";
    [ExcelKey("SEASON_POPUP")] public int season_popup_id;
    [ExcelKey("TICKET_ID")] public int ticket_id;
    [ExcelKey("IN_NCOUNT")] public int ticket_need_cnt;

    /// <summary>
    /// Only meaningful if startDay isn't empty; the same goes for endDateTime and endDay.
    /// </summary>
    public DateTime startDateTime;
    public DateTime endDateTime;
}
