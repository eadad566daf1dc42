namespace Plumefrolic.Server;

/// <summary>The days of each month on which tricks pay more.</summary>
sealed class TrickDays
{
    readonly ILookup<int, TableRow> days = TableRow.Read("LEARNING_MODE_REWARD_EVENT_TABLE").ToLookup(static row => row.Int("event_group"));

    readonly Dictionary<int, string> scrolls = TableRow.Read("GEAR_SCROLL_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Text("SUB_TYPE"));

    /// <summary>The reward for a round that was started at the given time. If that was on one of the days, it is higher.</summary>
    /// <param name="group">The group of days that applies to the reward.</param>
    public Payment ApplyBonus(int group, Payment reward, DateTime startTime) =>
        days[group].FirstOrDefault(day => IsFor(day, reward) && IsOn(day, startTime)) is { } bonusDay
            ? reward with { Count = (int)(reward.Count * bonusDay.Float("multiple_value")) } : reward;

    /// <summary>For scrolls, the kind must match as well.</summary>
    bool IsFor(TableRow day, Payment reward) => day.Text("reward_type") == $"{reward.Kind}"
        && (reward.Kind != eITEM_TYPE.GEAR_SCROLL || day.Text("reward_sub_type") == scrolls.GetValueOrDefault(reward.ItemId));

    static bool IsOn(TableRow day, DateTime time) =>
        MonthlyHours.IsOpen(time, day.Int("start_date"), day.Date("start_time").TimeOfDay, day.Int("event_cycle"));
}
