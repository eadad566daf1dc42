namespace Plumefrolic.Server;

/// <summary>Sells what the shop's table offers, for money, tickets or tokens.</summary>
sealed class Shop(Handout handout, BoxStamps boxStamps, BirdieStamps stampCards, ConditionOffers conditionOffers, Coupons coupons,
    TimeProvider clock)
{
    readonly Dictionary<(byte Page, byte Category, byte Slot), ShopOffer> offers =
        TableRow.Read("SHOP_TABLE").Select(ShopOffer.Read).ToDictionary(static offer => offer.SlotKey);

    readonly Dictionary<int, TableRow> tickets = TableRow.Read("SHOP_PAYMENT_REF_TABLE").ToDictionary(static row => row.Int("ID"));

    readonly BuyLimits limits = new(clock);
    readonly DailyStore dailyStore = new(clock);
    readonly FirstBoxDiscount firstBoxDiscount = new(clock);

    public void GetInfo(Player player, sGAME_REQ_SHOP_INFO request, sGAME_ANS_SHOP_INFO answer)
    {
        answer.shopBuyLimitInfo.AddRange(player.Account.All<SHOP_BUY_LIMIT_INFO>());
        answer.shopStoreInfo = dailyStore.GetStore(player.Account);
        answer.vBirdieStampInfo.AddRange(stampCards.Of(player.Account));
    }

    /// <summary>For testers: other offers of the day.</summary>
    public void ReplaceDailyOffers(Account account) => dailyStore.ReplaceOffers(account);

    public void Buy(Player player, sGAME_REQ_SHOP_BUY request, sGAME_ANS_SHOP_BUY answer)
    {
        Account account = player.Account;
        if (request.amount is 0 or > SIZE_DEFINE.MAX_BUY_AMOUNT) throw new Refusal(eNETWORK_ERROR_MSG.NERR_AMOUNT_BUY_FAIL);
        ShopOffer offer = Find(account, (request.shopPage, request.shopCategory, request.shopSlotId));
        if (!offer.Times.IsOpen(clock.Now)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
        Emoticons.RequireNew(account, offer.Goods);

        answer.shopBuyLimitInfo = limits.CountPurchase(account, offer, request.amount);
        Payment price = GetPrice(account, offer, request.amount);
        if (request.couponUniqueId != 0) (price, answer.useCoupon) = coupons.Use(account, request.couponUniqueId, price);
        ITEM_SIMPLE_INFO payment = Checkout.Pay(account, price).Single();
        if (payment.itemType == eITEM_TYPE.GOLD) firstBoxDiscount.Count(player, offer);
        if (offer.UsesFlags) account.All<MatchStanding>().Change(0, static standing => standing.CupInFlags = 0);
        (answer.payMoneyType, answer.paymentUniqueId) = (payment.itemType, payment.itemUniqueId);
        answer.rewardItem = GiveGoods(player, offer, request.amount);
        foreach (Payment bonus in offer.Bonus)
            answer.rewardItem.AddRange(handout.Give(player, bonus with { Count = bonus.Count * request.amount }));
        answer.gainMileage = Grant.AddStamps(account);
        answer.remainMoney = Wallet.Holds(payment.itemType) ? Checkout.Take(account, payment.itemType, 0)
            : Grant.Find(account, payment.itemType, payment.itemId)!.Count; // includes what the purchase has brought

        stampCards.AddStamps(account, offer);
        account.ReportDeed(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.amount);
        (answer.shopPage, answer.shopCategory, answer.shopSlotId) = (request.shopPage, request.shopCategory, request.shopSlotId);
    }

    ShopOffer Find(Account account, (byte, byte, byte) slotKey)
    {
        if (!offers.TryGetValue(slotKey, out ShopOffer? offer) || offer.IsLinkOnly)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_SHOP_SLOT);
        MatchStanding standing = account.Get<MatchStanding>();
        if (standing.Info.grade < offer.Grade || offer.UsesFlags && !standing.HasFullRow())
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CONDITION);
        if (offer.Category == eSHOP_CATEGORY.CONDITION) conditionOffers.RequireOpen(account, offer.Id);
        return offer.Tab == eITEM_TAB.DAILY_SHOP ? dailyStore.Find(account, offer) : offer;
    }

    /// <summary>
    /// Tickets are used first, and some offers take two kinds. Players who want to keep their tickets can buy the same in another place.
    /// </summary>
    Payment GetPrice(Account account, ShopOffer offer, int amount)
    {
        if (tickets.TryGetValue(offer.TicketPriceId, out TableRow? ticket))
            foreach (string kind in (string[])["", "_2"])
                if (ticket.Int($"IN_TYPE_ID{kind}") is > 0 and var id
                    && new Payment(eITEM_TYPE.TICKET, ticket.Int($"IN_NCOUNT{kind}") * amount, id) is var price
                    && Grant.Find(account, price.Kind, price.ItemId)?.Count >= price.Count) return price;
        return firstBoxDiscount.Reduce(account, offer, offer.Price with { Count = offer.Price.Count * amount });
    }

    /// <summary>A set of clothes is a box, too, but the player gets everything in it.</summary>
    List<List<ITEM_INFO>> GiveGoods(Player player, ShopOffer offer, int amount)
    {
        Payment goods = offer.Goods with { Count = offer.Goods.Count * amount };
        if (offer.Tab == eITEM_TAB.SET)
            return [.. Enumerable.Range(0, goods.Count).Select(_ => Grant.Pay(player.Account, LuckyBoxes.GetContents(goods.ItemId)))];
        if (goods.Kind == eITEM_TYPE.LUCKYBOX) boxStamps.Add(player, offer.Tab, goods.Count);
        return handout.Give(player, goods);
    }
}
