namespace Plumefrolic.Content;

/// <summary>One way in which players can exchange items for others without limit.</summary>
/// <param name="Row">The row that an author would change.</param>
sealed record Trade(TableLine Row, IReadOnlyDictionary<Trade.Item, double> Cost, IReadOnlyDictionary<Trade.Item, double> Result)
{
    /// <summary>The number is empty for currencies, because it has no meaning for them.</summary>
    public readonly record struct Item(string Kind, string Number)
    {
        public static readonly Item Gold = new(nameof(eITEM_TYPE.GOLD), "");

        public static Item FromRow(TableLine row, string kind, string number) =>
            new(row[kind], ItemKinds.Tables.ContainsKey(row[kind]) ? row[number] : "");
    }
}
