using static NetMessage.eSPECIAL_RULE_CATEGORY;

namespace Plumefrolic;

/// <summary>The restrictions on skills by the round's special rules.</summary>
public static class SkillLimits
{
    /// <returns>The key of the message to the player; null if the skill may be chosen.</returns>
    [return: TextKey]
    public static string? GetRefusalKey(CPlayer golfer, SKILL skill)
    {
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return null;
        if (info.m_eSkillType == SKILLTYPE.NORMAL)
        {
            return SpecialRules.GetSpecialRule(LIMIT_SPIN_SHOT) is { } spinRule && CountSpinShots(golfer, spinRule) == 0
                ? "SPINSHOT_LIMIT_NOTICE" : null;
        }
        bool isRefused = SpecialRules.IsBanFieldSkill(skill)
            || SpecialRules.GetSpecialRule(LIMITED_USE_FIELD_SKILL, (int)skill) is { } useRule && useRule.Uses >= useRule.ruleInfoCount;
        return isRefused ? "FIELDSKILL_LIMIT_NOTICE" : null;
    }

    /// <summary>The number of curved shots that the rule still allows. Some caddies save one or two.</summary>
    public static int CountSpinShots(CPlayer golfer, InGameSpecialRuleData rule) =>
        Math.Max(rule.ruleInfoCount + (int)golfer.GetAbility(eABILITY_EFFECT.LIMITSPINSHOT) - rule.Uses, 0);
}
