namespace Plumefrolic.Server;

/// <summary>A mission as the tables have it: what it counts, how far, and what it pays.</summary>
sealed class MissionRow(TableRow row)
{
    public int Id { get; } = row.Int("ID");

    public int Group { get; } = row.Int("GROUP");

    public Deed Counts { get; } = Deed.Of(row);

    public int Goal { get; } = row.Int("COUNT");

    /// <summary>The event's own present comes on top.</summary>
    public IReadOnlyList<Payment> Prizes { get; } = [.. Prize(row, ""), .. row.Int("EVENT_REWARD") != 0 ? Prize(row, "EVENT_") : []];

    public bool HasBox => Prizes.Any(static prize => prize.Kind is eITEM_TYPE.LUCKYBOX or eITEM_TYPE.PACKAGE or eITEM_TYPE.SELECT_PACKAGE);

    static IEnumerable<Payment> Prize(TableRow row, string which) =>
        [Prices.Of(row, which + "REWARD_TYPE", which + "REWARD_ID", which + "REWARD_VALUE")];

    /// <summary>Rows out of use are kept for later.</summary>
    /// <param name="pages">The column that tells on which page of the table a mission stands, if it has several.</param>
    public static IEnumerable<MissionRow> Read(string table, string pages = "", int page = 0) => TableRow.Read(table)
        .Where(row => row.Int("USE") != 0 && (pages.Length == 0 || row.Int(pages) == page)).Select(static row => new MissionRow(row));
}
