using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Opens a box, and does everything to gear and cards that can be done to them. After the next login, everything must be the same.
/// </summary>
sealed class GearAndCards : Scenario
{
    const int CardBox = 490009, Riverstone = 410021, Skylark = 410071, Stormglass = 410081, BigBreath = 440001;

    public override string Name => "belongings";

    public override string Summary => "a box, gear and cards: worn, improved, lifted, fitted, handed on, taken apart, sold and found again";

    static InventoryManager Inventory => InventoryManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_Gear Menu => Windows.GetMenu<UI_Gear>()!;

    static ServerItemData GetWornGear(ITEM_TYPE kind) => Inventory.GetHaveItem(Inventory.GetEquipServerIdx(eCHAR_TYPE.D01, kind));

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.GiveItems((eITEM_TYPE.GOLD, 300_000, 0), (eITEM_TYPE.CASH, 500, 0), (eITEM_TYPE.GEAR, 2, Riverstone),
            (eITEM_TYPE.GEAR, 2, Skylark), (eITEM_TYPE.GEAR, 1, Stormglass), (eITEM_TYPE.GEAR, 1, 410033), (eITEM_TYPE.GEAR, 1, 410094),
            (eITEM_TYPE.GEAR_PIECE, 400, 430001), (eITEM_TYPE.GEAR_PIECE, 200, 430002), (eITEM_TYPE.GEAR_PIECE, 30, 430003),
            (eITEM_TYPE.GEAR_SCROLL, 10, 420001), (eITEM_TYPE.GEAR_SCROLL, 10, 420003),
            (eITEM_TYPE.SKILL_CARD, 3, BigBreath), (eITEM_TYPE.TICKET, 2, 460004));
        CommonSteps.ReturnToLobby(pilot);

        OpenBox(pilot);
        pilot.Tap("OnClickGearManage");
        pilot.WaitUntil("the bag opens", static () => Windows.GetMenu<UI_Gear>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("bag");
        PutOnWood(pilot);
        ImproveWood(pilot);
        FitGear(pilot);
        TransferLevels(pilot);
        PutCardIn(pilot);
        FeedCard(pilot);
        TakeGearApart(pilot);
        CancelSaleOfCard(pilot);
        SwapParts(pilot);
        UseTicket(pilot);
        VisitOtherWindows(pilot);
        CraftGear(pilot);

        string stateBefore = Describe();
        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        if (Describe() != stateBefore) throw new PilotException($"Overnight\n{stateBefore}\nbecame\n{Describe()}");
        return $"wears a wood of rank {GetWornGear(ITEM_TYPE.WOOD).rank}, {Inventory.GetHaveItemDic().Count} things";
    }

