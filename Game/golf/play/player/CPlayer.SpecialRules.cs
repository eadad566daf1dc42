namespace Plumefrolic;

/// <content>What special rules and luck do to the own golfer's turns: wind, presents, and shots of one shape only.</content>
public partial class CPlayer
{
    static InGameSpecialRuleData? RuleOf(eSPECIAL_RULE_CATEGORY category) => SpecialRules.GetSpecialRule(category);

    /// <summary>Draws the hole's wind anew, within what the stage has there.</summary>
    /// <param name="lowwind">Takes the speed from the lower half.</param>
    public void ChangeWindOnSpecialRule(bool windSpeed, bool windDirect, bool lowwind, bool noWind)
    {
        if (Terrain.mCurStage.GetDifficulty(Engine.m_nRoundingIndex) is not { } usual) return;
        double speed = noWind ? 0
            : windSpeed ? CUtil.GetRandomWind(usual.fWindSpeedMin, usual.fWindSpeedMax, lowwind)
            : Terrain.m_dDefaultWindSpeed;
        float angle = windDirect ? RandomSource.Shared.Range(usual.fWindDirectionMin, usual.fWindDirectionMax) : Terrain.m_fCurWindAngle;
        Terrain.SetWind(speed, (int)angle);
    }

    /// <summary>Some golfers bring calm weather along.</summary>
    public bool TryLuckWithWind() => GetAbility(eABILITY_EFFECT.LOWWIND) is > 0f and var luck && RandomSource.Shared.Range(0f, 100f) < luck;

    /// <summary>The wind may change with every stroke.</summary>
    void ChangeWindByRule()
    {
        if (!m_bMyPlayer || RuleOf(eSPECIAL_RULE_CATEGORY.WIND) is not { ruleInfoIndex: var units }) return;
        ChangeWindOnSpecialRule(units.Contains((int)SPECIAL_RULE_WIND_UNIT.INTENSITY), units.Contains((int)SPECIAL_RULE_WIND_UNIT.CHANGE),
            TryLuckWithWind(), units.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND));
    }

    /// <summary>Special skills may come as a present: with the hole, or with every stroke that isn't a putt.</summary>
    void TakeSkillByRule(bool holeBegins)
    {
        if (!m_bMyPlayer || RuleOf(eSPECIAL_RULE_CATEGORY.GET) is not { ruleInfoIndex: { Count: > 0 } skills } rule) return;
        if (!holeBegins && (rule.timing != eSPECIAL_RULE_TIMING.SHOT || IsPutting())) return;
        if (HasRoomForSkill) GetSpecialSkill((SKILL)skills[RandomSource.Shared.Range(0, skills.Count)], thishole: false);
    }

    /// <summary>The round may allow nothing but some shapes of shots.</summary>
    bool IsShapeForced => m_bMyPlayer && RuleOf(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is { ruleInfoIndex.Count: > 0 } && GetAbility(eABILITY_EFFECT.NORMALSHOTENABLE) <= 0f;

    /// <summary>A lie that allows none of them is played as usual.</summary>
    void ShapeByRule()
    {
        if (!IsShapeForced) return;
        foreach (int shape in RuleOf(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY)!.ruleInfoIndex)
        {
            if (!HasClubFor((SKILL)shape)) continue;
            SetSkill((SKILL)shape, observeshot: true);
            return;
        }
    }
}
