using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Now and then a tee shot is told at more length: time stands still before it, or the golfer is seen after it.</content>
public partial class CPlayer
{
    /// <summary>Balls that don't count fly so fast, in metres per second.</summary>
    const float FeintSpeed = 50f;

    /// <summary>Shorter shots are over before anybody could look at the golfer.</summary>
    const float LeastLookDistance = 100f;

    /// <summary>So long after the strike the golfer shows what it thinks of it, if it is looked at.</summary>
    const float LookFinishTime = 0.45f;

    int strokesStaged;
    bool feintStruck;
    float strikeTime;

    public SHOTDIRECTION m_eShotDirection { get; private set; }

    bool IsSwingStaged => m_eShotDirection is SHOTDIRECTION.SD_STOPCAMERA or SHOTDIRECTION.SD_TRIPLESWING;

    /// <summary>Seconds since the ball was struck; negative before it.</summary>
    public float SecondsSinceStrike => IsBallStruck ? Clock.Time - strikeTime : m_fSwingTime - GetImpactTime();

    /// <summary>Chosen when the gauge has stopped. What takes longer than a plain swing is for perfect drives alone, and rare.</summary>
    void ChooseShotDirection()
    {
        m_eShotDirection = SHOTDIRECTION.SD_NONE;
        (strokesStaged, feintStruck) = (0, false);
        if (!m_bMyPlayer || !m_bIsTShot || IsSkillTypeUse(SKILLTYPE.SPECIAL) || m_eClubGroup > eCLUB_GROUP.CG_IRON) return;
        eIMPACT_ZONE zone = GetImpactZone();
        int drawn = RandomSource.Shared.Range(0, 100);
        if (drawn < Engine.m_fPerfectShotDirectionPercent)
        {
            if (zone == eIMPACT_ZONE.PERFECT && m_eClubGroup <= eCLUB_GROUP.CG_WOODS)
                m_eShotDirection = RandomSource.Shared.Chance(0.5f) ? SHOTDIRECTION.SD_STOPCAMERA : SHOTDIRECTION.SD_TRIPLESWING;
        }
        else if (drawn < Engine.m_fPerfectShotDirectionPercent + Engine.m_fLookCharacterShotDirectionPercent && zone != eIMPACT_ZONE.MISS
            && GetHitDist() >= LeastLookDistance && !m_bMirrorState && HasAnimation(ChooseLookedAtFinish(zone)))
        {
            m_eShotDirection = SHOTDIRECTION.SD_LOOKCHARACTER;
        }
    }

    PLAYERANIMATION ChooseLookedAtFinish(eIMPACT_ZONE zone)
    {
        bool good = zone < eIMPACT_ZONE.NORMAL;
        return m_eClubGroup <= eCLUB_GROUP.CG_WOODS
            ? good ? PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN01_GOOD : PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN01_BAD
            : good ? PLAYERANIMATION.PA_IRON_FINISH01_CUTIN01_GOOD : PLAYERANIMATION.PA_IRON_FINISH01_CUTIN01_BAD;
    }

    void EndStagedSwing()
    {
        strikeTime = Clock.Time;
        if (IsSwingStaged && m_sPlayerAnimator is { } animator) animator.Speed = 1f;
    }

    void UpdateStagedSwing(float runtime)
    {
        if (!IsSwingStaged || m_bUpSwing) return;
        if (m_eShotDirection == SHOTDIRECTION.SD_TRIPLESWING) UpdateFeints();
        else if (m_fSwingTime >= StagedSwing.StoppedSound) PlayDownSwingSound();
        if (m_sPlayerAnimator is not { } animator || runtime <= 0f) return;
        float wanted = StagedSwing.MovementAt(m_eShotDirection, m_fSwingTime, strokesStaged);
        animator.Speed = MathF.Max(0f, (wanted - animator.Time) / runtime);
    }

    /// <summary>The first two swings send balls off that are back on the tee a moment later.</summary>
    void UpdateFeints()
    {
        StagedSwing.Stroke stroke = StagedSwing.Strokes[strokesStaged];
        if (stroke.End == float.PositiveInfinity) return;
        if (m_fSwingTime >= stroke.Strike - WhooshLead) PlayDownSwingSound();
        Vector3 ahead = BallMaths.UnitXZ(m_sTargetPosition - m_sBallSourcePosition);
        if (m_fSwingTime >= stroke.Strike && !feintStruck)
        {
            feintStruck = true;
            PlayShotSound(GetImpactZone());
            Terrain.ShotTeePin(ahead);
        }
        if (m_fSwingTime >= stroke.End) BeginNextStroke();
        else if (feintStruck) PlaceBall(m_sBallSourcePosition + Loft(ahead) * (FeintSpeed * (m_fSwingTime - stroke.Strike)));
    }

    Vector3 Loft(Vector3 ahead)
    {
        (float sin, float cos) = MathF.SinCos(CPhysics.GetClubLoftAngle(m_eClubType, GetClubDist()) * D2R);
        return ahead * cos + Vector3.UnitY * sin;
    }

    void BeginNextStroke()
    {
        strokesStaged++;
        feintStruck = m_bDownSwingSoundPlayed = m_bShotSoundPlayed = false;
        PlaceBall(m_sBallSourcePosition);
        Terrain.SetTeePin(m_bIsTShot);
        PlayDownSwingAnimation(crossFade: false);
    }

    void PlaceBall(Vector3 place)
    {
        m_CBall?.SetPosition(place);
        m_CBall?.Refresh();
    }
}
