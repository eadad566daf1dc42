namespace Plumefrolic;

/// <summary>One thing to know of a room's round.</summary>
/// <param name="Tip">Tells more to whoever holds it; null for what explains itself.</param>
public readonly record struct RoomOptionItem(string Icon, string Text, Func<string>? Tip = null)
{
    public static IEnumerable<RoomOptionItem> Of(FriendlyMatchOption option)
    {
        yield return new RoomOptionItem("flag", CTextData.GetTextFormat("ROOM_SO_MANY_HOLES", option.playHoleCnt));
        yield return new RoomOptionItem("tee", CTextData.GetTextFormat("ROOM_FROM_TEE", option.teeCnt));
        if (!option.specialRuleIDList.Exists(IsCalm)) yield return new RoomOptionItem("wind-arrow", CTextData.GetText($"ROOM_IN_WIND_{option.windSpeed}"));
        yield return new RoomOptionItem("target", CTextData.GetText($"ROOM_CUP_{option.holeCupLocation}"));
        foreach (int id in option.specialRuleIDList)
            if (SpecialRules.GetSpecialRuleDataByIndex(id) is { display: true } rule)
                yield return new RoomOptionItem(rule.ruleIconName, CTextData.GetText(rule.ruleName), rule.GetToolTip);
    }

    /// <summary>Such a rule says all there is to say of the wind.</summary>
    static bool IsCalm(int rule) => SpecialRules.GetSpecialRuleDataByIndex(rule) is { ruleType: eSPECIAL_RULE_CATEGORY.WIND } wind
        && wind.ruleInfoIndex.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND);
}
