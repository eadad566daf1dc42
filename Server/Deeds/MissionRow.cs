namespace Plumefrolic.Server;

/// <summary>A mission from the tables: the counted activity, the goal and the reward.</summary>
sealed class MissionRow(TableRow row)
{
    public int Id { get; } = row.Int("ID");

    public int Group { get; } = row.Int("GROUP");

    public Deed Counts { get; } = Deed.Of(row);

    public int Goal { get; } = row.Int("COUNT");

    /// <summary>The rewards, including an additional one during an event.</summary>
    public IReadOnlyList<Payment> Prizes { get; } = [.. Prize(row, ""), .. row.Int("EVENT_REWARD") != 0 ? Prize(row, "EVENT_") : []];

    public bool HasBox => Prizes.Any(static prize => prize.Kind is eITEM_TYPE.LUCKYBOX or eITEM_TYPE.PACKAGE or eITEM_TYPE.SELECT_PACKAGE);

    static IEnumerable<Payment> Prize(TableRow row, string which) =>
        [Prices.Of(row, which + "REWARD_TYPE", which + "REWARD_ID", which + "REWARD_VALUE")];

    /// <summary>Returns the active missions of a table.</summary>
    /// <param name="pages">The column with the page of each mission, if the table has several pages.</param>
    public static IEnumerable<MissionRow> Read(string table, string pages = "", int page = 0) => TableRow.Read(table)
        .Where(row => row.Int("USE") != 0 && (pages.Length == 0 || row.Int(pages) == page)).Select(static row => new MissionRow(row));
}
