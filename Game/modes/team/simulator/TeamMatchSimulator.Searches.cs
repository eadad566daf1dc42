using System.Numerics;

namespace Q4;

/// <content>Finds the place on the course where a stroke ends.</content>
public sealed partial class TeamMatchSimulator
{
    /// <summary>Degrees between the directions around the cup in which a place is looked for.</summary>
    const int RANDOM_ANGLE = 30;

    /// <summary>The number of rings searched around the cup. An island may have nothing outside its green.</summary>
    const int MaxRings = 40;

    /// <summary>Metres between the rings, and from one point of an aiming line to the next.</summary>
    const float RingStep = 2f, LineStep = 10f;

    /// <summary>If there is no suitable ground at the full distance, the shot is shortened by this many metres at a time.</summary>
    const float ShorteningStep = 5f;

    /// <summary>Terrain on which the ball is lost.</summary>
    internal static readonly eTERRAIN_TYPE[] Lost =
    [
        eTERRAIN_TYPE.WATERHAZARD, eTERRAIN_TYPE.FAIRWAY_OB, eTERRAIN_TYPE.GREEN_OB, eTERRAIN_TYPE.EDGE_OB, eTERRAIN_TYPE.SEMIROUGH_OB,
        eTERRAIN_TYPE.HEAVYROUGH_OB, eTERRAIN_TYPE.BUNKER_OB, eTERRAIN_TYPE.ROAD_OB, eTERRAIN_TYPE.WATERHAZARD_OB, eTERRAIN_TYPE.SWAMP_OB,
    ];

    /// <summary>The point of the aiming line that the hole has reached. Later shots never aim at an earlier point.</summary>
    int m_SearchIdx;

    /// <summary>The target of a long shot. All long shots of a hole follow the same aiming line.</summary>
    internal Vector3 GetTarget(float distance)
    {
        if (distance >= DistanceToHole && IsFree(Base.HolePos)) return Base.HolePos;
        int last = Base.SimulationIdx;
        if (last < 0)
            while (course.Collision.GetSimulationLineRoot(last + 1) is not null) last++;
        for (int line = last; line >= 0 && line >= Base.SimulationIdx; line--)
        {
            if (SearchNextPos(line, distance) is not { } aim) continue;
            Base.SimulationIdx = line;
            return aim;
        }
        return GetWayOn();
    }

    bool IsFree(Vector3 point) => !LineIntersection(course.Collision.CollisionData.m_Street_wall, Ball, point);

    /// <summary>The point of a line nearest to the cup that the shot reaches without crossing a wall.</summary>
    Vector3? SearchNextPos(int simulationIdx, float distance)
    {
        if (course.Collision.GetSimulationLineRoot(simulationIdx) is not { } line) return null;
        for (int b = line.ChildCount - 1; b >= Math.Max(1, m_SearchIdx); b--)
        {
            (Vector3 from, Vector3 to) = (line.Child(b).Position, line.Child(b - 1).Position);
            Vector3 way = BallMaths.UnitXZ(to - from);
            float length = CUtil.GetDistXZ(from, to);
            for (float walked = 0f; walked < length + LineStep; walked += LineStep)
            {
                Vector3 point = from + way * MathF.Min(walked, length);
                if (CUtil.GetDistXZ(point, Ball) > distance || !IsFree(point)) continue;
                m_SearchIdx = b;
                return CTerrain.Instance.GetTerrainHeightPosition(point);
            }
        }
        return null;
    }

    /// <summary>The target if no point of the line can be reached: the next point that is nearer to the cup than the ball.</summary>
    Vector3 GetWayOn()
    {
        if (course.Collision.GetSimulationLineRoot(Math.Max(Base.SimulationIdx, 0)) is { } line)
            for (int i = m_SearchIdx; i < line.ChildCount; i++)
                if (CUtil.GetDistXZ(line.Child(i).Position, Base.HolePos) < DistanceToHole) return line.Child(i).Position;
        return Base.HolePos;
    }

