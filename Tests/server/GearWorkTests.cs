using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Work on gear and cards: what it takes, what is transferred, and whether luck is as good as the game says.</summary>
public sealed class GearWorkTests
{
    const int Riverstone = 410021, Skylark = 410071, SkylarkIrons = 410072, Stormglass = 410081, BigBreath = 440001;

    readonly Player player = new(null) { Account = new Account(1, []) };
    readonly GearWork work = new();

    Account Account => player.Account;

    long GiveItem(eITEM_TYPE kind, int item) => Grant.Pay(Account, new Payment(kind, 1, item)).Single().itemUniqueId;

    void GiveMaterials() => Grant.Pay(Account, new Payment(eITEM_TYPE.GOLD, 50_000_000), new Payment(eITEM_TYPE.CASH, 10_000),
        new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430001), new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430002),
        new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430003),
        new Payment(eITEM_TYPE.GEAR_SCROLL, 99, 420001), new Payment(eITEM_TYPE.GEAR_SCROLL, 99, 420003));

    static GEAR_SIMPLE_INFO BuildWoodInfo(long id) => new() { gearType = eGEAR_TYPE.WOOD, itemUniqueId = id };

    GEARITEM GetGear(long id) => Account.All<GEARITEM>()[id]!;

    void ImproveWood(long wood, int levels)
    {
        for (int i = 0; i < levels; i++)
            work.Improve(player, new sGAME_REQ_GEAR_ENCHANT { gearItem = BuildWoodInfo(wood) }, new sGAME_ANS_GEAR_ENCHANT());
    }

    void InsertCard(long card, long wood) => new SkillCards().PutIn(player,
        new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = card, equipGear = BuildWoodInfo(wood) }, new sGAME_ANS_SKILL_CARD_EQUIP());

    [Fact]
    public void The_next_rank_takes_over_golfer_and_card()
    {
        GiveMaterials();
        long wood = GiveItem(eITEM_TYPE.GEAR, Riverstone), card = GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath);
        Account.All<GEARITEM>().Change(wood, static gear => gear.equipCharSlot = 2);
        InsertCard(card, wood);
        ImproveWood(wood, 4);
        var request = new sGAME_REQ_GEAR_UPGRADE { gearItem = BuildWoodInfo(wood) };
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_WRONG_UPGRADE_TRY,
            Assert.Throws<Refusal>(() => work.Upgrade(player, request, new sGAME_ANS_GEAR_UPGRADE())).Reason);
        ImproveWood(wood, 1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_FULL_ENCHANT_ITEM, Assert.Throws<Refusal>(() => ImproveWood(wood, 1)).Reason);

        var answer = new sGAME_ANS_GEAR_UPGRADE();
        work.Upgrade(player, request, answer);
        GEARITEM upgraded = Assert.Single(Account.All<GEARITEM>());
        Assert.Equal((2, 0, 2, upgraded.itemUniqueId),
            (upgraded.itemRank, upgraded.enchantCount, upgraded.equipCharSlot, Account.All<SKILL_CARD>()[card]!.equipGearUniqueId));
        Assert.Equal((upgraded.itemUniqueId, card), (answer.resultGear.itemUniqueId, answer.skillCardUniqueId));
    }

    [Fact]
    public void Gear_may_contain_a_part_twice()
    {
        var request =
            new sGAME_REQ_GEAR_DESTROY
            {
                gearItems = [.. Enumerable.Range(0, 400).Select(_ => BuildWoodInfo(GiveItem(eITEM_TYPE.GEAR, Riverstone)))]
            };
        var answer = new sGAME_ANS_GEAR_DESTROY();
        new Gears().TakeApart(player, request, answer);
        (ITEM_INFO parts, ITEM_INFO bonus) = (answer.rewardItems[0], Assert.Single(answer.bonusRewardItems));
        Assert.Equal((parts.itemId, true), (bonus.itemId, bonus.itemCount < parts.itemCount / 2));
        Assert.Equal(parts.itemCount + bonus.itemCount, Grant.Find(Account, eITEM_TYPE.GEAR_PIECE, parts.itemId)!.Count);
    }

    /// <summary>
    /// Other games calculate a golfer from what the server sends. The sums of gear on the clan's list already contain its cards, so the
    /// points of the worn cards are subtracted.
    /// </summary>
    [Fact]
    public void Others_hear_of_the_cards_in_worn_gear()
    {
        const byte Golfer = (byte)eCHAR_TYPE.D01, BigBreathId = 1;
        Account.All<CHARACTER_INFO>().Put(Golfer, new CHARACTER_INFO { slotIndex = Golfer });
        long wood = GiveItem(eITEM_TYPE.GEAR, Riverstone), card = GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath);
        InsertCard(card, wood);
        Assert.Equal(0, GetCardInDeck(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH).Card); // the wood is in the bag
        Account.All<GEARITEM>().Change(wood, static gear => gear.equipCharSlot = Golfer);
        Account.All<SKILL_CARD>().Change(card, static changedCard => changedCard.itemLevel = 9);
        Assert.Equal((BigBreathId, 9), GetCardInDeck(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH));
        Account.Change<WarGear>(static gear => gear.Golfers = [new()]);
        Assert.Equal((BigBreathId, 9), GetCardInDeck(eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB));
        Assert.Equal(-Goods.GetStat(Account.All<SKILL_CARD>()[card]!),
            Server.GolferInfo.CreateDeck(Account, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB).eqGearTotalAbt.Sum(static points => points));

        (int Card, int Level) GetCardInDeck(eMULTI_GAME_MODE mode) =>
            Server.GolferInfo.CreateDeck(Account, mode) is var deck
                ? (deck.eqSkillCardId[(int)eGEAR_TYPE.WOOD], deck.eqSkillCardLevel[(int)eGEAR_TYPE.WOOD]) : default;
    }

    [Fact]
    public void Levels_and_fittings_are_transferred_and_the_card_stays_with_the_player()
    {
        GiveMaterials();
        long sourceGear = GiveItem(eITEM_TYPE.GEAR, Skylark), targetGear = GiveItem(eITEM_TYPE.GEAR, Stormglass),
            sameLineGear = GiveItem(eITEM_TYPE.GEAR, SkylarkIrons);
        long card = GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath);
        Account.All<CHARACTER_INFO>().Put(1, new CHARACTER_INFO());
        ImproveWood(sourceGear, 10);
        var fitting = new sGAME_ANS_GEAR_FITTING();
        new GearFitting().Fit(player, new sGAME_REQ_GEAR_FITTING
        {
            fittingCharSlot = 1, fittingGearItem = BuildWoodInfo(sourceGear),
            selectGearItem = new GEAR_SIMPLE_INFO { gearType = eGEAR_TYPE.IRON, itemUniqueId = sameLineGear },
        }, fitting);
        Assert.True(fitting.bestResult); // another piece of the line guarantees it
        InsertCard(card, sourceGear);
        short[] points = [.. GetGear(sourceGear).abtEnchant];

        work.Transfer(player,
            new sGAME_REQ_GEAR_TRANSFER { targetGear = BuildWoodInfo(targetGear), materialGear = BuildWoodInfo(sourceGear) },
            new sGAME_ANS_GEAR_TRANSFER());
        GEARITEM gear = Assert.Single(Account.All<GEARITEM>());
        Assert.Equal((targetGear, 10, 1, 1), (gear.itemUniqueId, gear.enchantCount, gear.fittingLevel, gear.fittingCharSlot));
        Assert.Equal(points, gear.abtEnchant);
        Assert.Equal(Goods.GetStats(Stormglass).Select((stat, i) => stat + gear.abtBonus[i] + gear.abtEnchant[i] + gear.abtFitting[i]),
            gear.totalAbt.Select(static stat => (int)stat));
        Assert.Equal(0, Account.All<SKILL_CARD>()[card]!.equipGearUniqueId);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Gear_whose_card_has_no_room_in_the_album_is_not_used_up(bool isTransferred)
    {
        GiveMaterials();
        long sourceGear = GiveItem(eITEM_TYPE.GEAR, Skylark), targetGear = GiveItem(eITEM_TYPE.GEAR, Stormglass);
        ImproveWood(sourceGear, 5);
        InsertCard(GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath), sourceGear);
        Grant.Pay(Account, new Payment(eITEM_TYPE.SKILL_CARD, 200, BigBreath));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_ITEM, Assert.Throws<Refusal>(() =>
        {
            if (isTransferred)
                work.Transfer(player,
                    new sGAME_REQ_GEAR_TRANSFER { targetGear = BuildWoodInfo(targetGear), materialGear = BuildWoodInfo(sourceGear) },
                    new sGAME_ANS_GEAR_TRANSFER());
            else new Gears().TakeApart(player, new sGAME_REQ_GEAR_DESTROY { gearItems = [BuildWoodInfo(sourceGear)] },
                new sGAME_ANS_GEAR_DESTROY());
        }).Reason);
    }

    /// <summary>
    /// At level 9, a common card improves with another one in 28% of all cases, and loses a level in a tenth of the others.
    /// </summary>
    [Fact]
    public void Cards_grow_as_often_as_players_are_told()
    {
        const int AttemptCount = 4000;
        var cards = new SkillCards();
        long card = GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath);
        var results = new Dictionary<eSKILL_CARD_ENCHANT, int>();
        for (int i = 0; i < AttemptCount; i++)
        {
            Account.All<SKILL_CARD>().Change(card, static changedCard => changedCard.itemLevel = 9);
            var answer = new sGAME_ANS_SKILL_CARD_ENCHANT();
            long materialCard = GiveItem(eITEM_TYPE.SKILL_CARD, BigBreath);
            cards.Improve(player, new sGAME_REQ_SKILL_CARD_ENCHANT { skillCardUniqueId = card, materialCardUniqueId = materialCard },
                answer);
            results[answer.result] = results.GetValueOrDefault(answer.result) + 1;
        }
        Assert.InRange(results[eSKILL_CARD_ENCHANT.SUCCESS] / (double)AttemptCount, 0.24, 0.32);
        Assert.InRange(results[eSKILL_CARD_ENCHANT.FAIL_LEVEL_DOWN] / (double)AttemptCount, 0.05, 0.095);
        Assert.Single(Account.All<SKILL_CARD>());
    }
}
