using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Some tee shots are staged: time almost stops before the strike, or the golfer is shown after it.</content>
public sealed partial class Swing
{
    /// <summary>The speed of balls that don't count, in metres per second.</summary>
    const float FeintSpeed = 50f;

    /// <summary>In metres; shorter shots are over too soon to show the golfer.</summary>
    const float MinLookDistance = 100f;

    /// <summary>The speed of effects during the slow motion, relative to the usual one.</summary>
    const float FrozenTimeScale = 0.01f;

    /// <summary>The number of finished swings in the triple swing.</summary>
    int finishedSwings;

    /// <summary>The number of struck balls that don't count.</summary>
    int feintCount;

    public SHOTDIRECTION m_eShotDirection { get; private set; }

    bool IsStaged => m_eShotDirection is SHOTDIRECTION.SD_STOPCAMERA or SHOTDIRECTION.SD_TRIPLESWING;

    /// <summary>
    /// Called when the gauge has stopped. Stagings that take longer than a normal swing are rare, and only for perfect drives.
    /// </summary>
    public void ChooseShotDirection()
    {
        if (!golfer.m_bMyPlayer || !golfer.IsTShot() || golfer.IsSkillTypeUse(SKILLTYPE.SPECIAL)
            || golfer.m_eClubGroup > eCLUB_GROUP.CG_IRON) return;
        eIMPACT_ZONE zone = golfer.GetImpactZone();
        int randomPercent = RandomSource.Shared.Range(0, 100);
        if (randomPercent < GameEngine.m_fPerfectShotDirectionPercent)
        {
            if (zone == eIMPACT_ZONE.PERFECT && golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS)
                m_eShotDirection = RandomSource.Shared.Chance(0.5f) ? SHOTDIRECTION.SD_STOPCAMERA : SHOTDIRECTION.SD_TRIPLESWING;
        }
        else if (randomPercent < GameEngine.m_fPerfectShotDirectionPercent + GameEngine.m_fLookCharacterShotDirectionPercent
            && zone != eIMPACT_ZONE.MISS && golfer.GetHitDist() >= MinLookDistance && !golfer.m_bMirrorState
            && golfer.HasAnimation(ChooseShownFinish(zone)))
        {
            m_eShotDirection = SHOTDIRECTION.SD_LOOKCHARACTER;
        }
    }

    PLAYERANIMATION ChooseShownFinish(eIMPACT_ZONE zone)
    {
        bool good = zone < eIMPACT_ZONE.NORMAL;
        return golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS
            ? good ? PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN01_GOOD : PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN01_BAD
            : good ? PLAYERANIMATION.PA_IRON_FINISH01_CUTIN01_GOOD : PLAYERANIMATION.PA_IRON_FINISH01_CUTIN01_BAD;
    }

    void UpdateStaging(float runtime)
    {
        if (!IsStaged || m_bUpSwing) return;
        if (m_eShotDirection == SHOTDIRECTION.SD_TRIPLESWING) UpdateFeints();
        else if (m_fSwingTime >= StagedSwing.SlowMotionSoundStart) PlayDownSwingSound();
        if (m_eShotDirection == SHOTDIRECTION.SD_STOPCAMERA && m_fSwingTime >= StagedSwing.SlowMotionStart)
            CameraDirection.Instance?.ShotReplaySpeed = FrozenTimeScale;
        if (golfer.m_sPlayerAnimator is not { } animator || runtime <= 0f) return;
        float animationTime = StagedSwing.GetAnimationTime(m_eShotDirection, m_fSwingTime, finishedSwings);
        animator.Speed = MathF.Max(0f, (animationTime - animator.Time) / runtime);
    }

    /// <summary>The balls of the first two swings fly off, but return to the tee a moment later.</summary>
    void UpdateFeints()
    {
        StagedSwing.Stroke stroke = StagedSwing.TripleSwing[finishedSwings];
        if (stroke.End == float.PositiveInfinity) return;
        if (m_fSwingTime >= stroke.Strike - WhooshLead) PlayDownSwingSound();
        Vector3 forward = BallMaths.UnitXZ(golfer.m_sTargetPosition - golfer.m_sBallSourcePosition);
        if (m_fSwingTime >= stroke.Strike && feintCount == finishedSwings)
        {
            feintCount++;
            PlayShotSound(golfer.GetImpactZone());
            PlayShotEffect();
            Terrain.ShotTeePin(forward);
        }
        if (m_fSwingTime >= stroke.End) BeginNextStroke();
        else if (feintCount > finishedSwings)
            golfer.PlaceBall(golfer.m_sBallSourcePosition + GetLoftDirection(forward) * (FeintSpeed * (m_fSwingTime - stroke.Strike)));
    }

    Vector3 GetLoftDirection(Vector3 forward)
    {
        (float sin, float cos) = MathF.SinCos(CPhysics.GetClubLoftAngle(golfer.m_eClubType, golfer.GetClubDist()) * D2R);
        return forward * cos + Vector3.UnitY * sin;
    }

    void BeginNextStroke()
    {
        finishedSwings++;
        golfer.PlaceBall(golfer.m_sBallSourcePosition);
        Terrain.SetTeePin(golfer.IsTShot());
        PlayDownSwingAnimation(crossFade: false);
    }
}