    /// <summary>Whether a wall, a line of posts, stands between two places.</summary>
    public static bool LineIntersection(IReadOnlyList<CollistionData> StreetWall, Vector3 startPos, Vector3 endPos)
    {
        for (int i = 0; i < StreetWall.Count - 1; i++)
            if (LineSegmentsIntersection(Post(i), Post(i + 1), Flat(startPos), Flat(endPos))) return true;
        return false;

        Vector2 Post(int index) => Flat(StreetWall[index].matrix.GetPosition());

        static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
    }

    /// <summary>Touching counts as crossing; parallel lines never cross.</summary>
    public static bool LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        float d = Cross(p2 - p1, p4 - p3);
        return d != 0f && Cross(p3 - p1, p4 - p3) / d is >= 0f and <= 1f && Cross(p3 - p1, p2 - p1) / d is >= 0f and <= 1f;

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    /// <summary>A place with suitable ground to the left or right of the aim, at the shot's distance or a little less.</summary>
    internal Vector3? GetFindAngleTerrainTypePosition(float dist, float min, Vector3 targetPos, eTERRAIN_TYPE[] terraingtTypes)
    {
        Vector3 way = BallMaths.UnitXZ(targetPos - Ball);
        for (; dist > min; dist -= ShorteningStep)
        {
            float sweep = Math.Clamp(75f / dist * 70f, 35f, 70f);
            int count = Math.Max((int)(dist * 0.1f), 20);
            float side = RandomSource.Shared.Chance(0.5f) ? 1f : -1f;
            for (int i = 1; i <= count + 1; i++, side = -side)
            {
                float angle = i > count ? 0f : side * ((i + 1) / 2) * sweep / count;
                Vector3 point = CTerrain.Instance.GetGround(Ball + Vector3.Transform(way, Turn.About(Vector3.UnitY, angle)) * dist,
                    out eTERRAIN_TYPE ground);
                if (terraingtTypes.Contains(ground)) return point;
            }
        }
        return null;
    }

    /// <summary>A place on the green at this distance from the cup, or nearer if there is none.</summary>
    /// <param name="reach">0 for any distance.</param>
    internal Vector3 FindOnGreen(float radius, float reach) =>
        GetRandomTerrainType([TERRAINGROUP.TG_GREEN], radius, widens: false, reach) ?? Base.HolePos;

    /// <summary>A place with suitable ground around the cup, within reach of the ball.</summary>
    /// <param name="widens">Whether to search farther and farther from the cup instead of nearer.</param>
    internal Vector3? GetRandomTerrainType(TERRAINGROUP[] terraingroups, float radius, bool widens, float maxDist)
    {
        for (int ring = 0; ring < MaxRings; ring++, radius += widens ? RingStep : -RingStep)
        {
            int[] turns = [.. Enumerable.Range(0, 360 / RANDOM_ANGLE)];
            CUtil.Shuffle(turns);
            Vector3 offset = DrawOffset() * radius;
            foreach (int turn in turns)
            {
                Vector3 point = Base.HolePos + Vector3.Transform(offset, Turn.About(Vector3.UnitY, turn * RANDOM_ANGLE));
                if ((maxDist > 0f && Vector3.Distance(point, Ball) > maxDist) || point == Ball) continue;
                Vector3 end = CTerrain.Instance.GetGround(point, out eTERRAIN_TYPE ground);
                if (terraingroups.Contains(CTerrain.GetTerrainGroupByTerrainType(ground))) return end;
            }
        }
        return null;
    }

    /// <summary>A random horizontal offset within 1 m.</summary>
    static Vector3 DrawOffset()
    {
        RandomSource random = RandomSource.Shared;
        Vector3 drawn;
        do drawn = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f));
        while (drawn.LengthSquared() > 1f);
        return drawn with { Y = 0f };
    }
}
