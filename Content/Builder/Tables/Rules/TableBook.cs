namespace Plumefrolic.Content;

/// <summary>All tables together, for rules that compare them.</summary>
sealed class TableBook
{
    readonly Dictionary<string, TableSheet> sheets;

    public TableBook(PackContext context, IEnumerable<string> files) =>
        sheets = files.Select(file => SourceException.Locate(file, () => new TableSheet(file, Csv.Read(context.ReadText(file)), context)))
            .ToDictionary(sheet => sheet.Name);

    public IEnumerable<TableSheet> All => sheets.Values;

    public TableSheet this[string table] => sheets.GetValueOrDefault(table) ?? new TableSheet(table);
}
