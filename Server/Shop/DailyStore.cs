namespace Plumefrolic.Server;

/// <summary>Picks each player's offers of the day. They stay the same until the next day, even if the clock is changed.</summary>
sealed class DailyStore(TimeProvider clock)
{
    /// <summary>The offers that a player has been shown.</summary>
    sealed class Day
    {
        public DateTime Date { get; set; }

        public int[] Offers { get; set; } = [];
    }

    readonly Dictionary<int, TableRow> offers = TableRow.Read("SHOP_STORE_TABLE").ToDictionary(static row => row.Int("ID"));

    readonly ShopOffer[] slots =
        [.. TableRow.Read("SHOP_TABLE").Where(static row => row.Text("CATEGORY_2") == nameof(eITEM_TAB.DAILY_SHOP))
            .OrderBy(static row => row.Int("INDEX")).Select(ShopOffer.Read)];

    public SHOP_STORE_INFO GetStore(Account account)
    {
        if (account.Get<Day>().Date < clock.Now.Date)
            account.Change<Day>(day =>
                (day.Date, day.Offers) = (clock.Now.Date, DrawOffers(new Random(HashCode.Combine(account.Key, clock.Now.Date)))));
        int[] today = account.Get<Day>().Offers;
        var store = new SHOP_STORE_INFO { resetDate = account.Get<Day>().Date.AddDays(1).DBTIMESTAMP() };
        today.CopyTo(store.shopStoreID, 0);
        return store;
    }

    int[] DrawOffers(Random random)
    {
        int[] all = [.. offers.Keys.Order()];
        random.Shuffle(all);
        return all[..slots.Length];
    }

    /// <summary>Picks other offers for the same day, and resets their purchase limits.</summary>
    public void ReplaceOffers(Account account)
    {
        account.Change<Day>(day => day.Offers = DrawOffers(Random.Shared));
        foreach (ShopOffer slot in slots) account.All<SHOP_BUY_LIMIT_INFO>().Remove(slot.LimitGroup);
    }

    /// <summary>The current offer in one of the store's places.</summary>
    /// <exception cref="Refusal">The player is looking at yesterday's offers.</exception>
    public ShopOffer Find(Account account, ShopOffer slot)
    {
        Day day = account.Get<Day>();
        if (day.Date < clock.Now.Date) throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
        TableRow offer = offers[day.Offers[Array.FindIndex(slots, other => other.Id == slot.Id)]];
        return slot with
        {
            Price = Prices.Of(offer, "IN_TYPE", "IN_TYPE_ID", "IN_NCOUNT"),
            Goods = Prices.Of(offer, "OUT_TYPE", "OUT_TYPE_ID", "OUT_NCOUNT")
        };
    }
}
