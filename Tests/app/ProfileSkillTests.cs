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
        const int First = 121, Second = 124;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 50 });
        account.All<CHARACTER_SKILL_INFO>().Put(First, new CHARACTER_SKILL_INFO { charIndex = 0, groupId = First, level = 1 });
        Assert.Equal((true, false), SkillsOf(account));
        Assert.Equal((true, true), SkillsOf(HouseAccounts.Find(HousePlayers.All.MaxBy(static player => player.Level)!.Key)!));

        static (bool, bool) SkillsOf(Account account)
        {
            var page = (JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!;
            var golfer = ProfileGolfer.Of(FriendCharacterProfile.Read(page, eCHAR_TYPE.D01));
            return (golfer.HasLearned(CharacterSkillManager.Instance.GetSkillByCharGroup(First)!),
                golfer.HasLearned(CharacterSkillManager.Instance.GetSkillByCharGroup(Second)!));
        }
    }
}
