namespace Plumefrolic.Content;

/// <summary>How many jobs a build ran, how many it could skip, and all errors in the content.</summary>
public sealed record PackResult(int PackedCount, int UpToDateCount, IReadOnlyList<ContentError> Errors);
