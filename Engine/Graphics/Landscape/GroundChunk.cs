namespace Engine;

/// <summary>A piece of the ground as meshes, each half as fine as the one before.</summary>
/// <param name="IsWild">Whether it lies outside the maps, so that only its vertices have colours.</param>
/// <param name="Step">Metres between the vertices of the finest mesh.</param>
public sealed record GroundChunk(bool IsWild, float Step, Mesh[] Levels);
