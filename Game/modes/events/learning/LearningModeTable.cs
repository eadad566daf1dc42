using System.Globalization;

namespace Plumefrolic;

/// <summary>One trick of the Trick Yard.</summary>
public sealed class LearningModeTable
{
    [ExcelKey("gameGroup")] public int gameGroup;

    /// <summary>If several tricks share a place in the list, only the next one is shown.</summary>
    [ExcelKey("listOrder")] public int listOrder;

    [ExcelKey("gameType")] public LEARNING_MODE_TYPE gameType;

    // When it is offered
    [ExcelKey("openOrder")] public int openOrder = 1;
    [ExcelKey("openDate")] public int openDate = 1;
    [ExcelKey("openWeek")] public int[] openWeek = [];
    [ExcelKey("strScheduleStartTime")] public string strScheduleStartTime = "";
    [ExcelKey("strScheduleEndTime")] public string strScheduleEndTime = "";
    [ExcelKey("strStartTime")] public string strStartTime = "";
    [ExcelKey("strOpenTime")] public string[] strOpenTime = [];

    /// <summary>How often it can be played each time that it opens.</summary>
    [ExcelKey("enterResetCount")] public int enterResetCount;

    // More tries: how many at once, how often, and for how much
    [ExcelKey("enterBuyResetCount")] public int enterBuyResetCount;
    [ExcelKey("enterBuyLimite")] public int enterBuyLimite;
    [ExcelKey("enterBuyType")] public eITEM_TYPE enterBuyType;
    [ExcelKey("enterBuyCost")] public int enterBuyCost;

    // Text keys
    [ExcelKey("gameName"), TextKey] public string gameName = "";
    [ExcelKey("gameDesc"), TextKey] public string gameDesc = "";
    [ExcelKey("emblem_Name"), TextKey] public string emblem_Name = "";

    [ExcelKey("emblem_Img")] public string emblem_Img = "";
    [ExcelKey("ListIconImg")] public string ListIconImg = "";

    /// <summary>Set after all tricks are loaded, because weekly tricks take turns.</summary>
    public LearningTimes Times { get; private set; } = null!;

    /// <param name="weeksInRotation">The number of weeks after which the weekly tricks repeat.</param>
    public void SetTimes(int weeksInRotation) => Times = new LearningTimes
    {
        Type = gameType,
        Begin = TimeManager.SetTime(strScheduleStartTime),
        End = TimeManager.SetTime(strScheduleEndTime),
        OpensAt = TimeSpan.Parse(strStartTime, CultureInfo.InvariantCulture),
        Days = [.. openWeek.Select((day, index) => (day, LearningTimes.ReadLength(strOpenTime[Math.Min(index, strOpenTime.Length - 1)])))],
        WeekInCycle = openOrder,
        CycleWeeks = weeksInRotation,
        DayOfMonth = openDate,
    };
}
