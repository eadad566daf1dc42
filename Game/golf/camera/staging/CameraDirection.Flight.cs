/*
 * Places the eye for the flight and computes the point it looks at. ChooseSite picks a position
 * beside the ball's path, or none for most approaches and putts, which PlaceOf serves instead;
 * MovePosAtFly turns either into a point in the world that sees the ball and its landing.
 * SetBallLookOffAngle measures where the ball stands in the picture, and GetLookTargetPoint tilts
 * the look within the bounds that the phases and the site have set. The site must be chosen before
 * the eye is moved, and the eye moved before the look is computed.
 */
using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Where the eye waits for the ball, and what it looks at so that ball and ground are both in the picture.</content>
public sealed partial class CameraDirection
{
    /// <summary>How near to the cup a ball must end that the eye looks at the cup instead.</summary>
    const float CupInterest = 2.5f;

    /// <summary>
    /// In degrees. It keeps the pitch away from -90, where the tangent in GetLookTargetPoint would
    /// run off without limit.
    /// </summary>
    const float SteepestLook = -80f;

    /// <summary>Where the eye is sought when something hides the ball: on the other side of its way, or so many metres higher.</summary>
    static readonly (float Side, float Higher)[] Evasions = [(1f, 0f), (-1f, 0f), (1f, 6f), (-1f, 6f), (1f, 14f)];

    /// <summary>
    /// Degrees from the middle of the picture, signed: positive when the ball lies towards +X while
    /// the look goes along +Z.
    /// </summary>
    float m_fBallLookOffAngleXZ;
    float m_fBallLookOffAngleY;
    float m_fBallLookOffAngleYMax;
    /// <summary>
    /// The ball may stand at most this many degrees above the middle; the bound below is the angle
    /// at which the ground is held, so -12 keeps it 12 degrees under the middle.
    /// </summary>
    float m_fBallLookOffAngleUpperBound;
    float m_fBallLookOffAngleLowerBound;
    float m_fBallLookOffAngleLeftBound;
    float m_fBallLookOffAngleRightBound;
    float m_fBallLookOffAngleTargetXZ;
    /// <summary>
    /// Once set, it holds until BeginWatching clears it, so that the look does not jump back from
    /// the cup to the ball.
    /// </summary>
    bool m_bLookFixHole;

    bool IsUsualSite => IsSite(BallDropCameraSite.Long) || IsSite(BallDropCameraSite.Short);

    /// <summary>
    /// Compares references, so m_sBallDropCameraSite must be an element of All and not an equal
    /// copy; with no site the answer is false.
    /// </summary>
    bool IsSite(int number) => ReferenceEquals(m_sBallDropCameraSite, BallDropCameraSite.All[number]);

    BallDropCameraSite? ChooseSite(CPlayer golfer)
    {
        if (NamedSite(golfer) is { } named) return named;
        if (m_eImpactCameraType is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT) return null;
        RandomSource random = RandomSource.Shared;
        // 90 numbers of 100 take one of the two usual sites; the other 10 go on to the weighted
        // draw.
        if (random.Range(0, 100) <= 89)
            return BallDropCameraSite.All[golfer.GetHitDist() > 110f ? BallDropCameraSite.Long : BallDropCameraSite.Short];
        bool high = golfer.IsTShot() && golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD;
        int total = 0;
        foreach (BallDropCameraSite site in BallDropCameraSite.All) total += Weight(site);
        // Subtracts the weights in turn until the number falls below zero. With weights 3, 0, 2 a
        // draw of 3 leaves 0, 0 and then -2, so the third site is taken; a weight of 0 is never
        // picked. If the total is 0, the result is null.
        int drawn = total > 0 ? random.Range(0, total) : 0;
        foreach (BallDropCameraSite site in BallDropCameraSite.All)
            if ((drawn -= Weight(site)) < 0) return site;
        return null;

        int Weight(BallDropCameraSite site) =>
            site.Pivot == BALLDROPCAMERAXZPIVOT.HIGHEST && !high ? 0 : golfer.IsTShot() ? site.TeeWeight : site.Weight;
    }

