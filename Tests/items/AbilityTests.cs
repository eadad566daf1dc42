/*
 * Checks how an ability's condition and effect are translated into the flags, limits and lists
 * that the game asks for. Most tests build abilities with AddAbility, which registers them with
 * ItemManager, and then query the same object. The last test registers its own, to check how
 * ItemManager treats repeated numbers, the number 0 and levels.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class AbilityTests : WorldTest
{
    /// <summary>
    /// Raised before use, so numbers start at 1. ItemManager does not store the number 0 and
    /// ignores a repeated one, so each ability needs its own.
    /// </summary>
    long lastId;

    AbilityData AddAbility(eABILITY_CONDITION condition, eABILITY_EFFECT effect, eABILITY_RANGE range = eABILITY_RANGE.INDIVIDUAL)
    {
        var ability = new AbilityData { idx = ++lastId, condition = condition, effect = effect, range = range, value = 2.5f };
        ItemManager.Instance.AddAbilityData(ability, ABILITY_SOURCE.GEAR_SET);
        return ability;
    }

    [Theory]
    [InlineData(eABILITY_CONDITION.LEARNING_PAR4, "")]
    [InlineData(eABILITY_CONDITION.TSHOT_EDGE_FAIRWAY, "shot")]
    [InlineData(eABILITY_CONDITION.ROUGH, "shot")]
    [InlineData(eABILITY_CONDITION.HOLESTARTLAST, "hole")]
    [InlineData(eABILITY_CONDITION.PERFECTSHOT, "impact")]
    [InlineData(eABILITY_CONDITION.HIGHSHOT_PERFECTSHOT, "impact")]
    public void Conditions_determine_when_an_ability_applies(eABILITY_CONDITION condition, string phase)
    {
        AbilityData ability = AddAbility(condition, eABILITY_EFFECT.POWER);
        // Comparing all three flags at once also shows that no second phase applies. With an empty
        // phase, all are false and the ability must count as a fixed stat.
        Assert.Equal((phase == "hole", phase == "shot", phase == "impact"),
            (ability.IsHoleInvokeAbility, ability.IsShotInvokeAbility, ability.IsImpactInvokeAbility));
        Assert.Equal(phase == "", ability.IsFixedStatAbility());
    }

    [Fact]
    public void Every_part_of_a_condition_must_hold()
    {
        AbilityData teaching = AddAbility(eABILITY_CONDITION.LEARNING_PAR4, eABILITY_EFFECT.POWER);
        // One condition value contains two demands: the mode LEARNING and a par of exactly 4.
        Assert.Equal((SETITEM_GAMEMODE.LEARNING, 4, true, false),
            (teaching.m_eMode, teaching.m_nPar, teaching.IsParConditionSatisfied(4), teaching.IsParConditionSatisfied(5)));

        AbilityData far = AddAbility(eABILITY_CONDITION.DISTANCE5, eABILITY_EFFECT.PUTT);
        // The limit itself belongs to the range: 5 satisfies the condition, 4.9 does not.
        Assert.Equal((false, true), (far.IsDistanceConditionSatisfied(4.9f), far.IsDistanceConditionSatisfied(5f)));
        // The condition names only a distance, so it is the effect PUTT that confines this ability
        // to the green.
        Assert.Equal((true, false),
            (far.IsTerrainTypeConditionSatisfied(false, eTERRAIN_TYPE.GREEN),
                far.IsTerrainTypeConditionSatisfied(false, eTERRAIN_TYPE.FAIRWAY)));

        AbilityData rough = AddAbility(eABILITY_CONDITION.ROUGH, eABILITY_EFFECT.POWER);
        // ROUGH includes heavy rough, so the terrain types are not simply compared for equality.
        Assert.Equal((true, false),
            (rough.IsTerrainTypeConditionSatisfied(false, eTERRAIN_TYPE.HEAVYROUGH),
                rough.IsTerrainTypeConditionSatisfied(false, eTERRAIN_TYPE.FAIRWAY)));

        AbilityData shaped = AddAbility(eABILITY_CONDITION.HIGHSHOT_PERFECTSHOT, eABILITY_EFFECT.POWER);
        Assert.Equal((true, false), (shaped.IsSkillConditionSatisfied(SKILL.HIGHSHOT), shaped.IsSkillConditionSatisfied(SKILL.LOWSHOT)));
    }

    [Fact]
    public void Effects_determine_what_an_ability_does_and_for_whom()
    {
        Assert.Equal([eABILITY_EFFECT.POWER, eABILITY_EFFECT.CONTROL],
            AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.POWER_CONTROL).m_eEffectList);
        AbilityData pars = AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.PARBIRDPOINT);
        // The ability was added with the range INDIVIDUAL, yet it counts for the team because of
        // its effect.
        Assert.Equal((eSHOT_COMPENSATION.PAR, true, false), (pars.m_eBirdPointType, pars.IsTeamAbility(), pars.IsStatAbility));
        Assert.Equal((eCHAR_TYPE.D03, 1, 1), AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.D03SKILLUPB2).CharacterSkillUp);
        AbilityData lift = AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.MISSSHOTCRUSH);
        // This effect brings its own condition: it holds for a missed impact and not for a good
        // one.
        Assert.Equal((true, true, false),
            (lift.IsCrushAbility(), lift.IsImpactZoneConditionSatisfied(eIMPACT_ZONE.MISS),
                lift.IsImpactZoneConditionSatisfied(eIMPACT_ZONE.GOOD)));
        Assert.Equal(SKILL.BURSTBACKSPIN, AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.BURSTSPINRATE).m_eGetSkill);
        Assert.Equal(eSPEND_TYPE.WINDSHIELD, AddAbility(eABILITY_CONDITION.ALL, eABILITY_EFFECT.FREEWINDCONTROLLER).m_eFreeSpendItem);
    }

    [Fact]
    public void The_first_ability_with_a_number_stays_and_levels_belong_together()
    {
        ItemManager items = ItemManager.Instance;
        // The repeated 1230701 comes with a higher level than the first, and the number 0 with the
        // highest of all, so either would show in the maximum if it were accepted.
        foreach ((long id, int level) in new[] { (1230301L, 3), (1230701L, 7), (1230501L, 5), (1230701L, 9), (0L, 10) })
            items.AddAbilityData(new AbilityData { idx = id, lv = level }, ABILITY_SOURCE.GEAR_SET);
        // Asking with the ability of level 3 gives 7: the three numbers form one group, and
        // neither the repeated level 9 nor the 10 of number 0 counts.
        Assert.Equal(7, items.GetAbilityMaxLevel(items.GetAbilityData(1230301)!));
        Assert.Null(items.GetAbilityData(0));
    }
}
