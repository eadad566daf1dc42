using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Refuses keys that no text table has: those in table columns of the type "key", and those written out in code, in whatever is marked
/// with <see cref="TextKeyAttribute"/> or passed to a parameter that is.
/// </summary>
sealed partial class TextKeyCheck : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        List<string> texts = [.. TextSource.Files(sources)];
        List<string> tables = [.. sources.Files("tables", "*.csv")];
        List<string> code = [.. sources.Files("../Game", "*.cs")];
        yield return new PackJob("text keys", 1, [.. texts, .. tables, .. code], context => Check(context, texts, tables, code));
    }

    static void Check(PackContext context, List<string> texts, List<string> tables, List<string> code)
    {
        HashSet<string> keys = [""];
        foreach (string file in texts)
            keys.UnionWith(new TextSource(file, context.ReadText(file)).Rows.Select(row => row.Cells[0]));
        foreach (string file in tables) CheckTable(context, file, keys);

        List<(string File, string Text)> sources = [.. code.Select(file => (file, context.ReadText(file)))];
        HashSet<string> takers = [.. sources.SelectMany(source => Taker().Matches(source.Text)).Select(match => match.Groups["name"].Value)];
        foreach ((string file, string text) in sources)
        {
            foreach (Match call in CallWithText().Matches(text))
                if (takers.Contains(call.Groups["name"].Value)) CheckKey(context, file, text, call.Groups["key"], keys);
            foreach (Match field in MarkedField().Matches(text))
                foreach (Match literal in Literal().Matches(field.Value)) CheckKey(context, file, text, literal.Groups["key"], keys, field.Index);
        }
    }

    static void CheckTable(PackContext context, string file, HashSet<string> keys)
    {
        List<CsvRow> rows = Csv.Read(context.ReadText(file));
        for (int i = 0; rows.Count > 0 && i < rows[0].Cells.Count; i++)
        {
            if (!rows[0].Cells[i].EndsWith(":" + CellKind.TextKey, StringComparison.Ordinal)) continue;
            foreach (CsvRow row in rows.Skip(1))
                if (i < row.Cells.Count && !keys.Contains(row.Cells[i]))
                    context.Error(file, row.Line, $"column {rows[0].Cells[i]}: there is no text '{row.Cells[i]}'.");
        }
    }

    static void CheckKey(PackContext context, string file, string text, Group key, HashSet<string> keys, int start = 0)
    {
        if (keys.Contains(key.Value)) return;
        context.Error(file, text.AsSpan(0, start + key.Index).Count('\n') + 1, $"there is no text '{key.Value}'.");
    }

    [GeneratedRegex(@"\b(?<name>\w+)\(\[TextKey\] string")]
    private static partial Regex Taker();

    [GeneratedRegex("""\b(?<name>\w+)\("(?<key>[^"{]*)"[,)]""")]
    private static partial Regex CallWithText();

    [GeneratedRegex(@"\[(return: )?TextKey\]\s+(public|internal|private|static|const|readonly)[^;]*;")]
    private static partial Regex MarkedField();

    [GeneratedRegex("""
        "(?<key>[^"]*)"
        """)]
    private static partial Regex Literal();
}
