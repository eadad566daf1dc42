using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>Rules that many tables share. A rule for a missing table does nothing.</summary>
static class TableRuleKinds
{
    /// <summary>No two rows have the same values in these columns.</summary>
    public static TableRule Unique(string table, params string[] columns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> same in tables[table].GroupedBy(columns))
            foreach (TableLine row in same.Skip(1))
                row.Require(false, $"{string.Join(", ", columns.Select(column => $"{column} {row[column]}"))} is listed twice.");
    };

    /// <summary>The values of each group in this column add up to 100.</summary>
    public static TableRule Odds(string table, string column, params string[] groupColumns) => AddsUpTo(100, table, column, groupColumns);

    /// <summary>The values of each group in this column add up to 1.</summary>
    public static TableRule Shares(string table, string column, params string[] groupColumns) => AddsUpTo(1, table, column, groupColumns);

    static TableRule AddsUpTo(int total, string table, string column, string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
            RequireSum(group[0], group.Sum(row => row.Number(column)), total, $"{column} of {Describe(group[0], groupColumns)}");
    };

    /// <summary>The numbered columns of each row add up to 100.</summary>
    public static TableRule OddsAcross(string table, string columns) => tables =>
    {
        string[] all = tables[table].FindColumns(columns);
        foreach (TableLine row in tables[table].Rows) RequireSum(row, all.Sum(row.Number), 100, columns);
    };

    static void RequireSum(TableLine row, double sum, int total, string what) =>
        row.Require(Math.Abs(sum - total) < 1e-6, $"{what} adds up to {Format(sum)}, not {total}.");

    /// <summary>Each row begins where the one before it ends, or one later.</summary>
    public static TableRule Ranges(
        string table, string minColumn, string maxColumn, double? from = null, double? to = null, params string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
        {
            group[0].Require(from is null || group[0].Number(minColumn) <= from,
                $"{minColumn} begins at {group[0][minColumn]}, not {Format(from)}.");
            group[^1].Require(to is null || group[^1].Number(maxColumn) >= to,
                $"{maxColumn} ends at {group[^1][maxColumn]}, not {Format(to)}.");
            foreach ((TableLine previousRow, TableLine row) in group.Zip(group.Skip(1)))
                row.Require(row.Number(minColumn) - previousRow.Number(maxColumn) is 0 or 1,
                    $"{minColumn} {row[minColumn]} leaves a gap after {maxColumn} {previousRow[maxColumn]}, or overlaps it.");
        }
    };

    /// <summary>All values in this column are within these limits.</summary>
    public static TableRule Within(string table, string column, double low, double high) => tables =>
    {
        foreach (TableLine row in tables[table].Rows)
            row.Require(row.Number(column) >= low && row.Number(column) <= high,
                $"{column} is {row[column]}, not between {Format(low)} and {Format(high)}.");
    };

    /// <summary>The rows of a group count 1, 2, 3.</summary>
    public static TableRule Numbered(string table, string column, params string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
            for (int i = 0; i < group.Count; i++)
                group[i].Require(group[i].Number(column) == i + 1, $"{column} is {group[i][column]}, not {i + 1}.");
    };

    /// <summary>The values in this column increase within each group.</summary>
    public static TableRule Rising(string table, string column, params string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
            foreach ((TableLine previousRow, TableLine row) in group.Zip(group.Skip(1)))
                row.Require(row.Number(column) > previousRow.Number(column),
                    $"{column} {row[column]} isn't greater than {previousRow[column]}.");
    };

    /// <summary>All rows of a group have the same value in this column.</summary>
    public static TableRule Same(string table, string column, params string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
            foreach (TableLine row in group.Skip(1))
                row.Require(row[column] == group[0][column],
                    $"{column} is {row[column]}, but {group[0][column]} in other rows of {Describe(row, groupColumns)}.");
    };

    /// <summary>Each group has this number of rows.</summary>
    public static TableRule Rows(string table, int count, params string[] groupColumns) => tables =>
    {
        foreach (IReadOnlyList<TableLine> group in tables[table].GroupedBy(groupColumns))
            group[0].Require(group.Count == count, $"{Describe(group[0], groupColumns)} has {group.Count} rows, not {count}.");
    };

    /// <summary>In each row, these columns hold lists of the same length, because their entries belong together.</summary>
    public static TableRule Parallel(string table, params string[] columns) => tables =>
    {
        static int Count(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        foreach (TableLine row in tables[table].Rows)
            foreach (string column in columns.Skip(1))
                row.Require(Count(row[column]) == Count(row[columns[0]]),
                    $"{column} holds {Count(row[column])} values, {columns[0]} {Count(row[columns[0]])}.");
    };

    /// <summary>
    /// Each value in a column is the number of a row in another table; 0 and empty cells refer to nothing. A cell may hold several numbers.
    /// </summary>
    /// <param name="columns">"STAGE_*" for numbered ones.</param>
    public static TableRule Refers(string table, string columns, string target, string number = "ID") => tables =>
    {
        if (tables[target].Rows.Count == 0) return;
        HashSet<string> knownNumbers = tables[target].Values(number);
        foreach (string column in tables[table].FindColumns(columns))
            foreach (TableLine row in tables[table].Rows)
                foreach (string name in row[column].Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    row.Require(name == "0" || knownNumbers.Contains(name), $"{column}: {target} has no {name}.");
    };

    /// <summary>For each row, another table has at least one with the same values in these columns.</summary>
    public static TableRule HasRows(string table, string target, params string[] groupColumns) => tables =>
    {
        HashSet<string> knownGroups = [.. tables[target].Rows.Select(row => Describe(row, groupColumns))];
        if (knownGroups.Count == 0) return;
        foreach (TableLine row in tables[table].Rows)
            row.Require(knownGroups.Contains(Describe(row, groupColumns)), $"{target} has no rows for {Describe(row, groupColumns)}.");
    };

    static string Describe(TableLine row, string[] groupColumns) =>
        groupColumns.Length == 0 ? row.Sheet.Name : string.Join(", ", groupColumns.Select(column => $"{column} {row[column]}"));

    static string Format(double? number) => $"{number?.ToString("0.######", CultureInfo.InvariantCulture)}";
}
