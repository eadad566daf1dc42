using System.Numerics;

namespace Plumefrolic;

/// <content>
/// How a shot is followed: from the golfer, while the ball rises; from beside its way, where it comes down; and then close by, until it rests.
/// </content>
public sealed partial class CameraDirection
{
    /// <summary>How the eye hangs, and from where it follows in the end: metres away, and how high for each of them.</summary>
    readonly record struct Following(int SpringLevel, float SpringConst, float Tan, float Distance);

    /// <summary>Metres from the cup at which a ball that rolls past deserves pity.</summary>
    const float NearMiss = 0.5f;

    /// <summary>The golfer's regret is looked at only if the ball has no more than so many seconds to roll.</summary>
    const float LastRoll = 1f;

    /// <summary>Seconds of a putt after which the golfer is cut in.</summary>
    const float CutInTime = 1f;

    const float CutInFOV = 30f;

    IMPACTCAMERAPHASE m_eImpactCameraPhase;
    BallDropCameraSite? m_sBallDropCameraSite;
    BALLDROPCAMERASTARTCHASEPIVOT m_eStartChasePivot;
    float m_fStartChaseValue;
    float m_fLastChaseDist;
    float m_fLastChaseTan;
    Vector3 m_sCamBallVec;
    Vector3 m_sCamLastVec;

    // What is known of the flight in this frame

    float m_fPhysicsTime;
    float m_fPrevPhysicsTime;
    Vector3 m_sCurBallPos;
    bool m_bKnowStopTime;
    bool m_bKnowFirstTerrainBoundTime;
    float m_fFirstTerrainBoundTime;
    bool m_bHoleInDirection;

    // The golfer beside its putt: wanted, and seen by now

    bool m_bSplitDirectionUse;
    bool m_bSplitDirection;
    float m_fSplitEndSpring;

    bool HasBounced => m_bKnowFirstTerrainBoundTime && m_fPhysicsTime > m_fFirstTerrainBoundTime;

    internal static Vector3 AimDirection(CPlayer golfer) =>
        BallMaths.UnitXZ((Target.Instance?.GetFullDistPosition() ?? golfer.m_sTargetPosition) - golfer.m_sBallSourcePosition);

    /// <summary>Metres behind a ball that has flown far; a boomerang is watched from near by.</summary>
    static float FlightChase => CPhysics.Instance.m_eSpecialSkill == SKILL.BURSTBACKSPIN ? 4f : 6f;

    Following FollowingFor(IMPACTCAMERASET set) => set switch
    {
        IMPACTCAMERASET.NORMAL_A01 or IMPACTCAMERASET.NORMAL_E02 => new(4, 0.1f, 0.6f, FlightChase),
        < IMPACTCAMERASET.APPROACH_A01 or > IMPACTCAMERASET.PUTT_B01 => new(5, 0.1f, 0.6f, FlightChase),
        IMPACTCAMERASET.APPROACH_A02 => new(3, 0.05f, 0.6f, 3.1f),
        IMPACTCAMERASET.APPROACH_A04 => new(5, 0.05f, 0.6f, 3.1f),
        IMPACTCAMERASET.APPROACH_B01 => new(3, 0.05f, 0.6f, 4f),
        < IMPACTCAMERASET.PUTT_A01 => new(3, 0.05f, 0.6f, 7.7f),
        IMPACTCAMERASET.PUTT_A03 => new(1, 0.01f, -Eye.m_sCurLookVector.Y, 1.2f * Vector3.Distance(Eye.m_sCurPos, m_sCurBallPos)),
        IMPACTCAMERASET.PUTT_A07 => new(5, 0.05f, 0.4f, 3.5f),
        IMPACTCAMERASET.PUTT_A08 => new(1, 0.05f, 0.4f, 4f),
        _ => new(1, 0.05f, 0.4f, 2f),
    };

    void SetImpactCameraPhase(IMPACTCAMERAPHASE phase)
    {
        if (Golfer is not { } golfer) return;
        m_eImpactCameraPhase = phase;
        switch (phase)
        {
            case IMPACTCAMERAPHASE.INIT:
                BeginWatching(golfer);
                break;
            case IMPACTCAMERAPHASE.CUT:
                (m_fBallLookOffAngleUpperBound, m_fBallLookOffAngleLowerBound) = (12f, m_fBallLookOffAngleY);
                m_fBallLookOffAngleTargetXZ = m_eImpactCameraSet == IMPACTCAMERASET.NORMAL_B03 && !golfer.IsSkillUse(SKILL.ROCKETSHOT) ? 10f : 0f;
                m_fBallLookOffAngleLeftBound = MathF.Min(m_fBallLookOffAngleXZ, m_fBallLookOffAngleTargetXZ);
                m_fBallLookOffAngleRightBound = MathF.Max(m_fBallLookOffAngleXZ, m_fBallLookOffAngleTargetXZ);
                m_sBallDropCameraSite = ChooseSite(golfer);
                BeginPreset(golfer);
                break;
            case IMPACTCAMERAPHASE.FLY:
                BeginFlight(golfer);
                break;
            case IMPACTCAMERAPHASE.CHASE:
                BeginChase(golfer);
                break;
        }
    }

