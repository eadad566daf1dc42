/*
 * Moves and turns the eye through a shot, with one step method for each phase, and decides when
 * the next phase begins. The usual way is INIT, CUT until the strike, HIT until RiseTime or the
 * end of the preset, FLY until StartsChase agrees, then CHASE along with the ball; some sets leave
 * out phases. The steps share the flight's clock, the ball's position and the spring constants,
 * which change from frame to frame. ShotSkip cuts into this when the ball jumps.
 */
using System.Numerics;

namespace Plumefrolic;

/// <content>What the eye does in each frame of a phase, and when the next phase begins.</content>
public sealed partial class CameraDirection
{
    /// <summary>Longer than any flight.</summary>
    const float Never = 100f;

    /// <summary>Seconds of the flight after which an eye that rides on the ball is in full flight.</summary>
    const float BallCameraCheer = 1.4f;

    /// <summary>Degrees between the ball and its place in the picture, from which on the eye rises with it.</summary>
    const float Aligned = 2f;

    /// <summary>Seconds for which a ball may be out of sight.</summary>
    const float LongestHidden = 0.3f;

    static readonly string[] CamWhooshes = ["SE_Play_CamWhoosh01", "SE_Play_CamWhoosh02", "SE_Play_CamWhoosh03"];

    float hiddenTime;

    /// <summary>A prepared camera takes over when its first key says so; else the view is the golfer's until the club comes down.</summary>
    void StepInit(CPlayer golfer)
    {
        // These sets have no cut or hit phase, so the eye may be in FLY before the ball is struck.
        if (m_eImpactCameraSet is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01)
        {
            SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
        }
        else if (preset is not null)
        {
            if (StagedTime(golfer) >= preset.Start) SetImpactCameraPhase(IMPACTCAMERAPHASE.CUT);
        }
        else if (m_sEventTimeDictionary.TryGetValue(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, out float downSwing) && m_fCurTime > downSwing - 0.2f)
        {
            // The downswing has a time only once the upswing's duration is reported; with a
            // downswing at 1.5 the cut comes just after 1.3.
            SetImpactCameraPhase(IMPACTCAMERAPHASE.CUT);
        }
    }

    void StepCut(CPlayer golfer)
    {
        ShowPreset(golfer);
        if (!golfer.IsBallStruck) return;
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
        _ when IsCourseSkillStaged => CourseSkillRiseTime(),
        IMPACTCAMERASET.PUTT_A02 => 0.2f,
        IMPACTCAMERASET.PUTT_A07 => 0.3f,
        _ when !m_bKnowFirstTerrainBoundTime => Never,
        IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A04 => m_fFirstTerrainBoundTime + 0.5f,
        IMPACTCAMERASET.APPROACH_B01 => m_fFirstTerrainBoundTime - 1f,
        IMPACTCAMERASET.APPROACH_B02 => m_fFirstTerrainBoundTime - SkillSetting.Instance.TORNADO_ROTATETIME - 1f,
        _ when m_eImpactCameraType is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => Never,
        _ when CPhysics.Instance.m_eSpecialSkill == SKILL.ROCKETSHOT =>
            SkillSetting.Instance.ROCKETSHOT_RISETIME + 0.5f * SkillSetting.Instance.ROCKETSHOT_FALLDELAYTIME,
        _ when m_sBallDropCameraSite?.Pivot == BALLDROPCAMERAXZPIVOT.HIGHEST => 1f,
        IMPACTCAMERASET.NORMAL_A01 => 3.1f,
        IMPACTCAMERASET.NORMAL_B03 or IMPACTCAMERASET.NORMAL_B05 => 2.8f,
        _ => 2f,
    };

    void StepHit(CPlayer golfer)
    {
        HearTheLion();
        if (presetShown)
        {
            ShowPreset(golfer);
            CheerBallCamera(golfer);
            bool fixedTime = IsCourseSkillStaged || m_eImpactCameraType is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT;
            // Course skills, approaches and putts leave by the clock of RiseTime; other presets by
            // their own end, a collision or a landing that is near.
            if (fixedTime ? m_fPhysicsTime >= RiseTime() : IsPresetOver(golfer)) SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
            return;
        }
        // Both bounds move toward the wanted angle with the ball. The eye does not turn until less
        // than 2 degrees lie between them, so at first the ball moves through a still picture.
        CloseIn(ref m_fBallLookOffAngleLeftBound, m_fBallLookOffAngleXZ);
        CloseIn(ref m_fBallLookOffAngleRightBound, m_fBallLookOffAngleXZ);
        if (m_fBallLookOffAngleRightBound - m_fBallLookOffAngleLeftBound < Aligned) SpringLook(GetLookTargetPoint(golfer));
        if (m_fPhysicsTime >= RiseTime()) SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
    }

    /// <summary>An eye that rides on the ball feels the air.</summary>
    void CheerBallCamera(CPlayer golfer)
    {
        if (preset is not { RidesOnBall: true }) return;
        CEffectManager.Instance?.Keep(INGAMEEFFECT.IGE_CAMERA_CHASING, playing: true);
        // True only in the frame that crosses 1.4 seconds, so the whoosh is not repeated.
        if (!Passes(BallCameraCheer)) return;
        bool perfect = golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT;
        SoundManager.Instance?.PlayGameSE(perfect ? "SE_ingame_whoosh_PERFECTSHOT" : "SE_ingame_whoosh_NICESHOT", 1f);
    }

