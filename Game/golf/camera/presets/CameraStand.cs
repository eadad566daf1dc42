using System.Numerics;

namespace Plumefrolic;

/// <summary>What a preset camera is measured from: a point on the course and the level direction that counts as ahead.</summary>
/// <param name="Side">-1 turns right and left round, for left-handed golfers.</param>
readonly record struct CameraStand(Vector3 Middle, Vector3 Ahead, float Side = 1f)
{
    /// <summary>No camera comes nearer to the ground.</summary>
    const float Clearance = 0.12f;

    /// <summary>So far the eye keeps from a trunk or a wall that stood in its way.</summary>
    const float WallDistance = 0.3f;

    static int Obstacles => Layers.Mask("Object");

    /// <summary>For a camera that has a golfer beside it: left-handed golfers stand on the other side.</summary>
    public static CameraStand Beside(CPlayer golfer, Vector3 middle, Vector3 ahead) => new(middle, ahead, golfer.m_bMirrorState ? -1f : 1f);

    public Vector3 Point(Vector3 local) =>
        Middle + new Vector3(Ahead.Z, 0f, -Ahead.X) * (local.X * Side) + Vector3.UnitY * local.Y + Ahead * local.Z;

    /// <summary>The same above the ground, however it rises.</summary>
    public Vector3 Eye(Vector3 local)
    {
        Vector3 eye = Point(local);
        float lowest = CTerrain.Instance.GetHeightUnder(eye with { Y = Middle.Y }) + Clearance; // a bridge may lead over ball and eye
        return eye.Y < lowest ? eye with { Y = lowest } : eye;
    }

    /// <summary>The eye on this side of whatever stands between it and what it shows.</summary>
    public Vector3 FreeEye(Vector3 local, Vector3 shown)
    {
        Vector3 eye = Eye(local);
        Vector3 way = eye - shown;
        return RayWorld.Current.Cast(shown, way, way.Length() + WallDistance, Obstacles, out RayHit hit)
            ? shown + Vector3.Normalize(way) * MathF.Max(hit.Distance - WallDistance, 0f)
            : eye;
    }

    public static bool IsFree(Vector3 from, Vector3 to) => IsFree(from, to, Obstacles);

    /// <summary>The same, with hills as obstacles.</summary>
    public static bool IsOpen(Vector3 from, Vector3 to) => IsFree(from, to, Obstacles | Layers.Mask("Default"));

    /// <summary>With hills alone: trees may not be drawn there.</summary>
    public static bool IsOverGround(Vector3 from, Vector3 to) => IsFree(from, to, Layers.Mask("Default"));

    static bool IsFree(Vector3 from, Vector3 to, int obstacles) =>
        !RayWorld.Current.Cast(from, to - from, Vector3.Distance(from, to), obstacles, out _);
}
