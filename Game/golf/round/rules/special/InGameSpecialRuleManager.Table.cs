namespace Plumefrolic;

/// <content>The table of all special rules, and the choice of those for the next round.</content>
public sealed partial class InGameSpecialRuleManager
{
    public const string INGAME_SPECIAL_RULE_DATA_KEY = "InGameSpecialRuleData";

    /// <summary>A rule's number consists of its group and its place in the group.</summary>
    const int MaxGroupSize = 10;

    /// <summary>All rules by group. If two have the same place in a group, the first counts.</summary>
    readonly Lazy<ILookup<int, InGameSpecialRuleData>> table = new(static () =>
    {
        List<InGameSpecialRuleData> rows = BinaryParser.StartLoadData<InGameSpecialRuleData>("PLAY_QUEST_SPECIAL_RULE_TABLE_data");
        foreach (InGameSpecialRuleData row in rows) row.SetInfoItemIndex();
        return rows.DistinctBy(static row => (row.groupID, row.ruleIndex)).ToLookup(static row => row.groupID);
    });

    public IEnumerable<InGameSpecialRuleData> GetSpecialRuleDatas(int group) => table.Value[group];

    /// <param name="id">The group, with the place in it as the last digit.</param>
    public InGameSpecialRuleData? GetSpecialRuleDataByIndex(int id) =>
        table.Value[id / MaxGroupSize].FirstOrDefault(rule => rule.ruleIndex == id % MaxGroupSize);

    /// <summary>Replaces the rules of the round by these groups.</summary>
    public void SetSpecialRule(IEnumerable<int> groups) => SetRules(groups.Distinct().SelectMany(GetSpecialRuleDatas));

    /// <summary>The same for single rules.</summary>
    public void SetSpecialRuleByIndices(IEnumerable<int> ids) =>
        SetRules(ids.Select(GetSpecialRuleDataByIndex).OfType<InGameSpecialRuleData>());

    void SetRules(IEnumerable<InGameSpecialRuleData> newRules)
    {
        rules.Clear();
        rules.AddRange(newRules.Select(static rule => rule.CloneForRound()));
    }

    /// <summary>Sets how often the rules had applied before this device joined the round.</summary>
    public void SetSpecialRuleContinueInfo(IEnumerable<SPECIAL_RULE_INFO> infos)
    {
        foreach (SPECIAL_RULE_INFO info in infos)
            if (GetSpecialRule(info.category) is { } rule) rule.Uses = info.count;
    }

    /// <summary>Resets the counters of rules with this timing.</summary>
    public void ResetSpecialRuleState(eSPECIAL_RULE_TIMING timing)
    {
        foreach (InGameSpecialRuleData rule in rules)
            if (rule.timing == timing) rule.Uses = 0;
    }

    public bool SaveLocalData() =>
        Saves.Save(INGAME_SPECIAL_RULE_DATA_KEY, new InGameSpecialRuleLocalData { _specialRuleDatas = [.. rules] });

    /// <summary>Restores the rules of an interrupted round; false if this device has none saved.</summary>
    public bool LoadLocalData()
    {
        if (Saves.Load<InGameSpecialRuleLocalData>(INGAME_SPECIAL_RULE_DATA_KEY) is not { } saved) return false;
        rules.Clear();
        rules.AddRange(saved._specialRuleDatas);
        return true;
    }
}