    void BeginWatching(CPlayer golfer)
    {
        m_sCurBallPos = golfer.GetBallPos();
        m_bHoleInDirection = m_bLookFixHole = m_bChangeFOV = m_bKnowStopTime = m_bKnowFirstTerrainBoundTime = false;
        (m_fSpringLookConst, m_fBallLookOffAngleYMax) = (0f, 0f);
        m_fPhysicsTime = m_fPrevPhysicsTime = IsCourseSkillStaged ? m_fCourseSkillStartPhysicsTime : 0f;
        (m_nSpringLevel, m_fSpringConst, m_fLastChaseTan, m_fLastChaseDist) = FollowingFor(m_eImpactCameraSet);
        (m_eStartChasePivot, m_fStartChaseValue) = (BALLDROPCAMERASTARTCHASEPIVOT.DOT, 0.7f);
        m_sBallDropCameraSite = null;
        hiddenTime = 0f;
    }

    void BeginFlight(CPlayer golfer)
    {
        EndPreset();
        Eye.ResetLift();
        Eye.SetFOV(FOVOf(golfer));
        if (m_eImpactCameraType == IMPACTCAMERATYPE.APPROACH && m_eImpactCameraSet != IMPACTCAMERASET.APPROACH_A03) Eye.SetFOV(ImpactApproachFlyFOV);
        if (m_eImpactCameraSet == IMPACTCAMERASET.PUTT_A04) ChangeFOV(30f, 20f, 0.01f);
        else if (m_eImpactCameraSet == IMPACTCAMERASET.PUTT_B01) ChangeFOV(35f, 30f, 0.003f);
        m_fBallLookOffAngleUpperBound = m_eImpactCameraSet is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 ? 0f : 15f;
        m_fBallLookOffAngleLowerBound = m_eImpactCameraType switch
        {
            IMPACTCAMERATYPE.APPROACH => -6f,
            IMPACTCAMERATYPE.PUTT => m_eImpactCameraSet == IMPACTCAMERASET.PUTT_B01 ? -9f : -3f,
            _ => -12f,
        };
        m_fBallLookOffAngleLeftBound = m_fBallLookOffAngleRightBound = 0f;
        m_nSpringLevel = m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A08 ? 4 : 5;
        bool cut = m_eImpactCameraSet is not (IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08);
        if (cut)
        {
            Dissolve.Begin(CConst.CAMERA_FADE_TIME);
            MovePosAtFly(golfer);
            golfer.MakeOpaque();
            LookAtPos(GetLookTargetPoint(golfer));
        }
    }

    /// <summary>The eye will come down to a place behind the ball, a little to the side from which it came.</summary>
    void BeginChase(CPlayer golfer)
    {
        EndPreset();
        bool onGreen = m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08;
        (float side, float behind) = onGreen ? (0.6f, -0.4f) : (0.8f, -0.2f);
        Vector3 way = BallMaths.UnitXZ(Eye.m_sCurPos - m_sCurBallPos) * side + AimDirection(golfer) * behind;
        m_sCamLastVec = BallMaths.Unit(way with { Y = way.Length() * m_fLastChaseTan }) * m_fLastChaseDist;
        m_sCamBallVec = Eye.m_sCurPos - m_sCurBallPos;
    }

    void UpdateImpactCamera()
    {
        if (Golfer is not { } golfer) return;
        GatherFacts(golfer);
        CutGolferIn(golfer);
        WatchForTheCup(golfer);
        MovePos(Eye.m_sCurPos); // the ground may have lifted the eye off its place
        switch (m_eImpactCameraPhase)
        {
            case IMPACTCAMERAPHASE.INIT: StepInit(golfer); break;
            case IMPACTCAMERAPHASE.CUT: StepCut(golfer); break;
            case IMPACTCAMERAPHASE.HIT: StepHit(golfer); break;
            case IMPACTCAMERAPHASE.FLY: StepFly(golfer); break;
            case IMPACTCAMERAPHASE.CHASE: StepChase(golfer); break;
        }
        m_fPrevPhysicsTime = m_fPhysicsTime;
    }

