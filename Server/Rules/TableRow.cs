using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Plumefrolic.Server;

/// <summary>A row of a table that the game and the server share. Cells are read by column name.</summary>
sealed partial class TableRow
{
    readonly Dictionary<string, string> cells;

    TableRow(IEnumerable<(string Column, string Cell)> cells) => this.cells = cells.ToDictionary(cell => cell.Column, cell => cell.Cell);

    /// <summary>The server contains the original table files, so it runs without packed content.</summary>
    public static IReadOnlyList<TableRow> Read(string name)
    {
        using var file = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!);
        string[] text = file.ReadToEnd().ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        string[][] lines = [.. text.Select(SplitCells)];
        string[] columns = [.. lines[0].Select(title => title.Split(':')[0])];
        return [.. lines[1..].Select(line => new TableRow(columns.Zip(line)))];
    }

    /// <summary>A cell that contains commas is in quotes.</summary>
    static string[] SplitCells(string line) => line.Contains('"')
        ? [.. Cell().Matches(line).Select(static cell => cell.Groups["quoted"].Success
            ? cell.Groups["quoted"].Value.Replace("\"\"", "\"") : cell.Groups["plain"].Value)]
        : line.Split(',');

    [GeneratedRegex("""(?:^|,)(?:"(?<quoted>(?:[^"]|"")*)"|(?<plain>[^,]*))""")]
    private static partial Regex Cell();

    public bool Has(string column) => cells.ContainsKey(column);

    public string Text(string column) => cells[column];

    /// <summary>The cells of the columns NAME_1, NAME_2 and so on.</summary>
    public string[] Texts(string name) =>
        [.. Enumerable.Range(1, cells.Count).Select(i => cells.GetValueOrDefault($"{name}_{i}"))
            .TakeWhile(static cell => cell is not null).Select(static cell => cell!)];

    public int[] Numbers(string name) => [.. Texts(name).Select(Number<int>)];

    public int Int(string column) => Number<int>(cells[column]);

    public long Long(string column) => Number<long>(cells[column]);

    public DateTime Date(string column) => DateTime.Parse(cells[column], CultureInfo.InvariantCulture);

    public float Float(string column) => Number<float>(cells[column]);

    /// <summary>An empty cell is 0, as in the game.</summary>
    static T Number<T>(string cell) where T : struct, INumber<T> => cell == "" ? T.Zero : T.Parse(cell, CultureInfo.InvariantCulture);
}
