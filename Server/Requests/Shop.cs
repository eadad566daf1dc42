namespace Plumefrolic.Server;

/// <summary>Sells what the shop's table offers.</summary>
sealed class Shop(Meals meals)
{
    const int MostAtOnce = 99;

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

        answer.payMoneyType = Enum.Parse<eITEM_TYPE>(offer.Text("IN_TYPE"));
        answer.remainMoney = Till.Take(account, answer.payMoneyType, offer.Int("IN_NCOUNT") * (long)request.amount);
        answer.rewardItem.Add(goods.Kind == eITEM_TYPE.BUFF ? [meals.Serve(account, goods)] : Grant.Pay(account, goods));
        if (goods.Kind == eITEM_TYPE.GEAR) GearRoom.Require(account);
        answer.gainMileage = Grant.Stamp(account);
        account.Did(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.amount);
        (answer.shopPage, answer.shopCategory, answer.shopSlotId) = (request.shopPage, request.shopCategory, request.shopSlotId);
    }
}
