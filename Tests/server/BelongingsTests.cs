using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The server decides what players own: each item is paid once, worn by one golfer, and still there later.</summary>
public sealed class BelongingsTests : TeamTest
{
    const int Coat = 520011, OtherGolfersCoat = 510011;

    static eNETWORK_ERROR_MSG GetError(Answer answer) => (eNETWORK_ERROR_MSG)answer.err;

    Task<sGAME_ANS_SHOP_BUY> BuyGear(byte slot, ushort amount = 1) => Player.Ask<sGAME_ANS_SHOP_BUY>(new sGAME_REQ_SHOP_BUY
    {
        shopPage = (byte)eSHOP_PAGE.NORMAL, shopCategory = (byte)eSHOP_CATEGORY.SPECIAL_SHOP, shopSlotId = slot, amount = amount,
    });

    async Task<List<GEARITEM>> GetGear() =>
        [.. (await Player.Ask<sGAME_ANS_GEARS_INFO>(new sGAME_REQ_GEARS_INFO())).gearAllList.SelectMany(kind => kind)];

    Task<sGAME_ANS_EQUIP_GEAR> Equip(eCHAR_TYPE golfer, eGEAR_TYPE kind, long id, int set = 0) => Player.Ask<sGAME_ANS_EQUIP_GEAR>(
        new sGAME_REQ_EQUIP_GEAR { charSlot = (byte)golfer, gearType = (byte)kind, itemUniqueId = id, specialGearGroupId = set });

    [Fact]
    public async Task Gear_is_bought_worn_and_taken_apart()
    {
        int gold = (await Player.Login()).gameMoney;
        sGAME_ANS_SHOP_BUY bought = await BuyGear(1);
        ITEM_INFO wood = Assert.Single(Assert.Single(bought.rewardItem));
        Assert.Equal((gold - 600, true), (bought.remainMoney, wood.totalAbt[0] >= 40));

        List<GEARITEM> owned = await GetGear();
        Assert.Equal(2, owned.Count);
        foreach (GEARITEM gear in owned) Assert.Equal(0, (await Equip(eCHAR_TYPE.D01, eGEAR_TYPE.WOOD, gear.itemUniqueId)).err);
        Assert.Equal([SIZE_DEFINE.NOT_EQUIP, (byte)eCHAR_TYPE.D01], (await GetGear()).Select(gear => gear.equipCharSlot));

        var destroyRequest = new sGAME_REQ_GEAR_DESTROY();
        foreach (GEARITEM gear in owned)
            destroyRequest.gearItems.Add(new GEAR_SIMPLE_INFO { gearType = eGEAR_TYPE.WOOD, itemUniqueId = gear.itemUniqueId });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM, GetError(await Player.Ask<sGAME_ANS_GEAR_DESTROY>(destroyRequest)));
        Assert.Equal(2, (await GetGear()).Count);

