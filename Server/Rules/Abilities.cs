namespace Plumefrolic.Server;

/// <summary>The abilities that golfers bring to a round, besides their stats.</summary>
static class Abilities
{
    static readonly Dictionary<long, TableRow> Rows =
        new[] { "BUFF_TABLE", "CADDIE_SKILL_TABLE", "CHARACTER_SKILL_TABLE", "GEAR_SET_ABILITY", "SKILL_CARD_ENCHANT_STAT" }
            .SelectMany(TableRow.Read).ToDictionary(static row => row.Long("ABILITY_ID"));

    static readonly Dictionary<(int Group, int Level), long> Talents =
        TableRow.Read("CHARACTER_SKILL_TABLE")
            .ToDictionary(static row => (row.Int("SKILL_GROUP"), row.Int("LV")), static row => row.Long("ABILITY_ID"));

    static readonly Dictionary<int, GearSetStep[]> Sets = TableRow.Read("GEAR_SET_TABLE")
        .ToDictionary(static set => set.Int("SET_GROUP_ID"), static set => new[] { GetStep(set, "SET1"), GetStep(set, "SET2") });

    static GearSetStep GetStep(TableRow set, string tier) => new(
        Enum.Parse<eITEM_RANK>(set.Text("SPECIAL_GEAR_RANK")), set.Int($"{tier}_COUNT"),
        [set.Long($"{tier}_ABILITY_ID1"), set.Long($"{tier}_ABILITY_ID2"), set.Long($"{tier}_ABILITY_ID3")]);

    /// <summary>The table rows of abilities. Unknown ones are left out.</summary>
    public static IEnumerable<TableRow> Find(IEnumerable<long> abilities) =>
        abilities.Select(static id => Rows.GetValueOrDefault(id)).OfType<TableRow>();

    public static IEnumerable<long> LearnedBy(Account account, int golfer) =>
        GetLevels(account.All<CHARACTER_SKILL_INFO>().Where(talent => talent.charIndex == golfer));

    static IEnumerable<long> GetLevels(IEnumerable<CHARACTER_SKILL_INFO> talents) =>
        talents.Select(static talent => Talents.GetValueOrDefault((talent.groupId, talent.level)));

    /// <summary>A golfer's abilities from the caddie, the talents, the cards in the gear, and the gear sets.</summary>
    public static IEnumerable<long> Of(PLAY_DECK_INFO golfer)
    {
        if (golfer.caddie != eCADDIE_TYPE.NONE) yield return Goods.Caddie((byte)golfer.caddie).Long("SKILL_DEFAULT");
        foreach (long caddieSkill in golfer.caddieSkill) yield return caddieSkill;
        foreach (long talent in GetLevels(golfer.charSkill)) yield return talent;
        for (int i = 0; i < golfer.eqSkillCardId.Length; i++)
            yield return Goods.GetAbility(golfer.eqSkillCardId[i], golfer.eqSkillCardLevel[i]);
        foreach (long setAbility in OfSets(golfer)) yield return setAbility;
    }

    /// <summary>A golfer's abilities from the gear sets.</summary>
    public static IEnumerable<long> OfSets(PLAY_DECK_INFO golfer) =>
        GearSetRules.GetBonuses(
            [.. golfer.eqGearsInfo.Select(gear => Goods.GetSets(gear.itemId, golfer.specialGearGroupId))
                .Where(static piece => piece.mainSetGroupId > 0)],
            Sets.GetValueOrDefault).Reached.SelectMany(static step => step.AbilityIds);

    /// <summary>How often in a round a kind of item is free because of the golfers' abilities.</summary>
    public static int CountFreeUses(IEnumerable<PLAY_DECK_INFO> golfers, string kind)
    {
        string effect = kind == "WINDSHIELD" ? "FREEWINDCONTROLLER" : "FREE" + kind;
        return Find(golfers.SelectMany(Of).Distinct()).Where(row => row.Text("EFF_CATEGORY") == effect)
            .Sum(static row => (int)row.Float("VALUE"));
    }

    /// <summary>
    /// The abilities of clan members that help everybody who plays with them. Of each ability, only the highest level counts.
    /// </summary>
    public static List<long> SharedBy(IEnumerable<PLAY_DECK_INFO> golfers) =>
        [.. Find(golfers.SelectMany(Of).Distinct()).Where(static row => row.Text("RANGE_CATEGORY") == "CLUB_TEAM")
            .GroupBy(static row => row.Has("GROUP") ? row.Long("GROUP") : row.Long("ABILITY_ID"))
            .Select(static group => group.MaxBy(static row => row.Int("LV"))!.Long("ABILITY_ID"))];
}
