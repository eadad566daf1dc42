using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>What the golfer's stats, the lie and the slope make of the gauge before each shot.</content>
public sealed partial class CGauge
{
    const float Milliseconds = 0.001f;
    const float SamePlace = 1e-10f;

    /// <summary>The cursor never stands still.</summary>
    const float MostCalm = 0.9f;

    readonly CCourseShot m_sGaugeCourseShot = new();
    eTERRAIN_TYPE m_eGaugeTerrainType;
    Vector3 m_sPrevBallPos;
    Vector3 m_sPrevTargetPos;

    /// <summary>How the ground at the ball rises ahead and to the side, in degrees.</summary>
    public float m_fSlopeFB;
    public float m_fSlopeLR;

    /// <summary>Metres around the aim point.</summary>
    public float m_fControlZoneRadius;
    public float m_fPerfectZoneRadius;

    /// <summary>The share of a putt that the preview shows.</summary>
    public float m_fMiniPuttingGuideRatio;

    static CStat Factors => CStatScript.Instance.m_sStat;

    public eTERRAIN_TYPE GetGaugeTerrainType() => m_eGaugeTerrainType;

    public float GetMaxDistPercent(eIMPACT_ZONE zone) => m_sGaugeCourseShot.fDicFlyShotMax.GetValueOrDefault(zone);

    public float GetMinDistPercent(eIMPACT_ZONE zone) => m_sGaugeCourseShot.fDicFlyShotMin.GetValueOrDefault(zone);

    /// <summary>Metres of the driver.</summary>
    public static float GetPowerStatFactor(int powerstat, bool adjustFactor) => adjustFactor ? Math.Clamp(powerstat * 0.1f, 150f, 500f) : powerstat * 0.1f;

    public static float GetControlStatFactor(int controlstat) => Math.Clamp(controlstat * 0.001f, 1.5f, 7f);

    public static float GetImpactStatFactor(int impactstat) => Math.Clamp(impactstat * 0.001f, 1.5f, 7f);

    public static float GetMentalStatFactor(int mentalstat) => Math.Clamp(mentalstat * 0.001f, 0f, 7f);

    public static float GetPuttStatFactor(int puttstat) => Math.Clamp(puttstat * 0.001f, 0f, 7f);

    public static float GetControlNiceZoneRatio() => Factors.fControlNiceRate;

    /// <summary>Metres around an aim point so many metres away.</summary>
    public static float GetControlRadiusFactor(float controlfactor, float distance, eIMPACT_ZONE zone)
    {
        if (zone == eIMPACT_ZONE.PERFECT) return Factors.fControlPerfectMin + Factors.fControlPerfectA * distance;
        if (zone != eIMPACT_ZONE.GOOD) return 0f;
        float rate = controlfactor - Factors.fControlNiceA < distance ? Factors.fControlNiceB : Factors.fControlNiceC;
        return MathF.Max(Factors.fControlNiceMin + Factors.fControlNiceD * distance,
            Factors.fControlNiceBasic + (distance - controlfactor + Factors.fControlNiceA) * rate);
    }

    /// <summary>Half the width of a zone, in milliseconds.</summary>
    public static float GetImpactHalfTimeFactor(float impactfactor, float distance, eIMPACT_ZONE zone, CCourseShot courseshot)
    {
        CStat f = Factors;
        float beyond = impactfactor - distance - f.fImpactPerfectA;
        float perfect = Clamp(f.fImpactPerfectBasic + beyond * (beyond > 0f ? f.fImpactPerfectB : f.fImpactPerfectC), f.fImpactPerfectMin, f.fImpactPerfectMax);
        beyond = impactfactor - distance - f.fImpactNiceA;
        float nice = Clamp(courseshot.fGaugeNiceShotBasic + beyond * (beyond > 0f ? f.fImpactNiceB : f.fImpactNiceC), perfect, f.fImpactNiceMax);
        return zone switch
        {
            eIMPACT_ZONE.PERFECT => perfect,
            eIMPACT_ZONE.NICE => nice,
            eIMPACT_ZONE.GOOD => Clamp(nice * f.fImpactNiceRate, nice, f.fImpactNormalBasic),
            eIMPACT_ZONE.NORMAL => f.fImpactNormalBasic,
            eIMPACT_ZONE.MISS => f.fImpactMissBasic,
            _ => 0f,
        };
    }

