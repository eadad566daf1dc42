using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EarnedOfferTests : ConnectedLobbyTest
{
    static ConditionPackageManager Offers => ConditionPackageManager.Instance;

    static CONDITION_PACKAGE_INFO CreateEarnedOffer(int offerId, DateTime openedAt) =>
        new() { packageId = offerId, conditionValue = 10, startDate = openedAt.DBTIMESTAMP() };

    const string OpenRequest = nameof(eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN);

    public EarnedOfferTests() => LoginData.Instance.teamName = "Larks";

    void EnterMenu(eMENU_MODE menu)
    {
        UIWindowManager.Instance!.ChangeMenu(menu);
        pilot.WaitUntil("the menu is open", () => UIWindowManager.Instance!.CurrentMenu == menu);
        pilot.WaitSeconds(1f);
    }

    static void Receive(AsyncSocketClass answer) => CNetwork.Instance.PushBackRcvPacket(answer, Interface.SESSION_TYPE.GAME);

    int CountOpenRequests()
    {
        pilot.WaitSeconds(0.5f);
        return logLines.Count(static line => line == OpenRequest);
    }

    [Fact]
    public void Each_offer_opens_once_before_the_next()
    {
        EnterMenu(eMENU_MODE.PRACTICE);
        Offers.SetServerInfo([CreateEarnedOffer(1, TimeManager.INIT_SERVER_TIME_VALUE),
            CreateEarnedOffer(3, TimeManager.INIT_SERVER_TIME_VALUE)]);
        Assert.Equal(1, CountOpenRequests());
        Receive(new sGAME_ANS_CONDITION_PACKAGE_OPEN
        {
            conditionPackageInfo = CreateEarnedOffer(1, TimeManager.Instance.GetCurrentTime())
        });
        Assert.Equal(1, CountOpenRequests());
        UIWindowManager.Instance!.GetPopup<UI_ConditionPackageNormalPopup>()!.OnClose();
        Assert.Equal(2, CountOpenRequests());
    }

    [Fact]
    public void A_refused_offer_does_not_block_others_or_get_requested_repeatedly()
    {
        EnterMenu(eMENU_MODE.PRACTICE);
        CONDITION_PACKAGE_INFO[] earnedOffers = [CreateEarnedOffer(1, TimeManager.INIT_SERVER_TIME_VALUE),
            CreateEarnedOffer(3, TimeManager.INIT_SERVER_TIME_VALUE)];
        Offers.SetServerInfo(earnedOffers);
        for (int expectedCount = 1; expectedCount <= earnedOffers.Length; expectedCount++)
        {
            Assert.Equal(expectedCount, CountOpenRequests());
            logLines.Remove($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_INFO}");
            Receive(new sGAME_ANS_CONDITION_PACKAGE_OPEN { err = (ushort)eNETWORK_ERROR_MSG.NERR_OPENED });
            pilot.WaitUntil("the game asks which offers there are",
                () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_INFO}"));
            pilot.Step(3); // this server has no offers
            Offers.SetServerInfo(earnedOffers);
        }
        Assert.Equal(earnedOffers.Length, CountOpenRequests());
        Offers.ResetMemoryData(); // another player logs in
        Offers.SetServerInfo(earnedOffers);
        Assert.Equal(earnedOffers.Length + 1, CountOpenRequests());
    }

    /// <summary>After a match, the game is told again which offers are earned, and the server refuses to open one twice.</summary>
    [Fact]
    public void An_offer_about_to_open_is_not_requested_again()
    {
        EnterMenu(eMENU_MODE.PRACTICE);
        CONDITION_PACKAGE_INFO[] earnedOffers = [CreateEarnedOffer(1, TimeManager.INIT_SERVER_TIME_VALUE)];
        Offers.SetServerInfo(earnedOffers);
        Assert.Equal(1, CountOpenRequests());
        Offers.SetServerInfo(earnedOffers);
        Assert.Equal(1, CountOpenRequests());
        CNetwork.Instance.DisconnetServer(); // so nobody answers any more
        CNetwork.Instance.ConnectLoopback();
        pilot.Step(5);
        Offers.SetServerInfo(earnedOffers);
        Assert.Equal(2, CountOpenRequests());
    }

    /// <summary>
    /// Otherwise, the next offer would open before anybody sees it, and the notice would disappear at once and come again.
    /// </summary>
    [Fact]
    public void Other_news_wait_for_an_offer_while_toasts_stay_readable()
    {
        EnterMenu(eMENU_MODE.PRACTICE);
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowInstancePopupText("Your present is in the mail.", closetime: 3f);
        CChallengeMissionInfo goal = MissionManager.Instance[eMISSION_LIST.CHALLENGE].VisibleMissions.First();
        MissionManager.Instance.UpdateMission(eMISSION_LIST.CHALLENGE, goal.GroupId, goal.count);
        Offers.SetServerInfo([CreateEarnedOffer(1, TimeManager.INIT_SERVER_TIME_VALUE),
            CreateEarnedOffer(3, TimeManager.INIT_SERVER_TIME_VALUE)]);
        Assert.Equal(1, CountOpenRequests());
        Receive(new sGAME_ANS_CONDITION_PACKAGE_OPEN
        {
            conditionPackageInfo = CreateEarnedOffer(1, TimeManager.Instance.GetCurrentTime())
        });
        pilot.WaitUntil("the offer opens", () =>
        {
            Assert.Null(windows.GetInstancePopup<UI_MissionNotification>());
            return windows.GetPopup<UI_ConditionPackageNormalPopup>() is not null;
        });
        Assert.Equal(1, CountOpenRequests());
    }

    /// <summary>The golfer who wears the gear doesn't have to be the leader.</summary>
    [Fact]
    public void A_complete_line_is_reported_to_the_server()
    {
        const int HeronGearId = 410051, PieceCount = 7;
        Offers.SetServerInfo([]);
        for (int i = 0; i < PieceCount; i++)
        {
            Assert.DoesNotContain($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}", logLines);
            var gear = new GEARITEM
            {
                itemUniqueId = HeronGearId + i, itemId = HeronGearId + i, itemRank = (byte)eITEM_RANK.RARE,
                equipCharSlot = (byte)eCHAR_TYPE.D03
            };
            InventoryManager.Instance.SetServerGearItem(gear, isNew: false);
            Offers.CheckCondition(OPEN_CONDITION_CATEGORY.GEAR_SET_COMPLETE, new Metadata
            {
                { "Rank", eITEM_RANK.RARE },
                { "SetEquip", InventoryManager.GetServerIndex(gear.itemUniqueId, ItemManager.Instance.GetItem(gear.itemId).type) },
            });
        }
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}", logLines);
    }

    /// <summary>Bought clothes count like those from boxes or from the tailor, although no window shows them.</summary>
    [Fact]
    public void Good_clothes_bought_one_by_one_earn_their_offer_immediately()
    {
        const int FineJerseyId = 510071, FineClothesOffer = 14;
        EnterMenu(eMENU_MODE.COSTUME_SHOP);
        Offers.SetServerInfo([]);
        var jersey = new COSTUME
        {
            itemUniqueId = 1, costumeId = FineJerseyId, costumeRank = (byte)eITEM_RANK.EPIC,
            costumeCount = 1, costumeEquipCharSlot = ServerItemData.NOBODY
        };
        Receive(new sGAME_ANS_COSTUME_BUY { costume = [jersey] });
        pilot.WaitUntil("the server is told", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}"));
        Receive(new sGAME_ANS_CONDITION_PACKAGE_ACCOMPLISHED
        {
            conditionPackageInfo = CreateEarnedOffer(FineClothesOffer, TimeManager.INIT_SERVER_TIME_VALUE)
        });
        Assert.Equal(1, CountOpenRequests());
    }

    [Fact]
    public void An_offer_waits_for_a_guide_to_end()
    {
        EnterMenu(eMENU_MODE.PRACTICE);
        QuestData start = CreateQuestStep(11, eQUEST_TYPE.START_TUTORIAL, next: 1),
            wait = CreateQuestStep(12, eQUEST_TYPE.WAIT_START_SWING, next: 0);
        QuestManager.Instance.StartScript(start, new OrderedDictionary<uint, QuestData> { [11] = start, [12] = wait });
        Offers.SetServerInfo([CreateEarnedOffer(1, TimeManager.INIT_SERVER_TIME_VALUE)]);
        Assert.Equal(0, CountOpenRequests());
        QuestManager.Instance.Advance(eQUEST_TYPE.WAIT_START_SWING);
        Assert.Equal(1, CountOpenRequests());
    }

    /// <summary>The back key ends the animation of an improved piece, like a touch.</summary>
    [Fact]
    public void An_offer_for_clothes_opens_where_they_are_improved()
    {
        const int FineClothesOffer = 14, JerseyId = 510011;
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.FITTINGROOM_CHARACTER);
        pilot.WaitUntil("the fitting room is open", () => windows.CurrentMenuBase is UI_CharacterCostume);
        pilot.WaitSeconds(1f);
        Offers.SetServerInfo([CreateEarnedOffer(FineClothesOffer, TimeManager.INIT_SERVER_TIME_VALUE)]);
        var resultPopup = (UI_CostumeCombineResult)windows.ShowCostumeUpgradeResult(JerseyId, 0,
            COSTUME_RESULT_POPUP_TYPE.GRADE_UPGRADE_RESULT)!;
        pilot.WaitSeconds(0.1f);
        pilot.Press(Key.Back);
        Assert.True(resultPopup.m_aniPlay["COSTUME_RESULT_OPEN"]!.NormalizedTime >= 0.5f);
        pilot.WaitSeconds(1f);
        Assert.DoesNotContain(OpenRequest, logLines);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        Assert.Contains(OpenRequest, logLines);
    }

    /// <summary>Missions also pay gear and clothes, and letters can be read anywhere. No window has to know about offers.</summary>
    [Theory]
    [InlineData(eMENU_MODE.MISSION, "reward")]
    [InlineData(eMENU_MODE.CADDIE, "reward")]
    [InlineData(eMENU_MODE.MISSION, "crafted")]
    [InlineData(eMENU_MODE.MISSION, "message")]
    public void An_offer_earned_by_a_prize_opens_where_it_was_taken(eMENU_MODE menu, string windowKind)
    {
        const int GoodGearOffer = 2;
        EnterMenu(menu);
        UIWindowManager windows = UIWindowManager.Instance!;
        Offers.SetServerInfo([CreateEarnedOffer(GoodGearOffer, TimeManager.INIT_SERVER_TIME_VALUE)]);
        var reward = new ITEM_INFO { itemType = (byte)eITEM_TYPE.CASH, itemCount = 5 };
        UIPopupBase popup = windowKind switch
        {
            "reward" => windows.ShowRewardPopup([reward])!,
            "crafted" => windows.ShowPopupWorkShopResult(reward)!,
            _ => windows.ShowMessagePopup("CLAN_SEASON_PRIZE")!,
        };
        pilot.WaitSeconds(2.5f);
        Assert.DoesNotContain(OpenRequest, logLines);
        popup.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.Contains(OpenRequest, logLines);
    }

    /// <summary>Otherwise, the notice would appear for a moment, make room, and appear again.</summary>
    [Fact]
    public void A_completed_mission_is_announced_after_the_offer_it_earned()
    {
        const int GoodGearOffer = 2;
        EnterMenu(eMENU_MODE.MISSION);
        UIWindowManager windows = UIWindowManager.Instance!;
        Offers.SetServerInfo([CreateEarnedOffer(GoodGearOffer, TimeManager.INIT_SERVER_TIME_VALUE)]);
        UI_RewardPopup rewardPopup = windows.ShowRewardPopup([new ITEM_INFO { itemType = (byte)eITEM_TYPE.CASH, itemCount = 5 }])!;
        CChallengeMissionInfo goal = MissionManager.Instance[eMISSION_LIST.CHALLENGE].VisibleMissions.First();
        MissionManager.Instance.UpdateMission(eMISSION_LIST.CHALLENGE, goal.GroupId, goal.count);
        pilot.WaitSeconds(2.5f);
        rewardPopup.OnClose();
        pilot.WaitSeconds(0.2f); // to the server and back
        Assert.Null(windows.GetInstancePopup<UI_MissionNotification>());
        Receive(new sGAME_ANS_CONDITION_PACKAGE_OPEN
        {
            conditionPackageInfo = CreateEarnedOffer(GoodGearOffer, TimeManager.Instance.GetCurrentTime())
        });
        pilot.WaitUntil("the offer opens", () => windows.GetPopup<UI_ConditionPackageNormalPopup>() is not null);
        pilot.WaitSeconds(1f);
        Assert.Null(windows.GetInstancePopup<UI_MissionNotification>());
        windows.GetPopup<UI_ConditionPackageNormalPopup>()!.OnClose();
        pilot.WaitUntil("the mission is announced", () => windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f });
    }

    /// <summary>Gear that can be improved further stays on the bench.</summary>
    [Fact]
    public void An_offer_for_good_gear_opens_when_the_work_is_over()
    {
        const int GoodToolsOffer = 11, SkylarkGearId = 410071;
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.GEAR);
        pilot.WaitUntil("the bag is open", () => windows.CurrentMenuBase is UI_Gear);
        pilot.WaitSeconds(1f);
        Offers.SetServerInfo([CreateEarnedOffer(GoodToolsOffer, TimeManager.INIT_SERVER_TIME_VALUE)]);
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = SkylarkGearId, itemRank = (byte)eITEM_RANK.EPIC, enchantCount = 10,
            equipCharSlot = ServerItemData.NOBODY, fittingCharSlot = ServerItemData.NOBODY,
        }, isNew: false);
        ulong gear = InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD);
        UIPopupBase enchantPopup =
            windows.ShowPopupGearEnchant(gear)!, resultPopup = windows.ShowPopupGearResult(new GearResult(eGEAR_STATE.ENCHANT, gear))!;
        pilot.WaitSeconds(6f); // all stats have been shown
        resultPopup.OnClose();
        pilot.WaitUntil("the result is closed", () => windows.GetPopup<UI_GearResult>() is null);
        pilot.WaitSeconds(0.5f);
        Assert.DoesNotContain(OpenRequest, logLines);
        enchantPopup.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.Contains(OpenRequest, logLines);
    }

    [Fact]
    public void A_new_divisions_offer_waits_for_the_season_announcement()
    {
        const int NewDivisionOffer = 15;
        UIWindowManager windows = UIWindowManager.Instance!;
        Offers.SetServerInfo([CreateEarnedOffer(NewDivisionOffer, TimeManager.INIT_SERVER_TIME_VALUE)]);
        windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT);
        pilot.WaitUntil("a season begins", () => windows.GetPopup<UI_SingleSeasonInitPopup>() is not null);
        pilot.WaitSeconds(1f);
        Assert.DoesNotContain(OpenRequest, logLines);
        windows.GetPopup<UI_SingleSeasonInitPopup>()!.OnClose();
        pilot.WaitSeconds(1f);
        Assert.Contains(OpenRequest, logLines);
    }

    static QuestData CreateQuestStep(uint id, eQUEST_TYPE type, uint next)
    {
        var step = new QuestData
        {
            mID = id, mType = type, nextId = next, mMenuMode = $"{eMENU_MODE.PRACTICE}",
            mProgress = QuestTypes.CreateHandler(type)
        };
        step.mProgress.SetData(step);
        return step;
    }
}