    static void OpenBox(GamePilot pilot)
    {
        int cardsBefore = Inventory.GetSkillCardItemCount();
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(CardBox)!, 1);
        pilot.WaitUntil("there is a card in the box", () => Inventory.GetSkillCardItemCount() > cardsBefore);
        pilot.WaitSeconds(0.5f);
        Windows.GetPopup<UI_GachaResult>()!.OnClose();
        pilot.CloseBox();
        pilot.WaitSeconds(0.7f);
    }

    static void SelectItem(GamePilot pilot, int item)
    {
        ServerItemData ownedItem = Inventory.GetHaveItemDic().Values.First(ownedItem => ownedItem.table_idx == item && ownedItem.IsFree);
        Menu.m_GearList.m_Tiles.Touched(ownedItem);
        pilot.WaitSeconds(0.3f);
    }

    static void CloseResult(GamePilot pilot)
    {
        pilot.WaitUntil("the result is shown", static () => Windows.GetPopup<UI_GearResult>() is not null);
        pilot.WaitSeconds(1f);
        Windows.GetPopup<UI_GearResult>()!.OnClose(); // players don't wait until all stats have counted up
        pilot.WaitSeconds(1.1f);
        pilot.TakePicture("result");
        Windows.GetPopup<UI_GearResult>()?.OnClose(); // the first click closes the window if nothing was left to count
        pilot.WaitUntil("the result is closed", static () => Windows.GetPopup<UI_GearResult>() is null);
        pilot.WaitSeconds(1.5f);
        if (Windows.GetPopup<UI_ConditionPackageNormalPopup>() is not { } offer) return;
        offer.OnClose(); // all this work may have earned an offer
        pilot.WaitSeconds(0.5f);
    }

    static void ConfirmQuestion(GamePilot pilot)
    {
        pilot.WaitUntil("a question is shown", static () => Windows.MostSignificantPopup is UIMessageBoxOK or GearConfirmPopup);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickConfirm");
    }

    static void PutOnWood(GamePilot pilot)
    {
        SelectItem(pilot, Riverstone);
        pilot.TakePicture("riverstone");
        pilot.Tap("OnClickEquip");
        pilot.WaitUntil("the wood is worn", static () => GetWornGear(ITEM_TYPE.WOOD).table_idx == Riverstone);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("worn");
    }

    /// <summary>Improves the worn wood to the last level, and then to the next rank.</summary>
    static void ImproveWood(GamePilot pilot)
    {
        pilot.Tap("OnClickEquip"); // the worn piece is improved
        pilot.WaitUntil("the window for improvements opens", static () => Windows.GetPopup<UI_GearEnchant>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("improve");
        while (!GetWornGear(ITEM_TYPE.WOOD).IsMaxEnchant())
        {
            int level = GetWornGear(ITEM_TYPE.WOOD).enchant_count;
            pilot.Tap("OnClickEnchant");
            pilot.WaitUntil("the gear has another level", () => GetWornGear(ITEM_TYPE.WOOD).enchant_count > level);
            CloseResult(pilot);
        }
        pilot.WaitUntil("the window for improvements closes", static () => Windows.GetPopup<UI_GearEnchant>() is null);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("last-level");
        pilot.Tap("OnClickEquip");
        pilot.WaitUntil("the next rank is offered", static () => Windows.GetPopup<UI_GearUpgrade>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("next-rank");
        pilot.Tap("OnClickUpgrade");
        pilot.WaitUntil("the wood has another rank", static () => GetWornGear(ITEM_TYPE.WOOD).rank == (int)eITEM_RANK.PREMIUM);
        CloseResult(pilot);
        pilot.TakePicture("lifted");
    }

    /// <summary>Only gear of a high level can be fitted.</summary>
    static void FitGear(GamePilot pilot)
    {
        SelectItem(pilot, Skylark);
        ServerItemData gear = Inventory.GetHaveItemDic().Values.First(static ownedItem => ownedItem.table_idx == Skylark);
        while (gear.enchant_count < ItemManager.Instance.GearDefine.gearFittingLimitEnchantLevel)
        {
            int level = gear.enchant_count;
            CNetwork.Instance.GAME_REQ_GEAR_ENCHANT(Inventory.GetSimpleGearInfo(gear.server_idx));
            pilot.WaitUntil("the gear has another level", () => gear.enchant_count > level);
            CloseResultSilently(pilot);
        }
        Menu.OnClickFitting(gear.server_idx);
        pilot.WaitUntil("the window for fittings opens", static () => Windows.GetPopup<UI_GearFitting>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.Tap("FaceD01");
        pilot.Tap("WithLuck");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("fitting");
        pilot.Tap("OnClickFitting");
        ConfirmQuestion(pilot);
        pilot.WaitUntil("the gear is fitted", () => gear.fitting_count == 1);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("being-fitted");
        CloseResult(pilot);
        Windows.GetPopup<UI_GearFitting>()!.OnClose();
        pilot.WaitSeconds(0.5f);
    }

    static void CloseResultSilently(GamePilot pilot)
    {
        pilot.WaitUntil("the result is shown", static () => Windows.GetPopup<UI_GearResult>() is { Alpha: 1f });
        pilot.Step(3);
        Windows.GetPopup<UI_GearResult>()!.OnClose();
        pilot.WaitSeconds(1.1f);
        Windows.GetPopup<UI_GearResult>()!.OnClose();
        pilot.WaitUntil("the result is closed", static () => Windows.GetPopup<UI_GearResult>() is null);
    }

    static void TransferLevels(GamePilot pilot)
    {
        ServerItemData recipient = Inventory.GetHaveItemDic().Values.First(static ownedItem => ownedItem.table_idx == Stormglass);
        Menu.OnClickEnchant(recipient.server_idx);
        pilot.WaitUntil("the window for improvements opens", static () => Windows.GetPopup<UI_GearEnchant>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.Tap("TabHandOn");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("hand-on-empty");
        pilot.Tap("OnClickSelectTransferMat");
        pilot.WaitUntil("pieces are offered", static () => Windows.MostSignificantPopup is UI_GearSelect);
        pilot.WaitSeconds(0.7f);
        Windows.MostSignificantPopup!.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("hand-on-pick");
        pilot.Tap("OnClickOK");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("hand-on");
        pilot.Tap("OnClickTransfer");
        ConfirmQuestion(pilot);
        pilot.WaitUntil("the levels are transferred", () => recipient.enchant_count >= 10 && recipient.fitting_count == 1);
        CloseResult(pilot);
        pilot.WaitUntil("ten levels have earned an offer",
            static () => ConditionPackageManager.Instance.CheckShowConditionPackageList().Count > 0);
        pilot.WaitSeconds(0.5f);
        Windows.GetPopup<UI_ConditionPackageNormalPopup>()?.OnClose(); // otherwise it would open under the next touch
        pilot.WaitSeconds(0.5f);
    }

    static void PutCardIn(GamePilot pilot)
    {
        SelectItem(pilot, Stormglass);
        pilot.Tap("OnClickEquip");
        pilot.WaitUntil("the wood is worn", static () => GetWornGear(ITEM_TYPE.WOOD).table_idx == Stormglass);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("glow");
        Menu.ShowSkillCardEquipSelect(GetWornGear(ITEM_TYPE.WOOD).server_idx);
        pilot.WaitSeconds(0.3f);
        pilot.Tap("TabGear"); // goes back to the gear instead
        pilot.WaitSeconds(0.3f);
        if (Menu.m_GearList.ListedItems.Count == 0) throw new PilotException("The list of gear is empty.");
        Menu.ShowSkillCardEquipSelect(GetWornGear(ITEM_TYPE.WOOD).server_idx);
        pilot.WaitSeconds(0.3f);
        SelectItem(pilot, BigBreath);
        pilot.TakePicture("pick-card");
        pilot.Tap("PutCardIn");
        pilot.WaitUntil("the card is in it", static () => GetWornGear(ITEM_TYPE.WOOD).equip_skillcard_slot != 0);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("card-in");
    }

    static void FeedCard(GamePilot pilot)
    {
        pilot.Tap("TabCards");
        pilot.WaitSeconds(0.3f);
        SelectItem(pilot, BigBreath);
        pilot.TakePicture("cards");
        pilot.Tap("OnClickEnchantCard");
        pilot.WaitSeconds(0.5f);
        Menu.m_SkillCardEnchantPanel.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("feed-card");
        int cardsBefore = Inventory.GetSkillCardItemCount();
        pilot.Tap("OnClickEnchat");
        ConfirmQuestion(pilot);
        pilot.WaitUntil("the other card is used up", () => Inventory.GetSkillCardItemCount() < cardsBefore);
        CloseResult(pilot);
        if (Menu.GetState() != eGEAR_STATE.MAIN) Menu.OnClickCloseMode();
        pilot.WaitSeconds(0.5f);
    }

    static void TakeGearApart(GamePilot pilot)
    {
        pilot.Tap("TabGear");
        pilot.Tap("OnClickGearSell");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("PickMany");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("tick-many");
        pilot.Tap("TickThem");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("clear-out");
        int gearBefore = Inventory.GetGearItemCount();
        pilot.Tap("TakeThemApart");
        pilot.WaitUntil("they are gone", () => Inventory.GetGearItemCount() < gearBefore);
        pilot.WaitSeconds(0.2f);
        pilot.TakePicture("hammer");
        // takes longer with more parts than usual
        pilot.WaitUntil("the parts are shown", static () => Windows.GetPopup<UI_GearSellResult>() is not null);
        pilot.WaitSeconds(1.3f);
        pilot.TakePicture("parts");
        Windows.GetPopup<UI_GearSellResult>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        Menu.OnClickCloseMode();
    }

    /// <summary>Cards must not be taken apart without a question.</summary>
    static void CancelSaleOfCard(GamePilot pilot)
    {
        pilot.Tap("TabCards");
        pilot.Tap("OnClickGearSell");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("PickMany");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("tick-cards");
        pilot.Tap("PickMany");
        Menu.m_SellPanel.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Tap("TakeThemApart");
        pilot.WaitUntil("a question is shown", static () => Windows.GetPopup<UI_SkillCardSellMessageBox>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("cards-asked");
        Windows.GetPopup<UI_SkillCardSellMessageBox>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        Menu.OnClickCloseMode();
    }

    static void SwapParts(GamePilot pilot)
    {
        pilot.Tap("TabThings");
        pilot.WaitSeconds(0.3f);
        SelectItem(pilot, 430001);
        pilot.TakePicture("things");
        int partsBefore = Inventory.GetHaveItemByTableId(430002).Count;
        pilot.Tap("SwapParts");
        pilot.WaitUntil("parts are swapped here", static () => Windows.GetPopup<UI_GearPieceExchange>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.Tap("OnClickPlus");
        pilot.TakePicture("swap");
        pilot.Tap("OnClickExchange");
        pilot.WaitUntil("there are better parts", () => Inventory.GetHaveItemByTableId(430002).Count == partsBefore + 2);
        pilot.WaitSeconds(0.7f);
        int scrollsBefore = Inventory.GetHaveItemByTableId(420001).Count;
        SelectItem(pilot, 420001);
        pilot.Tap("OnClickSellThing");
        pilot.WaitUntil("scrolls are sold here", static () => Windows.GetPopup<UI_GearScrollSell>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("sell");
        pilot.Tap("OnClickSell");
        pilot.WaitUntil("one is sold", () => Inventory.GetHaveItemByTableId(420001).Count == scrollsBefore - 1);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("sold");
        pilot.WaitSeconds(0.7f);
    }

    static void UseTicket(GamePilot pilot)
    {
        SelectItem(pilot, 460004);
        pilot.Tap("OnClickUse");
        pilot.WaitUntil("the ticket asks for gear", static () => Windows.GetPopup<UI_GearReset>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.Tap("OnClickGearSelect");
        pilot.WaitUntil("pieces are offered", static () => Windows.MostSignificantPopup is UI_GearSelect);
        pilot.WaitSeconds(0.7f);
        Windows.MostSignificantPopup!.Object.GetAllInChildren<UI_GearButton>()[0].OnClickGear();
        pilot.Tap("OnClickOK");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("ticket");
        pilot.Tap("OnClickReset");
        ConfirmQuestion(pilot);
        pilot.WaitUntil("the ticket is used", static () => Inventory.GetHaveTicketCount(460004) == 1);
        CloseResult(pilot);
        pilot.TakePicture("drawn-anew");
        if (!Menu.m_GearInfoPopup.Object.Active) throw new PilotException("The ticket is shown instead of the gear.");
        OfferAnotherTicket(pilot);
    }

    /// <summary>Starts from the piece itself, which doesn't have to be picked again.</summary>
    static void OfferAnotherTicket(GamePilot pilot)
    {
        pilot.Tap("ChangeOptions");
        pilot.WaitUntil("the bag tells what came on top", static () => Windows.GetPopup<UI_GearOptionChange>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("came-on-top");
        pilot.Tap("OnClickSelect");
        pilot.WaitUntil("tickets are offered", static () => Windows.GetPopup<UI_GearOptionSelect>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("tickets");
        pilot.Tap("UseTicket");
        pilot.WaitUntil("the ticket is for the piece",
            static () => Windows.GetPopup<UI_GearReset>() is { m_BtnReset.m_Button.Interactable: true });
        pilot.WaitSeconds(0.7f);
        Windows.GetPopup<UI_GearReset>()!.OnClose();
        pilot.WaitSeconds(0.5f);
    }

    static void VisitOtherWindows(GamePilot pilot)
    {
        pilot.Tap("TabGear");
        pilot.WaitSeconds(0.3f);
        pilot.Tap("OnClickSimulateBtn");
        pilot.WaitUntil("stats can be tried", static () => Windows.GetPopup<UI_GearSimulation>() is not null);
        pilot.WaitSeconds(0.7f);
        UI_GearSimulation simulation = Windows.GetPopup<UI_GearSimulation>()!;
        simulation.m_Sliders[0].Value += 30f;
        pilot.WaitSeconds(0.2f);
        pilot.TakePicture("trial");
        simulation.OnClose();
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickGearBook");
        pilot.WaitUntil("the book opens", static () => Windows.GetPopup<UI_GachaGearSetPopup>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("book");
        pilot.Tap("OnClickGuide");
        UI_GachaGearSetTip guide = Windows.GetPopup<UI_GachaGearSetPopup>()!.gachaGearSetTip;
        while (guide.Object.Active)
        {
            pilot.WaitSeconds(0.3f);
            pilot.TakePicture($"book-{guide.CurIndex + 1}");
            pilot.Tap(guide.CurIndex < guide.MaxIndex ? "NextTip" : "LastTipRead");
        }
        Windows.GetPopup<UI_GachaGearSetPopup>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        var owner = new FriendCharacterProfile
        {
            charType = eCHAR_TYPE.D02, equipWoodItemId = Skylark, equipIronItemId = Skylark + 1, equipWedgeItemId = Skylark + 2,
            equipWoodEnchant = 3, equipWoodTotalAbt = [160, 0, 80, 0, 0], equipWoodSkillCard = [0, 10, 0, 0, 0, BigBreath, 1],
        };
        UIPopupBase itemPopup = Windows.ShowChattingPopup(PathData.UI_PREFAB_PATH, nameof(UI_PopupNoticeItemInfo),
            new Metadata { { "owner", owner }, { "gearType", ITEM_TYPE.WOOD } })!;
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("somebody-else");
        itemPopup.OnClose();
        pilot.WaitSeconds(0.5f);
        Menu.m_GearInfoPopup.OnClickDetailStat();
        pilot.TakePicture("points");
        Menu.m_GearInfoPopup.OnClickDetailStat();
        Menu.m_GearInfoPopup.m_SetItemInfo.OnClickSetItemInfoOnOff();
        pilot.Tap("SortBag");
        pilot.TakePicture("line");
        pilot.Tap("SortBag");
        pilot.Tap("OnClickExtendInventory");
        pilot.WaitUntil("more room is offered", static () => Windows.GetPopup<UI_GearMaxExpendPopup>() is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("room");
        pilot.Tap("OnClickBuy");
        pilot.WaitUntil("there is more room", static () => ItemManager.Instance.GearSlotTableId == 2);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("NextGolfer");
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("next-golfer");
    }

    static void CraftGear(GamePilot pilot)
    {
        Windows.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.WaitUntil("the shed opens", static () => Windows.GetMenu<UI_WorkShop>() is not null);
        pilot.WaitSeconds(1f);
        long[] pieces = [.. Inventory.GetHaveItemDic().Values.Where(static gear => gear.itemInfo.IsGear() && gear.IsFree
            && gear.rank == (int)eITEM_RANK.PREMIUM)
            .Select(static gear => Inventory.GetServerUniqueId(gear.server_idx)).Take(2)];
        int itemCountBefore = Inventory.GetHaveItemDic().Count;
        CNetwork.Instance.GAME_REQ_WORKSHOP_CRAFTING(1, [.. pieces.Select(static (piece, i) => new WORKSHOP_CONDITION_ITEM_INFO
        {
            conditionGroupID = 1, conditionSubGroupID = i + 1, iteminfo = new ITEM_SIMPLE_INFO { itemUniqueId = piece },
        })]);
        pilot.WaitUntil("a piece is made of two", () => Inventory.GetHaveItemDic().Count == itemCountBefore - 1);
        pilot.WaitSeconds(2.5f);
        pilot.TakePicture("made");
    }

    static string Describe()
    {
        long gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        return string.Join('\n', Inventory.GetHaveItemDic().Values.OrderBy(static item => item.server_idx).Select(Describe)
            .Append($"{gold} gold, room {ItemManager.Instance.GearSlotCount}"));
    }

    static string Describe(ServerItemData item) =>
        $"{item.server_idx} {item.table_idx} x{item.Count} +{item.enchant_count} worn {item.equip_char_slot} "
        + $"fits {item.fitting_char_slot} in {item.equip_gear_slot} {string.Join(' ', item.gear_abt)}";
}
