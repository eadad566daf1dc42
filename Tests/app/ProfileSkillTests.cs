using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ProfileSkillTests : WorldTest
{
    /// <summary>A level only allows a skill to be opened. House players have opened everything they can.</summary>
    [Fact]
    public void A_profile_shows_which_of_its_own_skills_a_golfer_has_unlocked()
    {
        const int FirstSkill = 121, SecondSkill = 124;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 50 });
        account.All<CHARACTER_SKILL_INFO>().Put(FirstSkill, new CHARACTER_SKILL_INFO { charIndex = 0, groupId = FirstSkill, level = 1 });
        Assert.Equal((true, false), GetLearnedSkills(account));
        Assert.Equal((true, true), GetLearnedSkills(HouseAccounts.Find(HousePlayers.All.MaxBy(static player => player.Level)!.Key)!));

        static (bool, bool) GetLearnedSkills(Account account)
        {
            var page = (JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!;
            var golfer = ProfileGolfer.FromServer(FriendCharacterProfile.Read(page, eCHAR_TYPE.D01));
            return (golfer.HasLearned(CharacterSkillManager.Instance.GetSkillByCharGroup(FirstSkill)!),
                golfer.HasLearned(CharacterSkillManager.Instance.GetSkillByCharGroup(SecondSkill)!));
        }
    }
}
