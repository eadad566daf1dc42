namespace Plumefrolic;

/// <content>Decides for whom a rule counts, and how often.</content>
public sealed partial class InGameSpecialRuleData
{
    const string Everything = "ALL";

    [ExcelKey("conditionType")] public SPECIAL_RULE_CONDITION conditionType;

    /// <summary>Names or numbers, or <see cref="Everything"/>.</summary>
    [ExcelKey("conditionValue")] public string conditionValue = "";

    static NetPlayerMy Own => Room.m_tMyPlayer;

    /// <param name="skill">The special skill that is chosen.</param>
    /// <returns>How often the rule counts; 0 if not at all, more than 1 only if it counts for every match.</returns>
    public int CheckCondition(eCHAR_TYPE character, SKILL skill = SKILL.COUNT) => conditionType switch
    {
        SPECIAL_RULE_CONDITION.NONE => 1,
        SPECIAL_RULE_CONDITION.CHARACTER => Once(IsListed($"{character}")),
        SPECIAL_RULE_CONDITION.CHARACTER_LEVEL => Times(Golfers.GetHaveCharacterSlot(character)?.level ?? 0),
        SPECIAL_RULE_CONDITION.COSTUME_GRADE =>
            Times(CountWorn(character, ITEM_TYPE.CLOTHES, ITEM_TYPE.BAG, static item => (int)item.rank)),
        SPECIAL_RULE_CONDITION.COSTUME_ID => Times(CountWorn(character, ITEM_TYPE.CLOTHES, ITEM_TYPE.BAG, static item => item.table_idx)),
        SPECIAL_RULE_CONDITION.GEAR_GRADE =>
            Times(CountWorn(character, ITEM_TYPE.WOOD, ITEM_TYPE.GOLF_BALL, static item => (int)item.rank)),
        SPECIAL_RULE_CONDITION.GEAR_ID => Times(CountWorn(character, ITEM_TYPE.WOOD, ITEM_TYPE.GOLF_BALL, static item => item.table_idx)),
        SPECIAL_RULE_CONDITION.CADDIE_LV => CountCaddie(Own.GetDeckInfo(character, isFriendChar: false)?.caddie ?? eCADDIE_TYPE.NONE),
        SPECIAL_RULE_CONDITION.CADDIE_ID =>
            Once(Own.GetDeckInfo(character, isFriendChar: false) is { } entry && IsListed($"{(int)entry.caddie}")),
        SPECIAL_RULE_CONDITION.INCLUDE_CHARACTER => Once(Own.GetPlayDeckInfo().Any(golfer => IsListed($"{golfer.charType}"))),
        SPECIAL_RULE_CONDITION.FIELD_ITEM => Once(skill != SKILL.COUNT && IsListed($"{skill}")),
        _ => 0,
    };

    string[] Listed => conditionValue.Split([',', '|'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>"!A" stands for all but A, and an empty list for everything.</summary>
    bool IsListed(string name)
    {
        string[] listed = Listed;
        return listed.Length == 0 || listed.Contains(Everything, StringComparer.OrdinalIgnoreCase)
            || listed.Contains(name, StringComparer.OrdinalIgnoreCase)
            || listed[0].StartsWith('!') && !listed.Contains($"!{name}", StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Once if the caddie's level is above the first number of the list, or once for each level.</summary>
    int CountCaddie(eCADDIE_TYPE caddie)
    {
        if (Listed is not [var minLevel, ..] || Golfers.GetCaddieInfo(caddie) is not { level: var level }) return 0;
        return unitType switch
        {
            SPECIAL_RULE_UNIT_TYPE.COUNT => Once(level > XMLUtil.TryParse<int>(minLevel)),
            SPECIAL_RULE_UNIT_TYPE.MULTI_COUNT => level,
            _ => 0,
        };
    }

    static int Once(bool isMet) => isMet ? 1 : 0;

    int Times(int matchCount) => unitType == SPECIAL_RULE_UNIT_TYPE.MULTI_COUNT ? matchCount : Once(matchCount > 0);

    int CountWorn(eCHAR_TYPE character, ITEM_TYPE first, ITEM_TYPE last, Func<ItemData, int> getNumber)
    {
        int count = 0;
        for (ITEM_TYPE slot = first; slot <= last; slot++)
            if (IsListed($"{getNumber(Inventory.GetEquipServerItem(character, slot))}")) count++;
        return count;
    }
}
