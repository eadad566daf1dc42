/*
 * Sends requests for work on gear, such as enchanting, upgrading, fitting and taking apart, and
 * applies the answers. A typical handler stops if Accept refuses the answer, builds a GearResult
 * with the key of the gear, books the payment, removes what was used up and calls ApplyResult,
 * which stores the gear and then shows the result. The five reset handlers share ShowResetResult.
 * The key helpers and GearMenu also serve the handlers for equipment and skill cards.
 */
namespace Plumefrolic;

/// <content>Work on gear. The inventory is updated even if the bag isn't open to show the result.</content>
public sealed partial class CNetwork
{
    /// <summary>
    /// Looked up at each use and null without a window manager, so callers use ?. and keep changes
    /// to the inventory out of the menu calls.
    /// </summary>
    static UI_Gear? GearMenu => UIWindowManager.Instance?.GetMenu<UI_Gear>();

    public SentRequest GAME_REQ_GEAR_ENCHANT(GEAR_SIMPLE_INFO gear) => Send(new sGAME_REQ_GEAR_ENCHANT { gearItem = gear });

    public SentRequest GAME_REQ_GEAR_UPGRADE(GEAR_SIMPLE_INFO gear) => Send(new sGAME_REQ_GEAR_UPGRADE { gearItem = gear });

    /// <param name="material">Passes on all its improvements and is used up.</param>
    public SentRequest GAME_REQ_GEAR_TRANSFER(GEAR_SIMPLE_INFO target, GEAR_SIMPLE_INFO material) =>
        Send(new sGAME_REQ_GEAR_TRANSFER { targetGear = target, materialGear = material });

    /// <param name="material">Gear of the same set that is used up; null to pay the price for luck instead.</param>
    public SentRequest GAME_REQ_GEAR_FITTING(eCHAR_TYPE golfer, GEAR_SIMPLE_INFO gear, GEAR_SIMPLE_INFO? material) =>
        Send(new sGAME_REQ_GEAR_FITTING
        {
            fittingCharSlot = (byte)golfer, fittingGearItem = gear,
            selectGearItem = material ?? new GEAR_SIMPLE_INFO { gearType = eGEAR_TYPE.NONE },
        });

    public SentRequest GAME_REQ_GEAR_DESTROY(List<GEAR_SIMPLE_INFO> gearItems) =>
        Send(new sGAME_REQ_GEAR_DESTROY { gearItems = gearItems });

    public SentRequest GAME_REQ_GEAR_GRADE_BONUS_RESET(GEAR_SIMPLE_INFO gear) =>
        Send(new sGAME_REQ_GEAR_GRADE_BONUS_RESET { targetGear = gear });

    public SentRequest GAME_REQ_GEAR_ENCHANT_REDIST(GEAR_SIMPLE_INFO gear) => Send(new sGAME_REQ_GEAR_ENCHANT_REDIST { targetGear = gear });

    public SentRequest GAME_REQ_GEAR_ENCHANT_INIT(GEAR_SIMPLE_INFO gear) => Send(new sGAME_REQ_GEAR_ENCHANT_INIT { targetGear = gear });

    public SentRequest GAME_REQ_GEAR_FITTING_INIT(GEAR_SIMPLE_INFO gear) => Send(new sGAME_REQ_GEAR_FITTING_INIT { targetGear = gear });

    public SentRequest GAME_REQ_GEAR_FITTING_RESET(GEAR_SIMPLE_INFO gear, eCHAR_TYPE golfer) =>
        Send(new sGAME_REQ_GEAR_FITTING_RESET { targetGear = gear, fittingCharSlot = golfer });

    public SentRequest GAME_REQ_GEAR_PIECE_EXCHANGE(int gearPieceId, int count) =>
        Send(new sGAME_REQ_GEAR_PIECE_EXCHANGE { gearPieceId = gearPieceId, ExchangeCount = count });

