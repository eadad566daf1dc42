namespace Plumefrolic.Content;

/// <summary>A table for rules: its rows in order, and its columns by name.</summary>
sealed class TableSheet
{
    readonly Dictionary<string, (int Index, string Type)> columns = [];
    readonly PackContext? context;

    /// <summary>A missing table has neither columns nor rows, so that no rule reports anything.</summary>
    public TableSheet(string name) => (Name, Rows) = (name, []);

    public TableSheet(string file, List<CsvRow> rows, PackContext context)
    {
        (Name, File, this.context) = (Path.GetFileNameWithoutExtension(file), file, context);
        string[][] titles = [.. rows.Take(1).SelectMany(row => row.Cells).Select(title => title.Split(':'))];
        for (int i = 0; i < titles.Length; i++) columns.TryAdd(titles[i][0], (i, titles[i][^1]));
        Rows = [.. rows.Skip(1).Select(row => new TableLine(this, row))];
    }

    public string Name { get; }

    public string File { get; } = "";

    public IReadOnlyList<TableLine> Rows { get; }

    public IEnumerable<string> Columns => columns.Keys;

    public bool Has(string column) => columns.ContainsKey(column);

    /// <summary>If a table lacks a column that a rule needs, that is reported, and its cells count as empty.</summary>
    public string Cell(CsvRow row, string column)
    {
        if (columns.TryGetValue(column, out (int Index, string) definition)) return row.Cells.ElementAtOrDefault(definition.Index) ?? "";
        ReportError(1, $"there is no column '{column}'.");
        return "";
    }

    public void ReportError(int line, string fault) => context?.Error(File, line, fault);

    public void RequireAsset(string kind, string name, int line) => context?.RequireAsset(new NamedAsset(kind, name, File, line));

    public string GetType(string column) => columns[column].Type;

    /// <summary>
    /// The columns that match a name. "COURSE_*" stands for COURSE_1, COURSE_2 and so on, "*_REWARD" for all that end with _REWARD.
    /// </summary>
    public string[] FindColumns(string name)
    {
        if (name.StartsWith('*')) return [.. Columns.Where(column => column.EndsWith(name[1..], StringComparison.Ordinal))];
        if (!name.EndsWith('*')) return Has(name) ? [name] : [];
        string start = name[..^1];
        return [.. Columns.Where(column =>
            column.StartsWith(start, StringComparison.Ordinal) && int.TryParse(column.AsSpan(start.Length), out _))];
    }

    /// <summary>Groups the rows by their values in some columns; without columns, all rows form one group.</summary>
    public IEnumerable<IReadOnlyList<TableLine>> GroupedBy(string[] names) =>
        Rows.GroupBy(row => string.Join(' ', names.Select(name => row[name]))).Select(group => group.ToList());

    public HashSet<string> Values(string column) => [.. Rows.Select(row => row[column])];
}
