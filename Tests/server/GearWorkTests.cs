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

    long Give(eITEM_TYPE kind, int item) => Grant.Pay(Account, new Payment(kind, 1, item)).Single().itemUniqueId;

    void GiveAll() => Grant.Pay(Account, new Payment(eITEM_TYPE.GOLD, 50_000_000), new Payment(eITEM_TYPE.CASH, 10_000),
        new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430001), new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430002),
        new Payment(eITEM_TYPE.GEAR_PIECE, 9999, 430003),
        new Payment(eITEM_TYPE.GEAR_SCROLL, 99, 420001), new Payment(eITEM_TYPE.GEAR_SCROLL, 99, 420003));

    static GEAR_SIMPLE_INFO Wood(long id) => new() { gearType = eGEAR_TYPE.WOOD, itemUniqueId = id };

    GEARITEM Gear(long id) => Account.All<GEARITEM>()[id]!;

    void Improve(long wood, int levels)
    {
        for (int i = 0; i < levels; i++)
            work.Improve(player, new sGAME_REQ_GEAR_ENCHANT { gearItem = Wood(wood) }, new sGAME_ANS_GEAR_ENCHANT());
    }

    void PutIn(long card, long wood) => new SkillCards().PutIn(player,
        new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = card, equipGear = Wood(wood) }, new sGAME_ANS_SKILL_CARD_EQUIP());

    [Fact]
    public void The_next_rank_takes_over_golfer_and_card()
    {
        GiveAll();
        long wood = Give(eITEM_TYPE.GEAR, Riverstone), card = Give(eITEM_TYPE.SKILL_CARD, BigBreath);
        Account.All<GEARITEM>().Change(wood, static gear => gear.equipCharSlot = 2);
        PutIn(card, wood);
        Improve(wood, 4);
        var request = new sGAME_REQ_GEAR_UPGRADE { gearItem = Wood(wood) };
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_WRONG_UPGRADE_TRY,
            Assert.Throws<Refusal>(() => work.Upgrade(player, request, new sGAME_ANS_GEAR_UPGRADE())).Reason);
        Improve(wood, 1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_FULL_ENCHANT_ITEM, Assert.Throws<Refusal>(() => Improve(wood, 1)).Reason);

        var answer = new sGAME_ANS_GEAR_UPGRADE();
        work.Upgrade(player, request, answer);
        GEARITEM better = Assert.Single(Account.All<GEARITEM>());
        Assert.Equal((2, 0, 2, better.itemUniqueId),
            (better.itemRank, better.enchantCount, better.equipCharSlot, Account.All<SKILL_CARD>()[card]!.equipGearUniqueId));
        Assert.Equal((better.itemUniqueId, card), (answer.resultGear.itemUniqueId, answer.skillCardUniqueId));
    }

    [Fact]
    public void Gear_may_contain_a_part_twice()
    {
        var request =
            new sGAME_REQ_GEAR_DESTROY { gearItems = [.. Enumerable.Range(0, 400).Select(_ => Wood(Give(eITEM_TYPE.GEAR, Riverstone)))] };
        var answer = new sGAME_ANS_GEAR_DESTROY();
        new Gears().TakeApart(player, request, answer);
        (ITEM_INFO parts, ITEM_INFO more) = (answer.rewardItems[0], Assert.Single(answer.bonusRewardItems));
        Assert.Equal((parts.itemId, true), (more.itemId, more.itemCount < parts.itemCount / 2));
        Assert.Equal(parts.itemCount + more.itemCount, Grant.Find(Account, eITEM_TYPE.GEAR_PIECE, parts.itemId)!.Count);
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
        long wood = Give(eITEM_TYPE.GEAR, Riverstone), card = Give(eITEM_TYPE.SKILL_CARD, BigBreath);
        PutIn(card, wood);
        Assert.Equal(0, Told(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH).Card); // the wood is in the bag
        Account.All<GEARITEM>().Change(wood, static gear => gear.equipCharSlot = Golfer);
        Account.All<SKILL_CARD>().Change(card, static grown => grown.itemLevel = 9);
        Assert.Equal((BigBreathId, 9), Told(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH));
        Account.Change<WarGear>(static gear => gear.Golfers = [new()]);
        Assert.Equal((BigBreathId, 9), Told(eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB));
        Assert.Equal(-Goods.StatOf(Account.All<SKILL_CARD>()[card]!),
            Server.GolferCard.DeckOf(Account, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB).eqGearTotalAbt.Sum(static points => points));

        (int Card, int Level) Told(eMULTI_GAME_MODE mode) =>
            Server.GolferCard.DeckOf(Account, mode) is var deck
                ? (deck.eqSkillCardId[(int)eGEAR_TYPE.WOOD], deck.eqSkillCardLevel[(int)eGEAR_TYPE.WOOD]) : default;
    }

    [Fact]
    public void Levels_and_fittings_are_transferred_and_the_card_stays_with_the_player()
    {
        GiveAll();
        long giver = Give(eITEM_TYPE.GEAR, Skylark), taker = Give(eITEM_TYPE.GEAR, Stormglass), piece = Give(eITEM_TYPE.GEAR, SkylarkIrons);
        long card = Give(eITEM_TYPE.SKILL_CARD, BigBreath);
        Account.All<CHARACTER_INFO>().Put(1, new CHARACTER_INFO());
        Improve(giver, 10);
        var fitted = new sGAME_ANS_GEAR_FITTING();
        new GearFitting().Fit(player, new sGAME_REQ_GEAR_FITTING
        {
            fittingCharSlot = 1, fittingGearItem = Wood(giver),
            selectGearItem = new GEAR_SIMPLE_INFO { gearType = eGEAR_TYPE.IRON, itemUniqueId = piece },
        }, fitted);
        Assert.True(fitted.bestResult); // another piece of the line guarantees it
        PutIn(card, giver);
        short[] points = [.. Gear(giver).abtEnchant];

        work.Transfer(player, new sGAME_REQ_GEAR_TRANSFER { targetGear = Wood(taker), materialGear = Wood(giver) },
            new sGAME_ANS_GEAR_TRANSFER());
        GEARITEM gear = Assert.Single(Account.All<GEARITEM>());
        Assert.Equal((taker, 10, 1, 1), (gear.itemUniqueId, gear.enchantCount, gear.fittingLevel, gear.fittingCharSlot));
        Assert.Equal(points, gear.abtEnchant);
        Assert.Equal(Goods.StatsOf(Stormglass).Select((stat, i) => stat + gear.abtBonus[i] + gear.abtEnchant[i] + gear.abtFitting[i]),
            gear.totalAbt.Select(static stat => (int)stat));
        Assert.Equal(0, Account.All<SKILL_CARD>()[card]!.equipGearUniqueId);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Gear_whose_card_has_no_room_in_the_album_is_not_used_up(bool handsOn)
    {
        GiveAll();
        long giver = Give(eITEM_TYPE.GEAR, Skylark), other = Give(eITEM_TYPE.GEAR, Stormglass);
        Improve(giver, 5);
        PutIn(Give(eITEM_TYPE.SKILL_CARD, BigBreath), giver);
        Grant.Pay(Account, new Payment(eITEM_TYPE.SKILL_CARD, 200, BigBreath));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_ITEM, Assert.Throws<Refusal>(() =>
        {
            if (handsOn)
                work.Transfer(player, new sGAME_REQ_GEAR_TRANSFER { targetGear = Wood(other), materialGear = Wood(giver) },
                    new sGAME_ANS_GEAR_TRANSFER());
            else new Gears().TakeApart(player, new sGAME_REQ_GEAR_DESTROY { gearItems = [Wood(giver)] }, new sGAME_ANS_GEAR_DESTROY());
        }).Reason);
    }

    /// <summary>
    /// At level 9, a common card improves with another one in 28% of all cases, and loses a level in a tenth of the others.
    /// </summary>
    [Fact]
    public void Cards_grow_as_often_as_players_are_told()
    {
        const int Tries = 4000;
        var cards = new SkillCards();
        long card = Give(eITEM_TYPE.SKILL_CARD, BigBreath);
        var results = new Dictionary<eSKILL_CARD_ENCHANT, int>();
        for (int i = 0; i < Tries; i++)
        {
            Account.All<SKILL_CARD>().Change(card, static grown => grown.itemLevel = 9);
            var answer = new sGAME_ANS_SKILL_CARD_ENCHANT();
            long ruler = Give(eITEM_TYPE.SKILL_CARD, BigBreath);
            cards.Improve(player, new sGAME_REQ_SKILL_CARD_ENCHANT { skillCardUniqueId = card, materialCardUniqueId = ruler }, answer);
            results[answer.result] = results.GetValueOrDefault(answer.result) + 1;
        }
        Assert.InRange(results[eSKILL_CARD_ENCHANT.SUCCESS] / (double)Tries, 0.24, 0.32);
        Assert.InRange(results[eSKILL_CARD_ENCHANT.FAIL_LEVEL_DOWN] / (double)Tries, 0.05, 0.095);
        Assert.Single(Account.All<SKILL_CARD>());
    }
}
