using System.Text;

namespace Plumefrolic.Content;

/// <summary>Writes the table files that <see cref="BinaryParser"/> reads.</summary>
static class TableWriter
{
    const ulong Magic = 0x4C42_5445_4D55_4C50; // "PLUMETBL"

    /// <param name="fault">Receives the line, the column and the error message.</param>
    public static byte[] Write(IReadOnlyList<string> titles, IReadOnlyList<CsvRow> rows, int titleLine, Action<int, string, string> fault)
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
            catch (FormatException problem)
            {
                fault(titleLine, title, problem.Message);
            }
        }
        if (columns.Count < titles.Count) return [];

        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        new BinaryHeader(Magic, BinaryHeader.Size, BinaryHeader.CurrentVersion, (ushort)columns.Count, (uint)rows.Count).Write(file);
        foreach ((string name, CellKind kind) in columns)
        {
            byte[] letters = Encoding.UTF8.GetBytes(name);
            file.Write((byte)letters.Length);
            file.Write(letters);
            file.Write((byte)kind.Type);
        }
        foreach (CsvRow row in rows)
        {
            if (row.Cells.Count != columns.Count) fault(row.Line, titles[0], $"{row.Cells.Count} cells for {columns.Count} columns");
            for (int i = 0; i < columns.Count && i < row.Cells.Count; i++)
            {
                try
                {
                    columns[i].Kind.Write(file, row.Cells[i]);
                }
                catch (FormatException problem)
                {
                    fault(row.Line, columns[i].Name, problem.Message);
                }
            }
        }
        return bytes.ToArray();
    }
}
