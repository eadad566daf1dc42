using System.Text;

namespace Plumefrolic.Content;

/// <summary>Reads CSV as written by any spreadsheet: quotes protect commas, line breaks and doubled quotes.</summary>
public static class Csv
{
    /// <summary>All rows but empty ones.</summary>
    public static List<CsvRow> Read(string text)
    {
        var rows = new List<CsvRow>();
        var cells = new List<string>();
        var cell = new StringBuilder();
        int line = 1, start = 1, quotedSince = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            char c = i < text.Length ? text[i] : '\n';
            if (c == '\n' && i < text.Length) line++;
            if (quotedSince > 0)
            {
                if (i == text.Length) throw new FormatException($"The quote that opens on line {quotedSince} is never closed.");
                if (c != '"') cell.Append(c);
                else if (i + 1 < text.Length && text[i + 1] == '"') cell.Append(text[i++]);
                else quotedSince = 0;
            }
            else if (c == '"')
            {
                quotedSince = line;
            }
            else if (c is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (c == ',') continue;
                if (cells.Count > 1 || cells[0] != "") rows.Add(new CsvRow(start, [.. cells]));
                cells.Clear();
                start = line;
            }
            else if (c != '\r')
            {
                cell.Append(c);
            }
        }
        return rows;
    }
}
