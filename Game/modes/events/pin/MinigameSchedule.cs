namespace Plumefrolic;

/// <summary>Between which days there are seasons, and how many days each has.</summary>
public sealed class MinigameSchedule
{
    [ExcelKey("START_DATE")] public string strStartDate = "";
    [ExcelKey("END_DATE")] public string strEndDate = "";
    [ExcelKey("SEASON_CYCLE")] public string strSeasonCycle = "";

    public DateTime startDate => TimeManager.SetTime(strStartDate);

    public DateTime endDate => TimeManager.SetTime(strEndDate);

    public int seasonCycleDays => XMLUtil.TryParse<int>(strSeasonCycle);
}
