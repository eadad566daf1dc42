using System.Globalization;
using NetMessage;
using static NetMessage.LEARNING_MODE_TYPE;

namespace Plumefrolic.Tests;

/// <summary>When tricks open. The 4th of January 2026 is a Sunday.</summary>
public sealed class LearningTimesTests
{
    static LearningTimes Create(LEARNING_MODE_TYPE type, string opensAt, params (int Day, string Length)[] days) => new()
    {
        Type = type, Begin = new DateTime(2026, 1, 4), End = new DateTime(2030, 1, 1),
        OpensAt = TimeSpan.Parse(opensAt, CultureInfo.InvariantCulture),
        Days = [.. days.Select(static day => (day.Day, LearningTimes.ReadLength(day.Length)))], WeekInCycle = 2, CycleWeeks = 3,
        DayOfMonth = 15,
    };

    static readonly Dictionary<string, LearningTimes> TimesByName = new()
    {
        ["Mondays and Wednesdays"] = Create(DAILY, "10:00", (1, "2:00"), (3, "2:00")),
        ["Every day"] = Create(DAILY, "00:00", [.. Enumerable.Range(0, 7).Select(static day => (day, "24:00"))]),
        ["The second of three weekends"] = Create(WEEKLY, "00:00", (6, "48:00")),
        ["The 15th"] = Create(MONTHLY, "18:00", (0, "12:00")),
    };

    [Theory]
    [InlineData("Mondays and Wednesdays", "2026-02-02 10:00", "2026-02-02 10:00", true, 3)]
    [InlineData("Mondays and Wednesdays", "2026-02-02 12:00", "2026-02-04 10:00", false, 1)]
    [InlineData("Mondays and Wednesdays", "2026-02-07 09:00", "2026-02-09 10:00", false, 2)]
    [InlineData("Every day", "2026-02-02 23:59", "2026-02-02 00:00", true, 3)]
    [InlineData("The second of three weekends", "2026-01-05 00:00", "2026-01-17 00:00", false, 1)]
    [InlineData("The second of three weekends", "2026-01-18 20:00", "2026-01-17 00:00", true, 1)]
    [InlineData("The second of three weekends", "2026-01-19 00:00", "2026-02-07 00:00", false, 2)]
    [InlineData("The 15th", "2026-03-16 05:00", "2026-03-15 18:00", true, 3)]
    [InlineData("The 15th", "2026-12-16 06:00", "2027-01-15 18:00", false, 1)]
    public void A_trick_opens_at_its_times_on_a_new_stage_each_time(string name, string now, string start, bool isOpen, int stage)
    {
        DateTime time = DateTime.Parse(now, CultureInfo.InvariantCulture);
        LearningSchedule schedule = TimesByName[name].GetSchedule(time);
        Assert.Equal(DateTime.Parse(start, CultureInfo.InvariantCulture), schedule.StartTime);
        Assert.Equal((isOpen, stage), (schedule.IsOpen(time), TimesByName[name].GetStageNumber(time, 3)));
    }
}
