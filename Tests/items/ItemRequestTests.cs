using NetMessage;
using Plumefrolic.Pilot;
using Q4;
using static NetMessage.eNETWORK_ERROR_MSG;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic.Tests;

/// <summary>
/// Whatever a player does with items, the game and its server must have the same afterwards, and a refused request must change nothing.
/// </summary>
public sealed class ItemRequestTests : IDisposable
{
    const int Sandpiper = 410031, Riverstone = 410021, Melon = 470001, WhiteJersey = 510011, OtherGolfersCoat = 520011, PaddlesHat = 700211;
    const int BlueCap = 510012, BlueGlasses = 510013, BlueBag = 510014, Fabric = 500003, SewingKit = 420014, TailorBox = 490005,
        FerryCrew = 101;
    const int BigBreath = 440001, CaddieRethink = 460011;
    const int BetterGear = 1, WildfeatherOfTheMonth = 4;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static InventoryManager Inventory => InventoryManager.Instance;

    static CNetwork Network => CNetwork.Instance;

    /// <summary>The server's ids of all items of a kind that the player owns, in the order in which they came.</summary>
    static long[] GetIds(int item) => [.. Inventory.GetHaveItemDic().Values.Where(ownedItem => ownedItem.table_idx == item)
        .Select(static ownedItem => Inventory.GetServerUniqueId(ownedItem.server_idx)).Order()];

    static long GetId(int item, int index = 0) => GetIds(item)[index];

    static sGAME_REQ_SHOP_BUY Buy(int item, ushort amount = 1)
    {
        CCashShopItemData offer = CCashShop.Instance.GetShopItemFromRewardTableId(item)!;
        return new sGAME_REQ_SHOP_BUY
        {
            shopPage = (byte)offer.m_itemPage, shopCategory = (byte)offer.m_itemCategory, shopSlotId = offer.m_slotID, amount = amount,
        };
    }

    static sGAME_REQ_EQUIP_GEAR Wear(eCHAR_TYPE golfer, long gear) =>
        new() { charSlot = (byte)golfer, gearType = (byte)eGEAR_TYPE.WOOD, itemUniqueId = gear };

    static sGAME_REQ_GEAR_DESTROY TakeApart(params long[] gears) =>
        new() { gearItems = [.. gears.Select(static gear => new GEAR_SIMPLE_INFO { gearType = eGEAR_TYPE.WOOD, itemUniqueId = gear })] };

    static GEAR_SIMPLE_INFO GetWood(int item, int index = 0) => new() { gearType = eGEAR_TYPE.WOOD, itemUniqueId = GetId(item, index) };

    static sGAME_REQ_COSTUME_EQUIP Dress(eCHAR_TYPE golfer, long clothes) =>
        new() { equipCharSlot = (byte)golfer, equipCostumeUniqueId = [clothes, 0, 0, 0] };

    static sGAME_REQ_COSTUME_COMBINE Combine(params (long Clothes, int Count)[] pieces) => new()
    {
        combineCostumeList =
            [.. pieces.Select(static piece => new COSTUME_SIMPLE_INFO { itemUniqueId = piece.Clothes, itemCount = piece.Count })],
    };

    static sGAME_REQ_COSTUME_COMBINE CombineFabric(int count) => new()
    {
        combineCostumePieceList = [new COSTUME_PIECE { itemUniqueId = GetId(Fabric), itemId = Fabric, itemCnt = count }],
    };

    static sGAME_REQ_COSTUME_BOOK_COMPLETE TakePrize(eCHAR_TYPE golfer, int set) =>
        new() { charType = golfer, costumeBookCompleteGroup = [set] };

    /// <summary>Puts pieces into the slots of a recipe, as far as they go.</summary>
    static sGAME_REQ_WORKSHOP_CRAFTING Craft(int recipe, int group, params long[] pieces) => new()
    {
        reqWorkShopID = recipe,
        conditionMaterials = [.. pieces.Select((piece, i) => new WORKSHOP_CONDITION_ITEM_INFO
        {
            conditionGroupID = group, conditionSubGroupID = i + 1, iteminfo = new ITEM_SIMPLE_INFO { itemUniqueId = piece },
        })],
    };