    public SentRequest GAME_REQ_GEAR_SCROLL_SELL(long scroll, int count) =>
        Send(new sGAME_REQ_GEAR_SCROLL_SELL { itemUniqueId = scroll, itemSellCount = count });

    public SentRequest GAME_REQ_GEAR_SLOT_INCREMENT() => Send(new sGAME_REQ_GEAR_SLOT_INCREMENT());

    /// <summary>
    /// Finds the type through the item table, while the overload for GEAR_SIMPLE_INFO converts the
    /// gear type it carries. Both must give the same key for the same piece, or removing and
    /// updating would miss it.
    /// </summary>
    static ulong GetGearKey(GEARITEM gear) => InventoryManager.GetServerIndex(gear.itemUniqueId, Items.GetItem(gear.itemId).type);

    static ulong GetGearKey(GEAR_SIMPLE_INFO gear) => GetGearKey((byte)gear.gearType, gear.itemUniqueId);

    static ulong GetCardKey(long card) => InventoryManager.GetServerIndex(card, ITEM_TYPE.SKILL_CARD);

    void OnGameAnsGearEnchant(sGAME_ANS_GEAR_ENCHANT msg)
    {
        if (!Accept(msg)) return;
        var result = new GearResult(eGEAR_STATE.ENCHANT, GetGearKey(msg.enchantGear));
        Items.SetServerPaymentInfo(msg.paymentItems);
        ApplyResult(result, msg.enchantGear);
        // Read after ApplyResult, so that IsMaxEnchant judges the new level and not the one before
        // the enchant.
        ServerItemData gear = Inventory.GetHaveItem(result.ServerIndex);
        VexaSocialManager.Instance.IncrementAchievements(NAME_KEY.INTENSION_MANIA, NAME_KEY.INTENSION_EXPERT);
        if (gear.IsMaxEnchant()) AnnounceToEverybody(eNOTICE_TYPE.GEAR_ENCHANT, msg.enchantGear);
        // Both checks below get the same data: one is about reaching the maximum, the other about
        // the number of enchants.
        var achievement = new Metadata
        {
            { "Rank", (eITEM_RANK)msg.enchantGear.itemRank }, { "EnchantCount", msg.enchantGear.enchantCount },
            { "EnchantMax", gear.IsMaxEnchant() },
        };
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.GEAR_ENCHANT_MAX, achievement);
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.GEAR_ENCHANT_COUNT, achievement);
    }

    void OnGameAnsGearUpgrade(sGAME_ANS_GEAR_UPGRADE msg)
    {
        if (!Accept(msg)) return;
        Items.SetServerPaymentInfo(msg.paymentItems);
        // The old piece goes first, since removing gear frees the card in it. The card is linked
        // to the new piece only afterwards; the other way round, the removal could undo that link.
        Inventory.RemoveItem(GetGearKey(msg.deletedGear));
        var result = new GearResult(eGEAR_STATE.UPGRADE, GetGearKey(msg.resultGear));
        Inventory.SetServerGearItem(msg.resultGear, isNew: msg.resultGear.equipCharSlot == ServerItemData.NOBODY);
        // An id of 0 means that there is no card to carry over.
        if (msg.skillCardUniqueId > 0) Inventory.SetServerSkillCard(GetCardKey(msg.skillCardUniqueId), result.ServerIndex);
        ApplyResult(result, msg.resultGear);
        AnnounceToEverybody(eNOTICE_TYPE.GEAR_UPGRADE, msg.resultGear);
        var rank = (eITEM_RANK)msg.resultGear.itemRank;
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.GEAR_GET, new Metadata { { "Rank", rank } });
        CheckSetOffer(rank, result.ServerIndex);
    }

    /// <summary>
    /// Used after an upgrade and after putting on gear. SetEquip holds the inventory key of the
    /// piece, not its item id.
    /// </summary>
    static void CheckSetOffer(eITEM_RANK rank, ulong serverIndex) => Offers.CheckCondition(
        OPEN_CONDITION_CATEGORY.GEAR_SET_COMPLETE, new Metadata { { "Rank", rank }, { "SetEquip", serverIndex } });

    void OnGameAnsGearTransfer(sGAME_ANS_GEAR_TRANSFER msg)
    {
        if (!Accept(msg)) return;
        // The text about returned cards is made from the material while it is still in the
        // inventory. After RemoveItem below there would be no gear to read the card from.
        var result =
            new GearResult(eGEAR_STATE.TRANSFER,
                GetGearKey(msg.resultGear))
            { ReturnedCardsText = GearText.GetReturnedCardsText([Inventory.GetHaveItem(GetGearKey(msg.deletedGear))]) };
        Items.SetServerPaymentInfo(msg.paymentItems);
        Inventory.RemoveItem(GetGearKey(msg.deletedGear)); // this frees the card in it
        ApplyResult(result, msg.resultGear);
    }

    void OnGameAnsGearFitting(sGAME_ANS_GEAR_FITTING msg)
    {
        if (!Accept(msg)) return;
        var result = new GearResult(eGEAR_STATE.FITTING, GetGearKey(msg.fittingGear)) { IsBestPossible = msg.bestResult };
        Items.SetServerPaymentInfo(msg.paymentItems);
        // An id of 0 means that no second piece was used, as when the request was sent without
        // material, so there is nothing to remove.
        if (msg.selectGearItem.itemUniqueId > 0) Inventory.RemoveItem(GetGearKey(msg.selectGearItem));
        ApplyResult(result, msg.fittingGear);
    }

    /// <summary>Updates the inventory, and shows the result if the bag is open.</summary>
    static void ApplyResult(GearResult result, GEARITEM gear)
    {
        Inventory.SetServerGearItem(gear, isNew: false);
        GearMenu?.ShowResult(result);
    }

    /// <summary>Announces gear of high ranks to all players.</summary>
    static void AnnounceToEverybody(eNOTICE_TYPE notice, GEARITEM gear)
    {
        // The rank needed is decided by Chat, with the same GEAR_GET_UPGRADE setting for enchants
        // and upgrades.
        if (Chat.IsAnnounced(eCHAT_SERVER_NOTICE.GEAR_GET_UPGRADE, gear.itemRank))
            Web.GAME_REQ_CHAT_SERVER_NOTICE(notice, gear.itemId, gear.itemRank, gear);
    }

    void OnGameAnsGearGradeBonusReset(sGAME_ANS_GEAR_GRADE_BONUS_RESET msg)
    {
        if (Accept(msg))
            ShowResetResult(eTICKET_TYPE.GEAR_GRADE_BONUS_RESET, msg.resultGear, msg.ticketItemUniqueId, msg.remainTicketCount);
    }

    void OnGameAnsGearEnchantRedist(sGAME_ANS_GEAR_ENCHANT_REDIST msg)
    {
        if (Accept(msg)) ShowResetResult(eTICKET_TYPE.GEAR_ENCHANT_REDIST, msg.resultGear, msg.ticketItemUniqueId, msg.remainTicketCount);
    }

    void OnGameAnsGearEnchantInit(sGAME_ANS_GEAR_ENCHANT_INIT msg)
    {
        if (Accept(msg)) ShowResetResult(eTICKET_TYPE.GEAR_ENCHANT_INIT, msg.resultGear, msg.ticketItemUniqueId, msg.remainTicketCount);
    }

    void OnGameAnsGearFittingInit(sGAME_ANS_GEAR_FITTING_INIT msg)
    {
        if (Accept(msg)) ShowResetResult(eTICKET_TYPE.GEAR_FITTING_INIT, msg.resultGear, msg.ticketItemUniqueId, msg.remainTicketCount);
    }

    void OnGameAnsGearFittingReset(sGAME_ANS_GEAR_FITTING_RESET msg)
    {
        // Of the five resets, this one alone passes on whether the result is the best possible;
        // the others leave it false.
        if (Accept(msg))
            ShowResetResult(eTICKET_TYPE.GEAR_FITTING_RESET, msg.resultGear, msg.ticketItemUniqueId, msg.remainTicketCount, msg.bestResult);
    }

    /// <summary>
    /// The common end of all resets. The ticket count is the number left according to the server,
    /// so it is set and not reduced by one, and this happens before the result is shown.
    /// </summary>
    static void ShowResetResult(eTICKET_TYPE ticket, GEARITEM gear, long ticketUniqueId, int remainingCount, bool isBest = false)
    {
        var result = new GearResult(eGEAR_STATE.RESET, GetGearKey(gear)) { Ticket = ticket, IsBestPossible = isBest };
        Inventory.SetCount(InventoryManager.GetServerIndex(ticketUniqueId, ITEM_TYPE.TICKET), remainingCount);
        ApplyResult(result, gear);
    }

    void OnGameAnsGearDestroy(sGAME_ANS_GEAR_DESTROY msg)
    {
        if (!Accept(msg)) return;
        foreach (GEAR_SIMPLE_INFO gear in msg.gearItems) Inventory.RemoveItem(GetGearKey(gear));
        // Normal and bonus rewards are joined into one list, so that they are handed over in a
        // single call.
        Items.setServerRewardInfo([.. msg.rewardItems, .. msg.bonusRewardItems]);
        GearMenu?.CompleteGearDestroy(msg);
    }

    void OnGameAnsGearPieceExchange(sGAME_ANS_GEAR_PIECE_EXCHANGE msg)
    {
        if (!Accept(msg)) return;
        // A money type of 0 means that no money was spent, and then the balance must stay
        // untouched.
        if (msg.costMoneyType != 0) Account.SetMoney((eITEM_TYPE)msg.costMoneyType, (uint)msg.remainMoney);
        // The gained pieces are an amount on top of those already held, hence isAdd. The material
        // count in the next step is what is left, so it replaces the old one.
        Inventory.SetServerGearPiece(msg.gainGearPieceItem, isNew: true, isAdd: true);
        Inventory.SetCount(InventoryManager.GetServerIndex(msg.materialUniqueId, ITEM_TYPE.GEAR_PIECE), msg.remainMaterialCount);
        UIWindowManager.Instance?.ShowInstancePopup("GEAR_PIECE_EXCHANGE_TEXT04");
    }

    void OnGameAnsGearScrollSell(sGAME_ANS_GEAR_SCROLL_SELL msg)
    {
        if (!Accept(msg)) return;
        // The gain is the new balance minus the old, so it must be worked out before SetMoney.
        // With 1200 before and 1500 in the answer it is 300; after SetMoney it would be 0.
        int gain = msg.remainMoneyCount - (int)Account.GetMoneyByType(msg.remainMoneyType, -1);
        Account.SetMoney(msg.remainMoneyType, (uint)msg.remainMoneyCount);
        Inventory.SetCount(InventoryManager.GetServerIndex(msg.itemUniqueId, ITEM_TYPE.GEAR_SCROLL), msg.remainItemCount);
        UIWindowManager.Instance?.ShowInstancePopup("GEARSELL22");
        GearMenu?.CompleteGearScrollSell(msg.remainMoneyType, gain);
    }

    /// <summary>The answer doesn't contain the new balance, so the known price is deducted.</summary>
    void OnGameAnsGearSlotIncrement(sGAME_ANS_GEAR_SLOT_INCREMENT msg)
    {
        if (!Accept(msg)) return;
        // The price comes from the table row of the step named in the answer: a balance of 200 and
        // an in_count of 50 leave 150. Without a row the balance stays as it is, but the slots are
        // still updated.
        if (Items.GetGearSlotData(msg.gearSlotTableId) is { } step)
            Account.SetMoney(step.in_type, Account.GetMoneyByType(step.in_type, step.in_id) - (uint)step.in_count);
        Items.SetGearSlotInfo(msg.gearSlotTableId);
        UIWindowManager.Instance?.ShowInstancePopup("INVENTORY_GEAR_EXPANSION");
    }
}
