using System.Numerics;

namespace Engine;

/// <summary>Something that rays can meet: triangles with the name, tag and layer of the object they belong to.</summary>
public sealed class RayCollider(string name, int layer, Vector3[] corners)
{
    public string Name { get; init; } = name;

    public string Tag { get; init; } = "";

    public int Layer { get; } = layer;

    /// <summary>The object that carries the collider, if it is part of a scene.</summary>
    public SceneObject? Object { get; init; }

    /// <summary>Three for each triangle, relative to <see cref="MovingTransform"/> if there is one, otherwise in world space.</summary>
    public Vector3[] Corners { get; } = corners;

    /// <summary>Set for a collider that moves.</summary>
    public Transform? MovingTransform { get; init; }
}
