using System.Numerics;

namespace Engine;

/// <summary>The point where a ray hit a collider.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, RayCollider Collider);
