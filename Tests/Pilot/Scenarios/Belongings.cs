using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Opens a box, and does everything to gear and cards that can be done to them. After the next login, everything must be the same.
/// </summary>
sealed class Belongings : Scenario
{
    const int CardBox = 490009, Riverstone = 410021, Skylark = 410071, Stormglass = 410081, BigBreath = 440001;

    public override string Name => "belongings";

    public override string Summary => "a box, gear and cards: worn, improved, lifted, fitted, handed on, taken apart, sold and found again";

    static InventoryManager Bag => InventoryManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_Gear Menu => Windows.GetMenu<UI_Gear>()!;

    static ServerItemData Worn(ITEM_TYPE kind) => Bag.GetHaveItem(Bag.GetEquipServerIdx(eCHAR_TYPE.D01, kind));

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Give((eITEM_TYPE.GOLD, 300_000, 0), (eITEM_TYPE.CASH, 500, 0), (eITEM_TYPE.GEAR, 2, Riverstone),
            (eITEM_TYPE.GEAR, 2, Skylark), (eITEM_TYPE.GEAR, 1, Stormglass), (eITEM_TYPE.GEAR, 1, 410033), (eITEM_TYPE.GEAR, 1, 410094),
            (eITEM_TYPE.GEAR_PIECE, 400, 430001), (eITEM_TYPE.GEAR_PIECE, 200, 430002), (eITEM_TYPE.GEAR_PIECE, 30, 430003),
            (eITEM_TYPE.GEAR_SCROLL, 10, 420001), (eITEM_TYPE.GEAR_SCROLL, 10, 420003),
            (eITEM_TYPE.SKILL_CARD, 3, BigBreath), (eITEM_TYPE.TICKET, 2, 460004));
        Newcomer.ReturnToLobby(pilot);

        OpenBox(pilot);
        pilot.Tap("OnClickGearManage");
        pilot.Until("the bag opens", static () => Windows.GetMenu<UI_Gear>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("bag");
        PutOn(pilot);
        Improve(pilot);
        Fit(pilot);
        HandOn(pilot);
        PutCardIn(pilot);
        FeedCard(pilot);
        ClearOut(pilot);
        KeepCards(pilot);
        Swap(pilot);
        UseTicket(pilot);
        LookAround(pilot);
        Craft(pilot);

        string before = Tell();
        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        if (Tell() != before) throw new PilotFault($"Overnight\n{before}\nbecame\n{Tell()}");
        return $"wears a wood of rank {Worn(ITEM_TYPE.WOOD).rank}, {Bag.GetHaveItemDic().Count} things";
    }

