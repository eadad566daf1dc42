using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eITEM_TYPE;

namespace Plumefrolic.Tests;

/// <summary>Everything that promises a higher pay for rounds must keep its promise.</summary>
public sealed class PerksTests : TeamTest
{
    const int LuckySocks = 480004, GoodCompany = 480005, ShowOff = 440010, ToldTwice = 515, SameClubs = 350;

    [Fact]
    public async Task Treats_make_rounds_pay_more()
    {
        int usualGold = await Player.Finish(TestClient.GoodRound(await Player.StartRound()));
        int exp = (await Player.Receive<sGAME_NOT_CHAR_LEVEL_UP>()).charGainExp[0];
        foreach (byte treat in new byte[] { 10, 11 })
            Assert.Equal(0, (await Player.Ask<sGAME_ANS_SHOP_BUY>(new sGAME_REQ_SHOP_BUY
            {
                shopPage = (byte)eSHOP_PAGE.NORMAL, shopCategory = (byte)eSHOP_CATEGORY.ETC, shopSlotId = treat, amount = 1,
            })).err);
        // half a point earns no gold
        Assert.Equal(usualGold * 1.2, await Player.Finish(TestClient.GoodRound(await Player.StartRound())), 2f);
        Assert.Equal(exp * 1.2 * 1.2, (await Player.Receive<sGAME_NOT_CHAR_LEVEL_UP>()).charGainExp[0], 2f);
    }

    [Theory]
    [InlineData(360, 30, 117)]
    [InlineData(240, 5, 63)]
    [InlineData(239, 5, 62)]
    public void Golfers_learn_everything_they_were_promised(int points, int percent, int exp)
    {
        var bonus = new RoundBonus();
        bonus.Add(eABILITY_EFFECT.EXP, percent);
        Assert.Equal(exp, RoundPay.ComputePay(points, bonus, []).Exp);
    }

    [Fact]
    public void Caddies_cards_and_treats_help_their_owners()
    {
        var account = new Account(1, []);
        var clock = new ManualClock();
        var meals = new Meals(clock);
        var perks = new Perks(meals);
        meals.Serve(account, new Payment(BUFF, 1, LuckySocks));
        meals.Serve(account, new Payment(BUFF, 1, GoodCompany));
        Caddies.AddCaddie(account, eCADDIE_TYPE.P04, (byte)eCHAR_TYPE.D02);
        GEARITEM wood = Goods.CreateGear(1, 410011);
        wood.equipCharSlot = (byte)eCHAR_TYPE.D01;
        account.All<GEARITEM>().Put(1, wood);
        SKILL_CARD card = Goods.CreateCard(2, ShowOff);
        (card.itemLevel, card.equipGearUniqueId) = (2, 1);
        account.All<SKILL_CARD>().Put(2, card);
        foreach (eCHAR_TYPE golfer in (eCHAR_TYPE[])[eCHAR_TYPE.D01, eCHAR_TYPE.D02])
            account.All<CHARACTER_INFO>().Put((byte)golfer, new CHARACTER_INFO { slotIndex = (byte)golfer, level = 1 });
        account.All<CHARACTER_SKILL_INFO>()
            .Put(ToldTwice, new CHARACTER_SKILL_INFO { charIndex = (byte)eCHAR_TYPE.D01, groupId = ToldTwice, level = 2 });
        Assert.Equal((30, 1, 30), GetBonus(eCHAR_TYPE.D01, eCHAR_TYPE.D02));
        clock.Now += TimeSpan.FromHours(2);
        Assert.Equal((0, 1, 10), GetBonus(eCHAR_TYPE.D01));

        (int, int, int) GetBonus(params eCHAR_TYPE[] deck) =>
            perks.Of(account, deck) is var bonus ? (bonus.BirdPointPercent, bonus.For(eSHOT_COMPENSATION.PERFECTSHOT), bonus.ExpPercent)
            : default;
    }

