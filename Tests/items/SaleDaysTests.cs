/*
 * Checks that the shop shown to the player agrees with what the server sells, resets and pays out.
 * Some tests step through two years and compare the game's calculations with the server's; others
 * hand the managers the data a server would send and ask what is on offer. The usual path is to
 * load the tables, set the time as at login, pass in the player's tickets, purchases or packages,
 * and then query CCashShop, ShopEventManager or PaidPackages. These managers are shared instances,
 * so whatever a query depends on has to be set before it is made.
 */
using System.Globalization;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>What the game shows as on sale must be what the server sells.</summary>
public sealed class SaleDaysTests : WorldTest
{
    /// <summary>
    /// Walks through 2027 and 2028 in hourly steps for each sale control, 17,544 samples in all.
    /// The clock starts at half past midnight, so a sample never falls exactly on a full hour,
    /// where a sale might begin or end.
    /// </summary>
    [Fact]
    public void Game_and_server_open_and_close_sales_at_the_same_hour()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        foreach (int control in TableRow.Read("SHOP_SALE_CONTROL_TABLE").Select(static row => row.Int("ID")))
        {
            var serverSale = new SaleTimes("", "", control);
            int hours = 0;
            for (var now = new DateTime(2027, 1, 1, 0, 30, 0); now.Year < 2029; now = now.AddHours(1))
            {
                (DateTime start, DateTime end) = CCashShop.Instance.GetSaleControlData(control)!.GetSaleAt(now);
                // A sale includes its start but not its end. The game's interval must contain this
                // moment exactly when the server says the sale is open.
                Assert.True(serverSale.IsOpen(now) == (start <= now && now < end),
                    $"{control} at {now}: the game has {start} to {end}, the server {serverSale.IsOpen(now)}");
                // Between sales the game must return the next one, not the last: its end lies
                // ahead, and the server has to be open at its very start.
                Assert.True(end > now && serverSale.IsOpen(start), $"{control} at {now}: the next sale isn't from {start} to {end}");
                if (serverSale.IsOpen(now)) hours++;
            }
            // Both sides could agree on a sale that never opens or hardly ever closes. Over the
            // two years each control must be open for 24 to 7,200 hours.
            Assert.InRange(hours, 24, 24 * 300);
        }
    }

    /// <summary>Limits, stamps and missions.</summary>
    [Fact]
    public void Game_and_server_reset_counts_at_the_same_moment()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // The login time is set only once, below; after that the loop moves the device's clock and
        // expects the game's time to follow it.
        using var device = new DeviceTime("2027-01-01 00:00");
        TimeManager time = TimeManager.Instance;
        time.SetStartTimeAsLogin(device.Now.DBTIMESTAMP());
        // Rows with the PERIOD cycle are left out; the ids of the others are asked of both the
        // game and the server.
        ushort[] resets = [.. TableRow.Read("TIME_RESET_TABLE")
            .Where(static row => row.Text("CYCLE") != nameof(eDateTimeUnit.PERIOD)).Select(static row => (ushort)row.Int("ID"))];
        for (; device.Now.Year < 2029; device.Now += TimeSpan.FromHours(6))
        {
            foreach (ushort id in resets)
            {
                DateTime next = time.GetResetTime(id);
                // Compares two things at once. The server's period must have begun when the game
                // says it did, and the game's next reset must itself begin a server period: if it
                // came an hour after the true boundary, PeriodStart would return that boundary
                // instead of the same moment.
                Assert.Equal((ResetTimes.PeriodStart(id, device.Now), next),
                    (time.GetResetStartTime(id), ResetTimes.PeriodStart(id, next)));
            }
            // These contents are looked up by the enum on the game's side and by its name as text
            // on the server's, so the names must match. Only the next reset is compared.
            foreach (eTIME_RESET_CONTENT content in (eTIME_RESET_CONTENT[])[eTIME_RESET_CONTENT.WEEKLY_MISSION,
                eTIME_RESET_CONTENT.GACHA_POINT, eTIME_RESET_CONTENT.COSTUME_GACHA_POINT])
                Assert.Equal(time.GetResetTime(content), ResetTimes.PeriodStart($"{content}", time.GetResetTime(content)));
        }
    }

    /// <summary>
    /// Ten tickets are enough to keep the BOX offer; with nine, GetBoxOffer turns to BOX_FIRST. The
    /// login date is fixed, so the result doesn't depend on the day the test is run.
    /// </summary>
    [Theory]
    [InlineData(9, "BOX_FIRST")]
    [InlineData(10, "BOX")]
    public void Tickets_are_spent_on_boxes_before_gems(int tickets, string expectedCategory)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2027, 1, 13)));
        InventoryManager.Instance.SetServerTicket(new TICKET_INFO { itemUniqueId = 1, itemId = 460002, itemCount = tickets },
            isNew: false, isAdd: false);
        Assert.Equal(expectedCategory, $"{CCashShop.Instance.GetBoxOffer(CCashShop.Instance.GetItem(3002)!).m_itemCategory}");
    }

    /// <summary>A player who has tickets pays with them, even where the first eleven would cost half.</summary>
    [Theory]
    [InlineData(10, 3102)]
    [InlineData(0, 3103)]
    public void Tickets_pay_for_the_tailors_boxes(int tickets, int expectedItem)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2027, 1, 5)));
        InventoryManager.Instance.SetServerTicket(new TICKET_INFO { itemUniqueId = 1, itemId = 460003, itemCount = tickets },
            isNew: false, isAdd: false);
        // With ten tickets GetBoxOffer returns the offer it was given, 3102; with none it switches
        // to 3103.
        Assert.Equal(expectedItem, CCashShop.Instance.GetBoxOffer(CCashShop.Instance.GetItem(3102)!).m_itemID);
    }

    /// <summary>On that day, larks' boxes contain more of one line. The free picnic box leaves no stamp.</summary>
    [Theory]
    [InlineData(3001, eSHOP_CATEGORY.EVENT)]
    [InlineData(3004, eSHOP_CATEGORY.BOX)]
    public void A_stamp_is_bought_with_the_box_of_the_day(int boxId, eSHOP_CATEGORY expectedCategory)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2026, 12, 4, 12, 0, 0)));
        // GetStampOffer may replace the usual offer by one from another category, as it does for
        // 3001, but the limit id has to stay the same, so that both count towards one purchase
        // limit.
        CCashShopItemData usualOffer = CCashShop.Instance.GetItem(boxId)!, offer = CCashShop.Instance.GetStampOffer(usualOffer);
        Assert.Equal((expectedCategory, usualOffer.m_limit_id), (offer.m_itemCategory, offer.m_limit_id));
    }

    /// <summary>
    /// Item 3032 is only a place on the shelf. Its category, slot and page are looked up again, and
    /// that second lookup must lead to an item from the list the server has just sent, here a lucky
    /// box.
    /// </summary>
    [Fact]
    public void The_daily_store_sells_todays_items()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CStoreShop.Instance.SetServerStoreItem(new SHOP_STORE_INFO { shopStoreID = [1, 16, 2] });
        CCashShopItemData shelfPlace = CCashShop.Instance.GetItem(3032)!;
        Assert.Equal(eITEM_TYPE.LUCKYBOX,
            CCashShop.Instance.GetItem(shelfPlace.m_itemCategory, shelfPlace.m_slotID, shelfPlace.m_itemPage)!.m_rewardType);
    }

    /// <summary>Midnight may pass while the player is asked to confirm the purchase.</summary>
    [Fact]
    public void An_item_gone_from_the_daily_store_buys_nothing_else_instead()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CStoreShop.Instance.SetServerStoreItem(new SHOP_STORE_INFO { shopStoreID = [1, 16, 2] });
        CCashShopItemData offer = CStoreShop.Instance.GetOffers().First();
        Assert.True(CStoreShop.Instance.IsStillOffered(offer));
        // The new list still contains 1 and 16, but 1 has moved from first place to last. An offer
        // taken from the old list must be refused all the same.
        CStoreShop.Instance.SetServerStoreItem(new SHOP_STORE_INFO { shopStoreID = [3, 16, 1] });
        Assert.False(CStoreShop.Instance.IsStillOffered(offer));
        // An offer that doesn't come from the daily list must survive the change, or the check
        // would block ordinary purchases too.
        Assert.True(CStoreShop.Instance.IsStillOffered(CCashShop.Instance.GetItem(3001)!));
    }

    /// <summary>
    /// The purchase is 40 days old, well past the 28 days of the package, so time alone doesn't
    /// free it. With 20 of 28 payments received it stays unavailable; with all 28 it can be bought
    /// again.
    /// </summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(28, true)]
    public void A_package_is_sold_again_after_its_last_payment(int paymentCount, bool isSold)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CCashShopItemData breakfast = CCashShop.Instance.GetItem(3015)!;
        DBTIMESTAMP purchaseDate = TimeManager.GetServerDBTimeStamp(TimeManager.Instance.GetCurrentTime().AddDays(-40));
        CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO { limitGroup = breakfast.m_limit_id, buyCount = 1, buyDate = purchaseDate });
        PaidPackages.Instance.SetPeriodPackageInfo(
            [new PERIOD_PACKAGE_INFO { packageId = breakfast.m_rewardTypeID, receivedCount = paymentCount, rewardCount = 28,
                lastRewardReceiveDate = purchaseDate }]);
        Assert.Equal(isSold, CCashShop.Instance.GetRemainingPurchases(breakfast) > 0);
    }

    /// <summary>The last present may come hours before the next package can be bought.</summary>
    [Theory]
    [InlineData(27, "Days to come: 1")]
    [InlineData(28, "Again in 3 h 0 min")]
    public void A_package_shows_how_long_it_is_unavailable(int paymentCount, string expectedText)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CCashShopItemData breakfast = CCashShop.Instance.GetItem(3015)!;
        // The 28 days since the purchase end in 3 h 0 min 50 s, and the text drops the seconds.
        // The extra 50 seconds also keep the result from slipping to 2 h 59 min while the test
        // runs. With 27 of 28 presents received, the days still to come are shown instead.
        DBTIMESTAMP purchaseDate =
            TimeManager.GetServerDBTimeStamp(TimeManager.Instance.GetCurrentTime().AddDays(-28).AddHours(3).AddSeconds(50));
        CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO { limitGroup = breakfast.m_limit_id, buyCount = 1, buyDate = purchaseDate });
        PaidPackages.Instance.SetPeriodPackageInfo(
            [new PERIOD_PACKAGE_INFO { packageId = breakfast.m_rewardTypeID, receivedCount = paymentCount, rewardCount = 28 }]);
        Assert.Equal(expectedText, CCashShop.Instance.GetWaitText(breakfast));
    }

    /// <summary>
    /// Taking the due ids also records them as requested, so a second call returns nothing, even
    /// after the server has repeated its old data. ForgetRequests drops that record, and the
    /// package is due again.
    /// </summary>
    [Fact]
    public void A_daily_present_is_requested_once_and_again_after_a_refusal()
    {
        DBTIMESTAMP yesterday = TimeManager.GetServerDBTimeStamp(TimeManager.Instance.GetCurrentTime().AddDays(-1));
        PERIOD_PACKAGE_INFO package = new() { packageId = 9, rewardCount = 28, lastRewardReceiveDate = yesterday };
        PaidPackages.Instance.SetPeriodPackageInfo([package]);
        Assert.Equal([9], PaidPackages.Instance.TakeDuePackageIds());
        PaidPackages.Instance.SetPeriodPackageInfo([package]); // sent before the server got the request
        Assert.Empty(PaidPackages.Instance.TakeDuePackageIds());
        PaidPackages.Instance.ForgetRequests();
        Assert.Equal([9], PaidPackages.Instance.TakeDuePackageIds());
        // Leaves no request for package 9 recorded in the shared instance.
        PaidPackages.Instance.ForgetRequests();
    }

    /// <summary>The server's clock may be slightly behind, and it would refuse before its day has begun.</summary>
    [Fact]
    public void A_daily_present_is_requested_only_when_the_day_has_certainly_begun()
    {
        // One second after midnight is still too early, five seconds after is late enough. The
        // margin for the server's clock must therefore lie between the two.
        using var device = new DeviceTime("2027-01-02 00:00:01");
        TimeManager.Instance.SetStartTimeAsLogin(device.Now.DBTIMESTAMP());
        PaidPackages.Instance.SetPeriodPackageInfo(
            [new PERIOD_PACKAGE_INFO { packageId = 9, rewardCount = 28,
                lastRewardReceiveDate = new DateTime(2027, 1, 1, 12, 0, 0).DBTIMESTAMP() }]);
        Assert.Empty(PaidPackages.Instance.GetPeriodRewardIds());
        device.Set("2027-01-02 00:00:05");
        Assert.Equal([9], PaidPackages.Instance.GetPeriodRewardIds());
    }

    [Theory]
    [InlineData(3021, 0)]
    [InlineData(3022, 5)]
    [InlineData(3023, 11)]
    public void A_larger_bag_of_gold_shows_how_much_more_it_contains(int offer, int percent)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        Assert.Equal(percent, CCashShop.Instance.GetExtraPercent(CCashShop.Instance.GetItem(offer)!));
    }

    /// <summary>
    /// Each day is tested at noon, away from the hours at which an event might begin or end.
    /// </summary>
    [Theory]
    [InlineData("2026-12-04", 10, eGACHA_POINT_TYPE.eGEAR_GACHA_POINT)]
    [InlineData("2026-12-11", 11, eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT)]
    [InlineData("2026-12-20", 10, eGACHA_POINT_TYPE.eGEAR_GACHA_POINT)]
    [InlineData("2026-12-26", 11, eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT)]
    public void The_board_names_the_line_boxes_contain_more_of(string day, int tab, eGACHA_POINT_TYPE boxType)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(DateTime.Parse(day, CultureInfo.InvariantCulture).AddHours(12).DBTIMESTAMP());
        // Must be set before GetGachaEvent, which takes no argument and answers for the current
        // box type.
        CGacha.Instance.m_GachaType = boxType;
        Assert.Equal(CGacha.Instance.GetGachaEvent()!.m_eventTitle,
            Assert.Single(ShopEventManager.Instance.GetEventDataByTapIndex(tab, isInTime: true)).stringTitle);
        // The tabs are 10 and 11, so 21 - tab is always the other one, and it must be empty on
        // that day.
        Assert.Empty(ShopEventManager.Instance.GetEventDataByTapIndex(21 - tab, isInTime: true));
    }

    /// <summary>
    /// On their days it shows outfits, unless the player owns all of them; otherwise the first basket, and then all others.
    /// </summary>
    [Theory]
    [InlineData("2026-12-21", false, false, 5)]
    [InlineData("2026-12-21", true, false, 4)]
    [InlineData("2026-12-05", false, false, 4)]
    [InlineData("2026-12-05", false, true, 6)]
    public void A_board_that_opens_for_its_offers_shows_them(string day, bool hasOutfit, bool hasHadFirstBasket, int tab)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(DateTime.Parse(day, CultureInfo.InvariantCulture).AddHours(12).DBTIMESTAMP());
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 12 });
        // Gives the player each piece that box 3427 can contain, using the table index as the
        // unique id too, so that no two pieces collide. Without hasOutfit the list is empty and
        // nothing is given.
        foreach (ItemData piece in hasOutfit ? UI_CostumeBox.GetAllLuckyBoxData(CCashShop.Instance.GetItem(3427)!.m_rewardTypeID) : [])
            Q4.ItemManager.Instance.setServerRewardInfo(new ITEM_INFO
            {
                itemType = (byte)eITEM_TYPE.COSTUME, itemUniqueId = piece.table_idx,
                itemId = piece.table_idx, itemCount = 1
            });
        // One purchase counted in limit group 3011 is what marks the first basket as already
        // bought.
        if (hasHadFirstBasket) CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO { limitGroup = 3011, buyCount = 1 });
        Assert.Equal(tab, ShopEventManager.Instance.GetOpenTabFirst(EVENTMANEGE_TABTYPE.PACKAGE));
    }

    /// <summary>Newcomers see the progress of their first week, as long as it lasts.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void A_board_that_opens_for_newcomers_shows_no_past_week(int days, bool showsFirstWeek)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DateTime now = new(2026, 12, 5, 12, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 3 });
        DailyLoginRewardManager.Instance.SetServerInfo(days, days, now.AddDays(-1));
        // Tab 2 is the first week's progress. After seven days any other tab will do, as the test
        // only rules this one out.
        Assert.Equal(showsFirstWeek, ShopEventManager.Instance.GetOpenTabFirst(EVENTMANEGE_TABTYPE.PACKAGE) == 2);
    }

    /// <summary>Both sides round their clocks down to whole seconds, and an offer that seems to be over closes its window.</summary>
    [Fact]
    public void An_earned_offer_is_on_sale_from_its_first_moment()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // The start lies one second ahead of the game's clock, as rounding can make it seem, and
        // CheckDate must accept the offer already.
        ConditionPackageManager.Instance.SetServerData(new CONDITION_PACKAGE_INFO
        {
            packageId =
                8, conditionValue = 10, startDate = TimeManager.GetServerDBTimeStamp(TimeManager.Instance.GetCurrentTime().AddSeconds(1)),
        });
        Assert.True(CCashShop.Instance.CheckDate(CCashShop.Instance.GetItem(3608)!));
    }

    /// <summary>As the boxes promise.</summary>
    [Theory]
    [InlineData(3151, 3)]
    [InlineData(3154, 4)]
    [InlineData(3161, 5)]
    [InlineData(3164, 6)]
    public void Two_thirds_of_legends_belong_to_one_line_on_bonus_days(int offer, int eventGroup)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // Collects the ids of all pieces in the event group's sets, to tell favoured legends from
        // the others below.
        HashSet<int> favouredIds =
            [.. CGacha.Instance.GetGachaEventItemGruop(eventGroup).SelectMany(static set => set.Pieces)
                .Select(static item => item.table_idx)];
        // Splits the chances of legendary items into favoured and other. A lookup returns an empty
        // group for a missing key, so a box without favoured legends gives a ratio of 0 and fails
        // instead of throwing.
        ILookup<bool, float> legends = CLuckyBag.Instance.GetChances(CCashShop.Instance.GetItem(offer)!.m_rewardTypeID)
            .Where(static chance => ItemManager.Instance.GetItem(chance.Content.m_rewardItemID).rank == eITEM_RANK.LEGENDARY)
            .ToLookup(chance => favouredIds.Contains(chance.Content.m_rewardItemID), static chance => chance.Percent);
        // Two thirds against one third is a ratio of 2, for example 66.7 / 33.3 = 2.003. The
        // tolerance of 0.02 leaves room for rounded percentages.
        Assert.Equal(2f, legends[true].Sum() / legends[false].Sum(), 0.02f);
    }
}
