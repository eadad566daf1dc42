using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Now and then a tee shot is told at more length: time stands still before it, or the golfer is seen after it.</content>
public sealed partial class Swing
{
    /// <summary>Balls that don't count fly so fast, in metres per second.</summary>
    const float FeintSpeed = 50f;

    /// <summary>Shorter shots are over before anybody could look at the golfer.</summary>
    const float LeastLookDistance = 100f;

    /// <summary>How much of their speed is left to glitter and glow where time stands still.</summary>
    const float StandingTime = 0.01f;

    /// <summary>How many of the three swings are over.</summary>
    int strokesStaged;

    /// <summary>How many balls that don't count have been struck.</summary>
    int feints;

    public SHOTDIRECTION m_eShotDirection { get; private set; }

    bool IsStaged => m_eShotDirection is SHOTDIRECTION.SD_STOPCAMERA or SHOTDIRECTION.SD_TRIPLESWING;

    /// <summary>Chosen when the gauge has stopped. What takes longer than a plain swing is for perfect drives alone, and rare.</summary>
    public void ChooseShotDirection()
    {
        if (!golfer.m_bMyPlayer || !golfer.IsTShot() || golfer.IsSkillTypeUse(SKILLTYPE.SPECIAL)
            || golfer.m_eClubGroup > eCLUB_GROUP.CG_IRON) return;
        eIMPACT_ZONE zone = golfer.GetImpactZone();
        int drawn = RandomSource.Shared.Range(0, 100);
        if (drawn < Engine.m_fPerfectShotDirectionPercent)
        {
            if (zone == eIMPACT_ZONE.PERFECT && golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS)
                m_eShotDirection = RandomSource.Shared.Chance(0.5f) ? SHOTDIRECTION.SD_STOPCAMERA : SHOTDIRECTION.SD_TRIPLESWING;
        }
        else if (drawn < Engine.m_fPerfectShotDirectionPercent + Engine.m_fLookCharacterShotDirectionPercent && zone != eIMPACT_ZONE.MISS
            && golfer.GetHitDist() >= LeastLookDistance && !golfer.m_bMirrorState && golfer.HasAnimation(ChooseLookedAtFinish(zone)))
        {
            m_eShotDirection = SHOTDIRECTION.SD_LOOKCHARACTER;
        }
    }

    PLAYERANIMATION ChooseLookedAtFinish(eIMPACT_ZONE zone)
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
        else if (m_fSwingTime >= StagedSwing.StoppedSound) PlayDownSwingSound();
        if (m_eShotDirection == SHOTDIRECTION.SD_STOPCAMERA && m_fSwingTime >= StagedSwing.StoppedFrom)
            CameraDirection.Instance?.ShotReplaySpeed = StandingTime;
        if (golfer.m_sPlayerAnimator is not { } animator || runtime <= 0f) return;
        float wanted = StagedSwing.MovementAt(m_eShotDirection, m_fSwingTime, strokesStaged);
        animator.Speed = MathF.Max(0f, (wanted - animator.Time) / runtime);
    }

    /// <summary>The first two swings send balls off that are back on the tee a moment later.</summary>
    void UpdateFeints()
    {
        StagedSwing.Stroke stroke = StagedSwing.Strokes[strokesStaged];
        if (stroke.End == float.PositiveInfinity) return;
        if (m_fSwingTime >= stroke.Strike - WhooshLead) PlayDownSwingSound();
        Vector3 ahead = BallMaths.UnitXZ(golfer.m_sTargetPosition - golfer.m_sBallSourcePosition);
        if (m_fSwingTime >= stroke.Strike && feints == strokesStaged)
        {
            feints++;
            PlayShotSound(golfer.GetImpactZone());
            PlayShotEffect();
            CTerrain.Instance.ShotTeePin(ahead);
        }
        if (m_fSwingTime >= stroke.End) BeginNextStroke();
        else if (feints > strokesStaged)
            golfer.PlaceBall(golfer.m_sBallSourcePosition + Loft(ahead) * (FeintSpeed * (m_fSwingTime - stroke.Strike)));
    }

    Vector3 Loft(Vector3 ahead)
    {
        (float sin, float cos) = MathF.SinCos(CPhysics.GetClubLoftAngle(golfer.m_eClubType, golfer.GetClubDist()) * D2R);
        return ahead * cos + Vector3.UnitY * sin;
    }

    void BeginNextStroke()
    {
        strokesStaged++;
        golfer.PlaceBall(golfer.m_sBallSourcePosition);
        CTerrain.Instance.SetTeePin(golfer.IsTShot());
        PlayDownSwingAnimation(crossFade: false);
    }
}
