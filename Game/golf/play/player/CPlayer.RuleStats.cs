namespace Plumefrolic;

/// <content>What a round's special rules add to the golfer's stats, its things in use and its luck.</content>
public partial class CPlayer
{
    /// <summary>Rules for one stat come first, then those for all, then those that grow with the round; each builds on the ones before.</summary>
    int WithRules(eABILITY_TYPE stat, int value)
    {
        value += SumOfRules(eSPECIAL_RULE_CATEGORY.POWER + (byte)stat, value);
        value += SumOfRules(eSPECIAL_RULE_CATEGORY.ALL_STAT, value);
        value += GrowingRule(eSPECIAL_RULE_CATEGORY.UNDERPAR_ALL_STAT, value) * GetStrokesUnderPar();
        int spinShots = SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT)?.SpinShots ?? 0;
        value += GrowingRule(eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT, value) * spinShots;
        return value;
    }

    /// <summary>Of all holes that went well; the others take nothing away.</summary>
    public int GetStrokesUnderPar()
    {
        int under = 0;
        for (byte hole = 1; GetNetPlayer()?.mRoundingRecords.mRecords.GetHoleRecord(hole) is { } played; hole++)
            under += Math.Max(played.mPar - played.mShotCount, 0);
        return under;
    }

    int SumOfRules(eSPECIAL_RULE_CATEGORY category, int value)
    {
        int sum = 0;
        foreach (InGameSpecialRuleData rule in SpecialRules.GetSpecialRules(category))
        {
            int amount = rule.CheckCondition(mCharType) * rule.ruleInfoCount;
            sum += rule.unitType == SPECIAL_RULE_UNIT_TYPE.RATE ? Share(amount, value) : amount * CharacterStats.Point;
        }
        return sum;
    }

    static int Share(int percent, int value) => (int)MathF.Round(percent * 0.01f * value);

    /// <summary>What such a rule adds each time.</summary>
    static int GrowingRule(eSPECIAL_RULE_CATEGORY category, int value) => SpecialRules.GetSpecialRule(category) switch
    {
        { unitType: SPECIAL_RULE_UNIT_TYPE.COUNT } rule => rule.ruleInfoCount * CharacterStats.Point,
        { unitType: SPECIAL_RULE_UNIT_TYPE.RATE } rule => Share(rule.ruleInfoCount, value),
        _ => 0,
    };

    /// <summary>What the rules make more of a thing in use.</summary>
    public static int GetRuleBonus(eSPEND_TYPE item) =>
        Math.Max(SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.SPEND_ITEM, (int)item)?.ruleInfoCount ?? 0, 0);

    /// <summary>Percent by which the rules help a press into a zone.</summary>
    int GetRuleCrushChance(eIMPACT_ZONE zone)
    {
        eSPECIAL_RULE_CATEGORY category = zone switch
        {
            eIMPACT_ZONE.PERFECT => eSPECIAL_RULE_CATEGORY.NICESHOTCRUSH,
            eIMPACT_ZONE.NICE => eSPECIAL_RULE_CATEGORY.GOODSHOTCRUSH,
            _ => eSPECIAL_RULE_CATEGORY.MISSSHOTCRUSH,
        };
        int times = zone == eIMPACT_ZONE.PERFECT ? SpecialRules.GetSpecialRule(category)?.CheckCondition(mCharType, GetCurSkill(SKILLTYPE.SPECIAL)) ?? 0 : 1;
        return (SpecialRules.GetSpecialRule(category)?.ruleInfoCount ?? 0) * times + (SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ALL_CRUSH)?.ruleInfoCount ?? 0);
    }
}
