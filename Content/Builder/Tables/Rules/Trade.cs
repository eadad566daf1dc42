namespace Plumefrolic.Content;

/// <summary>One way in which players turn things into others as often as they like.</summary>
/// <param name="Row">Where an author would change it.</param>
sealed record Trade(TableLine Row, IReadOnlyDictionary<Trade.Thing, double> Cost, IReadOnlyDictionary<Trade.Thing, double> Result)
{
    /// <summary>Money of one kind is all the same, whatever number stands beside it.</summary>
    public readonly record struct Thing(string Kind, string Number)
    {
        public static readonly Thing Gold = new(nameof(eITEM_TYPE.GOLD), "");

        public static Thing In(TableLine row, string kind, string number) =>
            new(row[kind], ItemKinds.Tables.ContainsKey(row[kind]) ? row[number] : "");
    }
}
