namespace Plumefrolic.Content;

/// <summary>How many jobs a build ran, how many it could leave out, and all that is wrong with the content.</summary>
public sealed record PackResult(int Packed, int Current, IReadOnlyList<ContentError> Errors);
