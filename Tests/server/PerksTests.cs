using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eITEM_TYPE;

namespace Plumefrolic.Tests;

/// <summary>Whatever promises that a round pays more keeps its promise.</summary>
public sealed class PerksTests : TeamTest
{
    const int LuckySocks = 480004, GoodCompany = 480005, ShowOff = 440010;

    [Fact]
    public async Task Treats_make_rounds_pay_more()
    {
        int plain = await Player.Finish(TestClient.GoodRound(await Player.StartRound()));
        int exp = (await Player.Hear<sGAME_NOT_CHAR_LEVEL_UP>()).charGainExp[0];
        foreach (byte treat in new byte[] { 10, 11 })
            Assert.Equal(0, (await Player.Ask<sGAME_ANS_SHOP_BUY>(new sGAME_REQ_SHOP_BUY
            {
                shopPage = (byte)eSHOP_PAGE.NORMAL, shopCategory = (byte)eSHOP_CATEGORY.ETC, shopSlotId = treat, amount = 1,
            })).err);
        Assert.Equal(plain * 1.2, await Player.Finish(TestClient.GoodRound(await Player.StartRound())), 1f);
        Assert.Equal(exp * 1.2 * 1.2, (await Player.Hear<sGAME_NOT_CHAR_LEVEL_UP>()).charGainExp[0], 2f);
    }

    [Fact]
    public void Caddies_cards_and_treats_help_those_who_have_them()
    {
        var account = new Account(1, []);
        var clock = new ManualClock();
        var meals = new Meals(clock);
        var perks = new Perks(meals);
        meals.Serve(account, new Payment(BUFF, 1, LuckySocks));
        meals.Serve(account, new Payment(BUFF, 1, GoodCompany));
        Caddies.Join(account, eCADDIE_TYPE.P04, (byte)eCHAR_TYPE.D02);
        GEARITEM wood = Goods.MakeGear(1, 410011);
        wood.equipCharSlot = (byte)eCHAR_TYPE.D01;
        account.All<GEARITEM>().Put(1, wood);
        SKILL_CARD card = Goods.MakeCard(2, ShowOff);
        (card.itemLevel, card.equipGearUniqueId) = (2, 1);
        account.All<SKILL_CARD>().Put(2, card);
        Assert.Equal(new RoundBonus(30, 6, 20), perks.Of(account, [eCHAR_TYPE.D01, eCHAR_TYPE.D02]));
        clock.Now += TimeSpan.FromHours(2);
        Assert.Equal(new RoundBonus(0, 6, 0), perks.Of(account, [eCHAR_TYPE.D01]));
    }
}
