namespace Plumefrolic.Server;

/// <summary>Reads prices and rewards from table rows.</summary>
static class Prices
{
    /// <param name="columns">How many numbered columns COST_TYPE_, COST_ID_ and COST_COUNT_ there are. Empty prices are left out.</param>
    public static IEnumerable<Payment> Of(TableRow row, int columns) => Enumerable.Range(1, columns)
        .Select(i => Of(row, $"COST_TYPE_{i}", $"COST_ID_{i}", $"COST_COUNT_{i}")).Where(static price => price.Kind != eITEM_TYPE.NONE);

    public static Payment Of(TableRow row, string type, string id, string count) =>
        new(Enum.Parse<eITEM_TYPE>(row.Text(type)), row.Int(count), row.Int(id));

    /// <param name="count">The column of the amount, whose name differs between tables.</param>
    public static Payment Reward(TableRow row, string count) => Of(row, "REWARD_TYPE", "REWARD_ID", count);
}
