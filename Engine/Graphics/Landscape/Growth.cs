namespace Engine;

/// <summary>What grows near the eye on each square of a landscape's height grid: numbers of kinds, "" for bare or mown ground.</summary>
public sealed record Growth(string[] Kinds, byte[] Numbers);
