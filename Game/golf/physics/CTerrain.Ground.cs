using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Queries about the ground and objects. A single shot makes thousands of them.</content>
public sealed partial class CTerrain
{
    readonly int groundMask = Layers.Mask("Default");
    readonly int m_objectLayermask = Layers.Mask("Object", "Flag");
    readonly Dictionary<RayCollider, eTERRAIN_TYPE> lies = [];

    /// <summary>Finds the ground at a point, even if the point is below the surface. False if there is none at all.</summary>
    public bool GetTerrainInfo(Vector3 position, out float height, out Vector3 normal, out eTERRAIN_TYPE ttype, out TERRAINGROUP tgroup)
    {
        ttype = eTERRAIN_TYPE.UNKNOWN;
        var high = new Vector3(position.X, HIGHEST_HEIGHT_FOR_RAYCAST, position.Z);
        if (RayWorld.Current.Cast(position + Up, -Up, float.MaxValue, groundMask, out RayHit hit) ||
            RayWorld.Current.Cast(high, -Up, float.MaxValue, groundMask, out hit))
        {
            ttype = GetTerrainType(hit);
        }
        else if (!RayWorld.Current.Cast(high, -Up, float.MaxValue, m_objectLayermask, out hit))
        {
            (height, normal, tgroup) = (INVALID_HEIGHT, Up, TERRAINGROUP.TG_UNKNOWN);
            return false;
        }
        (height, normal, tgroup) = (hit.Point.Y, hit.Normal, GetTerrainGroupByTerrainType(ttype));
        return true;
    }

    public eTERRAIN_TYPE GetTerrainType(Vector3 position)
    {
        GetTerrainInfo(position, out _, out _, out eTERRAIN_TYPE ttype, out _);
        return ttype;
    }

    public TERRAINGROUP GetTerrainGroup(Vector3 position)
    {
        GetTerrainInfo(position, out _, out _, out _, out TERRAINGROUP tgroup);
        return tgroup;
    }

    /// <summary>
    /// The ground at a place on the map, whatever height the point has: it may lie deep inside a hill, where a search from the point would
    /// only find what is below the course. Outside the map, the height is that of the tee.
    /// </summary>
    public Vector3 GetGroundPoint(Vector3 point, out eTERRAIN_TYPE ttype) =>
        point with
        {
            Y = GetTerrainInfo(point with { Y = HIGHEST_HEIGHT_FOR_RAYCAST }, out float height, out _, out ttype, out _)
            ? height : m_sTShotPos.Y
        };

    public float GetTerrainHeight(Vector3 position) => GetGroundPoint(position, out _).Y;

    /// <summary>The height of the ground under a ball or a golfer's feet, ignoring a bridge above them.</summary>
    public float GetHeightUnder(Vector3 point)
    {
        const float MaxHeightDifference = 1f;
        return GetTerrainInfo(point, out float height, out _, out _, out _) && MathF.Abs(height - point.Y) <= MaxHeightDifference
            ? height : GetTerrainHeight(point);
    }

    public Vector3 GetTerrainHeightPosition(Vector3 position) => position with { Y = GetTerrainHeight(position) };

    /// <summary>Searches for a type of ground in several directions, one after another, each from near to far.</summary>
    /// <param name="angles">Degrees from the forward direction.</param>
    public Vector3? FindNearbyGround(TERRAINGROUP searchedGroup, Vector3 from, Vector3 forward, ReadOnlySpan<float> angles,
        float maxDistance, int steps)
    {
        if (GetTerrainGroup(from) == searchedGroup) return GetBallPosition(from);
        foreach (float angle in angles)
        {
            Vector3 direction = Vector3.Transform(UnitXZ(forward), Turn.About(Up, -angle));
            for (int i = 1; i <= steps; i++)
            {
                Vector3 point = GetTerrainHeightPosition(from + direction * (i * maxDistance / steps));
                if (GetTerrainGroup(point) == searchedGroup) return GetBallPosition(point);
            }
        }
        return null;
    }

    public Vector3 GetTerrainNormalFromBall(Vector3 position)
    {
        GetTerrainInfo(position, out _, out Vector3 normal, out _, out _);
        return normal;
    }

    public bool IsTerrainExist(Vector3 position) =>
        GetTerrainInfo(position, out _, out _, out _, out TERRAINGROUP tgroup) && tgroup != TERRAINGROUP.TG_UNKNOWN;

    public eTERRAIN_TYPE GetTerrainTypeByCollider(RayCollider? collider)
    {
        if (collider is null) return eTERRAIN_TYPE.UNKNOWN;
        if (!lies.TryGetValue(collider, out eTERRAIN_TYPE ttype)) lies[collider] = ttype = GetTerrainTypeByName(collider.Name);
        return ttype;
    }

    /// <summary>
    /// The lie at the point that a ray has hit. The coarse terrain far around a hole doesn't distinguish land from sea, but only the sea is
    /// exactly level and at height 0.
    /// </summary>
    public eTERRAIN_TYPE GetTerrainType(in RayHit hit)
    {
        eTERRAIN_TYPE ttype = GetTerrainTypeByCollider(hit.Collider);
        bool isSea = ttype == eTERRAIN_TYPE.SEMIROUGH_OB && hit.Normal.Y == 1f && MathF.Abs(hit.Point.Y) < 0.001f;
        return isSea ? eTERRAIN_TYPE.WATERHAZARD : ttype;
    }

    /// <summary>Clears the cached colliders of the last course.</summary>
    public void ClearCachedCollisionGameObject() => lies.Clear();

    /// <summary>Whether the ball's path hits the ground or, above the cup, the cup's wall.</summary>
    public bool GetTerrainCollision(Vector3 ballpos, Vector3 movedist, out RayHit hit, float distance)
    {
        Vector3 cup = GetHolePos(ballpos);
        float radius = GetHoleRadius(cup);
        bool overCup = DistanceXZ(ballpos, cup) < radius;
        if (overCup && HitsCupWall(ballpos + movedist, ballpos, cup, radius, out hit)) return true;
        if (!RayWorld.Current.Cast(ballpos, movedist, distance, groundMask, out hit)) return false;
        // The green's surface covers the cup, but the ball drops through it there.
        return !(overCup && DistanceXZ(hit.Point, cup) < radius && hit.Normal.Y > MAX_BOUND_NORMAL);
    }

    bool HitsCupWall(Vector3 next, Vector3 ballpos, Vector3 cup, float radius, out RayHit hit)
    {
        hit = default;
        float distanceToCup = DistanceXZ(next, cup);
        if (distanceToCup <= GetHoleInnerRadius(cup) || MathF.Min(ballpos.Y, next.Y) >= GetHoleHeightOut(cup)) return false;
        Vector3 point = next + UnitXZ(cup - next) * (distanceToCup - (radius - BALL_RADIUS - 0.0025f));
        GetTerrainInfo(point, out _, out Vector3 normal, out _, out _);
        hit = new RayHit(point, normal, Length(point - ballpos), Collider: null!);
        return true;
    }

    public bool GetObjectCollision(Vector3 ballpos, Vector3 movedist, out RayHit hit, float distance) =>
        RayWorld.Current.Cast(ballpos, movedist, distance, m_objectLayermask, out hit);
}