    void GatherFacts(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        bool flies = golfer.IsBallStruck;
        m_fPhysicsTime = flies ? physics.GetCurTime() : 0f;
        m_bKnowStopTime = flies && physics.m_bBallTraceEnd;
        m_bKnowFirstTerrainBoundTime = flies && physics.m_nBallTerrainBoundCount > 0;
        m_fFirstTerrainBoundTime = physics.GetFirstTerrainBoundTime();
        m_sCurBallPos = golfer.GetBallPos();
        CTerrain terrain = CTerrain.Instance;
        if (CUtil.GetDistXZ(m_sCurBallPos, terrain.GetHolePos()) < CConst.HOLE_RADIUS_OUTER)
        {
            if (physics.m_nBallHoleBottomBoundCount > 0) m_sCurBallPos = terrain.GetHolePos();
            m_sCurBallPos.Y = terrain.GetHoleHeightOut() + CConst.BALL_RADIUS;
        }
        SetBallLookOffAngle();
    }

    /// <summary>A golfer who hopes for a long putt is seen beside it, and the picture draws nearer to the ball.</summary>
    void CutGolferIn(CPlayer golfer)
    {
        if (!m_bSplitDirectionUse || m_fPhysicsTime <= CutInTime) return;
        (m_bSplitDirectionUse, m_bSplitDirection, m_fSplitEndSpring) = (false, true, 1f);
        Eye.StartScreenSplit();
        golfer.MakeOpaque();
        golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_CUTIN, -1f);
        if (!m_bChangeFOV && Eye.MainCamera is { } camera) ChangeFOV(camera.FieldOfView, CutInFOV, 0.02f);
    }

    /// <summary>A ball that runs round the edge of the cup deserves a closer look; one that misses it, a gesture.</summary>
    void WatchForTheCup(CPlayer golfer)
    {
        if (m_bHoleInDirection || !m_bKnowStopTime) return;
        CPhysics physics = CPhysics.Instance;
        Vector3 hole = CTerrain.Instance.GetHolePos();
        float toHole = CUtil.GetDistXZ(m_sCurBallPos, hole);
        float fromStart = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, hole);
        if (toHole > 1f && toHole < ImpactHoleCupCameraStartDist && (physics.m_bHoleEdgeRollEvent || physics.m_bHoleEdgeStopEvent)
            && Vector3.Distance(Eye.m_sCurPos, hole) > 3f && m_eImpactCameraSet != IMPACTCAMERASET.PUTT_A07)
        {
            m_bHoleInDirection = true;
            Round?.StartImpactHoleCupCamera();
        }
        else if (physics.IsAboutToStop(ImpactHoleInSuccessPreStart))
        {
            m_bHoleInDirection = true;
        }
        else if (physics.BallStoppedTerrainType != eTERRAIN_TYPE.HOLE && CUtil.GetDistXZ(golfer.m_sBallSourcePosition, m_sCurBallPos) > fromStart)
        {
            m_bHoleInDirection = true;
            bool near = CUtil.GetDistXZ(physics.BallStoppedPosition, hole) > fromStart || fromStart < 0.6f || physics.m_fMinHoleDistXZ < NearMiss;
            if (physics.m_fMinHoleDistXZ < NearMiss) golfer.m_CPet?.CheckAdvice(eCADDIE_ADVICE_SITUATION.BALL_RESULT_CUPIN_FAIL);
            if (golfer.IsPutting() && near) Regret(golfer);
            Eye.EndScreenSplit();
        }
    }

    /// <summary>A putt that would have made a fine score hurts most.</summary>
    void Regret(CPlayer golfer)
    {
        bool isShort = golfer.IsShortPutting();
        golfer.PlayDirectingAnimation(isShort ? PLAYERANIMATION.PA_PUTTERSHORT_MISS : PLAYERANIMATION.PA_PUTTERLONG_MISS, crossFade: true);
        bool nearlyOver = CPhysics.Instance.m_fBallTraceTime - m_fPhysicsTime < LastRoll;
        if (nearlyOver && golfer.GetCurHoleScore() <= eSCORE.SCORE_BIRDIE && RandomSource.Shared.Chance(0.5f))
            Eye.StartCeremony(isShort ? CAMERA_CEREMONY.CEREMONY_PUTTERSHORT_MISS : CAMERA_CEREMONY.CEREMONY_PUTTINGLONG_MISS);
    }
}
