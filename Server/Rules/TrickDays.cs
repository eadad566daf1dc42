namespace Plumefrolic.Server;

/// <summary>Some days of each month on which tricks pay more of something.</summary>
sealed class TrickDays
{
    readonly ILookup<int, TableRow> days = TableRow.Read("LEARNING_MODE_REWARD_EVENT_TABLE").ToLookup(static row => row.Int("event_group"));

    readonly Dictionary<int, string> scrolls = TableRow.Read("GEAR_SCROLL_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Text("SUB_TYPE"));

    /// <summary>What a reward comes to for a round that was begun at a time: so much was promised then.</summary>
    /// <param name="group">The days that belong to it.</param>
    public Payment Raise(int group, Payment reward, DateTime begun) =>
        days[group].FirstOrDefault(day => IsFor(day, reward) && IsOn(day, begun)) is { } more
            ? reward with { Count = (int)(reward.Count * more.Float("multiple_value")) } : reward;

    /// <summary>Of scrolls, only one kind.</summary>
    bool IsFor(TableRow day, Payment reward) => day.Text("reward_type") == $"{reward.Kind}"
        && (reward.Kind != eITEM_TYPE.GEAR_SCROLL || day.Text("reward_sub_type") == scrolls.GetValueOrDefault(reward.ItemId));

    static bool IsOn(TableRow day, DateTime time) =>
        MonthlyHours.IsOpen(time, day.Int("start_date"), day.Date("start_time").TimeOfDay, day.Int("event_cycle"));
}
