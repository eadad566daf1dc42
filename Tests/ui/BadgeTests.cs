using Engine;
using NetMessage;
using Q4;
using static Plumefrolic.Managers;

namespace Plumefrolic.Tests;

public sealed class BadgeTests : WidgetTest
{
    static TickerModel News => TickerModel.Instance;

    [Theory]
    [InlineData("Inventory_Club_Tab", "Gear GlobalMenu", "Mail")]
    [InlineData("mail_shop_tab", "Mail", "Profile")]
    [InlineData("D03_Emoticon_Text_New", "D03_Emoticon D03 Character GlobalMenu", "D02 D03_Skill")]
    [InlineData("P12_Food", "P12 Caddie", "P11")]
    [InlineData("D01_FT_HAIR", "D01_Costume Costume", "D02_Costume")]
    public void New_content_is_marked_all_the_way_there(string path, string markedPaths, string unmarkedPaths)
    {
        News.SetNode(path, true);
        Assert.All(markedPaths.Split(' '), static key => Assert.Equal(eTickerType.RED, News.GetNode(key)));
        Assert.All(unmarkedPaths.Split(' '), static key => Assert.Equal(eTickerType.NONE, News.GetNode(key)));
        News.InitLogin();
        Assert.Equal(eTickerType.NONE, News.GetNode(path));
    }

    [Fact]
    public void A_badge_follows_its_places()
    {
        TickerView badge = Make("""<ticker path="Gear"><TickerView SubPaths="Mail" /></ticker>""").Get<TickerView>()!;
        Assert.False(badge.m_Dot.Object.Active);
        News.SetNode("Mail_Shop_Tab", true);
        Assert.True(badge.m_Dot.Object.Active);
        Color red = badge.m_Dot.Face;
        News.SetNode("Gear", eTickerType.YELLOW);
        Assert.NotEqual(red, badge.m_Dot.Face);
        News.SetNodeChildren("Mail", false);
        News.SetNode("Gear", false);
        Assert.False(badge.m_Dot.Object.Active);
        News.AddChild("Learning", "Learning_3");
        News.SetNode("Learning_3", true);
        badge.SetPath("Campus");
        Assert.True(badge.m_Dot.Object.Active);
        Assert.False(badge.m_Event!.Active);
        News.SetNode("Learning_3", false);
        News.SetEvent("Campus_Dome", true);
        Assert.False(badge.m_Dot.Object.Active);
        Assert.True(badge.m_Event.Active);
        badge.SetPath("Gear");
        Assert.False(badge.m_Event.Active);
        badge.SetPath("Gear", "Mail", "Campus");
        Assert.True(badge.m_Event.Active);
    }

    [Fact]
    public void The_menu_list_opens_with_its_badges()
    {
        DataLoadManager.Instance.LoadData();
        News.SetNode("Mail", true);
        UIGlobalMenuItem item = Make("<menuitem />").Get<UIGlobalMenuItem>()!;
        item.Show(ePOPUP_TYPE.MAIL, PopupRoutes.All[ePOPUP_TYPE.MAIL]);
        Assert.True(item.m_News.m_Dot.Object.Active);
    }

    /// <summary>In the wardrobe, the player's book has its own dot, and the way to the other books another one.</summary>
    [Theory]
    [InlineData("Costume_Book")]
    [InlineData("Costume_Book_Others")]
    public void A_prize_in_any_costume_book_is_marked_in_the_menu_list(string path)
    {
        DataLoadManager.Instance.LoadData();
        UIGlobalMenuItem item = Make("<menuitem />").Get<UIGlobalMenuItem>()!;
        item.Show(Windows[eMENU_MODE.COSTUME_BOOK]!);
        Assert.False(item.m_News.m_Dot.Object.Active);
        News.SetNode(path, true);
        Assert.True(item.m_News.m_Dot.Object.Active);
    }

