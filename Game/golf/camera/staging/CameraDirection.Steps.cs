using System.Numerics;

namespace Plumefrolic;

/// <content>What the eye does in each frame of a phase, and when the next phase begins.</content>
public sealed partial class CameraDirection
{
    /// <summary>Longer than any flight.</summary>
    const float Never = 100f;

    void StepInit()
    {
        if (m_eImpactCameraSet is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01)
        {
            SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
        }
        else if (m_sEventTimeDictionary.TryGetValue(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, out float downSwing) && m_fCurTime > downSwing - 0.2f)
        {
            SetImpactCameraPhase(IMPACTCAMERAPHASE.CUT);
        }
    }

    void StepCut(CPlayer golfer)
    {
        if (!golfer.IsAfterShot()) return;
        SetImpactCameraPhase(m_eImpactCameraSet switch
        {
            IMPACTCAMERASET.PUTT_A08 => IMPACTCAMERAPHASE.FLY,
            IMPACTCAMERASET.PUTT_A03 => IMPACTCAMERAPHASE.CHASE,
            _ => IMPACTCAMERAPHASE.HIT,
        });
    }

    /// <summary>For how long the ball is watched from where the golfer stands.</summary>
    float RiseTime() => m_eImpactCameraSet switch
    {
        IMPACTCAMERASET.PUTT_A02 => 0.2f,
        IMPACTCAMERASET.PUTT_A07 => 0.3f,
        _ when !m_bKnowFirstTerrainBoundTime => Never,
        IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A04 => m_fFirstTerrainBoundTime + 0.5f,
        IMPACTCAMERASET.APPROACH_B01 => m_fFirstTerrainBoundTime - 1f,
        _ when m_eImpactCameraType is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => Never,
        _ when m_sBallDropCameraSite?.Pivot == BALLDROPCAMERAXZPIVOT.HIGHEST => 1f,
        IMPACTCAMERASET.NORMAL_A01 => 3.1f,
        IMPACTCAMERASET.NORMAL_B03 or IMPACTCAMERASET.NORMAL_B05 => 2.8f,
        _ => 2f,
    };

    void StepHit(CPlayer golfer)
    {
        CloseIn(ref m_fBallLookOffAngleLeftBound, m_fBallLookOffAngleXZ);
        CloseIn(ref m_fBallLookOffAngleRightBound, m_fBallLookOffAngleXZ);
        if (m_fBallLookOffAngleLeftBound == m_fBallLookOffAngleRightBound) SpringLook(GetLookTargetPoint(golfer));
        if (m_fPhysicsTime >= RiseTime()) SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
    }

    /// <summary>A bound follows the ball to where it is wanted in the picture.</summary>
    void CloseIn(ref float bound, float ball)
    {
        float wanted = m_fBallLookOffAngleTargetXZ;
        if (bound != wanted) bound = MathF.Min(bound, wanted) < ball && ball < MathF.Max(bound, wanted) ? ball : wanted;
    }

    void StepFly(CPlayer golfer)
    {
        SpringFOV();
        if (m_eImpactCameraSet != IMPACTCAMERASET.PUTT_B01)
        {
            Vector3 look = GetLookTargetPoint(golfer);
            bool springs = m_eImpactCameraType != IMPACTCAMERATYPE.PUTT || IsSettling
                || m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A02 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08;
            if (springs) SpringLook(look);
            else LookAtPos(look);
        }
        if (golfer.IsAfterShot() && StartsChase(golfer)) SetImpactCameraPhase(IMPACTCAMERAPHASE.CHASE);
    }

    bool StartsChase(CPlayer golfer)
    {
        if (m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01) return false;
        float away = CUtil.GetDistXZ(Eye.m_sCurPos, m_sCurBallPos);
        float ahead = Vector3.Dot(AimDirection(golfer), BallMaths.Unit(m_sCurBallPos - Eye.m_sCurPos));
        bool ruled = m_eStartChasePivot switch
        {
            BALLDROPCAMERASTARTCHASEPIVOT.DOT => HasBounced && ahead > m_fStartChaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.APPROACH => away < m_fStartChaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME => m_bKnowFirstTerrainBoundTime && m_fPhysicsTime > m_fFirstTerrainBoundTime + m_fStartChaseValue,
            _ => ahead > 0f && away > m_fStartChaseValue,
        };
        if (ruled) return true;
        switch (m_eImpactCameraSet)
        {
            case IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.PUTT_A02:
                Vector3 start = golfer.m_sBallSourcePosition;
                return CUtil.GetDistXZ(start, m_sCurBallPos) > CUtil.GetDistXZ(start, CTerrain.Instance.GetHolePos()) || away < m_fLastChaseDist;
            case IMPACTCAMERASET.APPROACH_B01:
                return m_bKnowFirstTerrainBoundTime && m_fPhysicsTime > m_fFirstTerrainBoundTime - 0.2f;
            case IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08:
                return true;
            default:
                return HasBounced && m_bKnowStopTime && m_fPhysicsTime > CPhysics.Instance.m_fBallTraceTime - 3f;
        }
    }

    void StepChase(CPlayer golfer)
    {
        SpringFOV();
        bool putt = m_eImpactCameraType == IMPACTCAMERATYPE.PUTT;
        if (putt && IsSettling) m_fSpringConst = MathF.Max(m_fSpringConst - m_fRunTime * 0.015f, 0.005f);
        if (IsUsualSite && m_bKnowFirstTerrainBoundTime)
        {
            if (m_fPhysicsTime > m_fFirstTerrainBoundTime - 4f) m_fSpringConst = MathF.Min(m_fSpringConst + m_fRunTime * 0.01f, 0.1f);
            if (HasBounced && m_fPrevPhysicsTime <= m_fFirstTerrainBoundTime) Shake(6);
        }
        m_sCamBallVec = CUtil.SpringDamp(m_sCamBallVec, m_sCamLastVec, m_fSpringConst, 0f, m_fRunTime);
        Vector3 place = m_sCurBallPos + m_sCamBallVec;
        if (putt && m_eImpactCameraSet != IMPACTCAMERASET.PUTT_A07 && !IsSettling) MovePos(place);
        else SpringPos(place);
        Vector3 look = GetLookTargetPoint(golfer);
        if (putt && m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A01 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01 && !IsSettling) LookAtPos(look);
        else SpringLook(look);
    }

    /// <summary>The ball has jumped ahead: the eye is there at once.</summary>
    public void ShotSkip()
    {
        if (!IsPlayingCameraDirection || Golfer is not { } golfer) return;
        GatherFacts(golfer);
        if (m_eImpactCameraPhase < IMPACTCAMERAPHASE.FLY) SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
        CEngine engine = CEngine.Instance!;
        if (CUtil.GetDistXZ(Eye.m_sCurPos, m_sCurBallPos) <= engine.m_fShotSkipCameraDist) return;
        Vector3 place = m_sCurBallPos + BallMaths.UnitXZ(Eye.m_sCurPos - m_sCurBallPos) * engine.m_fShotSkipCameraDist;
        MovePos(place with { Y = CTerrain.Instance.GetTerrainHeight(place) + engine.m_fShotSkipCameraHeight });
        LookAtPos(m_sCurBallPos);
    }
}
