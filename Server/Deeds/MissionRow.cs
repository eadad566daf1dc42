namespace Plumefrolic.Server;

/// <summary>A mission from the tables: the counted activity, the goal and the reward.</summary>
sealed class MissionRow(TableRow row)
{
    public int Id { get; } = row.Int("ID");

    public int Group { get; } = row.Int("GROUP");

    public Deed CountedDeed { get; } = Deed.Of(row);

    public int Goal { get; } = row.Int("COUNT");

    /// <summary>The rewards, including an additional one during an event.</summary>
    public IReadOnlyList<Payment> Prizes { get; } =
        [.. ReadPrizes(row, ""), .. row.Int("EVENT_REWARD") != 0 ? ReadPrizes(row, "EVENT_") : []];

    public bool HasBox => Prizes.Any(static prize => prize.Kind is eITEM_TYPE.LUCKYBOX or eITEM_TYPE.PACKAGE or eITEM_TYPE.SELECT_PACKAGE);

    static IEnumerable<Payment> ReadPrizes(TableRow row, string prefix) =>
        [Prices.Of(row, prefix + "REWARD_TYPE", prefix + "REWARD_ID", prefix + "REWARD_VALUE")];

    /// <summary>Returns the active missions of a table.</summary>
    /// <param name="pageColumn">The column with the page of each mission, if the table has several pages.</param>
    public static IEnumerable<MissionRow> Read(string table, string pageColumn = "", int page = 0) => TableRow.Read(table)
        .Where(row => row.Int("USE") != 0
            && (pageColumn.Length == 0 || row.Int(pageColumn) == page)).Select(static row => new MissionRow(row));
}