        destroyRequest.gearItems.RemoveAt(1);
        var destroyed = await Player.Ask<sGAME_ANS_GEAR_DESTROY>(destroyRequest);
        Assert.Equal([(byte)eITEM_TYPE.GEAR_PIECE, (byte)eITEM_TYPE.GOLD], destroyed.rewardItems.Select(item => item.itemType));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM, GetError(await Player.Ask<sGAME_ANS_GEAR_DESTROY>(destroyRequest)));
        Assert.Equal((1, gold - 600 + destroyed.rewardItems[1].itemCount), ((await GetGear()).Count, (await Player.Login()).gameMoney));
    }

    [Fact]
    public async Task Impossible_requests_are_refused_and_cost_nothing()
    {
        int gold = (await Player.Login()).gameMoney;
        long wood = (await GetGear())[0].itemUniqueId;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_GOLD, GetError(await BuyGear(63)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_GOLD, GetError(await BuyGear(1, 99)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_AMOUNT_BUY_FAIL, GetError(await BuyGear(1, ushort.MaxValue)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_WRONG_SHOP_SLOT, GetError(await BuyGear(200)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM, GetError(await Equip(eCHAR_TYPE.D01, eGEAR_TYPE.WOOD, wood + 1000)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM, GetError(await Equip(eCHAR_TYPE.D01, eGEAR_TYPE.PUTTER, wood)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE, GetError(await Equip(eCHAR_TYPE.D06, eGEAR_TYPE.WOOD, wood)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_SAME_GROUP_GEAR, GetError(await Equip(eCHAR_TYPE.D01, eGEAR_TYPE.WOOD, wood, set: 3)));
        Assert.Equal((gold, SIZE_DEFINE.NOT_EQUIP), ((await Player.Login()).gameMoney, Assert.Single(await GetGear()).equipCharSlot));
    }

    /// <summary>
    /// Otherwise, its owner couldn't log in any more, and nobody could look at this player. The file keeps the gear in case it returns to
    /// the tables.
    /// </summary>
    [Fact]
    public async Task Gear_removed_from_the_tables_disappears_and_frees_its_card()
    {
        const int RemovedItem = 1;
        GEARITEM wood = Assert.Single(await GetGear()), removedGear = Goods.CreateGear(98, wood.itemId);
        SKILL_CARD card = Goods.CreateCard(99, TableRow.Read("SKILL_CARD_TABLE")[0].Int("ID"));
        (removedGear.itemId, removedGear.equipCharSlot, card.equipGearUniqueId) = (RemovedItem, (byte)eCHAR_TYPE.D01,
            removedGear.itemUniqueId);
        Player.Dispose();
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")}");
        database.Open();
        Store.Save(database, Player.Key, new StoredRecord(nameof(GEARITEM), removedGear.itemUniqueId, RecordJson.Write(removedGear)));
        Store.Save(database, Player.Key, new StoredRecord(nameof(SKILL_CARD), card.itemUniqueId, RecordJson.Write(card)));

        await Player.Login();
        Assert.Equal(wood.itemUniqueId, Assert.Single(await GetGear()).itemUniqueId);
        Assert.Equal(0,
            Assert.Single((await Player.Ask<sGAME_ANS_SKILL_CARD_INFO>(new sGAME_REQ_SKILL_CARD_INFO())).skillCardInfos).equipGearUniqueId);
        Assert.Equal(0, (await Equip(eCHAR_TYPE.D01, eGEAR_TYPE.WOOD, wood.itemUniqueId)).err);
        using SqliteCommand countCommand = Store.CreateCommand(database, "SELECT count(*) FROM record WHERE kind = 'GEARITEM'");
        Assert.Equal(2L, countCommand.ExecuteScalar());
    }

    [Fact]
    public async Task Clothes_fit_one_golfer()
    {
        int gems = (await Player.Login()).cashMoney;
        var request = new sGAME_REQ_COSTUME_BUY { costumeId = [Coat, OtherGolfersCoat] };
        var bought = await Player.Ask<sGAME_ANS_COSTUME_BUY>(request);
        Assert.Equal(gems - bought.payment.Single().itemCount, (await Player.Login()).cashMoney);

        var equipRequest = new sGAME_REQ_COSTUME_EQUIP { equipCharSlot = (byte)eCHAR_TYPE.D02 };
        equipRequest.equipCostumeUniqueId[0] = bought.costume[1].itemUniqueId;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM, GetError(await Player.Ask<sGAME_ANS_COSTUME_EQUIP>(equipRequest)));
        equipRequest.equipCostumeUniqueId[0] = bought.costume[0].itemUniqueId;
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_COSTUME_EQUIP>(equipRequest)).err);
        var wardrobe = await Player.Ask<sGAME_ANS_COSTUME_INFO>(new sGAME_REQ_COSTUME_INFO());
        Assert.Equal([(byte)eCHAR_TYPE.D02, SIZE_DEFINE.NOT_EQUIP], wardrobe.costumes.Select(costume => costume.costumeEquipCharSlot));
    }

    [Fact]
    public async Task A_caddie_walks_with_one_golfer_in_its_own_clothes()
    {
        const int StrawHat = 700111, RosetteCap = 700121, PaddlesHat = 700211;
        await Player.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO());
        var equipped =
            await Player.Ask<sGAME_ANS_CADDIE_EQUIP>(new sGAME_REQ_CADDIE_EQUIP { caddieSlot = (byte)eCADDIE_TYPE.P01, equipCharSlot = 1 });
        Assert.Equal((byte)eCADDIE_TYPE.P05, equipped.releaseCaddieSlot);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CASH, GetError(await Player.Ask<sGAME_ANS_CADDIE_CREATE>(
            new sGAME_REQ_CADDIE_CREATE { slotIndex = (byte)eCADDIE_TYPE.P02, moneyType = (byte)eITEM_TYPE.CASH })));

        Task<sGAME_ANS_CADDIE_COSTUME_BUY> BuyCostume(int id) =>
            Player.Ask<sGAME_ANS_CADDIE_COSTUME_BUY>(new sGAME_REQ_CADDIE_COSTUME_BUY { caddieCostumeId = [id] });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM, GetError(await BuyCostume(PaddlesHat)));
        foreach (int hat in new[] { StrawHat, RosetteCap })
        {
            var equipRequest = new sGAME_REQ_CADDIE_COSTUME_EQUIP
            {
                itemUniqueId = [(await BuyCostume(hat)).caddieCostume[0].itemUniqueId, 0, 0]
            };
            Assert.Equal(0, (await Player.Ask<sGAME_ANS_CADDIE_COSTUME_EQUIP>(equipRequest)).err);
        }
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BUY_REPURCHASE, GetError(await BuyCostume(StrawHat)));

        var caddies = await Player.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO());
        Assert.Equal([1, SIZE_DEFINE.NOT_EQUIP],
            new[] { eCADDIE_TYPE.P01, eCADDIE_TYPE.P05 }.Select(type => caddies.caddieInfo[(int)type].equipCharSlot));
        Assert.Equal([SIZE_DEFINE.NOT_EQUIP, (byte)eCADDIE_TYPE.P01], caddies.caddieCostumeInfo.Select(hat => hat.costumeEquipCaddieSlot));
    }

    [Fact]
    public async Task A_caddie_grows_only_as_fast_as_its_food_allows()
    {
        long foodId = (await Player.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO())).caddieFoodInfo.Single().itemUniqueId;
        async Task<eNETWORK_ERROR_MSG> Feed(int count) =>
            GetError(await Player.Ask<sGAME_ANS_CADDIE_LEVEL_UP>(
                new sGAME_REQ_CADDIE_LEVEL_UP { itemUniqueId = foodId, itemCount = count }));
        async Task<eNETWORK_ERROR_MSG> AddStatPoints(params byte[] points) =>
            GetError(await Player.Ask<sGAME_ANS_CADDIE_STAT_UP>(new sGAME_REQ_CADDIE_STAT_UP { addStatPoint = points }));
        async Task<eNETWORK_ERROR_MSG> ActivateSkill(byte slot) =>
            GetError(await Player.Ask<sGAME_ANS_CADDIE_SKILL_ACTIVATE>(new sGAME_REQ_CADDIE_SKILL_ACTIVATE { skillSlot = slot }));

        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_ITEM, await Feed(4));
        Assert.Equal(default, await Feed(3));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CADDIE_STAT_POINT, await AddStatPoints(0, 255, 255, 0, 0));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, await AddStatPoints(1, 0, 0, 0, 0));
        Assert.Equal(default, await AddStatPoints(0, 1, 1, 0, 0));
        Assert.Equal(default, await ActivateSkill(0));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_ACTIVATE_SKILL, await ActivateSkill(0));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_LEVEL, await ActivateSkill(1));

        CADDIE_INFO caddie = (await Player.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO())).caddieInfo[0];
        Assert.Equal((3, 1, "0 1 1 0 0"), (caddie.level, caddie.statPoint, string.Join(' ', caddie.abt)));
    }
}