    static void OpenBox(GamePilot pilot)
    {
        int cards = Bag.GetSkillCardItemCount();
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(CardBox)!, 1);
        pilot.Until("there is a card in the box", () => Bag.GetSkillCardItemCount() > cards);
        pilot.Seconds(0.5f);
        UI_GachaResult opened = Windows.GetPopup<UI_GachaResult>()!;
        opened.OnClose();
        pilot.TurnGoldenCards();
        opened.OnClose();
        pilot.Seconds(0.7f);
    }

    static void Pick(GamePilot pilot, int item)
    {
        ServerItemData thing = Bag.GetHaveItemDic().Values.First(owned => owned.table_idx == item && owned.IsFree);
        Menu.m_GearList.m_Tiles.Touched(thing);
        pilot.Seconds(0.3f);
    }

    static void CloseResult(GamePilot pilot)
    {
        pilot.Until("the result is shown", static () => Windows.GetPopup<UI_GearResult>() is not null);
        pilot.Seconds(1f);
        Windows.GetPopup<UI_GearResult>()!.OnClose(); // players don't wait until all stats have counted up
        pilot.Seconds(1.1f);
        pilot.Picture("result");
        Windows.GetPopup<UI_GearResult>()!.OnClose();
        pilot.Until("the result is closed", static () => Windows.GetPopup<UI_GearResult>() is null);
        pilot.Seconds(1.5f);
        if (Windows.GetPopup<UI_ConditionPackageNormalPopup>() is not { } offer) return;
        offer.OnClose(); // all this work may have earned an offer
        pilot.Seconds(0.5f);
    }

    static void Confirm(GamePilot pilot)
    {
        pilot.Until("a question is shown", static () => Windows.MostSignificantPopup is UIMessageBoxOK or GearConfirmPopup);
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickConfirm");
    }

    static void PutOn(GamePilot pilot)
    {
        Pick(pilot, Riverstone);
        pilot.Picture("riverstone");
        pilot.Tap("OnClickEquip");
        pilot.Until("the wood is worn", static () => Worn(ITEM_TYPE.WOOD).table_idx == Riverstone);
        pilot.Seconds(1f);
        pilot.Picture("worn");
    }

    /// <summary>Improves the worn wood to the last level, and then to the next rank.</summary>
    static void Improve(GamePilot pilot)
    {
        pilot.Tap("OnClickEquip"); // the worn piece is improved
        pilot.Until("the window for improvements opens", static () => Windows.GetPopup<UI_GearEnchant>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("improve");
        while (!Worn(ITEM_TYPE.WOOD).IsMaxEnchant())
        {
            int level = Worn(ITEM_TYPE.WOOD).enchant_count;
            pilot.Tap("OnClickEnchant");
            pilot.Until("the gear has another level", () => Worn(ITEM_TYPE.WOOD).enchant_count > level);
            CloseResult(pilot);
        }
        pilot.Until("the window for improvements closes", static () => Windows.GetPopup<UI_GearEnchant>() is null);
        pilot.Seconds(2f);
        pilot.Picture("last-level");
        pilot.Tap("OnClickEquip");
        pilot.Until("the next rank is offered", static () => Windows.GetPopup<UI_GearUpgrade>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("next-rank");
        pilot.Tap("OnClickUpgrade");
        pilot.Until("the wood has another rank", static () => Worn(ITEM_TYPE.WOOD).rank == (int)eITEM_RANK.PREMIUM);
        CloseResult(pilot);
        pilot.Picture("lifted");
    }

    /// <summary>Only gear of a high level can be fitted.</summary>
    static void Fit(GamePilot pilot)
    {
        Pick(pilot, Skylark);
        ServerItemData gear = Bag.GetHaveItemDic().Values.First(static owned => owned.table_idx == Skylark);
        while (gear.enchant_count < ItemManager.Instance.GearDefine.gearFittingLimitEnchantLevel)
        {
            int level = gear.enchant_count;
            CNetwork.Instance.GAME_REQ_GEAR_ENCHANT(Bag.GetSimpleGearInfo(gear.server_idx));
            pilot.Until("the gear has another level", () => gear.enchant_count > level);
            CloseQuietly(pilot);
        }
        Menu.OnClickFitting(gear.server_idx);
        pilot.Until("the window for fittings opens", static () => Windows.GetPopup<UI_GearFitting>() is not null);
        pilot.Seconds(0.7f);
        pilot.Tap("FaceD01");
        pilot.Tap("WithLuck");
        pilot.Seconds(0.3f);
        pilot.Picture("fitting");
        pilot.Tap("OnClickFitting");
        Confirm(pilot);
        pilot.Until("the gear is fitted", () => gear.fitting_count == 1);
        pilot.Seconds(1f);
        pilot.Picture("being-fitted");
        CloseResult(pilot);
        Windows.GetPopup<UI_GearFitting>()!.OnClose();
        pilot.Seconds(0.5f);
    }

    static void CloseQuietly(GamePilot pilot)
    {
        pilot.Until("the result is shown", static () => Windows.GetPopup<UI_GearResult>() is { Alpha: 1f });
        pilot.Step(3);
        Windows.GetPopup<UI_GearResult>()!.OnClose();
        pilot.Seconds(1.1f);
        Windows.GetPopup<UI_GearResult>()!.OnClose();
        pilot.Until("the result is closed", static () => Windows.GetPopup<UI_GearResult>() is null);
    }

    static void HandOn(GamePilot pilot)
    {
        ServerItemData taker = Bag.GetHaveItemDic().Values.First(static owned => owned.table_idx == Stormglass);
        Menu.OnClickEnchant(taker.server_idx);
        pilot.Until("the window for improvements opens", static () => Windows.GetPopup<UI_GearEnchant>() is not null);
        pilot.Seconds(0.7f);
        pilot.Tap("TabHandOn");
        pilot.Seconds(0.3f);
        pilot.Picture("hand-on-empty");
        pilot.Tap("OnClickSelectTransferMat");
        pilot.Until("pieces are offered", static () => Windows.MostSignificantPopup is UI_GearSelect);
        pilot.Seconds(0.7f);
        Windows.MostSignificantPopup!.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Seconds(0.3f);
        pilot.Picture("hand-on-pick");
        pilot.Tap("OnClickOK");
        pilot.Seconds(0.7f);
        pilot.Picture("hand-on");
        pilot.Tap("OnClickTransfer");
        Confirm(pilot);
        pilot.Until("the levels are transferred", () => taker.enchant_count >= 10 && taker.fitting_count == 1);
        CloseResult(pilot);
        pilot.Until("ten levels have earned an offer",
            static () => ConditionPackageManager.Instance.CheckShowConditionPackageList().Count > 0);
        pilot.Seconds(0.5f);
        Windows.GetPopup<UI_ConditionPackageNormalPopup>()?.OnClose(); // otherwise it would open under the next touch
        pilot.Seconds(0.5f);
    }

    static void PutCardIn(GamePilot pilot)
    {
        Pick(pilot, Stormglass);
        pilot.Tap("OnClickEquip");
        pilot.Until("the wood is worn", static () => Worn(ITEM_TYPE.WOOD).table_idx == Stormglass);
        pilot.Seconds(1f);
        pilot.Picture("glow");
        Menu.ShowSkillCardEquipSelect(Worn(ITEM_TYPE.WOOD).server_idx);
        pilot.Seconds(0.3f);
        pilot.Tap("TabGear"); // goes back to the gear instead
        pilot.Seconds(0.3f);
        if (Menu.m_GearList.Things.Count == 0) throw new PilotFault("The list of gear is empty.");
        Menu.ShowSkillCardEquipSelect(Worn(ITEM_TYPE.WOOD).server_idx);
        pilot.Seconds(0.3f);
        Pick(pilot, BigBreath);
        pilot.Picture("pick-card");
        pilot.Tap("PutCardIn");
        pilot.Until("the card is in it", static () => Worn(ITEM_TYPE.WOOD).equip_skillcard_slot != 0);
        pilot.Seconds(0.5f);
        pilot.Picture("card-in");
    }

    static void FeedCard(GamePilot pilot)
    {
        pilot.Tap("TabCards");
        pilot.Seconds(0.3f);
        Pick(pilot, BigBreath);
        pilot.Picture("cards");
        pilot.Tap("OnClickEnchantCard");
        pilot.Seconds(0.5f);
        Menu.m_SkillCardEnchantPanel.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Seconds(0.3f);
        pilot.Picture("feed-card");
        int cards = Bag.GetSkillCardItemCount();
        pilot.Tap("OnClickEnchat");
        Confirm(pilot);
        pilot.Until("the other card is used up", () => Bag.GetSkillCardItemCount() < cards);
        CloseResult(pilot);
        if (Menu.GetState() != eGEAR_STATE.MAIN) Menu.OnClickCloseMode();
        pilot.Seconds(0.5f);
    }

    static void ClearOut(GamePilot pilot)
    {
        pilot.Tap("TabGear");
        pilot.Tap("OnClickGearSell");
        pilot.Seconds(0.5f);
        pilot.Tap("PickMany");
        pilot.Seconds(0.3f);
        pilot.Picture("tick-many");
        pilot.Tap("TickThem");
        pilot.Seconds(0.3f);
        pilot.Picture("clear-out");
        int gear = Bag.GetGearItemCount();
        pilot.Tap("TakeThemApart");
        pilot.Until("they are gone", () => Bag.GetGearItemCount() < gear);
        pilot.Seconds(0.2f);
        pilot.Picture("hammer");
        // takes longer with more parts than usual
        pilot.Until("the parts are shown", static () => Windows.GetPopup<UI_GearSellResult>() is not null);
        pilot.Seconds(1.3f);
        pilot.Picture("parts");
        Windows.GetPopup<UI_GearSellResult>()!.OnClose();
        pilot.Seconds(0.5f);
        Menu.OnClickCloseMode();
    }

    /// <summary>Cards must not be taken apart without a question.</summary>
    static void KeepCards(GamePilot pilot)
    {
        pilot.Tap("TabCards");
        pilot.Tap("OnClickGearSell");
        pilot.Seconds(0.5f);
        pilot.Tap("PickMany");
        pilot.Seconds(0.3f);
        pilot.Picture("tick-cards");
        pilot.Tap("PickMany");
        Menu.m_SellPanel.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Tap("TakeThemApart");
        pilot.Until("a question is shown", static () => Windows.GetPopup<UI_SkillCardSellMessageBox>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("cards-asked");
        Windows.GetPopup<UI_SkillCardSellMessageBox>()!.OnClose();
        pilot.Seconds(0.5f);
        Menu.OnClickCloseMode();
    }

    static void Swap(GamePilot pilot)
    {
        pilot.Tap("TabThings");
        pilot.Seconds(0.3f);
        Pick(pilot, 430001);
        pilot.Picture("things");
        int parts = Bag.GetHaveItemByTableId(430002).Count;
        pilot.Tap("SwapParts");
        pilot.Until("parts are swapped here", static () => Windows.GetPopup<UI_GearPieceExchange>() is not null);
        pilot.Seconds(0.7f);
        pilot.Tap("OnClickPlus");
        pilot.Picture("swap");
        pilot.Tap("OnClickExchange");
        pilot.Until("there are better parts", () => Bag.GetHaveItemByTableId(430002).Count == parts + 2);
        pilot.Seconds(0.7f);
        int scrolls = Bag.GetHaveItemByTableId(420001).Count;
        Pick(pilot, 420001);
        pilot.Tap("OnClickSellThing");
        pilot.Until("scrolls are sold here", static () => Windows.GetPopup<UI_GearScrollSell>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("sell");
        pilot.Tap("OnClickSell");
        pilot.Until("one is sold", () => Bag.GetHaveItemByTableId(420001).Count == scrolls - 1);
        pilot.Seconds(0.7f);
        pilot.Picture("sold");
        pilot.Seconds(0.7f);
    }

    static void UseTicket(GamePilot pilot)
    {
        Pick(pilot, 460004);
        pilot.Tap("OnClickUse");
        pilot.Until("the ticket asks for gear", static () => Windows.GetPopup<UI_GearReset>() is not null);
        pilot.Seconds(0.7f);
        pilot.Tap("OnClickGearSelect");
        pilot.Until("pieces are offered", static () => Windows.MostSignificantPopup is UI_GearSelect);
        pilot.Seconds(0.7f);
        Windows.MostSignificantPopup!.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Tap("OnClickOK");
        pilot.Seconds(0.7f);
        pilot.Picture("ticket");
        pilot.Tap("OnClickReset");
        Confirm(pilot);
        pilot.Until("the ticket is used", static () => Bag.GetHaveTicketCount(460004) == 1);
        CloseResult(pilot);
        pilot.Picture("drawn-anew");
        if (!Menu.m_GearInfoPopup.Object.Active) throw new PilotFault("The ticket is shown instead of the gear.");
        UseAnother(pilot);
    }

    /// <summary>Starts from the piece itself, which doesn't have to be picked again.</summary>
    static void UseAnother(GamePilot pilot)
    {
        pilot.Tap("ChangeOptions");
        pilot.Until("the bag tells what came on top", static () => Windows.GetPopup<UI_GearOptionChange>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("came-on-top");
        pilot.Tap("OnClickSelect");
        pilot.Until("tickets are offered", static () => Windows.GetPopup<UI_GearOptionSelect>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("tickets");
        pilot.Tap("UseTicket");
        pilot.Until("the ticket is for the piece",
            static () => Windows.GetPopup<UI_GearReset>() is { m_BtnReset.m_Button.Interactable: true });
        pilot.Seconds(0.7f);
        Windows.GetPopup<UI_GearReset>()!.OnClose();
        pilot.Seconds(0.5f);
    }

    static void LookAround(GamePilot pilot)
    {
        pilot.Tap("TabGear");
        pilot.Seconds(0.3f);
        pilot.Tap("OnClickSimulateBtn");
        pilot.Until("stats can be tried", static () => Windows.GetPopup<UI_GearSimulation>() is not null);
        pilot.Seconds(0.7f);
        UI_GearSimulation trial = Windows.GetPopup<UI_GearSimulation>()!;
        trial.m_Sliders[0].Value += 30f;
        pilot.Seconds(0.2f);
        pilot.Picture("trial");
        trial.OnClose();
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickGearBook");
        pilot.Until("the book opens", static () => Windows.GetPopup<UI_GachaGearSetPopup>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("book");
        pilot.Tap("OnClickGuide");
        UI_GachaGearSetTip guide = Windows.GetPopup<UI_GachaGearSetPopup>()!.gachaGearSetTip;
        while (guide.Object.Active)
        {
            pilot.Seconds(0.3f);
            pilot.Picture($"book-{guide.CurIndex + 1}");
            pilot.Tap(guide.CurIndex < guide.MaxIndex ? "NextTip" : "LastTipRead");
        }
        Windows.GetPopup<UI_GachaGearSetPopup>()!.OnClose();
        pilot.Seconds(0.5f);
        var owner = new FriendCharacterProfile
        {
            charType = eCHAR_TYPE.D02, equipWoodItemId = Skylark, equipIronItemId = Skylark + 1, equipWedgeItemId = Skylark + 2,
            equipWoodEnchant = 3, equipWoodTotalAbt = [160, 0, 80, 0, 0], equipWoodSkillCard = [0, 10, 0, 0, 0, BigBreath, 1],
        };
        UIPopupBase told = Windows.ShowChattingPopup(PathData.UI_PREFAB_PATH, nameof(UI_PopupNoticeItemInfo),
            new Metadata { { "owner", owner }, { "gearType", ITEM_TYPE.WOOD } })!;
        pilot.Seconds(0.7f);
        pilot.Picture("somebody-else");
        told.OnClose();
        pilot.Seconds(0.5f);
        Menu.m_GearInfoPopup.OnClickDetailStat();
        pilot.Picture("points");
        Menu.m_GearInfoPopup.OnClickDetailStat();
        Menu.m_GearInfoPopup.m_SetItemInfo.OnClickSetItemInfoOnOff();
        pilot.Tap("SortBag");
        pilot.Picture("line");
        pilot.Tap("SortBag");
        pilot.Tap("OnClickExtendInventory");
        pilot.Until("more room is offered", static () => Windows.GetPopup<UI_GearMaxExpendPopup>() is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("room");
        pilot.Tap("OnClickBuy");
        pilot.Until("there is more room", static () => ItemManager.Instance.GearSlotTableId == 2);
        pilot.Seconds(0.5f);
        pilot.Tap("NextGolfer");
        pilot.Seconds(1.5f);
        pilot.Picture("next-golfer");
    }

    static void Craft(GamePilot pilot)
    {
        Windows.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.Until("the shed opens", static () => Windows.GetMenu<UI_WorkShop>() is not null);
        pilot.Seconds(1f);
        long[] pieces = [.. Bag.GetHaveItemDic().Values.Where(static gear => gear.itemInfo.IsGear() && gear.IsFree
            && gear.rank == (int)eITEM_RANK.PREMIUM)
            .Select(static gear => Bag.GetServerUniqueId(gear.server_idx)).Take(2)];
        int made = Bag.GetHaveItemDic().Count;
        CNetwork.Instance.GAME_REQ_WORKSHOP_CRAFTING(1, [.. pieces.Select(static (piece, i) => new WORKSHOP_CONDITION_ITEM_INFO
        {
            conditionGroupID = 1, conditionSubGroupID = i + 1, iteminfo = new ITEM_SIMPLE_INFO { itemUniqueId = piece },
        })]);
        pilot.Until("a piece is made of two", () => Bag.GetHaveItemDic().Count == made - 1);
        pilot.Seconds(2.5f);
        pilot.Picture("made");
    }

    static string Tell()
    {
        long gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        return string.Join('\n', Bag.GetHaveItemDic().Values.OrderBy(static item => item.server_idx).Select(Tell)
            .Append($"{gold} gold, room {ItemManager.Instance.GearSlotCount}"));
    }

    static string Tell(ServerItemData item) =>
        $"{item.server_idx} {item.table_idx} x{item.Count} +{item.enchant_count} worn {item.equip_char_slot} "
        + $"fits {item.fitting_char_slot} in {item.equip_gear_slot} {string.Join(' ', item.gear_abt)}";
}
