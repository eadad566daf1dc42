using System.Text;

namespace Plumefrolic.Content;

/// <summary>Writes the table files that <see cref="BinaryParser"/> reads.</summary>
static class TableWriter
{
    const ulong Magic = 0x4C42_5445_4D55_4C50; // "PLUMETBL"

    /// <param name="reportError">Receives the line, the column and the error message.</param>
    public static byte[] Write(IReadOnlyList<string> titles, IReadOnlyList<CsvRow> rows, int titleLine,
        Action<int, string, string> reportError)
    {
        var columns = new List<(string Name, CellKind Kind)>();
        foreach (string title in titles)
        {
            string[] parts = title.Split(':');
            try
            {
                if (parts.Length != 2) throw new FormatException("a column title must be a name, a colon and a type");
                columns.Add((parts[0], CellKind.Named(parts[1])));
            }
            catch (FormatException exception)
            {
                reportError(titleLine, title, exception.Message);
            }
        }
        if (columns.Count < titles.Count) return [];

        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        new BinaryHeader(Magic, BinaryHeader.Size, BinaryHeader.CurrentVersion, (ushort)columns.Count, (uint)rows.Count).Write(file);
        foreach ((string name, CellKind kind) in columns)
        {
            byte[] nameBytes = Encoding.UTF8.GetBytes(name);
            file.Write((byte)nameBytes.Length);
            file.Write(nameBytes);
            file.Write((byte)kind.Type);
        }
        foreach (CsvRow row in rows)
        {
            if (row.Cells.Count != columns.Count) reportError(row.Line, titles[0], $"{row.Cells.Count} cells for {columns.Count} columns");
            for (int i = 0; i < columns.Count && i < row.Cells.Count; i++)
            {
                try
                {
                    columns[i].Kind.Write(file, row.Cells[i]);
                }
                catch (FormatException exception)
                {
                    reportError(row.Line, columns[i].Name, exception.Message);
                }
            }
        }
        return bytes.ToArray();
    }
}
