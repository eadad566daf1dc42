namespace Q4;

/// <summary>A rule that makes some hours of the week easier.</summary>
public sealed class TriModeEventData
{
    [ExcelKey("ID")] public int index;
    [ExcelKey("SPECIAL_RULE_ID")] public int specialRuleIndex;

    public InGameSpecialRuleData? GetSpecialRuleData() => SpecialRules.GetSpecialRuleDataByIndex(specialRuleIndex);
}
