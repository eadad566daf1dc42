using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>One row of a table, with its place in the file for whatever is wrong with it.</summary>
sealed class TableLine(TableSheet sheet, CsvRow row)
{
    public TableSheet Sheet => sheet;

    public string this[string column] => sheet.Cell(row, column);

    /// <summary>An empty cell is 0, and so is one that holds no number: another check tells of it.</summary>
    public double Number(string column) => double.TryParse(this[column], CultureInfo.InvariantCulture, out double number) ? number : 0;

    public void Need(bool truth, string otherwise)
    {
        if (!truth) sheet.Tell(row.Line, otherwise);
    }
}
