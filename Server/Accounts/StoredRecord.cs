namespace Plumefrolic.Server;

/// <summary>A record as the database keeps it.</summary>
/// <param name="Content">Null for a record that is gone.</param>
readonly record struct StoredRecord(string Kind, long Id, string? Content);
