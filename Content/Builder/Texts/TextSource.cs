namespace Plumefrolic.Content;

/// <summary>The texts of one category: a key in each line, then the same text in each language. English comes first and complete.</summary>
sealed class TextSource
{
    public const string English = "ENG";

    readonly List<CsvRow> rows;

    TextSource(string file, string csv)
    {
        File = file;
        rows = Csv.Read(csv);
        Languages = rows.Count > 0 ? [.. rows[0].Cells.Skip(1)] : [];
        if (rows.Count == 0 || rows[0].Cells[0] != "KEY" || Languages.FirstOrDefault() != English)
            throw new FormatException($"The first line must be KEY,{English} and the other languages.");
        rows.RemoveAt(0);
    }

    public static TextSource Read(string file, string csv) => SourceException.Locate(file, () => new TextSource(file, csv));

    public string File { get; }

    public IReadOnlyList<string> Languages { get; }

    public IReadOnlyList<CsvRow> Rows => rows;

    public static IEnumerable<string> Files(SourceFolder sources) => sources.Files("texts", "*.csv");

    /// <summary>The English texts of all categories by their keys.</summary>
    public static Dictionary<string, string> AllEnglish(SourceFolder sources) =>
        Files(sources).SelectMany(file => Read(file, System.IO.File.ReadAllText(sources.FullPath(file))).Rows)
            .DistinctBy(row => row.Cells[0]).ToDictionary(row => row.Cells[0], row => row.Cells.ElementAtOrDefault(1) ?? "");

    /// <summary>The keys of all categories.</summary>
    public static HashSet<string> AllKeys(SourceFolder sources) => [.. AllEnglish(sources).Keys];
}
