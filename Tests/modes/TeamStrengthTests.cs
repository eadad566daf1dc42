using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamStrengthTests : WorldTest
{
    [Fact]
    public void A_team_is_as_strong_in_the_opponent_list_as_in_its_details()
    {
        const int AllStatsSkill = 134, SkillLevel = 5;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 50 });
        int strengthBefore = TeamStrength.Of(account);
        // with the simple gear that everybody has
        int[] ownStats = CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01, skipStatType: eShowStatType.CADDIE);
        Assert.Equal(AbilityStats.Overall(ownStats), strengthBefore);
        account.All<CHARACTER_SKILL_INFO>().Put(AllStatsSkill,
            new CHARACTER_SKILL_INFO { charIndex = 0, groupId = AllStatsSkill, level = SkillLevel });
        int strengthInProfile =
            AbilityStats.Overall(FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!, eCHAR_TYPE.D01)
                .GetTotalAbility(withSetItemEffect: true));
        Assert.Equal((strengthInProfile, strengthBefore + SkillLevel * 5), (TeamStrength.Of(account), strengthInProfile));

        const int FirstStormglassGear = 410081, GearCount = 7, FirstLegendaryClothes = 510111, ClothesCount = 4;
        int[] itemIds = [.. Enumerable.Range(FirstStormglassGear, GearCount), .. Enumerable.Range(FirstLegendaryClothes, ClothesCount)];
        foreach (int id in itemIds[..GearCount])
        {
            GEARITEM gear = Goods.CreateGear(id, id);
            gear.equipCharSlot = 0;
            account.All<GEARITEM>().Put(id, gear);
        }
        foreach (int id in itemIds[GearCount..])
        {
            COSTUME costume = Goods.CreateCostume(id, id);
            costume.costumeEquipCharSlot = 0;
            account.All<COSTUME>().Put(id, costume);
        }
        int[] statsWithItems = FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!, eCHAR_TYPE.D01)
            .GetTotalAbility(withSetItemEffect: true);
        Assert.Equal(AbilityStats.Overall(statsWithItems), TeamStrength.Of(account));
    }
}
