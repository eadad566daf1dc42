namespace Plumefrolic.Server;

/// <summary>Counts each player's purchases of offers with a limit.</summary>
sealed class BuyLimits(TimeProvider clock)
{
    /// <exception cref="Refusal">The player can't buy more of it for now.</exception>
    public SHOP_BUY_LIMIT_INFO CountPurchase(Account account, ShopOffer offer, int amount)
    {
        SHOP_BUY_LIMIT_INFO limit = GetPurchases(account, offer);
        if (amount > offer.PurchaseLimit.GetRemaining(limit.buyCount))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_SHOP_BUY_ACCOUNT_LIMIT_OVER);
        if (clock.Now < offer.PurchaseLimit.GetReopeningTime(limit.buyDate.ToDateTime()))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_SHOP_BUY_TIME_LIMIT);
        (limit.buyCount, limit.buyDate) = ((ushort)Math.Min(limit.buyCount + amount, ushort.MaxValue), clock.Now.DBTIMESTAMP());
        account.All<SHOP_BUY_LIMIT_INFO>().Put(limit.limitGroup, limit);
        return limit;
    }

    /// <summary>
    /// What the player has bought in the current period. The date of the last purchase is kept longer. Setting the clock back doesn't start
    /// a new period.
    /// </summary>
    SHOP_BUY_LIMIT_INFO GetPurchases(Account account, ShopOffer offer)
    {
        SHOP_BUY_LIMIT_INFO stored = account.All<SHOP_BUY_LIMIT_INFO>()[offer.LimitGroup] ?? new SHOP_BUY_LIMIT_INFO();
        bool isCurrentPeriod = stored.buyDate.ToDateTime() >= ResetTimes.PeriodStart(offer.ResetId, clock.Now);
        return new SHOP_BUY_LIMIT_INFO
        {
            limitGroup = offer.LimitGroup, buyCount = isCurrentPeriod ? stored.buyCount : (ushort)0,
            buyDate = stored.buyDate
        };
    }
}