    /// <summary>A course's skill, a test, a scripted shot or a skill may say from where the ball is watched.</summary>
    BallDropCameraSite? NamedSite(CPlayer golfer)
    {
        // The first match wins. The engine's selection and a scripted site apply even to
        // approaches and putts, but a skill's site does not, as the arm with -1 stands before it.
        int site = m_eCourseSkillDirection switch
        {
            COURSE.SKYCASTLE => BallDropCameraSite.SkyCastle,
            COURSE.LIONHILL => BallDropCameraSite.Long,
            _ when CEngine.Instance!.m_nBallDropCameraSelect is >= 0 and var selected => selected,
            _ when golfer.GetCinemaImpactBallDropCameraSite() is >= 0 and var scripted => scripted,
            _ when m_eImpactCameraType is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => -1,
            _ => SkillOf(golfer)?.m_nBallDropCamera ?? -1,
        };
        // A number outside the table gives null, and ChooseSite then goes on as if nothing had
        // been named.
        return site >= 0 && site < BallDropCameraSite.All.Length ? BallDropCameraSite.All[site] : null;
    }

    /// <summary>Where an approach or a putt is watched from: degrees and metres from its pivot, and metres above the ground.</summary>
    (float Angle, float Distance, float Above) PlaceOf(IMPACTCAMERASET set, float toHole) => set switch
    {
        IMPACTCAMERASET.APPROACH_A01 => (7f, 23.2f, 12f),
        IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 => (5f, 6.2f, 1f),
        IMPACTCAMERASET.APPROACH_B01 => (150f, 20f, 20f),
        IMPACTCAMERASET.APPROACH_B02 => (30f, 30f, 12f),
        IMPACTCAMERASET.PUTT_A02 => (1f, 2.5f, 0.5f),
        IMPACTCAMERASET.PUTT_A04 => (25f, 1.2f * toHole, 0.2f * toHole),
        IMPACTCAMERASET.PUTT_B01 => (RandomSource.Shared.Range(-30f, -20f), 4f, 1.5f),
        _ => (90f, 20f, 4f),
    };

