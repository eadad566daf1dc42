namespace Plumefrolic.Server;

/// <summary>Sends the player's items after each login.</summary>
sealed class Inventory
{
    readonly Dictionary<int, TableRow> swaps = TableRow.Read("GEAR_GEARPIECE_EXCHANGE").ToDictionary(row => row.Int("ID"));

    readonly Dictionary<int, Payment> scrollPrices = TableRow.Read("GEAR_SCROLL_TABLE").ToDictionary(row => row.Int("ID"), row =>
        TableRow.Read("ITEM_SELL_PRICE_TABLE").Where(price => price.Text("TYPE") == nameof(eITEM_TYPE.GEAR_SCROLL)
            && price.Int("RANK") == (int)Enum.Parse<eITEM_RANK>(row.Text("RANK")))
            .Select(price => new Payment(Enum.Parse<eITEM_TYPE>(price.Text("RETURN_TYPE_1")), price.Int("RETURN_PRICE_1"))).Single());

    public void Spends(Player player, sGAME_REQ_SPEND_INFO request, sGAME_ANS_SPEND_INFO answer) =>
        answer.spendInfos = SpendsOf(player);

    public static List<SPEND_ITEM> SpendsOf(Player player) => Piles(player, eITEM_TYPE.SPEND,
        static pile => new SPEND_ITEM { itemUniqueId = pile.Id, spendId = pile.ItemId, spendCnt = pile.Count });

    public void Tickets(Player player, sGAME_REQ_TICKET_INFO request, sGAME_ANS_TICKET_INFO answer) =>
        answer.ticketInfos = Piles(player, eITEM_TYPE.TICKET,
            pile => new TICKET_INFO { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCount = pile.Count });

    public void GearPieces(Player player, sGAME_REQ_GEAR_PIECE_INFO request, sGAME_ANS_GEAR_PIECE_INFO answer) =>
        answer.gearPieceInfos = Piles(player, eITEM_TYPE.GEAR_PIECE,
            pile => new GEAR_PIECE { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCnt = pile.Count });

    public void GearScrolls(Player player, sGAME_REQ_GEAR_SCROLL_INFO request, sGAME_ANS_GEAR_SCROLL_INFO answer) =>
        answer.gearScrollInfos = Piles(player, eITEM_TYPE.GEAR_SCROLL,
            pile => new GEAR_SCROLL_INFO { scrollUniqueID = pile.Id, scrollID = pile.ItemId, scrollCount = pile.Count });

    public static List<T> Piles<T>(Player player, eITEM_TYPE kind, Func<Pile, T> tell) =>
        [.. player.Account.All<Pile>().Where(pile => pile.Kind == kind && pile.Count > 0).Select(tell)];

    /// <summary>Exchanges simple parts for better ones.</summary>
    public void Swap(Player player, sGAME_REQ_GEAR_PIECE_EXCHANGE request, sGAME_ANS_GEAR_PIECE_EXCHANGE answer)
    {
        Account account = player.Account;
        if (!swaps.TryGetValue(request.gearPieceId, out TableRow? swap) || request.ExchangeCount < 1)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int times = request.ExchangeCount;
        Pile parts =
            Checkout.Take(account, new Payment(eITEM_TYPE.GEAR_PIECE, swap.Int("MATERIAL_COUNT"), swap.Int("MATERIAL_ID")).Times(times));
        var money = Enum.Parse<eITEM_TYPE>(swap.Text("COST_TYPE"));
        if (money != eITEM_TYPE.NONE) answer.remainMoney = Checkout.Take(account, money, (long)swap.Int("COST_COUNT") * times);
        ITEM_INFO gain = Grant.Pay(account, new Payment(eITEM_TYPE.GEAR_PIECE, times, request.gearPieceId)).Single();
        answer.gainGearPieceItem = new GEAR_PIECE { itemUniqueId = gain.itemUniqueId, itemId = gain.itemId, itemCnt = gain.itemCount };
        (answer.costMoneyType, answer.materialUniqueId, answer.remainMaterialCount) = ((byte)money, parts.Id, parts.Count);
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
