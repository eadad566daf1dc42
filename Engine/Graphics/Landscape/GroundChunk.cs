namespace Engine;

/// <summary>A piece of the ground as meshes, each half as fine as the one before.</summary>
/// <param name="Wild">It lies outside the maps, and its vertices alone know its colours.</param>
/// <param name="Step">Metres between the vertices of the finest mesh.</param>
public sealed record GroundChunk(bool Wild, float Step, Mesh[] Levels);
