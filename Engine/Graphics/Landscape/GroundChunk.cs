namespace Engine;

/// <summary>A piece of the ground, as meshes from fine to coarse.</summary>
/// <param name="Wild">It lies outside the maps, and its vertices alone know its colours.</param>
public sealed record GroundChunk(bool Wild, Mesh[] Levels);
