namespace Engine;

/// <summary>
/// The plants near the camera for each square of a landscape's height grid: indices of kinds, with "" for bare or mown ground.
/// </summary>
public sealed record TuftMap(string[] Kinds, byte[] KindIndices);
