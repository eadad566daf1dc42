namespace Plumefrolic;

/// <content>The effect of the golfer's stats on the gauge.</content>
public sealed partial class CGauge
{
    static CStat Factors => CStatScript.Instance.m_sStat;

    /// <summary>In a near-pin round, stats only count up to the season's limit. Menus show them in full.</summary>
    static int ApplyStatLimit(int stat, Func<MinigameRule, uint> limit) =>
        CEngine.Instance?.IsInGameState() == true && RoomManager.Instance is { IsNearPinGame: true } && NearPin.CurrentRoundRule is { } rule
            ? (int)Math.Min(stat, limit(rule))
            : stat;

    /// <summary>The driver's distance in metres.</summary>
    public static float GetPowerStatFactor(int powerstat, bool adjustFactor)
    {
        if (!Room.IsSingleGameLearningMode) powerstat = ApplyStatLimit(powerstat, static rule => rule.pLimited);
        return adjustFactor ? Math.Clamp(powerstat * 0.1f, 150f, 500f) : powerstat * 0.1f;
    }

    public static float GetControlStatFactor(int controlstat) =>
        Math.Clamp(ApplyStatLimit(controlstat, static rule => rule.cLimited) * 0.001f, 1.5f, 7f);

    public static float GetImpactStatFactor(int impactstat) =>
        Math.Clamp(ApplyStatLimit(impactstat, static rule => rule.iLimited) * 0.001f, 1.5f, 7f);

    public static float GetMentalStatFactor(int mentalstat) =>
        Math.Clamp(ApplyStatLimit(mentalstat, static rule => rule.iLimited) * 0.001f, 0f, 7f);

    public static float GetPuttStatFactor(int puttstat) =>
        Math.Clamp(ApplyStatLimit(puttstat, static rule => rule.iLimited) * 0.001f, 0f, 7f);

    public static float GetControlNiceZoneRatio() => Factors.fControlNiceRate;

    /// <summary>The radius around the aim point in metres, depending on its distance.</summary>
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
        CStat factors = Factors;
        float margin = impactfactor - distance - factors.fImpactPerfectA;
        float perfect = Clamp(factors.fImpactPerfectBasic + margin * (margin > 0f ? factors.fImpactPerfectB : factors.fImpactPerfectC),
            factors.fImpactPerfectMin, factors.fImpactPerfectMax);
        margin = impactfactor - distance - factors.fImpactNiceA;
        float nice =
            Clamp(courseshot.fGaugeNiceShotBasic + margin * (margin > 0f ? factors.fImpactNiceB : factors.fImpactNiceC), perfect,
                factors.fImpactNiceMax);
        return zone switch
        {
            eIMPACT_ZONE.PERFECT => perfect,
            eIMPACT_ZONE.NICE => nice,
            eIMPACT_ZONE.GOOD => Clamp(nice * factors.fImpactNiceRate, nice, factors.fImpactNormalBasic),
            eIMPACT_ZONE.NORMAL => factors.fImpactNormalBasic,
            eIMPACT_ZONE.MISS => factors.fImpactMissBasic,
            _ => 0f,
        };
    }

    /// <summary>If the limits are swapped, <paramref name="min"/> applies.</summary>
    static float Clamp(float value, float min, float max) => MathF.Max(MathF.Min(value, max), min);

    public static float GetMentalPenaltyReduceFactor(float mentalfactor) =>
        Math.Clamp((mentalfactor - Factors.fMentalDefault) * Factors.fMentalRate * 0.01f, 0f, Factors.fMentalMax * 0.01f);

    public static float GetPuttMiniPuttingGuideRatioFactor(float puttfactor) =>
        Math.Clamp((puttfactor - Factors.fPuttDefault) * Factors.fPuttRate * 0.01f, 0f, Factors.fPuttMax * 0.01f);
}
