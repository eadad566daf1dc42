namespace Plumefrolic.Server;

/// <summary>A record in the database.</summary>
/// <param name="Content">Null for a deleted record.</param>
readonly record struct StoredRecord(string Kind, long Id, string? Content);
