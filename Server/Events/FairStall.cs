namespace Plumefrolic.Server;

/// <summary>Swaps the tokens of fairs for goods, of which each player gets only so many in a while.</summary>
sealed class FairStall(Mailbox mails, TimeProvider clock)
{
    readonly Dictionary<int, eDateTimeUnit> cycles = TableRow.Read("TIME_RESET_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => Enum.Parse<eDateTimeUnit>(row.Text("CYCLE")));

    public static bool Sells(TableRow offer) => offer.Text("CATEGORY_1") == nameof(eSHOP_CATEGORY.EVENT_MODE);

    public void Tell(Player player, sGAME_REQ_SHOP_INFO request, sGAME_ANS_SHOP_INFO answer) =>
        answer.shopBuyLimitInfo.AddRange(player.Account.All<SHOP_BUY_LIMIT_INFO>());

    /// <exception cref="Refusal">There are too few tokens, or the player has had enough of it.</exception>
    internal void Sell(Player player, TableRow offer, sGAME_REQ_SHOP_BUY request, sGAME_ANS_SHOP_BUY answer)
    {
        Account account = player.Account;
        SHOP_BUY_LIMIT_INFO limit = BoughtOf(account, offer);
        int most = offer.Int("ACCOUNT_LIMIT");
        if (most > 0 && limit.buyCount + request.amount > most) throw new Refusal(eNETWORK_ERROR_MSG.NERR_LIMITED_SALE);
        (limit.buyCount, limit.buyDate) = ((ushort)(limit.buyCount + request.amount), clock.Now.DBTIMESTAMP());
        account.All<SHOP_BUY_LIMIT_INFO>().Put(limit.limitGroup, limit);
        answer.shopBuyLimitInfo = limit;

        Pile tokens = Till.Take(account, new Payment(eITEM_TYPE.TICKET, offer.Int("IN_NCOUNT") * request.amount, offer.Int("IN_TYPE_ID")));
        (answer.payMoneyType, answer.paymentUniqueId, answer.remainMoney) = (eITEM_TYPE.TICKET, tokens.Id, tokens.Count);
        var goods = new Payment(Enum.Parse<eITEM_TYPE>(offer.Text("OUT_TYPE")), offer.Int("OUT_NCOUNT"), offer.Int("OUT_TYPE_ID"));
        for (int i = 0; i < request.amount; i++) Hand(player, goods, answer);
        (answer.shopPage, answer.shopCategory, answer.shopSlotId) = (request.shopPage, request.shopCategory, request.shopSlotId);
        account.Did(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.amount);
    }

    /// <summary>Boxes are opened at once; where there is something to choose, a letter asks.</summary>
    void Hand(Player player, Payment goods, sGAME_ANS_SHOP_BUY answer)
    {
        if (goods.Kind == eITEM_TYPE.SELECT_PACKAGE) mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_SELECT_PACKAGE, goods);
        else answer.rewardItem.Add(Grant.Pay(player.Account, goods.Kind == eITEM_TYPE.LUCKYBOX ? LuckyBoxes.Open(goods.ItemId) : goods));
    }

    /// <summary>What was bought before the present period counts no more. A clock that went back begins none.</summary>
    SHOP_BUY_LIMIT_INFO BoughtOf(Account account, TableRow offer)
    {
        int group = offer.Int("LIMT_GROUP");
        SHOP_BUY_LIMIT_INFO known = account.All<SHOP_BUY_LIMIT_INFO>()[group] ?? new SHOP_BUY_LIMIT_INFO { limitGroup = group };
        DateTime last = known.buyDate.ToDateTime(), now = clock.Now;
        bool isOver = known.buyCount > 0 && cycles.TryGetValue(offer.Int("TIME_RESET"), out eDateTimeUnit cycle) && cycle switch
        {
            eDateTimeUnit.MONTH => (now.Year, now.Month).CompareTo((last.Year, last.Month)) > 0,
            eDateTimeUnit.WEEK => InvitationalSeason.At(now).Start > InvitationalSeason.At(last).Start,
            _ => now.Date > last.Date,
        };
        return isOver ? new SHOP_BUY_LIMIT_INFO { limitGroup = group } : known;
    }
}