    /// <summary>A bound follows the ball to where it is wanted in the picture.</summary>
    void CloseIn(ref float bound, float ball)
    {
        float wanted = m_fBallLookOffAngleTargetXZ;
        // With the bound at -10 and 0 wanted, a ball at -4 draws the bound to -4, and a ball at 3
        // lets it go to 0, where it stays while 0 is wanted.
        if (bound != wanted) bound = MathF.Min(bound, wanted) < ball && ball < MathF.Max(bound, wanted) ? ball : wanted;
    }

    void StepFly(CPlayer golfer)
    {
        SpringFOV();
        PassTheTop();
        if (m_eCourseSkillDirection == COURSE.SKYCASTLE)
        {
            // The return keeps the look and the chase below from interfering with the fall.
            FallFromCastle(golfer);
            return;
        }
        if (m_eImpactCameraSet != IMPACTCAMERASET.PUTT_B01)
        {
            Vector3 look = GetLookTargetPoint(golfer);
            // Putts outside this list are looked at directly until the ball settles; from then on
            // the spring lets the eye slow down.
            bool springs = m_eImpactCameraType != IMPACTCAMERATYPE.PUTT || IsSettling
                || m_eImpactCameraSet is IMPACTCAMERASET.PUTT_A02 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08;
            if (springs) SpringLook(look);
            else LookAtPos(look);
        }
        // Sets that skip the cut get here before the strike, when a resting ball must not start a
        // chase.
        if (golfer.IsBallStruck && StartsChase(golfer)) SetImpactCameraPhase(IMPACTCAMERAPHASE.CHASE);
    }

    /// <summary>An eye that waits at the highest point hears the ball rush by, and trembles.</summary>
    void PassTheTop()
    {
        if (m_sBallDropCameraSite?.Pivot != BALLDROPCAMERAXZPIVOT.HIGHEST) return;
        float top = CPhysics.Instance.m_nHighestPointIndex * CConst.S_UNIT_SEC;
        if (Passes(top - 1f)) SoundManager.Instance?.PlayGameSE(CamWhooshes[RandomSource.Shared.Range(0, CamWhooshes.Length)], 1f);
        if (Passes(top + 0.05f)) Shake(2);
    }

    /// <summary>Whether this moment of the flight came in this frame.</summary>
    bool Passes(float time) => m_fPrevPhysicsTime < time && m_fPhysicsTime >= time;

    bool StartsChase(CPlayer golfer)
    {
        // These two stay in FLY, even when the ball is lost from sight.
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
        // IsBallLost is asked only when the site's rule fails. It adds this frame's time to its
        // count, so a second call in the same frame would make the ball seem lost too early.
        if (ruled || IsBallLost()) return true;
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
                // With a rest at 9 seconds, a ball that has bounced is chased after 6.
                return HasBounced && m_bKnowStopTime && m_fPhysicsTime > CPhysics.Instance.m_fBallTraceTime - 3f;
        }
    }

    /// <summary>Whether the ball has rolled behind something and stays there.</summary>
    bool IsBallLost()
    {
        // Before the first bounce the count stays at 0, so a tree passed in flight does not start
        // a chase.
        bool hidden = HasBounced && !CameraStand.IsOpen(Eye.m_sCurPos, m_sCurBallPos + Vector3.UnitY * CConst.BALL_RADIUS * 0.5f);
        hiddenTime = hidden ? hiddenTime + m_fRunTime : 0f;
        return hiddenTime > LongestHidden;
    }

    void StepChase(CPlayer golfer)
    {
        SpringFOV();
        bool putt = m_eImpactCameraType == IMPACTCAMERATYPE.PUTT;
        if (putt && IsSettling) m_fSpringConst = MathF.Max(m_fSpringConst - m_fRunTime * 0.015f, 0.005f);
        if (IsUsualSite && m_bKnowFirstTerrainBoundTime)
        {
            // From 4 seconds before landing the spring stiffens by 0.01 a second, up to 0.1, so
            // the eye reaches its place sooner.
            if (m_fPhysicsTime > m_fFirstTerrainBoundTime - 4f) m_fSpringConst = MathF.Min(m_fSpringConst + m_fRunTime * 0.01f, 0.1f);
            // The previous frame's time keeps this to the landing itself; later frames are past
            // it.
            if (HasBounced && m_fPrevPhysicsTime <= m_fFirstTerrainBoundTime) Shake(6);
        }
        // Only the offset from ball to eye is sprung toward its final value; the ball's own
        // movement is added whole.
        m_sCamBallVec = CUtil.SpringDamp(m_sCamBallVec, m_sCamLastVec, m_fSpringConst, 0f, m_fRunTime);
        Vector3 place = m_sCurBallPos + m_sCamBallVec;
        // A rolling putt carries the eye with it rigidly; in other cases, and once the ball
        // settles, a second spring smooths the way.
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
        // Phases are compared by their order in the enum; an eye already in FLY or CHASE keeps its
        // phase.
        if (m_eImpactCameraPhase < IMPACTCAMERAPHASE.FLY) SetImpactCameraPhase(IMPACTCAMERAPHASE.FLY);
        CEngine engine = CEngine.Instance!;
        if (CUtil.GetDistXZ(Eye.m_sCurPos, m_sCurBallPos) <= engine.m_fShotSkipCameraDist) return;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        // The eye keeps its side of the ball: from 50 metres behind, it comes to
        // m_fShotSkipCameraDist behind.
        Vector3 place = m_sCurBallPos + BallMaths.UnitXZ(Eye.m_sCurPos - m_sCurBallPos) * engine.m_fShotSkipCameraDist;
        MovePos(place with { Y = CTerrain.Instance.GetTerrainHeight(place) + engine.m_fShotSkipCameraHeight });
        LookAtPos(m_sCurBallPos);
    }
}
