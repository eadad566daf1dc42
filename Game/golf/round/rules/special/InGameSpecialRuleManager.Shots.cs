namespace Plumefrolic;

/// <content>Counts the skills used in the round, for rules that limit them or get stronger with each use.</content>
public sealed partial class InGameSpecialRuleManager : IShotListener
{
    static readonly eSPECIAL_RULE_CATEGORY[] ShotShapeRules =
    [
        eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT, eSPECIAL_RULE_CATEGORY.LIMIT_SPIN_SHOT,
        eSPECIAL_RULE_CATEGORY.SPIN_PERFECTSHOTZONE, eSPECIAL_RULE_CATEGORY.SPIN_BAR_SPEED,
    ];

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot) => CountSkills(golfer.GetCurSkill(SKILLTYPE.NORMAL), shot.UsedSkill);

    public void CountSkills(SKILL normal, SKILL special)
    {
        List<InGameSpecialRuleData> counted = normal == SKILL.COUNT ? []
            : [.. ShotShapeRules.Select(category => GetSpecialRule(category)).OfType<InGameSpecialRuleData>()];
        if (GetSpecialRule(eSPECIAL_RULE_CATEGORY.LIMITED_USE_FIELD_SKILL, (int)special) is { } limit) counted.Add(limit);
        foreach (InGameSpecialRuleData rule in counted) rule.Uses++;
    }
}
