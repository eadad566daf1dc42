namespace Plumefrolic.Server;

/// <summary>Reads what a row of a table costs, or what it pays.</summary>
static class Prices
{
    /// <param name="columns">The numbers behind COST_TYPE_, COST_ID_ and COST_COUNT_. A price of nothing is left out.</param>
    public static IEnumerable<Payment> Of(TableRow row, int columns) => Enumerable.Range(1, columns)
        .Select(i => Of(row, $"COST_TYPE_{i}", $"COST_ID_{i}", $"COST_COUNT_{i}")).Where(static price => price.Kind != eITEM_TYPE.NONE);

    public static Payment Of(TableRow row, string type, string id, string count) =>
        new(Enum.Parse<eITEM_TYPE>(row.Text(type)), row.Int(count), row.Int(id));

    /// <param name="count">The column of the amount, which tables name differently.</param>
    public static Payment Reward(TableRow row, string count) => Of(row, "REWARD_TYPE", "REWARD_ID", count);
}
