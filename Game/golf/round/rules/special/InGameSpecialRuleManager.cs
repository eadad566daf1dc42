namespace Plumefrolic;

/// <summary>The special rules of the current round. Only some modes have any.</summary>
public sealed partial class InGameSpecialRuleManager : Singleton<InGameSpecialRuleManager>
{
    readonly List<InGameSpecialRuleData> rules = [];

    public IReadOnlyList<InGameSpecialRuleData> CurrentSpecialRuleInfos => rules;

    public void AddSetSpecialRule(InGameSpecialRuleData rule) => rules.Add(rule);

    public void ResetSpecialRule() => rules.Clear();

    /// <summary>Removes the groups of rules that a golfer's ability overrides.</summary>
    public void RemoveSetSpecialRule(IReadOnlyCollection<int> groups) => rules.RemoveAll(rule => groups.Contains(rule.groupID));

    /// <summary>Whether a special skill may be neither held nor used. The match rules can forbid all of them in a play-off.</summary>
    public bool IsBanFieldSkill(SKILL skill) =>
        Room.m_GameRuleType == eGAME_RULE.MATCH && Terrain.IsExtraHole() && Matches.mDefaultMatchRule.suddenDeathSkillLimit
        || GetSpecialRule(eSPECIAL_RULE_CATEGORY.BAN_FIELD_SKILL, (int)skill) is not null;

    /// <summary>Whether a rule removes the wind.</summary>
    public bool IsCalm => GetSpecialRule(eSPECIAL_RULE_CATEGORY.WIND, (int)SPECIAL_RULE_WIND_UNIT.NO_WIND) is not null;

    public bool IsBanSpendItem(eSPEND_TYPE item) => GetSpecialRule(eSPECIAL_RULE_CATEGORY.BAN_SPEND_ITEM, (int)item) is not null;

    /// <summary>The first rule of a category, or null.</summary>
    public InGameSpecialRuleData? GetSpecialRule(eSPECIAL_RULE_CATEGORY category)
    {
        foreach (InGameSpecialRuleData rule in rules)
            if (rule.ruleType == category) return rule;
        return null;
    }

    /// <summary>The first rule of a category that concerns a certain item, skill or stat; null if there is none.</summary>
    public InGameSpecialRuleData? GetSpecialRule(eSPECIAL_RULE_CATEGORY category, int subindex)
    {
        foreach (InGameSpecialRuleData rule in rules)
            if (rule.ruleType == category && rule.ruleInfoIndex.Contains(subindex)) return rule;
        return null;
    }

    public IEnumerable<InGameSpecialRuleData> GetSpecialRules(eSPECIAL_RULE_CATEGORY category) =>
        rules.Where(rule => rule.ruleType == category);

    /// <summary>The item that a rule makes everybody use instead of their own; null if there is none.</summary>
    public int? GetItemTableID(eSPECIAL_RULE_CATEGORY category, eCHAR_TYPE character, ITEM_TYPE itemType) =>
        GetSpecialRule(category)?.GetItemTableID(character, itemType);

    /// <summary>Whether a rule disables this kind of ability.</summary>
    public bool IsBanAbility(AbilityData ability) => ability switch
    {
        GearSetAbilityData => GetSpecialRule(eSPECIAL_RULE_CATEGORY.BAN_GEAR_SET) is not null,
        CharacterSkillData { PointKind: var kind } => GetSpecialRule(kind switch
        {
            eCHAR_POINT.SKILL => eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_TREE,
            eCHAR_POINT.NATURE => eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_NATURE,
            _ => eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_DEFAULT,
        }) is not null,
        _ => false,
    };
}
