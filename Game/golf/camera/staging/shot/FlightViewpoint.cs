using System.Numerics;

namespace Plumefrolic;

/// <summary>Finds the place from which a ball's descent is watched.</summary>
static class FlightViewpoint
{
    /// <summary>Alternative places if something hides the ball: on the other side of its path, or some metres higher.</summary>
    static readonly (float Side, float ExtraHeight)[] Alternatives = [(1f, 0f), (-1f, 0f), (1f, 6f), (-1f, 6f), (1f, 14f)];

    /// <summary>The camera's minimum height in metres where a ball flies low.</summary>
    const float MinGroundClearance = 2f;

    /// <summary>The minimum distance from a cup in metres, so that the flag isn't right in front of the camera.</summary>
    const float MinCupDistance = 3f;

    /// <summary>Where an approach or a putt is watched from: degrees and metres from its pivot, and metres above the ground.</summary>
    static (float Angle, float Distance, float Height) GetPlacement(IMPACTCAMERASET set, float holeDistance) => set switch
    {
        IMPACTCAMERASET.APPROACH_A01 => (7f, 23.2f, 12f),
        IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 => (5f, 6.2f, 1f),
        IMPACTCAMERASET.APPROACH_B01 => (150f, 20f, 20f),
        IMPACTCAMERASET.APPROACH_B02 => (30f, 30f, 12f),
        IMPACTCAMERASET.PUTT_A02 => (1f, 2.5f, 0.5f),
        IMPACTCAMERASET.PUTT_A04 => (25f, 1.2f * holeDistance, 0.2f * holeDistance),
        IMPACTCAMERASET.PUTT_B01 => (RandomSource.Shared.Range(-30f, -20f), 4f, 1.5f),
        _ => (90f, 20f, 4f),
    };

    public static Vector3 Find(ShotCamera shot, CPlayer golfer, in BallSnapshot ball)
    {
        CTerrain terrain = CTerrain.Instance;
        CPhysics physics = CPhysics.Instance;
        Vector3 start = golfer.m_sBallSourcePosition;
        Vector3 hole = terrain.GetHolePos();
        (float angle, float distance, float height) = GetPlacement(shot.Set, CUtil.GetDistXZ(start, hole));
        if (shot.Site is { } site) (angle, distance) = (site.XzAngle, site.XzDistance);
        if (shot.Set != IMPACTCAMERASET.PUTT_B01 && shot.Takeover is null && RandomSource.Shared.Range(0, 2) == 1) angle = -angle;
        (BALLDROPCAMERAYPIVOT heightPivot, height) = shot.Site?.ChooseHeight(RandomSource.Shared) ?? (BALLDROPCAMERAYPIVOT.GROUND, height);
        Vector3 pivot = GetPivot(shot, start, hole, ball);
        Vector3? castleLanding = shot.Takeover?.Course == COURSE.SKYCASTLE ? pivot : null; // such a ball may have bounced long before
        Vector3 point = default;
        foreach ((float sideSign, float extraHeight) in Alternatives)
        {
            point = pivot + Vector3.Transform(ShotCamera.GetAimDirection(golfer), Turn.About(Vector3.UnitY, -angle * sideSign)) * distance;
            float ground = terrain.GetTerrainHeight(point);
            point.Y = extraHeight + heightPivot switch
            {
                BALLDROPCAMERAYPIVOT.BALL => MathF.Max(ball.Position.Y + height, ground + MinGroundClearance),
                BALLDROPCAMERAYPIVOT.HIGHEST =>
                    MathF.Max(physics.m_sBallPosRecord[physics.m_nHighestPointIndex].Y + height, ground + MinGroundClearance),
                _ => ground + height,
            };
            bool isAtFlag = CUtil.GetDistXZ(point, terrain.GetHolePos(point)) < MinCupDistance;
            if (shot.Type == IMPACTCAMERATYPE.PUTT || !isAtFlag && CanSeeLanding(point, golfer, castleLanding)) break;
        }
        return point;
    }

    /// <summary>Whether neither trees nor hills hide the ball and the place where it will land.</summary>
    /// <param name="landing">The landing place, if it isn't the first bounce.</param>
    public static bool CanSeeLanding(Vector3 point, CPlayer golfer, Vector3? landing = null)
    {
        CPhysics physics = CPhysics.Instance;
        Vector3 aboveGround = Vector3.UnitY * 0.5f;
        return golfer.IsBallStruck
            ? CameraAnchor.IsFreeOfObjectsAndHills(point, physics.GetCurBallPos())
                && CameraAnchor.IsFreeOfObjectsAndHills(point, (landing ?? physics.GetFirstTerrainBoundPos()) + aboveGround)
            // the camera already waits there for the strike
            : CameraAnchor.IsFreeOfObjectsAndHills(point, Terrain.GetTerrainHeightPosition(Target.AimPosition) + aboveGround);
    }

    static Vector3 GetPivot(ShotCamera shot, Vector3 start, Vector3 hole, in BallSnapshot ball)
    {
        CPhysics physics = CPhysics.Instance;
        if (shot.Takeover?.Course == COURSE.SKYCASTLE) return physics.m_sSkyCastleTargetPos;
        if (shot.Set is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.PUTT_A02) return hole;
        if (shot.Set == IMPACTCAMERASET.PUTT_A04) return (start + hole) * 0.5f;
        if (shot.Set == IMPACTCAMERASET.PUTT_B01) return start;
        bool isPastTop = physics.m_nHighestPointIndex < physics.GetCurTraceOffset();
        return shot.Site?.XzPivot switch
        {
            BALLDROPCAMERAXZPIVOT.BALL => ball.Position,
            BALLDROPCAMERAXZPIVOT.HIGHEST => isPastTop ? ball.Position : physics.m_sBallPosRecord[physics.m_nHighestPointIndex],
            _ when physics.m_sCourseSkillStartPos != Vector3.Zero => physics.m_sCourseSkillStartPos,
            _ => physics.GetFirstTerrainBoundPos(),
        };
    }
}
