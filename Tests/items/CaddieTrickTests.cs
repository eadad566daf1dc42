using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CaddieTrickTests : WorldTest
{
    /// <summary>The server decides what a caddie learns, but game and server each calculate how it grows with the caddie.</summary>
    [Fact]
    public void Tricks_grow_with_the_caddie()
    {
        const int SkillSet = 200;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CCaddieData caddies = CCaddieData.Instance;
        long[] tricks = new long[3];
        for (int i = 0; i < tricks.Length; i++) tricks[i] = CaddieSkills.Draw(SkillSet, rank: 2, tricks);
        AbilityData[] tricksBefore = [.. tricks.Select(trick => ItemManager.Instance.GetAbilityData(trick)!)];
        Assert.Equal(3, tricksBefore.DistinctBy(static trick => trick.name).Count());
        Assert.All(tricksBefore, static trick => Assert.Equal(2, trick.lv));

        var caddie = new CADDIE_INFO { rank = 5, skill = [tricks[0], 0, tricks[2]] };
        CaddieSkills.RaiseToRank(caddie);
        Assert.Equal([caddies.GetSkillAtRank(tricks[0], 5), 0, caddies.GetSkillAtRank(tricks[2], 5)], caddie.skill);
        AbilityData raisedTrick = ItemManager.Instance.GetAbilityData(caddie.skill[0])!;
        Assert.Equal((tricksBefore[0].name, 5), (raisedTrick.name, raisedTrick.lv));
    }

    /// <summary>A player who pays for other tricks doesn't want any of the old ones.</summary>
    [Fact]
    public void A_caddie_that_relearns_forgets_everything_before()
    {
        CADDIE_INFO caddie = new() { rank = 1 };
        for (int i = 0; i < 100; i++)
        {
            caddie.skill = [CaddieSkills.Draw(100, 1, []), 0, CaddieSkills.Draw(200, 1, [])];
            long[] newTricks = CaddieSkills.ReplaceAll(caddie);
            Assert.Equal(0, newTricks[1]);
            Assert.Equal(4, new[] { caddie.skill[0], caddie.skill[2], newTricks[0], newTricks[2] }.Distinct().Count());
        }
    }

    /// <summary>Otherwise, players would pay for a trick that can't come yet.</summary>
    [Fact]
    public void A_caddie_learns_only_what_its_list_promises_for_the_level()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CCaddie caddie = CCaddieData.Instance.GetCaddie(eCADDIE_TYPE.P01)!;
        for (int slot = 0; slot < caddie.GetSkillSlotCount(); slot++)
        {
            var learnedGroups = new HashSet<long>();
            for (int i = 0; i < 1000; i++)
                learnedGroups.Add(((CCaddieSkill)ItemManager.Instance.GetAbilityData(CaddieSkills.Draw(caddie.GetSkillSet(slot), 1, []))!)
                    .group);
            Assert.Equal(learnedGroups.Order(), CCaddieData.Instance.GetCaddieSkillGroupList(caddie.type)
                .Where(group => CCaddieData.Instance.GetSkillUnlockLevels(caddie, group).Contains(caddie.GetSkillNeedLevel(slot))).Order());
        }
    }

    /// <summary>Otherwise, players couldn't choose between two levels with the same text.</summary>
    [Theory]
    [InlineData("CADDIE_SKILL_TABLE")]
    [InlineData("CHARACTER_SKILL_TABLE")]
    [InlineData("SKILL_CARD_ENCHANT_STAT")]
    public void Growing_tricks_show_how_much_they_help(string table)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        AbilityData[] abilities =
            [.. TableRow.Read(table).Select(static row => ItemManager.Instance.GetAbilityData(row.Long("ABILITY_ID"))!)];
        Assert.Empty(abilities.GroupBy(static ability => ability.name).Where(static levels =>
            levels.DistinctBy(static level => level.GetDescStr()).Count() < levels.DistinctBy(static level => level.value).Count())
            .Select(static levels => levels.Key));
    }
}
