namespace Plumefrolic.Content;

/// <summary>One record of a CSV file and the line where it begins.</summary>
public sealed record CsvRow(int Line, IReadOnlyList<string> Cells);
