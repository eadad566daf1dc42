namespace Plumefrolic.Server;

/// <summary>Sells what the shop's table offers.</summary>
sealed class Shop(Meals meals, BoxStamps stamps)
{
    const int MostAtOnce = 99;

    readonly Dictionary<int, TableRow> tickets = TableRow.Read("SHOP_PAYMENT_REF_TABLE").ToDictionary(row => row.Int("ID"));

    public required FairStall Stall { private get; init; }

    readonly Dictionary<(byte Page, byte Category, byte Slot), TableRow> offers = TableRow.Read("SHOP_TABLE").ToDictionary(row =>
        ((byte)Enum.Parse<eSHOP_PAGE>(row.Text("PAGE")), (byte)Enum.Parse<eSHOP_CATEGORY>(row.Text("CATEGORY_1")), (byte)row.Int("SLOT")));

    public void Buy(Player player, sGAME_REQ_SHOP_BUY request, sGAME_ANS_SHOP_BUY answer)
    {
        Account account = player.Account;
        if (!offers.TryGetValue((request.shopPage, request.shopCategory, request.shopSlotId), out TableRow? offer))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_SHOP_SLOT);
        if (request.amount is 0 or > MostAtOnce) throw new Refusal(eNETWORK_ERROR_MSG.NERR_AMOUNT_BUY_FAIL);
        if (FairStall.Sells(offer))
        {
            Stall.Sell(player, offer, request, answer);
            return;
        }
        var goods = new Payment(Enum.Parse<eITEM_TYPE>(offer.Text("OUT_TYPE")), offer.Int("OUT_NCOUNT") * request.amount,
            offer.Int("OUT_TYPE_ID"));

        TakePrice(account, offer, request.amount, answer);
        if (goods.Kind == eITEM_TYPE.LUCKYBOX) answer.rewardItem.AddRange(Open(player, offer, goods));
        else answer.rewardItem.Add(goods.Kind == eITEM_TYPE.BUFF ? [meals.Serve(account, goods)] : Grant.Pay(account, goods));
        if (goods.Kind == eITEM_TYPE.GEAR) GearRoom.Require(account);
        answer.gainMileage = Grant.Stamp(account);
        account.Did(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.amount);
        (answer.shopPage, answer.shopCategory, answer.shopSlotId) = (request.shopPage, request.shopCategory, request.shopSlotId);
    }

    /// <summary>Tickets go first: they are good for nothing else.</summary>
    void TakePrice(Account account, TableRow offer, int amount, sGAME_ANS_SHOP_BUY answer)
    {
        if (tickets.TryGetValue(offer.Int("TICKET_REF"), out TableRow? ticket) && ticket.Int("IN_NCOUNT") * amount is var count
            && Grant.Find(account, eITEM_TYPE.TICKET, ticket.Int("IN_TYPE_ID")) is { } pile && pile.Count >= count)
        {
            Till.Take(account, new Payment(eITEM_TYPE.TICKET, count, pile.ItemId));
            (answer.payMoneyType, answer.paymentUniqueId, answer.remainMoney) = (eITEM_TYPE.TICKET, pile.Id, pile.Count);
            return;
        }
        answer.payMoneyType = Enum.Parse<eITEM_TYPE>(offer.Text("IN_TYPE"));
        answer.remainMoney = Till.Take(account, answer.payMoneyType, offer.Int("IN_NCOUNT") * (long)amount);
    }

    /// <summary>Boxes are opened at once. A set of clothes is one too, but there is no luck in it: all of it comes.</summary>
    /// <returns>What was in each.</returns>
    IEnumerable<List<ITEM_INFO>> Open(Player player, TableRow offer, Payment boxes)
    {
        if (offer.Text("CATEGORY_2") == nameof(eITEM_TAB.SET))
            return [.. Enumerable.Range(0, boxes.Count).Select(_ => Grant.Pay(player.Account, LuckyBoxes.All(boxes.ItemId)))];
        player.Account.Did(eMISSION_TYPE.GACHA, eMISSION_SUBTYPE.PLAY, boxes.Count);
        stamps.Add(player, Enum.Parse<eITEM_TAB>(offer.Text("CATEGORY_2")), boxes.Count);
        return [.. Enumerable.Range(0, boxes.Count).Select(_ => Grant.Pay(player.Account, LuckyBoxes.Open(boxes.ItemId)))];
    }
}
