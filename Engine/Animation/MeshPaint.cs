namespace Engine;

/// <summary>Where a mesh of a model has its colours from.</summary>
public enum MeshPaint : byte
{
    /// <summary>Its vertices.</summary>
    Vertices,

    /// <summary>The model's picture, which covers it.</summary>
    Picture,

    /// <summary>The model's picture, through which one sees the meshes behind.</summary>
    Overlay,
}
