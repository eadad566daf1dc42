using System.Numerics;

namespace Engine;

/// <summary>Makes its object solid for rays while the object is active.</summary>
public sealed class MeshCollider : Component
{
    RayCollider? collider;

    /// <summary>Three for each triangle, as seen from the object.</summary>
    public Vector3[] Corners { get; set; } = [];

    /// <summary>Whether the object moves. One that stands still is far cheaper.</summary>
    public bool Moves { get; set; }

    protected override void OnEnabled()
    {
        collider = new RayCollider(Object.Name, Object.Layer, Moves ? Corners : WorldCorners())
        {
            Tag = Object.Tag,
            Object = Object,
            MovingTransform = Moves ? Transform : null,
        };
        RayWorld.Current.Add(collider);
    }

    protected override void OnDisabled() => RayWorld.Current.Remove(collider!);

    Vector3[] WorldCorners()
    {
        Matrix4x4 toWorld = Transform.ToWorld;
        return toWorld.IsIdentity ? Corners : [.. Corners.Select(corner => Vector3.Transform(corner, toWorld))];
    }
}
