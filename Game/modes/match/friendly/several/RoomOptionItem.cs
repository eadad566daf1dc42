namespace Plumefrolic;

/// <summary>One setting of a room's round.</summary>
/// <param name="Tip">The details shown while it is held; null if there are none.</param>
public readonly record struct RoomOptionItem(string Icon, string Text, Func<string>? Tip = null)
{
    public static IEnumerable<RoomOptionItem> CreateAll(FriendlyMatchOption option)
    {
        yield return new RoomOptionItem("flag", CTextData.GetTextFormat("ROOM_SO_MANY_HOLES", option.playHoleCnt));
        yield return new RoomOptionItem("tee", CTextData.GetTextFormat("ROOM_FROM_TEE", option.teeCnt));
        InGameSpecialRuleData[] rules =
            [.. option.specialRuleIDList.Select(SpecialRules.GetSpecialRuleDataByIndex).OfType<InGameSpecialRuleData>()];
        if (!Array.Exists(rules, IsCalm))
            yield return new RoomOptionItem("wind-arrow", CTextData.GetText($"ROOM_IN_WIND_{option.windSpeed}"));
        if (!Array.Exists(rules, HasSeveralCups))
            yield return new RoomOptionItem("target", CTextData.GetText($"ROOM_CUP_{option.holeCupLocation}"));
        foreach (InGameSpecialRuleData rule in rules.Where(static rule => rule.display))
            yield return new RoomOptionItem(rule.ruleIconName, CTextData.GetText(rule.ruleName), rule.GetToolTip);
    }

    /// <summary>With this rule, nothing else needs to be said about the wind.</summary>
    static bool IsCalm(InGameSpecialRuleData rule) =>
        rule.ruleType == eSPECIAL_RULE_CATEGORY.WIND && rule.ruleInfoIndex.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND);

    /// <summary>This rule already says everything about the cups: easy and hard ones are equally likely.</summary>
    static bool HasSeveralCups(InGameSpecialRuleData rule) => rule.ruleType == eSPECIAL_RULE_CATEGORY.HOLE_COUNT;
}
