namespace Plumefrolic;

/// <summary>The period in which seasons take place, and the length of a season in days.</summary>
public sealed class MinigameSchedule
{
    [ExcelKey("START_DATE")] public string strStartDate = "";
    [ExcelKey("END_DATE")] public string strEndDate = "";
    [ExcelKey("SEASON_CYCLE")] public string strSeasonCycle = "";

    public DateTime startDate => TimeManager.SetTime(strStartDate);

    public DateTime endDate => TimeManager.SetTime(strEndDate);

    public int seasonCycleDays => XMLUtil.TryParse<int>(strSeasonCycle);
}
