namespace Plumefrolic.Server;

/// <summary>Takes all payments from players.</summary>
static class Checkout
{
    /// <returns>The remaining amount.</returns>
    /// <exception cref="Refusal">The player can't pay that.</exception>
    public static int Take(Account account, eITEM_TYPE kind, long price)
    {
        int boughtGems = kind == eITEM_TYPE.CASH ? account.Money(eITEM_TYPE.PAY_CASH) : 0, owned = account.Money(kind);
        if (price < 0 || price > (long)owned + boughtGems) throw new Refusal(GetReason(kind));
        account.Change<Wallet>(wallet =>
        {
            int fromOwned = (int)Math.Min(price, owned);
            wallet.Amounts[kind] = owned - fromOwned;
            // bought gems are spent last
            if (price > fromOwned) wallet.Amounts[eITEM_TYPE.PAY_CASH] = boughtGems - (int)(price - fromOwned);
        });
        return owned + boughtGems - (int)price;
    }

    /// <summary>Takes a price in items, for example tickets.</summary>
    /// <returns>The stack with the remaining items.</returns>
    /// <exception cref="Refusal">The player has too few.</exception>
    public static Pile Take(Account account, Payment price)
    {
        Pile? pile = Grant.Find(account, price.Kind, price.ItemId);
        if (pile is null || pile.Count < price.Count)
            throw new Refusal(price.Kind == eITEM_TYPE.TICKET ? eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_TICKET
                : eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_ITEM);
        Grant.Take(account, price.Kind, price.ItemId, price.Count);
        return pile;
    }

    /// <summary>Takes prices in any items or money.</summary>
    /// <returns>The remaining amount of each.</returns>
    /// <exception cref="Refusal">The player can't pay all of it.</exception>
    public static List<ITEM_SIMPLE_INFO> Pay(Account account, params IEnumerable<Payment> prices) =>
        [.. prices.Select(price => Pay(account, price))];

    static ITEM_SIMPLE_INFO Pay(Account account, Payment price)
    {
        if (Wallet.Holds(price.Kind))
            return new ITEM_SIMPLE_INFO { itemType = price.Kind, itemCount = Take(account, price.Kind, price.Count) };
        Pile pile = Take(account, price);
        return new ITEM_SIMPLE_INFO { itemType = pile.Kind, itemUniqueId = pile.Id, itemId = pile.ItemId, itemCount = pile.Count };
    }

    static eNETWORK_ERROR_MSG GetReason(eITEM_TYPE kind) => kind switch
    {
        eITEM_TYPE.GOLD => eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_GOLD,
        eITEM_TYPE.CASH => eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CASH,
        _ => eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_MONEY,
    };
}