    /// <summary>A player who has seen a dot in the lobby finds it in the list of all menus, too.</summary>
    [Theory]
    [InlineData("UI_MainMenu")]
    [InlineData("UI_LOBBY_MODESELECT")]
    public void A_menu_has_the_same_badge_in_the_lobby_and_in_the_menu_list(string screen)
    {
        DataLoadManager.Instance.LoadData();
        List<UIMenuButton> buttons =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + screen)!.Create(MainCanvas)
            .GetAllInChildren<UIMenuButton>(includeHidden: true);
        (GlobalMenuTableData Menu, TickerView Badge)[] menuButtons = [.. buttons
            .Select(static button => (Menu: Windows[button.m_Menu], Badge: button.Object.GetInChildren<TickerView>(includeHidden: true)))
            .Where(static button => button is { Menu.IsListed: true, Badge: not null })
            .Select(static button => (button.Menu!, button.Badge!))];
        Assert.NotEmpty(menuButtons);
        Assert.All(menuButtons, static button => Assert.Equal(button.Badge.Path, button.Menu.ticker));
    }

    [Theory]
    [InlineData(7, eTickerType.RED)]
    [InlineData(-204, eTickerType.NONE)]
    public void A_beginner_is_told_immediately_of_real_friend_requests_but_not_of_house_ones(long requestingPlayer, eTickerType expected)
    {
        BeginAsBeginner();
        Friends.Clear();
        Friends.SetServerFriendRequestInfo(new FRIEND_INFO { friendVexaKey = requestingPlayer });
        Assert.Equal(expected, News.GetNode("Friend_Accept_Tab"));
        Assert.Equal(expected, News.GetNode("Community"));
        Golfers.SetServerCharacterInfo(new sGAME_ANS_CHARLIST_INFO());
    }

    [Theory]
    [InlineData("MatchProgress", eTickerType.RED)]
    [InlineData("MatchCoinBox", eTickerType.RED)]
    [InlineData("TourMode", eTickerType.NONE)]
    public void A_beginner_is_led_to_a_prize_he_has_won_but_to_no_other_game_yet(string path, eTickerType expected)
    {
        BeginAsBeginner();
        News.SetNode(path, true);
        Assert.Equal(expected, News.GetNode(path));
        Assert.Equal(expected, News.GetNode("GameStart"));
        Golfers.SetServerCharacterInfo(new sGAME_ANS_CHARLIST_INFO());
    }

    /// <summary>Whoever misses a day has to pay to continue.</summary>
    [Theory]
    [InlineData(0, eTickerType.NONE)]
    [InlineData(1, eTickerType.RED)]
    public void A_beginner_is_told_of_the_days_prize_until_he_has_taken_it(int daysSinceLastPrize, eTickerType expected)
    {
        BeginAsBeginner();
        ContinueLoginEventManager.Instance.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D01 },
            [new CONTINUE_LOGIN_CHAR_INFO
            {
                charType = eCHAR_TYPE.D01, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, bestLoginCount = 3,
            }],
            TimeManager.Instance!.GetCurrentTime().AddDays(-daysSinceLastPrize));
        Assert.Equal(expected, News.GetNode("ContinueLogin"));
        ContinueLoginEventManager.Instance.ResetMemoryData();
        Golfers.SetServerCharacterInfo(new sGAME_ANS_CHARLIST_INFO());
    }

    /// <summary>Begins with a team whose best golfer is at the first level.</summary>
    static void BeginAsBeginner()
    {
        DataLoadManager.Instance.LoadData();
        var golfers = new sGAME_ANS_CHARLIST_INFO();
        golfers.charInfos[0] = new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 1 };
        Golfers.SetServerCharacterInfo(golfers);
        QuestManager.ShouldSkipGuides = false;
    }

    /// <summary>The badge of the friends' menu also shows a prize, so players must see inside where it is.</summary>
    [Fact]
    public void A_prize_for_house_friends_is_marked_on_its_tab_until_it_is_taken()
    {
        DataLoadManager.Instance.LoadData();
        Friends.SetServerBluetoothInviteCount(1);
        Assert.Equal(eTickerType.RED, News.GetNode("Friend_Add_Tab"));
        Friends.SetServerBluetoothRewardCount(1);
        Assert.Equal(eTickerType.NONE, News.GetNode("Friend_Add_Tab"));
    }

    [Fact]
    public void The_friends_menu_is_not_marked_after_the_last_gift()
    {
        Friends.FriendMax = 5;
        Friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7 });
        Friends.CheckFriendNotification();
        Assert.True(Friends.IsFriendNotification);
        Friends.SetFriendGiftInfo([7], ServerClock.GetCurrentTime().DBTIMESTAMP());
        Assert.False(Friends.IsFriendNotification);
        Friends.Clear();
    }

    [Fact]
    public void A_yellow_dot_marks_unvisited_places_until_the_first_look()
    {
        News.InitLogin();
        Campus.AddServerActivityInfo(new CAMPUS_ACTIVITY_INFO { placeId = eCAMPUS_PLACE.CAFE });
        Assert.Equal(eTickerType.YELLOW, News.GetNode("Campus"));
        FirstVisits.MarkVisited(FirstVisits.Campus);
        Assert.Equal(eTickerType.NONE, News.GetNode("Campus"));
    }

    [Fact]
    public void Guests_are_offered_nothing_that_needs_a_name()
    {
        string teamName = Login.teamName;
        Login.teamName = "";
        Assert.Equal([ePOPUP_TYPE.GAME_OPTION], PopupRoutes.All.Keys.Where(PopupRoutes.HasButton));
        Login.teamName = teamName;
    }
}
