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
        int line = 1, firstLine = 1;
        for (int i = 0; i <= text.Length; i++)
        {
            char c = i < text.Length ? text[i] : '\n';
            if (c == '"')
            {
                int end = EndOfQuote(text, i);
                if (end < 0) throw new FormatException($"The quote that opens on line {line} is never closed.");
                string quoted = text[(i + 1)..end];
                cell.Append(quoted.Replace("\"\"", "\""));
                line += quoted.Count('\n');
                i = end;
            }
            else if (c is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (c == ',') continue;
                if (cells.Count > 1 || cells[0] != "") rows.Add(new CsvRow(firstLine, [.. cells]));
                cells.Clear();
                firstLine = ++line;
            }
            else if (c != '\r')
            {
                cell.Append(c);
            }
        }
        return rows;
    }

    /// <summary>The position of the closing quote, or -1 if there is none.</summary>
    static int EndOfQuote(string text, int open)
    {
        int end = text.IndexOf('"', open + 1);
        while (end >= 0 && end + 1 < text.Length && text[end + 1] == '"') end = text.IndexOf('"', end + 2);
        return end;
    }
}
