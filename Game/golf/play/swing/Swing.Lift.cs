namespace Plumefrolic;

/// <content>Abilities can upgrade the press that stops the gauge to a better zone, step by step.</content>
public sealed partial class Swing
{
    /// <summary>The delay before the first step, and the duration of each step, in seconds.</summary>
    const float CrushDelay = 0.3f;
    const float CrushTime = 1.3f;

    /// <summary>The speed at which the cursor moves to its better position.</summary>
    const float CrushSpring = 0.2f;

    /// <summary>An upgraded press is at the outer edge of its zone, unless an ability improves it.</summary>
    const float CrushEdge = 0.99f;

    /// <summary>The possible zones of an upgrade, starting with the lowest.</summary>
    internal static readonly eIMPACT_ZONE[] CrushZones = [eIMPACT_ZONE.GOOD, eIMPACT_ZONE.NICE, eIMPACT_ZONE.PERFECT];

    internal void SetImpactInvokeAbility()
    {
        CGauge gauge = CGauge.Instance;
        gauge.CatchImpactZone(randomgauge: false);
        if (gauge.m_eImpactZone == eIMPACT_ZONE.NICE && !golfer.IsAutoPlaying)
            gauge.CheckGapTime(CGlobalData.Instance.GetNewGapTime(), CGauge.FrameTime);
        m_eCrushPrev = gauge.m_eImpactZone;
        m_fCrushZoneRatio = UpgradedRatio;
        if (!golfer.IsAutoPlaying && golfer.GetAbility(eABILITY_EFFECT.PERFECTSHOT) > 0f)
            gauge.ChangeCursorTime(eIMPACT_ZONE.PERFECT, 0f, left: false);
        else UpgradeZone();
        foreach (AbilityData ability in golfer.Abilities.GetAllAbilities())
        {
            if (!ability.IsImpactInvokeAbility || ability.IsCrushAbility()) continue;
            if (!ability.IsImpactZoneConditionSatisfied(m_eCrushPrev) || !golfer.Abilities.DoesSkillFit(ability)) continue;
            if (ability.IsSpecialSkillGetAbility) golfer.FoundSkills.PromiseSkill(ability);
            else if (!ability.IsSpecialSkillUseAbility || golfer.UseSkillAtPress(ability)) m_sImpactAbilityList.Add(ability);
        }
    }

    /// <summary>The position of an upgraded press in its new zone.</summary>
    internal float UpgradedRatio => GetCrushEffect() is > 0f and var effect ? 1f - MathF.Min(effect * 0.01f, 1f) : CrushEdge;

    /// <summary>The percentage of the way from the zone's outer edge to its inner one.</summary>
    float GetCrushEffect() => golfer.GetAbility(eABILITY_EFFECT.CRUSHEFFECT)
        + golfer.GetAbility(eABILITY_EFFECT.MEMBERCRUSHEFFECT) * CPlayerManager.PlayerCharCount(golfer.mVexaID)
        + (golfer.IsAutoPlaying ? 0 : SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.CRUSHEFFECT)?.ruleInfoCount ?? 0);

    /// <summary>Draws each step separately; the first failure ends the upgrade.</summary>
    void UpgradeZone()
    {
        foreach (eIMPACT_ZONE zone in CrushZones)
        {
            int randomPercent = RandomSource.Shared.Range(0, 100);
            if (zone >= m_eCrushPrev || m_eCrushPrev == eIMPACT_ZONE.NEAR_PERFECT || !CGauge.Instance.HasZone(zone)) continue;
            if (randomPercent >= GetCrushChance(zone, randomPercent, out AbilityData? helper)) return;
            m_sCrushList.Add(zone);
            if (helper is not null) m_sImpactAbilityList.Add(helper);
        }
    }

    /// <param name="helper">The ability that made the difference, if its table row says that it should be shown.</param>
    float GetCrushChance(eIMPACT_ZONE zone, int randomPercent, out AbilityData? helper)
    {
        helper = null;
        float chance = golfer.Stats.GetRuleCrushChance(zone);
        if (golfer.IsAutoPlaying) return chance;
        foreach (AbilityData ability in golfer.Abilities.GetAllAbilities())
        {
            if (ability.m_eCrushImpactZone != zone || !golfer.Abilities.DoesSkillFit(ability)) continue;
            if (chance <= randomPercent) helper = ability.ingame_notice ? ability : null; // the last one that was needed for success
            chance += golfer.Abilities.GetAbilityValue(ability) * GetMultiplier(ability);
        }
        return chance;
    }

    /// <summary>Some abilities grow with the seconds left over from the last turn, or with the number of golfers on the side.</summary>
    float GetMultiplier(AbilityData ability) =>
        ability.m_eEffectList.Contains(eABILITY_EFFECT.TIMENICESHOTCRUSH) ? MathF.Floor(golfer.Address.SpareTime)
        : ability.m_eEffectList.Contains(eABILITY_EFFECT.MEMBERNICESHOTCRUSH) ? CPlayerManager.PlayerCharCount(golfer.mVexaID)
        : 1f;

    /// <summary>Moves the cursor from zone to zone, and then starts the swing.</summary>
    internal void UpdateCrush(float runtime, float previousTime)
    {
        float now = golfer.m_fPlayerStateTime - CrushDelay;
        if (now < 0f) return;
        int step = (int)(now / CrushTime);
        CGauge gauge = CGauge.Instance;
        if (step >= m_sCrushList.Count)
        {
            if (!golfer.IsPlayedHere) return; // the shot comes by message
            gauge.ChangeCursorTime(m_sCrushList[^1], m_fCrushZoneRatio, gauge.m_bEarlyShot);
            golfer.StartShotDirection();
            return;
        }
        eIMPACT_ZONE zone = m_sCrushList[step];
        if (previousTime - CrushDelay < step * CrushTime) Hud?.UiGauge?.crushEffect.StartEffect(zone);
        float betterCursor = gauge.GetCursorTime(zone, m_fCrushZoneRatio, gauge.m_bEarlyShot);
        gauge.SetCursorTime(CUtil.SpringDamp(gauge.GetCursorTime(), betterCursor, CrushSpring, runtime));
    }
}
