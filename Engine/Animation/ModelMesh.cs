namespace Engine;

/// <summary>A mesh of a model.</summary>
/// <param name="Bone">The joint that carries a stiff mesh; -1 if the mesh bends with all joints.</param>
/// <param name="Texture">Whether the model's picture covers it; others are coloured by their vertices alone.</param>
public sealed record ModelMesh(Mesh Mesh, int Bone, bool Texture);
