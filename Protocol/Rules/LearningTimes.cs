using System.Globalization;

namespace NetMessage;

/// <summary>
/// When a trick can be played: on certain days of every week, on certain days every few weeks, or on one day of each month. Shared by game
/// and server.
/// </summary>
public sealed record LearningTimes
{
    const int DaysPerWeek = 7, Monday = 1;

    public required LEARNING_MODE_TYPE Type { get; init; }

    /// <summary>The period in which the trick exists. Weeks are counted from its start.</summary>
    public required DateTime Begin { get; init; }

    public required DateTime End { get; init; }

    /// <summary>The time of day at which the trick opens.</summary>
    public required TimeSpan OpensAt { get; init; }

    /// <summary>The days of the week (0 is Sunday), and how long the trick stays open.</summary>
    public required IReadOnlyList<(int Day, TimeSpan Length)> Days { get; init; }

    /// <summary>The week within a cycle, from 1, and the length of a cycle in weeks.</summary>
    public int WeekInCycle { get; init; } = 1;

    public int CycleWeeks { get; init; } = 1;

    /// <summary>The day of the month.</summary>
    public int DayOfMonth { get; init; } = 1;

    /// <summary>Whether the player starts at the first level each time, as in weekly and monthly tricks.</summary>
    public bool RestartsAtFirstLevel => Type != LEARNING_MODE_TYPE.DAILY;

    /// <summary>Parses a duration from a table, which can be longer than a day: "48:00".</summary>
    public static TimeSpan ReadLength(string text) => text.Split(':') is [var hours, var minutes, ..]
        ? new TimeSpan(int.Parse(hours, CultureInfo.InvariantCulture), int.Parse(minutes, CultureInfo.InvariantCulture), 0) : TimeSpan.Zero;

    public bool IsOpen(DateTime now) => now >= Begin && now <= End;

    /// <summary>The next period for each day. The first one is the current or the next.</summary>
    public IReadOnlyList<LearningSchedule> GetSchedules(DateTime now)
    {
        LearningSchedule[] schedules = [.. Days.Select(day => GetNextPeriod(day.Day, day.Length, now))
            .OrderBy(static schedule => schedule.StartTime)];
        for (int i = 0; i + 1 < schedules.Length; i++)
        {
            DateTime next = schedules[i + 1].StartTime;
            if (next < schedules[i].EndTime) schedules[i] = schedules[i] with { EndTime = next };
        }
        return schedules;
    }

    public LearningSchedule GetSchedule(DateTime now) => GetSchedules(now)[0];

    LearningSchedule GetNextPeriod(int day, TimeSpan length, DateTime now)
    {
        if (day is < 0 or >= DaysPerWeek) day = Monday;
        DateTime from = now > Begin ? now : Begin;
        for (int offset = -1; ; offset++)
        {
            DateTime start = GetStartDay(day, from, offset) + OpensAt;
            if (start >= Begin && start + length > from) return new LearningSchedule(start, start + length);
        }
    }

    /// <param name="offset">0 for the current week, cycle or month.</param>
    DateTime GetStartDay(int day, DateTime now, int offset)
    {
        if (Type == LEARNING_MODE_TYPE.MONTHLY)
            return CalendarDays.DayOfMonth(CalendarDays.FirstDayOfMonth(now).AddMonths(offset), DayOfMonth);
        if (Type != LEARNING_MODE_TYPE.WEEKLY) return GetSunday(now).AddDays(day + offset * DaysPerWeek);
        DateTime first = GetSunday(Begin).AddDays(day + (WeekInCycle - 1) * DaysPerWeek);
        int cycleDays = Math.Max(CycleWeeks, 1) * DaysPerWeek;
        return first.AddDays(((int)Math.Floor((now - first).TotalDays / cycleDays) + offset) * cycleDays);
    }

    static DateTime GetSunday(DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);

    /// <summary>The stage to play, which changes each time the trick opens.</summary>
    /// <returns>Counted from 1.</returns>
    public int GetStageNumber(DateTime now, int stageCount)
    {
        DateTime start = GetSchedule(now).StartTime;
        int dayIndex = Math.Max(Days.ToList().FindIndex(day => day.Day == (int)start.DayOfWeek), 0);
        int weeks = (start - GetSunday(Begin)).Days / DaysPerWeek;
        int cycleCount = Type switch
        {
            LEARNING_MODE_TYPE.WEEKLY => weeks / Math.Max(CycleWeeks, 1),
            LEARNING_MODE_TYPE.MONTHLY => (start.Year - Begin.Year) * 12 + start.Month - Begin.Month,
            _ => weeks,
        };
        return (dayIndex + Days.Count * cycleCount) % Math.Max(stageCount, 1) + 1;
    }

    /// <summary>Whether a player's data belongs to an earlier period.</summary>
    public bool IsOver(LEARNING_MODE_INFO info, DateTime now) => info.lastPlayedDate.ToDateTime() < GetSchedule(now).StartTime;

    /// <summary>A player's current state. Each period starts with new attempts.</summary>
    /// <param name="info">Null if the player has never played the trick.</param>
    public LEARNING_MODE_INFO GetInfo(long group, LEARNING_MODE_INFO? info, byte attempts, DateTime now) =>
        info is not null && !IsOver(info, now) ? info : new LEARNING_MODE_INFO
        {
            groupId = group,
            modeLevel = RestartsAtFirstLevel || info is null ? (byte)1 : info.modeLevel,
            modeGrade = RestartsAtFirstLevel || info is null ? (byte)0 : info.modeGrade,
            currentEntryCnt = attempts,
            lastPlayedDate = info?.lastPlayedDate ?? new DBTIMESTAMP(),
        };
}