    /// <summary>In rooms, too, where the server counts.</summary>
    [Theory]
    [InlineData("PUTTINGGUIDE", 2)]
    [InlineData("WINDSHIELD", 3)]
    [InlineData("TEE", 0)]
    public void Golfers_bring_free_items(string kind, int uses)
    {
        const int SpareChalk = 116, SpareJar = 202020501;
        var golfer = new PLAY_DECK_INFO { caddie = eCADDIE_TYPE.P01, caddieSkill = [SpareJar, 0, 0] };
        golfer.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = SpareChalk, level = 2 };
        Assert.Equal(uses, Abilities.CountFreeUses([golfer], kind));
    }

    /// <summary>Special gear completes the line that it has joined. It isn't used where everybody plays with the same clubs.</summary>
    [Theory]
    [InlineData(5, 3)]
    [InlineData(6, 0)]
    [InlineData(5, 0, SameClubs)]
    public void Good_gear_provides_tees(int joinedLine, int tees, params int[] rules)
    {
        const int Wildfeather = 411041, SkylarkIron = 410072, Tee = 13;
        var golfer = new PLAY_DECK_INFO { specialGearGroupId = joinedLine };
        golfer.eqGearsInfo[0].itemId = Wildfeather;
        for (int i = 1; i < 6; i++) golfer.eqGearsInfo[i].itemId = SkylarkIron + i - 1;
        Assert.Equal(tees, new sGAME_NOT_ROOM_SETTING { specialRules = [.. rules] }.CountFreeUses(Tee, [golfer]));
        Assert.Equal(Wildfeather, golfer.eqGearsInfo[0].itemId);
    }

    /// <summary>A whole Sunflare set pays two more points for each perfect shot, and Told Twice gives more experience.</summary>
    [Theory]
    [InlineData(1101, 2, 10)]
    [InlineData(1204, 0, 10)]
    [InlineData(1410, 0, 0)]
    public void Rules_that_lend_gear_or_ban_talents_remove_their_bonuses_from_the_pay(int task, int points, int exp)
    {
        const int SunflareWood = 410091;
        var golfer = new PLAY_DECK_INFO();
        for (int i = 0; i < golfer.eqGearsInfo.Length; i++) golfer.eqGearsInfo[i].itemId = SunflareWood + i;
        golfer.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = ToldTwice, level = 2 };
        RoundBonus bonus = new Perks(new Meals(new ManualClock())).Of(new Account(1, []), [GolferRules.ForTask(task, golfer)]);
        Assert.Equal((points, exp), (bonus.For(eSHOT_COMPENSATION.PERFECTSHOT), bonus.ExpPercent));
    }

    [Theory]
    [InlineData(202040401, 202040501, 202040501)]
    [InlineData(202040501, 202040501, 202040501)]
    public void A_clan_benefits_only_from_its_loudest_drum(long firstDrum, long secondDrum, long heardDrum) =>
        Assert.Equal([heardDrum],
            Abilities.SharedBy([new PLAY_DECK_INFO { caddieSkill = [firstDrum, 0, 0] },
                new PLAY_DECK_INFO { caddieSkill = [secondDrum, 0, 0] }]));

    /// <summary>A bonus for long putts also applies to longer ones, and a bonus for close approaches to closer ones.</summary>
    [Theory]
    [InlineData(eABILITY_EFFECT.APPROACH3BIRDPOINT, "APPROACH_1 APPROACH_3")]
    [InlineData(eABILITY_EFFECT.LONGPUTTING7BIRDPOINT, "PUTT_10 PUTT_100")]
    [InlineData(eABILITY_EFFECT.GREENBIRDPOINT, "GREEN")]
    [InlineData(eABILITY_EFFECT.QUICKSHOTBIRDPOINT, "SHUTTLE_1")]
    [InlineData(eABILITY_EFFECT.BIRDPOINT, "")]
    public void Good_shots_earn_bonuses_of_their_kind(eABILITY_EFFECT effect, string kinds)
    {
        var bonus = new RoundBonus();
        bonus.Add(effect, 3);
        Assert.Equal(kinds, string.Join(' ', Enum.GetValues<eSHOT_COMPENSATION>()
            .Where(kind => kind < eSHOT_COMPENSATION.TYPE_MAX && bonus.For(kind) == 3)));
    }
}
