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
        const int everyStat = 134, level = 5;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 50 });
        int untrained = TeamStrength.Of(account);
        // with the simple gear that everybody has
        int[] asOwnerSees = CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01, skipStatType: eShowStatType.CADDIE);
        Assert.Equal(AbilityStats.Overall(asOwnerSees), untrained);
        account.All<CHARACTER_SKILL_INFO>().Put(everyStat, new CHARACTER_SKILL_INFO { charIndex = 0, groupId = everyStat, level = level });
        int seen =
            AbilityStats.Overall(FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!, eCHAR_TYPE.D01)
                .GetTotalAbility(withSetItemEffect: true));
        Assert.Equal((seen, untrained + level * 5), (TeamStrength.Of(account), seen));

        const int stormglass = 410081, kinds = 7, legendaryOutfit = 510111, parts = 4;
        int[] things = [.. Enumerable.Range(stormglass, kinds), .. Enumerable.Range(legendaryOutfit, parts)];
        foreach (int id in things[..kinds])
        {
            GEARITEM gear = Goods.MakeGear(id, id);
            gear.equipCharSlot = 0;
            account.All<GEARITEM>().Put(id, gear);
        }
        foreach (int id in things[kinds..])
        {
            COSTUME costume = Goods.MakeCostume(id, id);
            costume.costumeEquipCharSlot = 0;
            account.All<COSTUME>().Put(id, costume);
        }
        int[] inFineThings = FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!, eCHAR_TYPE.D01)
            .GetTotalAbility(withSetItemEffect: true);
        Assert.Equal(AbilityStats.Overall(inFineThings), TeamStrength.Of(account));
    }
}
