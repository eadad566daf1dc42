using System.Numerics;

namespace Plumefrolic;

/// <summary>The reference for a preset camera: a point on the course, and the horizontal direction that counts as forward.</summary>
/// <param name="Side">-1 swaps left and right, for left-handed golfers.</param>
readonly record struct CameraStand(Vector3 Middle, Vector3 Ahead, float Side = 1f)
{
    /// <summary>The camera's minimum height above the ground in metres.</summary>
    const float Clearance = 0.12f;

    /// <summary>The camera's distance in metres from a trunk or wall that stood in its way.</summary>
    const float WallDistance = 0.3f;

    static int Obstacles => Layers.Mask("Object");

    /// <summary>The reference for a camera that shows a golfer: left-handed ones are seen from the other side.</summary>
    public static CameraStand Beside(CPlayer golfer, Vector3 center, Vector3 ahead) => new(center, ahead, golfer.m_bMirrorState ? -1f : 1f);

    public Vector3 Point(Vector3 local) =>
        Middle + new Vector3(Ahead.Z, 0f, -Ahead.X) * (local.X * Side) + Vector3.UnitY * local.Y + Ahead * local.Z;

    /// <summary>Like <see cref="Point"/>, but always above the ground.</summary>
    public Vector3 Eye(Vector3 local)
    {
        Vector3 eye = Point(local);
        float lowest = CTerrain.Instance.GetHeightUnder(eye with { Y = Middle.Y }) + Clearance; // a bridge may lead over ball and camera
        return eye.Y < lowest ? eye with { Y = lowest } : eye;
    }

    /// <summary>The camera's position, moved in front of any obstacle between it and what it shows.</summary>
    public Vector3 GetUnobstructedPosition(Vector3 local, Vector3 shown)
    {
        Vector3 eye = Eye(local);
        Vector3 way = eye - shown;
        return RayWorld.Current.Cast(shown, way, way.Length() + WallDistance, Obstacles, out RayHit hit)
            ? shown + Vector3.Normalize(way) * MathF.Max(hit.Distance - WallDistance, 0f)
            : eye;
    }

    /// <summary>Whether no object, such as a tree or a wall, stands between two points.</summary>
    public static bool IsFree(Vector3 from, Vector3 to) => IsFree(from, to, Obstacles);

    /// <summary>Whether neither objects nor hills stand between two points.</summary>
    public static bool IsOpen(Vector3 from, Vector3 to) => IsFree(from, to, Obstacles | Layers.Mask("Default"));

    /// <summary>Whether no hill stands between two points. Objects are ignored, because trees may not be drawn there.</summary>
    public static bool IsOverGround(Vector3 from, Vector3 to) => IsFree(from, to, Layers.Mask("Default"));

    static bool IsFree(Vector3 from, Vector3 to, int obstacles) =>
        !RayWorld.Current.Cast(from, to - from, Vector3.Distance(from, to), obstacles, out _);
}
