using System.Numerics;

namespace Engine;

/// <summary>Where a ray met something.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, RayCollider Collider);
