namespace Engine;

/// <summary>All plants of one kind, and up to how many metres away its finer meshes are worth their triangles.</summary>
public sealed record PlantGroup(string Kind, float MaxFineDistance, float MaxMediumDistance, Plant[] Plants);