    /// <summary>The lower limit holds when the two cross.</summary>
    static float Clamp(float value, float min, float max) => MathF.Max(MathF.Min(value, max), min);

    public static float GetMentalPenaltyReduceFactor(float mentalfactor) =>
        Math.Clamp((mentalfactor - Factors.fMentalDefault) * Factors.fMentalRate * 0.01f, 0f, Factors.fMentalMax * 0.01f);

    public static float GetPuttMiniPuttingGuideRatioFactor(float puttfactor) =>
        Math.Clamp((puttfactor - Factors.fPuttDefault) * Factors.fPuttRate * 0.01f, 0f, Factors.fPuttMax * 0.01f);

    /// <summary>Takes the lie. A strong mind plays bad lies almost like the fairway.</summary>
    public void SetGaugeTerrainType()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        m_eGaugeTerrainType = golfer.IsTShot() ? eTERRAIN_TYPE.TSHOT
            : golfer.m_eBallTerrainGroup == TERRAINGROUP.TG_BUNKER && golfer.GetBallExtraState() == BALLEXTRASTATE.BES_BUNKEREGG ? eTERRAIN_TYPE.BUNKEREGG
            : CTerrain.GetTerrainTypeByTerrainGroup(golfer.m_eBallTerrainGroup);
        float eased = GetMentalPenaltyReduceFactor(GetMentalStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.MENTAL)) * 100f);
        (eABILITY_EFFECT penalty, eABILITY_EFFECT zone, eABILITY_EFFECT speed) = golfer.m_eBallTerrainGroup switch
        {
            TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => (eABILITY_EFFECT.ROUGHPENALTY, eABILITY_EFFECT.ROUGHSHOTZONE, eABILITY_EFFECT.ROUGHSPEED),
            TERRAINGROUP.TG_BUNKER => (eABILITY_EFFECT.BUNKERPENALTY, eABILITY_EFFECT.BUNKERSHOTZONE, eABILITY_EFFECT.BUNKERSPEED),
            _ => (eABILITY_EFFECT.NONE, eABILITY_EFFECT.NONE, eABILITY_EFFECT.FAIRWAYSPEED),
        };
        float lie = MathF.Min(eased + golfer.GetAbilityShare(penalty), 1f), calm = golfer.GetAbilityShare(speed);
        CCourseShotData lies = CCourseShotData.Instance;
        m_sGaugeCourseShot.Lerp(lies.GetCourseShotAtTerrainType(m_eGaugeTerrainType), lies.GetCourseShotAtTerrainType(eTERRAIN_TYPE.FAIRWAY), lie, lie,
            MathF.Min(eased + calm, 1f));
        m_sGaugeCourseShot.fGaugeCursorSpeed *= 1f - MathF.Min(golfer.GetAbilityShare(eABILITY_EFFECT.BARSPEED) + calm, MostCalm);
        m_sGaugeCourseShot.fGaugeNiceShotBasic *= 1f + golfer.GetAbilityShare(zone);
    }

    public void SetImpactZoneTime()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        float distance = CUtil.GetDistXZ(golfer.GetBallPos(), Target.PinPosition);
        float impact = GetImpactStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.IMPACT)) * 100f;
        for (eIMPACT_ZONE zone = eIMPACT_ZONE.PERFECT; zone <= eIMPACT_ZONE.MISS; zone++)
            if (zone != eIMPACT_ZONE.NEAR_PERFECT)
                m_fDicGaugeZoneHalfTime[zone] = GetImpactHalfTimeFactor(impact, distance, zone, m_sGaugeCourseShot) * Milliseconds;
        AddAbilities(golfer);
        m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NORMAL] = MathF.Max(m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NORMAL], m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.GOOD]);
        WidenZones(Q4.BuffManager.Instance.GetBuffEffectValue(eBUFF_TYPE.PERFECT) * Milliseconds);
        m_fCenterGaugeHalfTime = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.MISS];
        m_fCenterGaugeSpeed = m_sGaugeCourseShot.fGaugeCursorSpeed;
    }

    /// <summary>A zone that grows pushes the ones around it out.</summary>
    void AddAbilities(CPlayer golfer)
    {
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        float gain = zones[eIMPACT_ZONE.PERFECT]
            * (golfer.GetAbilityShare(eABILITY_EFFECT.PERFECTSHOTZONE) + golfer.GetAbilityShare(eABILITY_EFFECT.TEAMPERFECTSHOTZONE));
        zones[eIMPACT_ZONE.PERFECT] += gain;
        gain += zones[eIMPACT_ZONE.NICE] * golfer.GetAbilityShare(eABILITY_EFFECT.NICESHOTZONE);
        zones[eIMPACT_ZONE.NICE] += gain;
        gain += zones[eIMPACT_ZONE.GOOD] * golfer.GetAbilityShare(eABILITY_EFFECT.GOODSHOTZONE);
        zones[eIMPACT_ZONE.GOOD] += gain;
    }

    /// <summary>The perfect zone grows by so many seconds on either side, and the others make room; none leaves the outermost.</summary>
    void WidenZones(float gain)
    {
        if (gain <= 0f) return;
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        float goodPerNice = zones[eIMPACT_ZONE.GOOD] / zones[eIMPACT_ZONE.NICE];
        float widest = zones[eIMPACT_ZONE.NORMAL];
        zones[eIMPACT_ZONE.NICE] = (zones[eIMPACT_ZONE.NICE] + widest) / 2f;
        zones[eIMPACT_ZONE.GOOD] = MathF.Min(widest, goodPerNice * zones[eIMPACT_ZONE.NICE]);
        zones[eIMPACT_ZONE.PERFECT] = MathF.Min(widest, zones[eIMPACT_ZONE.PERFECT] + gain);
    }

    public void SetControlZone()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        float distance = CUtil.GetDistXZ(golfer.GetBallPos(), Target.PinPosition);
        float control = GetControlStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.CONTROL)) * 100f;
        m_fControlZoneRadius = GetControlRadiusFactor(control, distance, eIMPACT_ZONE.GOOD);
        m_fPerfectZoneRadius = GetControlRadiusFactor(control, distance, eIMPACT_ZONE.PERFECT);
    }

    public void SetMiniPuttingGuideRatio()
    {
        if (CPlayerManager.CurPlayerInstance() is { } golfer)
            m_fMiniPuttingGuideRatio = GetPuttMiniPuttingGuideRatioFactor(GetPuttStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.PUTT)) * 100f);
    }

    void ForgetSlope() => m_sPrevBallPos = m_sPrevTargetPos = Vector3.Zero;

    /// <summary>A ball above or below the feet shifts the gauge's zones. Does nothing while ball and aim stay where they are.</summary>
    public void SetSlope()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        (Vector3 ball, Vector3 pin) = (golfer.m_sBallSourcePosition, Target.PinPosition);
        if (Vector3.DistanceSquared(ball, m_sPrevBallPos) < SamePlace && Vector3.DistanceSquared(pin, m_sPrevTargetPos) < SamePlace) return;
        (m_sPrevBallPos, m_sPrevTargetPos) = (ball, pin);
        (m_fSlopeLR, m_fSlopeFB, m_fCenterGaugeOffsetTime) = (0f, 0f, 0f);
        if (golfer.m_eBallTerrainGroup != TERRAINGROUP.TG_TEEINGGROUND)
        {
            Vector3 forward = BallMaths.UnitXZ(pin - ball);
            CUtil.GetSlope(CTerrain.Instance.GetTerrainNormalFromBall(ball), forward, out m_fSlopeLR, out m_fSlopeFB);
            m_fSlopeLR = -m_fSlopeLR;
            float normal = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NORMAL];
            float share = Math.Clamp(m_fSlopeLR * CEngine.Instance!.m_fGaugeSlopeEffect, -1f, 1f);
            m_fCenterGaugeOffsetTime = Math.Clamp(share * m_fCenterGaugeHalfTime, -normal, normal);
        }
        golfer.SetStatInvokeAbility(impactcontrolonly: true);
    }
}
