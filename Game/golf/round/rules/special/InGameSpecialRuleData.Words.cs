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

    public void SetInfoItemIndex()
    {
        unitType = Named<SPECIAL_RULE_UNIT_TYPE>().FirstOrDefault();
        ruleInfoIndex = [.. ruleType switch
        {
            >= POWER and <= PUTT => [ruleType - POWER],
            ALL_STAT or UNDERPAR_ALL_STAT or SPIN_ALL_STAT => Enumerable.Range(0, (int)eABILITY_TYPE.MAX),
            FREE => Things().Select(static type => Items.GetSpendItem(type)?.table_idx).OfType<int>(),
            eSPECIAL_RULE_CATEGORY.SPEND_ITEM or BAN_SPEND_ITEM => Things().Cast<int>(),
            GET or LIMITED_USE_FIELD_SKILL => Skills(AllSkills, FieldSkills),
            BAN_FIELD_SKILL => Skills(AllSkills, CSkillData.Instance.GetSpecialSkillList()),
            ONLY_ACTIVITY => Skills(AllShapes, Shapes),
            WIND => Named<SPECIAL_RULE_WIND_UNIT>().Cast<int>(),
            HOLE_COUNT => GetHoleCupInfo().Keys,
            PERFECTSHOTZONE or NICESHOTZONE or GOODSHOTZONE => Named<eSPECIAL_RULE_SUB_CATEGORY>().Select(static kind => (int)kind),
            FIELD_OB_KEEP => [.. Named<eTERRAIN_TYPE>().Cast<int>(), (int)eTERRAIN_TYPE.HOLE],
            GEAR_EQUIP or COSTUME_EQUIP =>
                Words.Where(static word => int.TryParse(word, out _)).Select(static word => XMLUtil.TryParse<int>(word)),
            _ => Array.Empty<int>(),
        }];
    }

    /// <summary>The members of an enum that the words name. Other words are ignored.</summary>
    IEnumerable<T> Named<T>() where T : struct, Enum => Words.Select(static word => word.ToUpperInvariant())
        .Where(EnumNames.Of(typeof(T)).ContainsKey).Select(static word => (T)EnumNames.Of(typeof(T))[word]);

    IEnumerable<eSPEND_TYPE> Things() =>
        Words.Contains(AllThings) ? Enum.GetValues<eSPEND_TYPE>().Where(static type => type != eSPEND_TYPE.MAX) : Named<eSPEND_TYPE>();

    IEnumerable<int> Skills(string all, IEnumerable<SKILL> known) => (Words.Contains(all) ? known : Named<SKILL>()).Cast<int>();
}
