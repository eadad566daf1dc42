namespace Plumefrolic.Content;

/// <summary>Turns tables/NAME.csv into the game's table NAME_data. The first line says "NAME:type" for each column.</summary>
sealed class TablePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        sources.Files("tables", "*.csv").Select(file => new PackJob(file, 1, [file], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        List<CsvRow> rows = Csv.Read(context.ReadText(file));
        if (rows.Count == 0) throw new FormatException("The first line must name the columns.");
        byte[] table = TableWriter.Write(rows[0].Cells, rows[1..], rows[0].Line,
            (line, column, fault) => context.Error(file, line, $"column {column}: {fault}."));
        context.Write(PackedName(Path.GetFileNameWithoutExtension(file) + "_data"), table);
    }

    public static string PackedName(string table) => PathData.DATA_PATH + table + BinaryParser.BINARY_FILE_FORMAT;
}
