namespace Plumefrolic;

/// <content>The widths of the gauge's zones and of the rings around the aim for the next shot, and the speed of the cursor.</content>
public sealed partial class CGauge
{
    const float Milliseconds = 0.001f;
    const float Percent = 0.01f;

    /// <summary>The number in a special rule that removes a zone.</summary>
    const int ZoneRemoved = 4;

    /// <summary>The radius around the aim point in metres.</summary>
    public float m_fControlZoneRadius;
    public float m_fPerfectZoneRadius;

    /// <summary>The fraction of a putt that the preview shows.</summary>
    public float m_fMiniPuttingGuideRatio;

    public void SetImpactZoneTime()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        float distance = CUtil.GetDistXZ(golfer.GetBallPos(), Target.AimPosition);
        float impact = GetImpactStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.IMPACT));
        foreach (SKILLTYPE type in (ReadOnlySpan<SKILLTYPE>)[SKILLTYPE.NORMAL, SKILLTYPE.SPECIAL])
            if (golfer.GetCurSkillInfo(type) is { } skill) impact = ApplySkill(impact, skill.m_eImpactUnion, skill.m_fImpactValue);
        for (eIMPACT_ZONE zone = eIMPACT_ZONE.PERFECT; zone <= eIMPACT_ZONE.MISS; zone++)
            if (zone != eIMPACT_ZONE.NEAR_PERFECT)
                zones[zone] = GetImpactHalfTimeFactor(impact * 100f, distance, zone, m_sGaugeCourseShot) * Milliseconds;
        ApplyZoneBonuses(golfer);
        WidenPerfectZone(GetPerfectZoneBonus(golfer) * Milliseconds);
        m_fCenterGaugeHalfTime = zones[eIMPACT_ZONE.MISS];
        m_fCenterGaugeSpeed = m_sGaugeCourseShot.fGaugeCursorSpeed * (1f - GetSkillSlowdown(golfer) * Percent)
            / (1f + Buffs.GetBuffEffectValue(eBUFF_TYPE.SLOW) * Percent);
    }

    /// <summary>Some skills are harder to play than a normal shot, and reduce the factor of a stat.</summary>
    static float ApplySkill(float factor, eUNION_TYPE union, float value) => union switch
    {
        eUNION_TYPE.MULTIPLICATION => factor * value,
        eUNION_TYPE.ADDITION => factor + value * Percent,
        _ => factor,
    };

    /// <summary>A growing zone pushes the outer ones further out. Special rules can remove zones completely.</summary>
    void ApplyZoneBonuses(CPlayer golfer)
    {
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        float perfectPercent = GetRuleValue(eSPECIAL_RULE_CATEGORY.PERFECTSHOTZONE, golfer)
            + GetSpinRuleValue(eSPECIAL_RULE_CATEGORY.SPIN_PERFECTSHOTZONE)
            + golfer.GetAbility(eABILITY_EFFECT.PERFECTSHOTZONE) + golfer.GetAbility(eABILITY_EFFECT.TEAMPERFECTSHOTZONE);
        float skillGain = (golfer.GetCurSkillInfo(SKILLTYPE.NORMAL)?.m_fPerfectShotZone ?? 0f) * Milliseconds;
        float gain = MathF.Max(0f, zones[eIMPACT_ZONE.PERFECT] * perfectPercent * Percent + skillGain);
        zones[eIMPACT_ZONE.PERFECT] += gain;
        gain += GetZoneGain(eIMPACT_ZONE.NICE, eSPECIAL_RULE_CATEGORY.NICESHOTZONE, eABILITY_EFFECT.NICESHOTZONE);
        zones[eIMPACT_ZONE.NICE] += gain;
        gain += GetZoneGain(eIMPACT_ZONE.GOOD, eSPECIAL_RULE_CATEGORY.GOODSHOTZONE, eABILITY_EFFECT.GOODSHOTZONE);
        zones[eIMPACT_ZONE.GOOD] += gain;
        zones[eIMPACT_ZONE.NORMAL] = MathF.Max(zones[eIMPACT_ZONE.NORMAL], zones[eIMPACT_ZONE.GOOD]);
        if (IsRemoved(eSPECIAL_RULE_CATEGORY.PERFECTSHOTZONE)) zones[eIMPACT_ZONE.PERFECT] = 0f;
        if (IsRemoved(eSPECIAL_RULE_CATEGORY.NICESHOTZONE)) zones[eIMPACT_ZONE.NICE] = 0f;
        if (IsRemoved(eSPECIAL_RULE_CATEGORY.GOODSHOTZONE)) zones[eIMPACT_ZONE.GOOD] = 0f;

        float GetZoneGain(eIMPACT_ZONE zone, eSPECIAL_RULE_CATEGORY rule, eABILITY_EFFECT ability) =>
            zones[zone] * ((SpecialRules.GetSpecialRule(rule)?.ruleInfoCount ?? 0) + golfer.GetAbility(ability)) * Percent;
    }

    static bool IsRemoved(eSPECIAL_RULE_CATEGORY zone) => SpecialRules.GetSpecialRule(zone, ZoneRemoved) is not null;

    /// <summary>The value of a category's first rule, if this golfer or its skill meets the condition.</summary>
    static int GetRuleValue(eSPECIAL_RULE_CATEGORY category, CPlayer golfer) => SpecialRules.GetSpecialRule(category) is { } rule
        ? Math.Min(rule.CheckCondition(golfer.mCharType, golfer.GetCurSkill(SKILLTYPE.SPECIAL)), 1) * rule.ruleInfoCount : 0;

    static int GetSpinRuleValue(eSPECIAL_RULE_CATEGORY category) =>
        SpecialRules.GetSpecialRule(category) is { } rule ? rule.SpinShots * rule.ruleInfoCount : 0;

    /// <summary>
    /// Widens the perfect zone by the given seconds on either side, and shifts the others outwards. None exceeds the outermost zone.
    /// </summary>
    void WidenPerfectZone(float gain)
    {
        if (gain <= 0f) return;
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        float goodPerNice = zones[eIMPACT_ZONE.NICE] > 0f ? zones[eIMPACT_ZONE.GOOD] / zones[eIMPACT_ZONE.NICE] : 0f;
        float outermost = zones[eIMPACT_ZONE.NORMAL];
        zones[eIMPACT_ZONE.NICE] = (zones[eIMPACT_ZONE.NICE] + outermost) / 2f;
        zones[eIMPACT_ZONE.GOOD] = MathF.Min(outermost, goodPerNice * zones[eIMPACT_ZONE.NICE]);
        zones[eIMPACT_ZONE.PERFECT] = MathF.Min(outermost, zones[eIMPACT_ZONE.PERFECT] + gain);
    }

    /// <summary>Milliseconds that a drink adds to the perfect zone.</summary>
    static float GetPerfectZoneBonus(CPlayer golfer) => Buffs.GetBuffEffectValue(eBUFF_TYPE.PERFECT)
        * (1f + (MathF.Max(golfer.GetAbility(eABILITY_EFFECT.PERFECTDRINKEFFECT), 0f)
            + GolferStats.GetRuleBonus(eSPEND_TYPE.PERFECTDRINK)) * Percent);

    /// <summary>
    /// The percentage by which the chosen skill and the round's rules slow down the cursor; negative if they speed it up.
    /// </summary>
    static float GetSkillSlowdown(CPlayer golfer) => (golfer.GetCurSkillInfo(SKILLTYPE.NORMAL)?.m_nBarSpeedRate ?? 0)
        + (golfer.IsAutoPlaying ? 0
            : GetRuleValue(eSPECIAL_RULE_CATEGORY.BAR_SPEED, golfer) + GetSpinRuleValue(eSPECIAL_RULE_CATEGORY.SPIN_BAR_SPEED));

    public void SetControlZone()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        float distance = CUtil.GetDistXZ(golfer.GetBallPos(), Target.AimPosition);
        float control = GetControlStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.CONTROL));
        foreach (SKILLTYPE type in (ReadOnlySpan<SKILLTYPE>)[SKILLTYPE.NORMAL, SKILLTYPE.SPECIAL])
            if (golfer.GetCurSkillInfo(type) is { } skill) control = ApplySkill(control, skill.m_eControlUnion, skill.m_fControlValue);
        float scale = MathF.Max(0f, 1f - Buffs.GetBuffEffectValue(eBUFF_TYPE.CONTROL) * Percent);
        if (golfer.IsSkillUse(SKILL.WORMHOLE)) scale *= SkillTuning.WORMHOLE_CONTROLZONESIZE;
        m_fControlZoneRadius = GetControlRadiusFactor(control * 100f, distance, eIMPACT_ZONE.GOOD) * scale;
        m_fPerfectZoneRadius = GetControlRadiusFactor(control * 100f, distance, eIMPACT_ZONE.PERFECT) * scale;
    }

    public void SetMiniPuttingGuideRatio()
    {
        if (CPlayerManager.CurPlayerInstance() is { } golfer)
            m_fMiniPuttingGuideRatio =
                GetPuttMiniPuttingGuideRatioFactor(GetPuttStatFactor(golfer.GetPlayerAbilityStat(eABILITY_TYPE.PUTT)) * 100f);
    }

    /// <summary>Sets up the gauge for the minigame during a download. It is the same for everybody, without a golfer or a lie.</summary>
    public void SetPatchMiniGame()
    {
        Dictionary<eIMPACT_ZONE, float> zones = m_fDicGaugeZoneHalfTime;
        (zones[eIMPACT_ZONE.PERFECT], zones[eIMPACT_ZONE.NICE], zones[eIMPACT_ZONE.GOOD]) = (0.05f, 0.2f, 0.4f);
        (zones[eIMPACT_ZONE.NORMAL], zones[eIMPACT_ZONE.MISS]) = (0.45f, 0.5f);
        // the last round may have ended on a slope
        (m_fCenterGaugeHalfTime, m_fCenterGaugeSpeed, m_fCenterGaugeOffsetTime) = (0.5f, 1.1f, 0f);
    }
}
