namespace Plumefrolic.Content;

/// <summary>A line of gear or clothes with the two colours that all its pieces share.</summary>
sealed record GoodsLine(string Name, string Main, string Trim)
{
    public static string FileOf(string folder) => $"{folder}/lines.csv";

    /// <summary>In the order of lines.csv: clubs know their line by its number there, from 1.</summary>
    public static List<GoodsLine> Read(PackContext context, string folder)
    {
        List<GoodsLine> lines = [];
        foreach (CsvRow row in Csv.Read(context.ReadText(FileOf(folder))).Skip(1))
        {
            if (row.Cells is not [var name, var main, var trim])
                throw new FormatException($"Line {row.Line} of {FileOf(folder)} must name two colours.");
            lines.Add(new GoodsLine(name, main, trim));
        }
        return lines;
    }
}
