/*
 * Turns the free text of ruleInfoIndexString into the numbers that a rule applies to.
 * SetInfoItemIndex reads the same words twice: once for the unit type, which CheckCondition uses
 * to count matches, and once for ruleInfoIndex, whose meaning depends on ruleType. The conditions
 * need it to have run first, because unitType is set here.
 */
using static NetMessage.eSPECIAL_RULE_CATEGORY;

namespace Plumefrolic;

/// <content>Parses the words in the table that say what a rule is about.</content>
public sealed partial class InGameSpecialRuleData
{
    const string AllSkills = "ALL_FIELDSKILL", AllShapes = "ALL_NORMAL_SKILL", AllThings = "SPEND_ALL";

    /// <summary>The special skills that lie on a course.</summary>
    static readonly SKILL[] FieldSkills =
        [SKILL.WORMHOLE, SKILL.TORNADO, SKILL.BLACKHOLE, SKILL.ROCKETSHOT, SKILL.WINDBREAKER, SKILL.TROUBLEMASTER];

    static readonly SKILL[] Shapes = [SKILL.LOWSHOT, SKILL.HIGHSHOT, SKILL.FADESHOT, SKILL.DRAWSHOT];

    string[] Words => ruleInfoIndexString.Split([' ', ',', '|'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// For GEAR_EQUIP, "MULTI_COUNT, 12 15" gives the unit type MULTI_COUNT and the indexes 12 and
    /// 15.
    /// </summary>
    public void SetInfoItemIndex()
    {
        // If no word names a unit type, this yields the enum's zero value.
        unitType = ParseNames<SPECIAL_RULE_UNIT_TYPE>().FirstOrDefault();
        // The stat categories become offsets from POWER, so POWER itself gives 0; their order
        // therefore matters. Categories without an arm get an empty list.
        ruleInfoIndex = [.. ruleType switch
        {
            >= POWER and <= PUTT => [ruleType - POWER],
            ALL_STAT or UNDERPAR_ALL_STAT or SPIN_ALL_STAT => Enumerable.Range(0, (int)eABILITY_TYPE.MAX),
            FREE => GetItemTypes().Select(static type => Items.GetSpendItem(type)?.table_idx).OfType<int>(),
            eSPECIAL_RULE_CATEGORY.SPEND_ITEM or BAN_SPEND_ITEM => GetItemTypes().Cast<int>(),
            GET or LIMITED_USE_FIELD_SKILL => GetSkills(AllSkills, FieldSkills),
            BAN_FIELD_SKILL => GetSkills(AllSkills, CSkillData.Instance.GetSpecialSkillList()),
            ONLY_ACTIVITY => GetSkills(AllShapes, Shapes),
            WIND => ParseNames<SPECIAL_RULE_WIND_UNIT>().Cast<int>(),
            HOLE_COUNT => GetHoleCupInfo().Keys,
            PERFECTSHOTZONE or NICESHOTZONE or GOODSHOTZONE => ParseNames<eSPECIAL_RULE_SUB_CATEGORY>().Select(static kind => (int)kind),
            FIELD_OB_KEEP => [.. ParseNames<eTERRAIN_TYPE>().Cast<int>(), (int)eTERRAIN_TYPE.HOLE],
            GEAR_EQUIP or COSTUME_EQUIP =>
                Words.Where(static word => int.TryParse(word, out _)).Select(static word => XMLUtil.TryParse<int>(word)),
            _ => Array.Empty<int>(),
        }];
    }

    /// <summary>The members of an enum that the words name. Other words are ignored.</summary>
    IEnumerable<T> ParseNames<T>() where T : struct, Enum => Words.Select(static word => word.ToUpperInvariant())
        .Where(EnumNames.GetMembers(typeof(T)).ContainsKey).Select(static word => (T)EnumNames.GetMembers(typeof(T))[word]);

    /// <summary>
    /// The word for everything must match in exact case, while single names are upper-cased before
    /// the lookup. MAX is left out of the full set only.
    /// </summary>
    IEnumerable<eSPEND_TYPE> GetItemTypes() =>
        Words.Contains(AllThings) ? Enum.GetValues<eSPEND_TYPE>().Where(static type => type != eSPEND_TYPE.MAX) : ParseNames<eSPEND_TYPE>();

    /// <summary>
    /// The caller supplies both the word and the set it stands for: with ONLY_ACTIVITY,
    /// ALL_NORMAL_SKILL yields the four shapes.
    /// </summary>
    IEnumerable<int> GetSkills(string wordForAll, IEnumerable<SKILL> allSkills) =>
        (Words.Contains(wordForAll) ? allSkills : ParseNames<SKILL>()).Cast<int>();
}
