namespace Engine;

/// <summary>The source of a mesh's colours.</summary>
public enum MeshColorSource : byte
{
    /// <summary>Its vertices.</summary>
    Vertices,

    /// <summary>The model's picture, which covers it.</summary>
    Picture,

    /// <summary>The model's picture, with the meshes behind showing through.</summary>
    Overlay,
}
