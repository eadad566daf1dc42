using System.Numerics;

namespace Plumefrolic;

/// <summary>The reference for a preset camera: a point on the course, and the horizontal direction that counts as forward.</summary>
/// <param name="SideSign">-1 swaps left and right, for left-handed golfers.</param>
readonly record struct CameraAnchor(Vector3 Center, Vector3 Forward, float SideSign = 1f)
{
    /// <summary>The camera's minimum height above the ground in metres.</summary>
    const float Clearance = 0.12f;

    /// <summary>The camera's distance in metres from a trunk or wall that stood in its way.</summary>
    const float WallDistance = 0.3f;

    static int ObstacleLayer => Layers.Mask("Object");

    /// <summary>The reference for a camera that shows a golfer: left-handed ones are seen from the other side.</summary>
    public static CameraAnchor ForGolfer(CPlayer golfer, Vector3 center, Vector3 forward) =>
        new(center, forward, golfer.m_bMirrorState ? -1f : 1f);

    public Vector3 ToWorldPoint(Vector3 local) =>
        Center + new Vector3(Forward.Z, 0f, -Forward.X) * (local.X * SideSign) + Vector3.UnitY * local.Y + Forward * local.Z;

    /// <summary>Like <see cref="ToWorldPoint"/>, but always above the ground.</summary>
    public Vector3 GetPositionAboveGround(Vector3 local)
    {
        Vector3 cameraPosition = ToWorldPoint(local);
        // a bridge may lead over ball and camera
        float minHeight = Terrain.GetHeightUnder(cameraPosition with { Y = Center.Y }) + Clearance;
        return cameraPosition.Y < minHeight ? cameraPosition with { Y = minHeight } : cameraPosition;
    }

    /// <summary>The camera's position, moved in front of any obstacle between it and what it shows.</summary>
    public Vector3 GetUnobstructedPosition(Vector3 local, Vector3 subject)
    {
        Vector3 cameraPosition = GetPositionAboveGround(local);
        Vector3 offset = cameraPosition - subject;
        return RayWorld.Current.Cast(subject, offset, offset.Length() + WallDistance, ObstacleLayer, out RayHit hit)
            ? subject + Vector3.Normalize(offset) * MathF.Max(hit.Distance - WallDistance, 0f)
            : cameraPosition;
    }

    /// <summary>Whether no object, such as a tree or a wall, stands between two points.</summary>
    public static bool IsFreeOfObjects(Vector3 from, Vector3 to) => IsFreeOfObjects(from, to, ObstacleLayer);

    /// <summary>Whether neither objects nor hills stand between two points.</summary>
    public static bool IsFreeOfObjectsAndHills(Vector3 from, Vector3 to) =>
        IsFreeOfObjects(from, to, ObstacleLayer | Layers.Mask("Default"));

    /// <summary>Whether no hill stands between two points. Objects are ignored, because trees may not be drawn there.</summary>
    public static bool IsFreeOfHills(Vector3 from, Vector3 to) => IsFreeOfObjects(from, to, Layers.Mask("Default"));

    static bool IsFreeOfObjects(Vector3 from, Vector3 to, int obstacles) =>
        !RayWorld.Current.Cast(from, to - from, Vector3.Distance(from, to), obstacles, out _);
}