    /// <summary>
    /// Must run after BeginFlight has set the bounds and the spring, since some sites overwrite
    /// them here, and before the look is computed, which starts from the eye's new place.
    /// </summary>
    void MovePosAtFly(CPlayer golfer)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 start = golfer.m_sBallSourcePosition;
        Vector3 hole = terrain.GetHolePos();
        (float angle, float distance, float above) = PlaceOf(m_eImpactCameraSet, CUtil.GetDistXZ(start, hole));
        if (m_sBallDropCameraSite is { } site)
        {
            (angle, distance, above) = (site.Angle, site.Distance, RandomSource.Shared.Range(site.Lowest, site.Highest));
            (m_eStartChasePivot, m_fStartChaseValue) = (site.ChaseRule, site.ChaseValue);
            if (IsSite(BallDropCameraSite.Top))
                (m_fBallLookOffAngleUpperBound, m_fBallLookOffAngleLowerBound, m_nSpringLevel, m_fSpringConst) = (7f, 0f, 6, 0.07f);
            if (IsUsualSite) (m_fBallLookOffAngleLowerBound, m_fSpringConst, m_fLastChaseTan) = (-5f, 0.01f, 0.4f);
        }
        // Half of the shots are seen from the mirrored side. PUTT_B01 and staged course skills
        // keep theirs.
        if (m_eImpactCameraSet != IMPACTCAMERASET.PUTT_B01 && !IsCourseSkillStaged && RandomSource.Shared.Range(0, 2) == 1) angle = -angle;
        Vector3 pivot = PivotOf(start, hole);
        Vector3 place = default;
        // Tries the preferred place first, then the evasions in order. If none has a free view,
        // the last one tried is kept.
        foreach ((float side, float higher) in Evasions)
        {
            // An angle of 0 lies beyond the pivot along the aim, 180 before it.
            place = pivot + Vector3.Transform(AimDirection(golfer), Turn.About(Vector3.UnitY, -angle * side)) * distance;
            float ground = terrain.GetTerrainHeight(place);
            bool flies = m_sBallDropCameraSite is { Pivot: not BALLDROPCAMERAXZPIVOT.BOUND };
            // For a pivot on the flight the height counts from the pivot, but stays 2 metres clear
            // of the ground: pivot 30 and above 5 give 35 over ground at 12, but 42 over ground at
            // 40. Otherwise it counts from the ground.
            place.Y = higher + (flies ? MathF.Max(pivot.Y + above, ground + 2f) : ground + above);
            if (m_eImpactCameraType == IMPACTCAMERATYPE.PUTT || SeesFall(place)) break;
        }
        MovePos(place);
    }

    /// <summary>Whether neither trees nor hills stand before the ball and the place where it will come down.</summary>
    static bool SeesFall(Vector3 place)
    {
        CPhysics physics = CPhysics.Instance;
        return CameraStand.IsOpen(place, physics.GetCurBallPos())
            && CameraStand.IsOpen(place, physics.GetFirstTerrainBoundPos() + Vector3.UnitY * 0.5f);
    }

    /// <summary>
    /// The course skill goes before the set, and the set before the site. Without a site the pivot
    /// is the first bounce.
    /// </summary>
    Vector3 PivotOf(Vector3 start, Vector3 hole)
    {
        CPhysics physics = CPhysics.Instance;
        if (m_eCourseSkillDirection == COURSE.SKYCASTLE) return physics.m_sSkyCastleTargetPos;
        if (m_eImpactCameraSet is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.PUTT_A02) return hole;
        if (m_eImpactCameraSet == IMPACTCAMERASET.PUTT_A04) return (start + hole) * 0.5f;
        if (m_eImpactCameraSet == IMPACTCAMERASET.PUTT_B01) return start;
        // Once the ball is past its highest point, that point is behind it, so the ball's present
        // position is used instead.
        bool pastTop = physics.m_nHighestPointIndex < physics.GetCurTraceOffset();
        return m_sBallDropCameraSite?.Pivot switch
        {
            BALLDROPCAMERAXZPIVOT.BALL => m_sCurBallPos,
            BALLDROPCAMERAXZPIVOT.HIGHEST => pastTop ? m_sCurBallPos : physics.m_sBallPosRecord[physics.m_nHighestPointIndex],
            _ => physics.GetFirstTerrainBoundPos(),
        };
    }

    /// <summary>How far the ball is from the middle of the picture, in degrees.</summary>
    void SetBallLookOffAngle()
    {
        Vector3 look = Eye.m_sCurLookVector;
        Vector3 direction = BallMaths.Unit(m_sCurBallPos - Eye.m_sCurPos);
        float side = Turn.Angle(look with { Y = 0f }, direction with { Y = 0f });
        // The angle itself has no sign; the cross product of the two horizontal directions
        // supplies it.
        m_fBallLookOffAngleXZ = look.Z * direction.X - look.X * direction.Z < 0f ? -side : side;
        m_fBallLookOffAngleY = Pitch(direction) - Pitch(look);
        m_fBallLookOffAngleYMax = MathF.Max(m_fBallLookOffAngleYMax, m_fBallLookOffAngleY);
    }

    /// <summary>
    /// Expects a unit vector. Rounding can push Y slightly beyond 1, for which Asin would return
    /// NaN, hence the clamp. A Y of 0.5 gives 30 degrees.
    /// </summary>
    static float Pitch(Vector3 direction) => MathF.Asin(Math.Clamp(direction.Y, -1f, 1f)) * R2D;

    /// <summary>How far above the middle the ball may be; beside the golfer's picture it is kept lower.</summary>
    float HighestBall()
    {
        if (!m_bSplitDirection) return m_fBallLookOffAngleUpperBound;
        // After the split ends, the share sinks from 1 towards 0, so the bound glides back instead
        // of jumping. Each call moves the spring on, so a second call in a frame would hasten it.
        if (!Eye.m_bSplitScreenMode) m_fSplitEndSpring = CUtil.SpringDamp(m_fSplitEndSpring, 0f, 0.004f, m_fRunTime);
        float share = Eye.m_bSplitScreenMode ? Eye.GetCurScreenSplitRatio() : m_fSplitEndSpring;
        return float.Lerp(m_fBallLookOffAngleUpperBound, CEngine.Instance!.m_fSplitLookOff, share);
    }

    Vector3 GetLookTargetPoint(CPlayer golfer)
    {
        Vector3 eye = Eye.m_sCurPos;
        Vector3 hole = CTerrain.Instance.GetHolePos(m_sCurBallPos);
        Vector3 target = m_sCurBallPos;
        float ground = golfer.IsBallStruck ? CPhysics.Instance.GetCurTerrainHeight() : golfer.m_sBallSourcePosition.Y;
        // Needs a known end of the roll: the ball is over the cup's outer radius now and will rest
        // within CupInterest of it.
        m_bLookFixHole |= m_bKnowStopTime && CUtil.GetDistXZ(target, hole) < HOLE_RADIUS_OUTER
            && Vector3.Distance(CPhysics.Instance.BallStoppedPosition, hole) < CupInterest;
        if (CPhysics.Instance.IsTornadoState()) target = hole;
        else if (m_bLookFixHole) (target, ground) = (hole + Vector3.UnitY * BALL_RADIUS, hole.Y);
        // Looks halfway between the ball and a point half a metre from the hole on the golfer's
        // side.
        if (m_eImpactCameraSet == IMPACTCAMERASET.PUTT_A04)
            target = (target + hole + BallMaths.Unit(golfer.m_sBallSourcePosition - hole) * 0.5f) * 0.5f;

        float away = CUtil.GetDistXZ(eye, target);
        float ballPitch = Pitch(BallMaths.Unit(target - eye));
        float groundPitch = Pitch(BallMaths.Unit(target with { Y = ground } - eye));
        // The higher of two pitches wins. With bounds 15 and -12, a ball at 30 degrees and ground
        // at -5 give 15 and 7, so the look goes to 15; when the ball has sunk to 10, they give -5
        // and 7, and the ground decides.
        float high = MathF.Max(ballPitch - HighestBall(), SteepestLook);
        float low = MathF.Max(groundPitch - m_fBallLookOffAngleLowerBound, SteepestLook);
        // Right after the strike the present pitch serves as the floor, so the look can rise with
        // the ball but not sink. The B sets must be tested first, as they are of type NORMAL too,
        // which would make the look climb steadily.
        if (m_eImpactCameraPhase == IMPACTCAMERAPHASE.HIT)
        {
            float now = Pitch(Eye.m_sCurLookVector);
            if (m_eImpactCameraSet is IMPACTCAMERASET.NORMAL_B03 or IMPACTCAMERASET.NORMAL_B05) low = now;
            else if (m_eImpactCameraType == IMPACTCAMERATYPE.NORMAL) low = now + 10f * m_fRunTime;
            else if (m_eImpactCameraSet == IMPACTCAMERASET.APPROACH_A01) low = 0f;
        }
        // After the bounce the ball no longer lifts the look; the ground alone sets it.
        float pitch = HasBounced ? low : MathF.Max(high, low);
        // Turns the look by the middle of the two side bounds: 0 and 10 give 5 degrees.
        // BeginFlight sets both to 0, so the target is then centred.
        Quaternion aside = Turn.About(Vector3.UnitY, -(m_fBallLookOffAngleLeftBound + m_fBallLookOffAngleRightBound) * 0.5f);
        Vector3 way = Vector3.Transform((target - eye) with { Y = 0f }, aside);
        // Height is distance times tangent: 20 metres away at a pitch of 10 degrees, the point
        // lies about 3.5 metres above the eye.
        return eye + way + Vector3.UnitY * (away * MathF.Tan(pitch * D2R));
    }
}
