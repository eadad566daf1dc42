namespace Engine;

/// <summary>The triangles of a mesh that one material draws, as a range of its indices.</summary>
public readonly record struct MeshPart(int First, int Count);
