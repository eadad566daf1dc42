namespace Engine;

/// <summary>A mesh of a model.</summary>
/// <param name="Bone">The joint that carries a stiff mesh; -1 if the mesh bends with all joints.</param>
public sealed record ModelMesh(Mesh Mesh, int Bone, MeshColorSource ColorSource);
