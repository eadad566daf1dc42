namespace Plumefrolic.Server;

/// <summary>Sends the player's items after each login.</summary>
sealed class Inventory
{
    readonly Dictionary<int, TableRow> exchangeRows = TableRow.Read("GEAR_GEARPIECE_EXCHANGE").ToDictionary(row => row.Int("ID"));

    readonly Dictionary<int, Payment> scrollPrices = TableRow.Read("GEAR_SCROLL_TABLE").ToDictionary(row => row.Int("ID"), row =>
        TableRow.Read("ITEM_SELL_PRICE_TABLE").Where(price => price.Text("TYPE") == nameof(eITEM_TYPE.GEAR_SCROLL)
            && price.Int("RANK") == (int)Enum.Parse<eITEM_RANK>(row.Text("RANK")))
            .Select(price => new Payment(Enum.Parse<eITEM_TYPE>(price.Text("RETURN_TYPE_1")), price.Int("RETURN_PRICE_1"))).Single());

    public void ListSpendItems(Player player, sGAME_REQ_SPEND_INFO request, sGAME_ANS_SPEND_INFO answer) =>
        answer.spendInfos = GetSpendItems(player);

    public static List<SPEND_ITEM> GetSpendItems(Player player) => GetPiles(player, eITEM_TYPE.SPEND,
        static pile => new SPEND_ITEM { itemUniqueId = pile.Id, spendId = pile.ItemId, spendCnt = pile.Count });

    public void ListTickets(Player player, sGAME_REQ_TICKET_INFO request, sGAME_ANS_TICKET_INFO answer) =>
        answer.ticketInfos = GetPiles(player, eITEM_TYPE.TICKET,
            pile => new TICKET_INFO { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCount = pile.Count });

    public void ListGearPieces(Player player, sGAME_REQ_GEAR_PIECE_INFO request, sGAME_ANS_GEAR_PIECE_INFO answer) =>
        answer.gearPieceInfos = GetPiles(player, eITEM_TYPE.GEAR_PIECE,
            pile => new GEAR_PIECE { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCnt = pile.Count });

    public void ListGearScrolls(Player player, sGAME_REQ_GEAR_SCROLL_INFO request, sGAME_ANS_GEAR_SCROLL_INFO answer) =>
        answer.gearScrollInfos = GetPiles(player, eITEM_TYPE.GEAR_SCROLL,
            pile => new GEAR_SCROLL_INFO { scrollUniqueID = pile.Id, scrollID = pile.ItemId, scrollCount = pile.Count });

    public static List<T> GetPiles<T>(Player player, eITEM_TYPE kind, Func<Pile, T> convert) =>
        [.. player.Account.All<Pile>().Where(pile => pile.Kind == kind && pile.Count > 0).Select(convert)];

    /// <summary>Exchanges simple parts for better ones.</summary>
    public void ExchangeGearPieces(Player player, sGAME_REQ_GEAR_PIECE_EXCHANGE request, sGAME_ANS_GEAR_PIECE_EXCHANGE answer)
    {
        Account account = player.Account;
        if (!exchangeRows.TryGetValue(request.gearPieceId, out TableRow? exchangeRow) || request.ExchangeCount < 1)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int times = request.ExchangeCount;
        Pile parts =
            Checkout.Take(account,
                new Payment(eITEM_TYPE.GEAR_PIECE, exchangeRow.Int("MATERIAL_COUNT"), exchangeRow.Int("MATERIAL_ID")).Times(times));
        var currency = Enum.Parse<eITEM_TYPE>(exchangeRow.Text("COST_TYPE"));
        if (currency != eITEM_TYPE.NONE) answer.remainMoney = Checkout.Take(account, currency, (long)exchangeRow.Int("COST_COUNT") * times);
        ITEM_INFO gained = Grant.Pay(account, new Payment(eITEM_TYPE.GEAR_PIECE, times, request.gearPieceId)).Single();
        answer.gainGearPieceItem =
            new GEAR_PIECE { itemUniqueId = gained.itemUniqueId, itemId = gained.itemId, itemCnt = gained.itemCount };
        (answer.costMoneyType, answer.materialUniqueId, answer.remainMaterialCount) = ((byte)currency, parts.Id, parts.Count);
    }

    public void SellScrolls(Player player, sGAME_REQ_GEAR_SCROLL_SELL request, sGAME_ANS_GEAR_SCROLL_SELL answer)
    {
        Account account = player.Account;
        if (account.All<Pile>()[request.itemUniqueId] is not { Kind: eITEM_TYPE.GEAR_SCROLL } pile)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        if (request.itemSellCount < 1) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        Checkout.Take(account, new Payment(pile.Kind, request.itemSellCount, pile.ItemId));
        Payment price = scrollPrices[pile.ItemId];
        Grant.Pay(account, price.Times(request.itemSellCount));
        (answer.itemUniqueId, answer.remainItemCount) = (pile.Id, pile.Count);
        (answer.remainMoneyType, answer.remainMoneyCount) = (price.Kind, account.Money(price.Kind));
    }
}
