using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EventBoardTests : WidgetTest
{
    /// <summary>A player who gets gems for something on the board finds the way back to it on the counter's shelves.</summary>
    [Fact]
    public void Links_to_the_board_work_from_above_it_too()
    {
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE);
        Run(0.5f);
        Windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_CashShop));
        Run(0.5f);
        CCashShopItemData boardLink = CCashShop.Instance.GetItem(3019)!;
        Assert.True(boardLink.IsEventItem);
        Windows.AskToBuy(boardLink);
        Run(0.5f);
        Assert.IsType<UI_EventManagePopup>(Windows.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup).LastPopup);
    }

    /// <summary>
    /// For a player who starts late, the month ends before its last prizes. After the seventh day of a week, no prize is left.
    /// </summary>
    [Theory]
    [InlineData(10, 2, true, true)]
    [InlineData(31, 2, false, true)]
    [InlineData(10, 7, true, false)]
    public void The_boards_promise_only_what_can_still_come(int dayOfMonth, int loginDays, bool hasNextPrize, bool hasMoreDays)
    {
        DataLoadManager.Instance.LoadData();
        DateTime today = new(2027, 1, dayOfMonth, 12, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(today.DBTIMESTAMP());
        DailyLoginRewardManager.Instance.SetServerInfo(loginDays - 1, loginDays - 1, today.AddDays(-1));
        DailyLoginRewardManager.Instance.SetServerInfo(loginDays, loginDays, today);
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        Run(0.5f);
        UI_EventManagePopup board = Windows.GetPopup<UI_EventManagePopup>()!;
        Assert.Equal(hasNextPrize, board.dailyPopupPanel.m_Next!.text != "");
        Assert.True(board.dailyPopupPanel.remainDays.Object.Active);
        board.SetTab(2);
        Assert.Equal(hasMoreDays, board.eventPopupPanel.remainDays.Object.Active);
    }

    /// <summary>Without a connection, the day's present waits, and the player can look at all boards.</summary>
    [Theory]
    [InlineData(5, "Day 7")]
    [InlineData(6, "Today")]
    public void A_weeks_large_present_says_in_words_when_it_comes(int receivedDays, string expectedText)
    {
        DataLoadManager.Instance.LoadData();
        DateTime today = new(2027, 1, 10, 12, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(today.DBTIMESTAMP());
        DailyLoginRewardManager.Instance.SetServerInfo(receivedDays, receivedDays, today.AddDays(-1));
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE, 2);
        Run(0.5f);
        Assert.Equal(expectedText, Windows.GetPopup<UI_EventManagePopup>()!.eventPopupPanel.bestEventItem!.itemDay.text);
    }

    /// <summary>The best presents are below one another in the last column.</summary>
    [Fact]
    public void Each_week_of_a_month_ends_with_its_best_present()
    {
        DataLoadManager.Instance.LoadData();
        for (int month = 1; month <= 12; month++)
        {
            TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2027, month, 1, 12, 0, 0).DBTIMESTAMP());
            Assert.Equal([7, 14, 21, 28], DailyLoginRewardManager.Instance.GetMonth()
                .Where(static prize => prize.Background == eATTENDITEM_TYPE.BEST).Select(static prize => prize.Day));
        }
    }

    /// <summary>The tabs count the seconds, so nothing beside them may show a different time for long.</summary>
    [Fact]
    public void Expiring_offers_keep_showing_their_remaining_time()
    {
        DataLoadManager.Instance.LoadData();
        using var device = new DeviceTime("2027-01-26 20:00");
        TimeManager.Instance.SetStartTimeAsLogin(device.Now.DBTIMESTAMP());
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME);
        Run(0.5f);
        Q4Text remainingTimeText = Windows.GetPopup<UI_EventManagePopup>()!.costumePackagePanel.costumePackagePeriod;
        Changes.Show();
        Assert.Equal("4 h 0 min left", remainingTimeText.text);
        device.Now += TimeSpan.FromMinutes(7);
        Run(1.5f);
        Changes.Show();
        Assert.Equal("3 h 53 min left", remainingTimeText.text);
    }

    [Fact]
    public void Outfits_on_offer_are_not_announced_to_a_player_who_owns_them_all()
    {
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2027, 1, 26, 12, 0, 0).DBTIMESTAMP());
        var golfers = new sGAME_ANS_CHARLIST_INFO();
        golfers.charInfos[0] = new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 9 };
        CharacterSlotManager.Instance.SetServerCharacterInfo(golfers);
        ShopEventManager events = ShopEventManager.Instance;
        ShopEventData outfit = events.GetEventDataByTapType(EVENTMANEGE_TABTYPE.PACKAGE_COSTUME, isInTime: true)
            .Find(static row => row.charType == eCHAR_TYPE.D01)!;
        foreach (int slot in events.GetListTapIndex())
            if (slot != outfit.tapSlotIndex) events.ChecNewAlram(slot);
        Assert.True(events.HasUnseenOffers);
        foreach (ItemData piece in UI_CostumeBox.GetAllLuckyBoxData(outfit.GetShopItemData()!.m_rewardTypeID))
            InventoryManager.Instance.SetServerCostumeInfo(new COSTUME
            {
                itemUniqueId = piece.table_idx, costumeId = piece.table_idx,
                costumeCount = 1, costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP
            });
        Assert.False(events.HasUnseenOffers);
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        Run(0.5f);
        UI_EventManageTapCell tab =
            Assert.Single(Engine.Scenes.FindAll<UI_EventManageTapCell>(), tab => tab.Row.tapSlotIndex == outfit.tapSlotIndex);
        Assert.False(tab.alramObject.Active);
        CharacterSlotManager.Instance.SetServerCharacterInfo(new sGAME_ANS_CHARLIST_INFO());
    }

    /// <summary>Nobody looks for offers below a list that seems to end there.</summary>
    [Fact]
    public void More_tabs_than_fit_show_a_part_of_the_next_one()
    {
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2027, 1, 26, 12, 0, 0).DBTIMESTAMP());
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        Run(0.5f);
        Engine.ScrollView list = Windows.GetPopup<UI_EventManagePopup>()!.mainToggleRoot.GetInParents<Engine.ScrollView>()!;
        Assert.True(list.Range.Y > 0f);
        Assert.Single(Engine.Scenes.FindAll<UI_EventManageTapCell>(), tab =>
            GetHeightIn(list, tab.Rect, tab.Rect.Bounds.Y) < list.Rect.Bounds.Y
                && GetHeightIn(list, tab.Rect, tab.Rect.Bounds.Top) > list.Rect.Bounds.Y + 20f);
    }

    static float GetHeightIn(Engine.ScrollView list, Engine.UIRect tab, float height) =>
        list.Rect.ToLocalPoint(tab.ToWorldPoint(new System.Numerics.Vector3(0f, height, 0f))).Y;

    [Fact]
    public void Modes_without_a_fair_leave_no_gap_for_one()
    {
        DataLoadManager.Instance.LoadData();
        Assert.Empty(EventModeManager.Instance.GetVisibleFairs());
        Windows.ShowPopupLobbyStartModeSelect();
        Run(0.5f);
        Assert.False(Engine.Scenes.FindAll<UILobbyModeStart>().Single().m_Fairs.Object.Active);
    }

    /// <summary>For most levels, the board has an offer with which it would otherwise begin.</summary>
    [Fact]
    public void Stamp_card_banners_open_the_card_and_not_the_offers()
    {
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2027, 1, 10, 12, 0, 0).DBTIMESTAMP());
        var golfers = new sGAME_ANS_CHARLIST_INFO();
        golfers.charInfos[0] = new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 9 };
        CharacterSlotManager.Instance.SetServerCharacterInfo(golfers);
        Windows.ShowGlobalMenuPopup(ePOPUP_TYPE.BIRDIE_STAMP);
        Run(0.5f);
        Assert.True(Windows.GetPopup<UI_EventManagePopup>()!.birdieStampPanel.Object.Active);
        CharacterSlotManager.Instance.SetServerCharacterInfo(new sGAME_ANS_CHARLIST_INFO());
    }

    [Theory]
    [InlineData(ePOPUP_TYPE.MATCH_CATALOG, 2027, typeof(UILobbyModeStart))]
    [InlineData(ePOPUP_TYPE.COMPETITION_CATALOG, 2027, typeof(UILobbyModeSelect))]
    [InlineData(ePOPUP_TYPE.BIRDIE_STAMP, 2027, typeof(UI_EventManagePopup))]
    [InlineData(ePOPUP_TYPE.BIRDIE_STAMP, 2100, typeof(UI_InstanceMsg))]
    public void Banners_also_lead_to_places_without_a_menu_button(ePOPUP_TYPE link, int year, Type expectedWindow)
    {
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(year, 1, 10, 12, 0, 0).DBTIMESTAMP());
        Assert.False(PopupRoutes.HasButton(link));
        Windows.ShowGlobalMenuPopup(link);
        Run(0.5f);
        Assert.Contains(Engine.Scenes.FindAll<UIPopupBase>(), popup => popup.GetType() == expectedWindow && popup.IsActive);
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2027, 1, 10, 12, 0, 0).DBTIMESTAMP());
    }
}
