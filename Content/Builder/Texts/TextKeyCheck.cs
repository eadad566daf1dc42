namespace Plumefrolic.Content;

/// <summary>Reports keys that are missing from the text tables: those in table columns of the type "key", and those in code.</summary>
sealed class TextKeyCheck : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        List<string> texts = [.. TextSource.Files(sources)];
        List<string> tables = [.. sources.Files("tables", "*.csv")];
        List<string> code = [.. sources.Files("../Game", "*.cs")];
        yield return new PackJob("text keys", 2, [.. texts, .. tables, .. code],
            context => Check(context, TextSource.AllKeys(sources), tables, code));
    }

    static void Check(PackContext context, HashSet<string> keys, List<string> tables, List<string> code)
    {
        keys.Add(""); // an empty cell is allowed
        foreach (string file in tables) CheckTable(context, file, keys);

        List<string> sourceTexts = [.. code.Select(context.ReadText)];
        var codeTextKeys = new CodeTextKeys(sourceTexts);
        foreach ((string file, string source) in code.Zip(sourceTexts))
            foreach ((int index, string key) in codeTextKeys.FindKeys(source))
                if (!keys.Contains(key)) context.Error(file, source.AsSpan(0, index).Count('\n') + 1, $"there is no text '{key}'.");
    }

    static void CheckTable(PackContext context, string file, HashSet<string> keys)
    {
        List<CsvRow> rows = SourceException.Locate(file, () => Csv.Read(context.ReadText(file)));
        for (int i = 0; rows.Count > 0 && i < rows[0].Cells.Count; i++)
        {
            if (!rows[0].Cells[i].EndsWith(":" + CellKind.TextKey, StringComparison.Ordinal)) continue;
            foreach (CsvRow row in rows.Skip(1))
                if (i < row.Cells.Count && !keys.Contains(row.Cells[i]))
                    context.Error(file, row.Line, $"column {rows[0].Cells[i]}: there is no text '{row.Cells[i]}'.");
        }
    }
}