    static sGAME_REQ_READ_MAIL ReadMail(byte choice)
    {
        long letter = MailManager.Instance.GetMailDic().Values.FirstOrDefault(
            static mail => mail.attachType == (byte)eITEM_TYPE.SELECT_PACKAGE)?.mailUniqueId ?? 1;
        return new sGAME_REQ_READ_MAIL { readMails = [new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = letter, selectNum = choice }] };
    }

    /// <summary>
    /// One story: each request and its expected answer. The first wood is worn, the second locked, and the others are in the bag.
    /// </summary>
    static readonly (string Description, Func<AsyncSocketClass> Request, eNETWORK_ERROR_MSG Answer)[] Steps =
    [
        ("put on", static () => Wear(eCHAR_TYPE.D01, GetId(Sandpiper)), NERR_NONE),
        ("lock", static () => new sGAME_REQ_ITEM_LOCK { itemType = (byte)eITEM_TYPE.GEAR, itemUniqueID = GetId(Sandpiper, 1), isLock = 1 },
            NERR_NONE),
        ("put on for one without such a golfer", static () => Wear(eCHAR_TYPE.D06, GetId(Sandpiper, 2)), NERR_INVALID_DECK_CHAR_TYPE),
        ("put on what isn't there", static () => Wear(eCHAR_TYPE.D01, 99999), NERR_NOTHING_ITEM),
        ("take it from the wrong golfer", static () => new sGAME_REQ_RELEASE_GEAR { charSlot = 2, itemUniqueId = GetId(Sandpiper) },
            NERR_NOT_EQUIP_ITEM),
        ("a second golfer puts the same on", static () => Wear(eCHAR_TYPE.D02, GetId(Sandpiper)), NERR_NONE),
        ("take apart what is worn", static () => TakeApart(GetId(Sandpiper, 2), GetId(Sandpiper)), NERR_EQUIPPED_ITEM),
        ("take apart what is locked", static () => TakeApart(GetId(Sandpiper, 2), GetId(Sandpiper, 1)), NERR_ITEM_LOCKED),
        ("take the same apart twice", static () => TakeApart(GetId(Sandpiper, 2), GetId(Sandpiper, 2)), NERR_NOTHING_ITEM),

        ("buy for a full bag", static () => Buy(Riverstone), NERR_ALREADY_FULL_INVENTORY),
        ("take apart", static () => TakeApart([.. GetIds(Riverstone)[..20]]), NERR_NONE),
        ("buy more than there is gold for", static () => Buy(410091, 99), NERR_NOT_ENOUGH_GOLD),
        ("buy none of it", static () => Buy(Riverstone, 0), NERR_AMOUNT_BUY_FAIL),
        ("buy", static () => Buy(Riverstone), NERR_NONE),

        ("buy clothes", static () => new sGAME_REQ_COSTUME_BUY { costumeId = [WhiteJersey, OtherGolfersCoat] }, NERR_NONE),
        ("buy a spare cap", static () => new sGAME_REQ_COSTUME_BUY { costumeId = [BlueCap] }, NERR_NONE),
        ("wear somebody else's", static () => Dress(eCHAR_TYPE.D01, GetId(OtherGolfersCoat)), NERR_UNABLE_EQUIP_ITEM),
        ("wear them", static () => Dress(eCHAR_TYPE.D01, GetId(WhiteJersey)), NERR_NONE),
        ("take off what isn't there",
            static () => new sGAME_REQ_COSTUME_RELEASE { releaseCostumeUniqueId = [GetId(WhiteJersey), 99999, 0, 0] },
            NERR_NOTHING_ITEM),

        ("keep them", static () => new sGAME_REQ_COSTUME_LOCK { costumeUniqueIdList = [GetId(WhiteJersey)] }, NERR_NONE),
        ("keep what isn't there", static () => new sGAME_REQ_COSTUME_LOCK { costumeUniqueIdList = [GetId(WhiteJersey), 99999] },
            NERR_NOTHING_ITEM),
        ("combine too few clothes", static () => Combine((GetId(BlueCap), 2)), NERR_COSTUME_COMBINE_MATERIAL_LACK),
        ("more than there are", static () => Combine((GetId(BlueCap), 1), (GetId(OtherGolfersCoat), 2)),
            NERR_COSTUME_COMBINE_MATERIAL_LACK),
        ("less than nothing", static () => Combine((GetId(BlueCap), 4), (GetId(OtherGolfersCoat), -1)), NERR_COSTUME_COMBINE_MATERIAL_LACK),
        ("what isn't there", static () => Combine((GetId(BlueCap), 2), (99999, 1)), NERR_NOTHING_ITEM),
        ("what is kept", static () => Combine((GetId(BlueCap), 2), (GetId(WhiteJersey), 1)), NERR_ITEM_LOCKED),
        ("clothes", static () => Combine((GetId(BlueCap), 3)), NERR_NONE),
        ("fabric", static () => CombineFabric(3), NERR_NONE),
        ("more fabric than there is", static () => CombineFabric(3), NERR_NOT_ENOUGH_ITEM),
        ("improve what is worn", static () => new sGAME_REQ_COSTUME_UPGRADE { costumeUniqueId = GetId(WhiteJersey) }, NERR_EQUIPPED_ITEM),
        ("improve a cap", static () => new sGAME_REQ_COSTUME_UPGRADE { costumeUniqueId = GetId(BlueCap) }, NERR_NONE),
        ("improve without a kit", static () => new sGAME_REQ_COSTUME_UPGRADE { costumeUniqueId = GetId(OtherGolfersCoat) },
            NERR_NOT_ENOUGH_ITEM),
        ("take a prize of the book too early", static () => TakePrize(eCHAR_TYPE.D01, FerryCrew), NERR_MISSION_NOT_COMPLETE),
        ("buy the rest of the set", static () => new sGAME_REQ_COSTUME_BUY { costumeId = [BlueGlasses, BlueBag] }, NERR_NONE),
        ("take another golfer's prize", static () => TakePrize(eCHAR_TYPE.D02, FerryCrew), NERR_BAD_PACKET_PARAM_VALUE),
        ("take the prize", static () => TakePrize(eCHAR_TYPE.D01, FerryCrew), NERR_NONE),
        ("take it again", static () => TakePrize(eCHAR_TYPE.D01, FerryCrew), NERR_ALREADY_RECEIVE_ITEM),
        ("let the book grow", static () => new sGAME_REQ_COSTUME_BOOK_LEVELUP { charType = eCHAR_TYPE.D01 }, NERR_NONE),
        ("let a stranger's book grow", static () => new sGAME_REQ_COSTUME_BOOK_LEVELUP { charType = eCHAR_TYPE.D06 }, NERR_NOTHING_ITEM),
        ("open a tailor's box", static () => Buy(TailorBox), NERR_NONE),
        ("take a present for stamps too early", static () => new sGAME_REQ_GACHA_POINT_REWARD
            { type = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT, rewardID = 1 }, NERR_MISSION_NOT_COMPLETE),
        ("turn the reels without a ticket", static () => new sGAME_REQ_COSTUME_SLOT_MACHINE_SELECT { slotMachineId = 1 },
            NERR_NOT_ENOUGH_TICKET),
        ("take what no reel has drawn", static () => new sGAME_REQ_COSTUME_SLOT_MACHINE_REWARD { slotMachineId = 1 },
            NERR_BAD_PACKET_PARAM_VALUE),

        ("make something of worn gear", static () => Craft(BetterGear, 1, GetId(Sandpiper), GetId(Sandpiper, 2)), NERR_EQUIPPED_ITEM),
        ("of locked gear", static () => Craft(BetterGear, 1, GetId(Sandpiper, 1), GetId(Sandpiper, 2)), NERR_ITEM_LOCKED),
        ("of the same piece twice", static () => Craft(BetterGear, 1, GetId(Sandpiper, 2), GetId(Sandpiper, 2)), NERR_NOTHING_ITEM),
        ("of something else", static () => Craft(BetterGear, 1, GetId(Sandpiper, 2), GetId(Riverstone)), NERR_WORKSHOP_NOT_MEET_CONDIITION),
        ("of too little", static () => Craft(BetterGear, 1, GetId(Sandpiper, 2)), NERR_WORKSHOP_MATERIAL_COUNT_NOT_ENOUGH),
        ("of what it takes", static () => Craft(BetterGear, 1, GetId(Sandpiper, 2), GetId(Sandpiper, 3)), NERR_NONE),
        ("make a box to choose from", static () => Craft(WildfeatherOfTheMonth, 2, GetId(410051), GetId(410052)), NERR_NONE),
        ("make another this month", static () => Craft(WildfeatherOfTheMonth, 2, GetId(410053), GetId(410054)),
            NERR_WORKSHOP_ACCOUNT_LIMIT_OVER),
        ("choose what isn't in it", static () => ReadMail(200), NERR_BAD_PACKET_PARAM_VALUE),
        ("choose", static () => ReadMail(1), NERR_NONE),
        ("choose again", static () => ReadMail(1), NERR_NOTHING_MAIL),

        ("improve gear", static () => new sGAME_REQ_GEAR_ENCHANT { gearItem = GetWood(Riverstone) }, NERR_NONE),
        ("improve what was taken apart",
            static () => new sGAME_REQ_GEAR_ENCHANT { gearItem = new GEAR_SIMPLE_INFO { itemUniqueId = 99999 } }, NERR_NOTHING_ITEM),
        ("lift it to the next rank too early", static () => new sGAME_REQ_GEAR_UPGRADE { gearItem = GetWood(Riverstone) },
            NERR_WRONG_UPGRADE_TRY),
        ("hand levels on at a low rank",
            static () => new sGAME_REQ_GEAR_TRANSFER { targetGear = GetWood(Riverstone, 1), materialGear = GetWood(Riverstone) },
            NERR_WRONG_TRANSFER_TRY),
        ("fit what can't be fitted", static () => new sGAME_REQ_GEAR_FITTING { fittingGearItem = GetWood(Riverstone) },
            NERR_MAX_FITTING_LEVEL),
        ("use a ticket that isn't there", static () => new sGAME_REQ_GEAR_ENCHANT_INIT { targetGear = GetWood(Riverstone) },
            NERR_NOT_ENOUGH_TICKET),
        ("put a card in",
            static () => new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = GetId(BigBreath), equipGear = GetWood(Riverstone) },
            NERR_NONE),
        ("put it into another piece, too",
            static () => new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = GetId(BigBreath), equipGear = GetWood(Riverstone, 1) },
            NERR_ALREADY_EQUIP_ITEM),
        ("put a second one in",
            static () => new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = GetId(BigBreath, 1), equipGear = GetWood(Riverstone) },
            NERR_ALREADY_EQUIP_ITEM),
        ("use a card up that is in gear",
            static () => new sGAME_REQ_SKILL_CARD_ENCHANT
            {
                skillCardUniqueId = GetId(BigBreath, 1), materialCardUniqueId = GetId(BigBreath)
            },
            NERR_EQUIPPED_ITEM),
        ("feed a card to itself",
            static () => new sGAME_REQ_SKILL_CARD_ENCHANT
            {
                skillCardUniqueId = GetId(BigBreath, 1), materialCardUniqueId = GetId(BigBreath, 1)
            },
            NERR_WRONG_ENCHANT_TRY),
        ("feed it another", static () =>
            new sGAME_REQ_SKILL_CARD_ENCHANT { skillCardUniqueId = GetId(BigBreath), materialCardUniqueId = GetId(BigBreath, 1) },
            NERR_NONE),
        ("lock a card", static () => new sGAME_REQ_SKILL_CARD_LOCK { skillCardUniqueId = GetId(BigBreath, 1) }, NERR_NONE),
        ("sell a locked card", static () => new sGAME_REQ_SKILL_CARD_DESTROY { skillCardItems = [GetId(BigBreath, 1)] }, NERR_ITEM_LOCKED),
        ("take gear apart with a card in it", static () => TakeApart(GetId(Riverstone)), NERR_NONE),
        ("sell the card", static () => new sGAME_REQ_SKILL_CARD_DESTROY { skillCardItems = [GetId(BigBreath)] }, NERR_NONE),
        ("sell a mountain of scrolls",
            static () => new sGAME_REQ_GEAR_SCROLL_SELL { itemUniqueId = GetId(420008), itemSellCount = 400_000 },
            NERR_NONE),
        ("swap more parts than there can be",
            static () => new sGAME_REQ_GEAR_PIECE_EXCHANGE { gearPieceId = 430002, ExchangeCount = int.MaxValue }, NERR_NOT_ENOUGH_ITEM),
        ("swap parts for less than nothing", static () => new sGAME_REQ_GEAR_PIECE_EXCHANGE { gearPieceId = 430002, ExchangeCount = -1 },
            NERR_BAD_PACKET_PARAM_VALUE),
        ("swap a mountain of parts", static () => new sGAME_REQ_GEAR_PIECE_EXCHANGE { gearPieceId = 430002, ExchangeCount = 110_000 },
            NERR_NONE),
        ("make room", static () => new sGAME_REQ_GEAR_SLOT_INCREMENT(), NERR_NONE),

        ("feed a caddie more than there is", static () => new sGAME_REQ_CADDIE_LEVEL_UP { itemUniqueId = GetId(Melon), itemCount = 9999 },
            NERR_NOT_ENOUGH_ITEM),
        ("feed it", static () => new sGAME_REQ_CADDIE_LEVEL_UP { itemUniqueId = GetId(Melon), itemCount = 3 }, NERR_NONE),
        ("practise", static () => new sGAME_REQ_CADDIE_STAT_UP { addStatPoint = [0, 1, 0, 0, 0] }, NERR_NONE),
        ("practise what it isn't good at", static () => new sGAME_REQ_CADDIE_STAT_UP { addStatPoint = [1, 0, 0, 0, 0] },
            NERR_BAD_PACKET_PARAM_VALUE),
        ("forget the practice", static () => new sGAME_REQ_CADDIE_STAT_RESET(), NERR_NONE),
        ("forget it again", static () => new sGAME_REQ_CADDIE_STAT_RESET(), NERR_BAD_PACKET_PARAM_VALUE),
        ("pick up a trick", static () => new sGAME_REQ_CADDIE_SKILL_ACTIVATE(), NERR_NONE),
        ("pick up another there", static () => new sGAME_REQ_CADDIE_SKILL_ACTIVATE(), NERR_ALREADY_ACTIVATE_SKILL),
        ("swap tricks without a ticket", static () => new sGAME_REQ_CADDIE_SKILL_RESET(), NERR_NOT_ENOUGH_TICKET),
        ("buy a ticket for it", static () => Buy(CaddieRethink), NERR_NONE),
        ("swap tricks", static () => new sGAME_REQ_CADDIE_SKILL_RESET(), NERR_NONE),
        ("learn without points", static () => new sGAME_REQ_CHAR_SKILL_UPGRADE { groupId = 101, abilityId = 351010101 },
            NERR_NOT_ENOUGH_SKILL_POINT),
        ("let the wind decide too early", static () => new sGAME_REQ_CHAR_SKILL_UPGRADE { groupId = 131, abilityId = 351310101 },
            NERR_NOT_ENOUGH_LEVEL),
        ("forget what wasn't learned", static () => new sGAME_REQ_CHAR_SKILL_RESET(), NERR_BAD_PACKET_PARAM_VALUE),
        ("take the reward of a level too early", static () => new sGAME_REQ_LEVELUP_REWARD(), NERR_ALREADY_RECEIVE_ITEM),
        ("rise in rank too early", static () => new sGAME_REQ_CADDIE_EVOLUTION(), NERR_NOT_ENOUGH_LEVEL),
        ("buy a hat for a caddie who isn't there", static () => new sGAME_REQ_CADDIE_COSTUME_BUY { caddieCostumeId = [PaddlesHat] },
            NERR_UNABLE_EQUIP_ITEM),
        ("take a lesson", static () => new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = 101 }, NERR_NONE),
        ("be paid for it again", static () => new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = 101 }, NERR_NONE),
        ("be paid for a lesson that isn't given", static () => new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = 999 },
            NERR_BAD_PACKET_PARAM_VALUE),
        ("take the present for a level too early", static () => new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = 0 },
            NERR_BAD_PACKET_PARAM_VALUE),
        ("invite a caddie twice", static () => new sGAME_REQ_CADDIE_CREATE { slotIndex = 0, moneyType = (byte)eITEM_TYPE.CASH },
            NERR_BUY_REPURCHASE),
    ];

    [Fact]
    public void Game_and_server_agree_on_all_items_after_every_request()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        FillBag();
        CommonSteps.ReturnToLobby(pilot);
        CGacha.Instance.m_GachaType = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT;
        Possessions.ReloadFromServer(pilot);

        foreach ((string description, Func<AsyncSocketClass> request, eNETWORK_ERROR_MSG expected) in Steps)
        {
            string stateBefore = Possessions.Describe();
            Assert.Equal((description, expected), (description, Ask(request())));
            string stateAfter = Possessions.Describe();
            if (expected != NERR_NONE) Assert.Equal($"{description}\n{stateBefore}", $"{description}\n{stateAfter}");
            Possessions.ReloadFromServer(pilot);
            Assert.Equal($"{description}\n{Possessions.Describe()}", $"{description}\n{stateAfter}");
        }
    }

    /// <summary>A shop that is open at midnight requests the new day's boxes.</summary>
    [Fact]
    public void A_shop_stays_open_past_midnight()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 5, 1, 23, 59, 50).DBTIMESTAMP());
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.GACHA);
        pilot.WaitSilently("the shop opens", static () => UIWindowManager.Instance!.GetMenu<UI_GachaMode>() is not null);
        CCashShop.Instance.ForgetRotationGearBox();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 5, 2, 0, 0, 5).DBTIMESTAMP());
        pilot.WaitSilently("the season's boxes are known again", static () => CCashShop.Instance.RotationSeason is not null);
    }

    [Fact]
    public void A_season_box_explains_why_it_stays_closed()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.GACHA);
        pilot.WaitSilently("the shop knows the season's boxes", static () => UIWindowManager.Instance!.GetMenu<UI_GachaMode>() is not null
            && CCashShop.Instance.RotationSeason is not null);
        UI_GachaCrushPanel panel = UIWindowManager.Instance.GetMenu<UI_GachaMode>()!.Object.GetInChildren<UI_GachaCrushPanel>()!;
        panel.m_BoxTabs.Current = panel.m_BoxTabs.m_Tabs.Length - 1;
        panel.OnClickBuy(0);
        pilot.WaitSilently("the box shows its price", static () => GetSeasonPopup() is { m_EssencePriceText.text: "25" });
        GetSeasonPopup()!.OnClickBuy();
        Assert.Equal("Still missing: 25 x Gear Resin", GetToastText());
        CCashShop.Instance.ForgetRotationGearBox();
        panel.OnClickBuy(0);
        Assert.Equal(CTextData.GetText("SEASON_BOX_SHUT"), GetToastText());

        static UI_GachaRotationGearBoxPopup? GetSeasonPopup() => UIWindowManager.Instance!.GetPopup<UI_GachaRotationGearBoxPopup>();

        string GetToastText()
        {
            pilot.Step(3);
            return UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()!.m_Text.text;
        }
    }

    /// <summary>The answer to a purchase contains the remaining money, which includes the prize.</summary>
    [Fact]
    public void A_prize_that_is_taken_just_before_a_purchase_is_counted_once()
    {
        const int FirstLook = 301;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CChallengeMissionInfo mission = MissionManager.Instance[eMISSION_LIST.CHALLENGE].Find(FirstLook)!;
        Network.GAME_REQ_MISSION_APPROACH_PROGRESS(eAPPROACH_MISSION.CADDIE);
        pilot.WaitSilently("the caddies are seen", () => mission.Status == DAILY_MISSION_REWARD_STATUS.CLEAR_MISSION);
        uint gemsBefore = PlayerMoney.Gems;
        CCashShopItemData offer = CCashShop.Instance.GetShopItems(eITEM_TAB.PRODUCT_GOLD)
            .First(static offer => offer.m_needType == eITEM_TYPE.CASH);
        bool isBought = false;
        Network.ClaimMission(mission);
        Network.GAME_REQ_SHOP_BUY(offer, 1).Await(() => isBought = true);
        pilot.WaitSilently("both are answered", () => isBought && mission.Status != DAILY_MISSION_REWARD_STATUS.CLEAR_MISSION);
        Assert.Equal(gemsBefore + (uint)mission.rewardValue - (uint)offer.m_itemCost, PlayerMoney.Gems);
    }

    [Fact]
    public void Mailed_packages_run_one_after_the_other_and_block_no_other_letter()
    {
        const int Breakfasts = 496201;
        const eMAIL_CONTENT_ID Gift = eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.SendMail((Gift, eITEM_TYPE.PERIOD, 1, Breakfasts), (Gift, eITEM_TYPE.PERIOD, 1, Breakfasts),
            (Gift, eITEM_TYPE.CUPIN_KEY, 10, 0),
            (Gift, eITEM_TYPE.CUPIN_KEY, 20, 0));
        CommonSteps.ReturnToLobby(pilot);
        MailManager mails = MailManager.Instance;
        MAIL_INFO[] GetLetters(eITEM_TYPE kind) => [.. mails.GetMailDic().Values.Where(mail => mail.attachType == (byte)kind)];
        mails.RequestIfStale();
        pilot.WaitSilently("the letters come", () => GetLetters(eITEM_TYPE.PERIOD).Length == 2);
        mails.ReceiveAll([.. GetLetters(eITEM_TYPE.PERIOD), GetLetters(eITEM_TYPE.CUPIN_KEY)[0]]);
        pilot.WaitSilently("the package pays", () => PaidPackages.Instance.IsPaying(Breakfasts)
            && GetLetters(eITEM_TYPE.CUPIN_KEY).Length == 1);
        mails.ReceiveAll([.. GetLetters(eITEM_TYPE.PERIOD), .. GetLetters(eITEM_TYPE.CUPIN_KEY)]);
        pilot.WaitSilently("the other present is taken", () => GetLetters(eITEM_TYPE.CUPIN_KEY).Length == 0);
        Assert.Single(GetLetters(eITEM_TYPE.PERIOD));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void An_outfit_from_the_reels_waits_in_the_mailbox()
    {
        const int ClothesTicket = 460003;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.GiveItems((eITEM_TYPE.TICKET, 9, ClothesTicket));
        CommonSteps.ReturnToLobby(pilot);
        CostumeSlotMachineManager reels = CostumeSlotMachineManager.Instance;
        Network.GAME_REQ_COSTUME_SLOT_MACHINE_SELECT(ItemManager.Instance.GetCostumeSlotMachineData(eCHAR_TYPE.D01)!.slotMachineId);
        pilot.WaitSilently("the reels are started", () => reels.m_CostumeSlotMachineInfo.slotMachineId > 0);
        Network.GAME_REQ_COSTUME_SLOT_MACHINE_GACHA(reels.m_CostumeSlotMachineInfo.slotMachineId, reels.m_CostumeSlotMachineInfo.spinCount);
        pilot.WaitSilently("an outfit is drawn", () => reels.m_CostumeSlotMachineInfo.clothesCostumeID > 0);
        int costumeId = reels.m_CostumeSlotMachineInfo.clothesCostumeID;
        int owned = Inventory.CountCostume(costumeId);
        Network.GAME_REQ_COSTUME_SLOT_MACHINE_REWARD(reels.m_CostumeSlotMachineInfo);
        pilot.WaitSilently("its letters are there", () => OutfitMails.Length == 4);
        Assert.Equal(owned, Inventory.CountCostume(costumeId));
        MailManager.Instance.Receive(OutfitMails);
        pilot.WaitSilently("the outfit is in the bag", () => Inventory.CountCostume(costumeId) > owned);
        Assert.Empty(pilot.Errors);
    }

    static (long, byte)[] OutfitMails => [.. MailManager.Instance.GetMailDic().Values
        .Where(static mail => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_COSTUME_SLOT_MACHINE)
        .Select(static mail => (mail.mailUniqueId, (byte)0))];

    /// <summary>Makes the player rich while the game is closed, with a full bag.</summary>
    void FillBag() => pilot.GiveItems((eITEM_TYPE.GOLD, 100_000, 0), (eITEM_TYPE.GEAR, 3, Sandpiper), (eITEM_TYPE.GEAR, 1, 410051),
        (eITEM_TYPE.GEAR, 1, 410052), (eITEM_TYPE.GEAR, 1, 410053), (eITEM_TYPE.GEAR, 1, 410054), (eITEM_TYPE.GEAR, 193, Riverstone),
        (eITEM_TYPE.GEAR_SCROLL, 400_009, 420008), (eITEM_TYPE.GEAR_PIECE, 600_100, 430001), (eITEM_TYPE.SKILL_CARD, 3, BigBreath),
        (eITEM_TYPE.COSTUME, 4, BlueCap), (eITEM_TYPE.COSTUME_PIECE, 4, Fabric), (eITEM_TYPE.GEAR_SCROLL, 3, SewingKit));

    eNETWORK_ERROR_MSG Ask(AsyncSocketClass request)
    {
        eNETWORK_ERROR_MSG? answer = null;
        var errorTrigger = new PacketErrorTrigger();
        errorTrigger = new PacketErrorTrigger(() => answer = (eNETWORK_ERROR_MSG)errorTrigger.ErrorCode);
        using (TriggerSequenceHandle sequence = Network.mSeqProcess.BeginTriggerSequence(errorTrigger)!)
            sequence.PushBackTrigger(MessageCatalog.AnswerTo(MessageCatalog.GetId(request))!.Value, () => answer = NERR_NONE);
        // these methods remember what was requested
        if (request is sGAME_REQ_ITEM_LOCK lockRequest)
            Network.GAME_REQ_ITEM_LOCK(lockRequest.type, lockRequest.itemUniqueID, lockRequest.isLock != 0);
        else if (request is sGAME_REQ_COSTUME_COMBINE combineRequest)
            Network.GAME_REQ_COSTUME_COMBINE(combineRequest.combineCostumeList, combineRequest.combineCostumePieceList,
                combineRequest.combineType);
        else if (request is sGAME_REQ_STUDY_MODE_ROUND_CLEAR lessonRequest) Network.GAME_REQ_STUDY_MODE_ROUND_CLEAR(lessonRequest.ruleId);
        else Network.Send(request);
        pilot.WaitSilently("the server answers", () => answer is not null);
        WaitForNotices();
        UIWindowManager.Instance!.GetPopupInfo(UIWindowBase.EnumUIWindowType.systemPopup)
            .CloseAll(isForceDestroy: true, isAnimationSkip: true);
        UIWindowManager.Instance.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup)
            .CloseAll(isForceDestroy: true, isAnimationSkip: true);
        return answer!.Value;
    }

    /// <summary>
    /// Waits for everything that the server has sent. Letters may come after an answer, and the next answer comes after the letters.
    /// </summary>
    void WaitForNotices()
    {
        bool hasAnswer = false;
        Network.ForgetInformation();
        Network.networkInfoHelper.RequestInfos([GAME_REQ_WORKSHOP_INFO], () => hasAnswer = true);
        pilot.WaitSilently("the server has sent everything", () => hasAnswer);
    }
}
