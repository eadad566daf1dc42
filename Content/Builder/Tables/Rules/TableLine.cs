using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>A row of a table with its position in the file, for error messages.</summary>
sealed class TableLine(TableSheet sheet, CsvRow row)
{
    public TableSheet Sheet => sheet;

    public string this[string column] => sheet.Cell(row, column);

    /// <summary>0 for an empty cell, and for one without a number, which another check reports.</summary>
    public double Number(string column) => double.TryParse(this[column], CultureInfo.InvariantCulture, out double number) ? number : 0;

    public void Require(bool isMet, string fault)
    {
        if (!isMet) sheet.ReportError(row.Line, fault);
    }

    /// <summary>Does nothing for an empty name. See <see cref="PackContext.RequireAsset"/>.</summary>
    public void RequireAsset(string kind, string name)
    {
        if (name != "") sheet.RequireAsset(kind, name, row.Line);
    }
}
