namespace Plumefrolic.Server;

/// <summary>
/// The discount on the first box for gold each day. It is defined by a row of the daily missions, which isn't shown in any list.
/// </summary>
sealed class FirstBoxDiscount(TimeProvider clock)
{
    const int HundredPercent = 100;

    readonly TableRow? row = TableRow.Read("MISSION_DAILY_TABLE")
        .FirstOrDefault(static row => row.Int("USE") != 0 && row.Text("APPLY_TYPE") == "DISCOUNT");

    bool AppliesTo(Account account, ShopOffer offer) => row is not null
        && offer is { Category: eSHOP_CATEGORY.BOX or eSHOP_CATEGORY.BOX_TUTO, Price: { Kind: eITEM_TYPE.GOLD, Count: > 0 } }
        && !(account.All<MISSION_DAILY_INFO>()[row.Int("ID")] is { isComplete: true } discount
            && discount.startDate.ToDateTime() >= ResetTimes.PeriodStart("DAILY_MISSION", clock.Now));

    /// <summary>Only one of several boxes in a purchase is cheaper.</summary>
    public Payment Reduce(Account account, ShopOffer offer, Payment price) => AppliesTo(account, offer)
        ? price with
        {
            Count = price.Count - offer.Price.Count
            + offer.Price.Count * (HundredPercent - row!.Int("REWARD_VALUE")) / HundredPercent
        } : price;

    /// <summary>Uses up the discount.</summary>
    public void Count(Player player, ShopOffer offer)
    {
        if (!AppliesTo(player.Account, offer)) return;
        var discount = new MISSION_DAILY_INFO { missionID = row!.Int("ID"), isComplete = true, startDate = clock.Now.DBTIMESTAMP() };
        player.Account.All<MISSION_DAILY_INFO>().Put(discount.missionID, discount);
        player.Tell(new sGAME_NOT_MISSION_DAILY_UPDATE { missionDailyInfo = discount });
    }
}
