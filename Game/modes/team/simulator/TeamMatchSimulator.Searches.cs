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
    internal static readonly eTERRAIN_TYPE[] LostBallTerrain =
    [
        eTERRAIN_TYPE.WATERHAZARD, eTERRAIN_TYPE.FAIRWAY_OB, eTERRAIN_TYPE.GREEN_OB, eTERRAIN_TYPE.EDGE_OB, eTERRAIN_TYPE.SEMIROUGH_OB,
        eTERRAIN_TYPE.HEAVYROUGH_OB, eTERRAIN_TYPE.BUNKER_OB, eTERRAIN_TYPE.ROAD_OB, eTERRAIN_TYPE.WATERHAZARD_OB, eTERRAIN_TYPE.SWAMP_OB,
    ];

    /// <summary>The point of the aiming line that the hole has reached. Later shots never aim at an earlier point.</summary>
    int m_SearchIdx;

    /// <summary>The target of a long shot. All long shots of a hole follow the same aiming line.</summary>
    internal Vector3 GetTarget(float distance)
    {
        if (distance >= DistanceToHole && HasFreePathTo(HoleData.HolePos)) return HoleData.HolePos;
        int lastLine = HoleData.SimulationIdx;
        if (lastLine < 0)
            while (course.Collision.GetSimulationLineRoot(lastLine + 1) is not null) lastLine++;
        for (int line = lastLine; line >= 0 && line >= HoleData.SimulationIdx; line--)
        {
            if (SearchNextPos(line, distance) is not { } target) continue;
            HoleData.SimulationIdx = line;
            return target;
        }
        return GetNextLinePoint();
    }

    bool HasFreePathTo(Vector3 point) => !LineIntersection(course.Collision.CollisionData.m_Street_wall, BallPosition, point);

    /// <summary>The point of a line nearest to the cup that the shot reaches without crossing a wall.</summary>
    Vector3? SearchNextPos(int simulationIdx, float distance)
    {
        if (course.Collision.GetSimulationLineRoot(simulationIdx) is not { } line) return null;
        for (int index = line.ChildCount - 1; index >= Math.Max(1, m_SearchIdx); index--)
        {
            (Vector3 start, Vector3 end) = (line.Child(index).Position, line.Child(index - 1).Position);
            Vector3 direction = BallMaths.UnitXZ(end - start);
            float length = CUtil.GetDistXZ(start, end);
            for (float distanceAlong = 0f; distanceAlong < length + LineStep; distanceAlong += LineStep)
            {
                Vector3 point = start + direction * MathF.Min(distanceAlong, length);
                if (CUtil.GetDistXZ(point, BallPosition) > distance || !HasFreePathTo(point)) continue;
                m_SearchIdx = index;
                return Terrain.GetTerrainHeightPosition(point);
            }
        }
        return null;
    }

    /// <summary>The target if no point of the line can be reached: the next point that is nearer to the cup than the ball.</summary>
    Vector3 GetNextLinePoint()
    {
        if (course.Collision.GetSimulationLineRoot(Math.Max(HoleData.SimulationIdx, 0)) is { } line)
            for (int i = m_SearchIdx; i < line.ChildCount; i++)
                if (CUtil.GetDistXZ(line.Child(i).Position, HoleData.HolePos) < DistanceToHole) return line.Child(i).Position;
        return HoleData.HolePos;
    }

    /// <summary>Whether a wall, a line of posts, stands between two places.</summary>
    public static bool LineIntersection(IReadOnlyList<CollistionData> StreetWall, Vector3 startPos, Vector3 endPos)
    {
        for (int i = 0; i < StreetWall.Count - 1; i++)
            if (LineSegmentsIntersection(GetPost(i), GetPost(i + 1), ToXZ(startPos), ToXZ(endPos))) return true;
        return false;

        Vector2 GetPost(int index) => ToXZ(StreetWall[index].matrix.GetPosition());

        static Vector2 ToXZ(Vector3 point) => new(point.X, point.Z);
    }

    /// <summary>Touching counts as crossing; parallel lines never cross.</summary>
    public static bool LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        float determinant = Cross(p2 - p1, p4 - p3);
        return determinant != 0f && Cross(p3 - p1, p4 - p3) / determinant is >= 0f and <= 1f
            && Cross(p3 - p1, p2 - p1) / determinant is >= 0f and <= 1f;

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    /// <summary>A place with suitable ground to the left or right of the aim, at the shot's distance or a little less.</summary>
    internal Vector3? GetFindAngleTerrainTypePosition(float distance, float minDistance, Vector3 targetPos, eTERRAIN_TYPE[] terraingtTypes)
    {
        Vector3 direction = BallMaths.UnitXZ(targetPos - BallPosition);
        for (; distance > minDistance; distance -= ShorteningStep)
        {
            float maxAngle = Math.Clamp(75f / distance * 70f, 35f, 70f);
            int count = Math.Max((int)(distance * 0.1f), 20);
            float sign = RandomSource.Shared.Chance(0.5f) ? 1f : -1f;
            for (int i = 1; i <= count + 1; i++, sign = -sign)
            {
                float angle = i > count ? 0f : sign * ((i + 1) / 2) * maxAngle / count;
                Vector3 point = Terrain.GetGroundPoint(BallPosition + Vector3.Transform(direction,
                    Turn.About(Vector3.UnitY, angle)) * distance,
                    out eTERRAIN_TYPE terrain);
                if (terraingtTypes.Contains(terrain)) return point;
            }
        }
        return null;
    }

    /// <summary>A place on the green at this distance from the cup, or nearer if there is none.</summary>
    /// <param name="maxDistance">0 for any distance.</param>
    internal Vector3 FindOnGreen(float radius, float maxDistance) =>
        GetRandomTerrainType([TERRAINGROUP.TG_GREEN], radius, isWidening: false, maxDistance) ?? HoleData.HolePos;

    /// <summary>A place with suitable ground around the cup, within reach of the ball.</summary>
    /// <param name="isWidening">Whether to search farther and farther from the cup instead of nearer.</param>
    internal Vector3? GetRandomTerrainType(TERRAINGROUP[] terraingroups, float radius, bool isWidening, float maxDistance)
    {
        for (int ring = 0; ring < MaxRings; ring++, radius += isWidening ? RingStep : -RingStep)
        {
            int[] turns = [.. Enumerable.Range(0, 360 / RANDOM_ANGLE)];
            CUtil.Shuffle(turns);
            Vector3 offset = GetRandomOffset() * radius;
            foreach (int turn in turns)
            {
                Vector3 point = HoleData.HolePos + Vector3.Transform(offset, Turn.About(Vector3.UnitY, turn * RANDOM_ANGLE));
                if ((maxDistance > 0f && Vector3.Distance(point, BallPosition) > maxDistance) || point == BallPosition) continue;
                Vector3 end = Terrain.GetGroundPoint(point, out eTERRAIN_TYPE terrain);
                if (terraingroups.Contains(CTerrain.GetTerrainGroupByTerrainType(terrain))) return end;
            }
        }
        return null;
    }

    /// <summary>A random horizontal offset within 1 m.</summary>
    static Vector3 GetRandomOffset()
    {
        RandomSource random = RandomSource.Shared;
        Vector3 offset;
        do offset = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f));
        while (offset.LengthSquared() > 1f);
        return offset with { Y = 0f };
    }
}
