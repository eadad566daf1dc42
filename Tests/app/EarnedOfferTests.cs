using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EarnedOfferTests : ConnectedLobby
{
    static ConditionPackageManager Offers => ConditionPackageManager.Instance;

    static CONDITION_PACKAGE_INFO Earned(int offer, DateTime opened) => new() { packageId = offer, conditionValue = 10, startDate = opened.DBTIMESTAMP() };

    /// <summary>The lobby asks when it opens, and so does each window that closes in it.</summary>
    [Fact]
    public void An_offer_is_opened_once_and_then_the_next()
    {
        Offers.SetServerInfo([Earned(1, TimeManager.INIT_SERVER_TIME_VALUE), Earned(3, TimeManager.INIT_SERVER_TIME_VALUE)]);
        int Asked()
        {
            for (int i = 0; i < 2; i++) Offers.CheckShowConditionPackage(eMENU_MODE.LOBBY);
            return said.Count(static word => word == $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}");
        }
        Assert.Equal(1, Asked());
        Offers.SetServerData(Earned(1, TimeManager.Instance.GetCurrentTime()));
        Assert.Equal(2, Asked());
    }

    [Fact]
    public void A_refused_offer_keeps_no_other_waiting()
    {
        Offers.SetServerInfo([Earned(1, TimeManager.INIT_SERVER_TIME_VALUE), Earned(3, TimeManager.INIT_SERVER_TIME_VALUE)]);
        Offers.CheckShowConditionPackage(eMENU_MODE.LOBBY);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CONDITION_PACKAGE_OPEN { err = (ushort)eNETWORK_ERROR_MSG.NERR_OPENED }, Interface.SESSION_TYPE.GAME);
        pilot.Until("the game asks which offers there are", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_INFO}"));
    }

    /// <summary>The golfer who wears it needn't lead the team.</summary>
    [Fact]
    public void A_whole_line_is_told_to_the_server()
    {
        const int Heron = 410051, Pieces = 7;
        Offers.SetServerInfo([]);
        for (int i = 0; i < Pieces; i++)
        {
            Assert.DoesNotContain($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}", said);
            var gear = new GEARITEM { itemUniqueId = Heron + i, itemId = Heron + i, itemRank = (byte)eITEM_RANK.RARE, equipCharSlot = (byte)eCHAR_TYPE.D03 };
            InventoryManager.Instance.SetServerGearItem(gear, isNew: false);
            Offers.CheckCondition(OPEN_CONDITION_CATEGORY.GEAR_SET_COMPLETE, new Metadata
            {
                { "Rank", eITEM_RANK.RARE }, { "SetEquip", InventoryManager.GetServerIndex(gear.itemUniqueId, ItemManager.Instance.GetItem(gear.itemId).type) },
            });
        }
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}", said);
    }

    /// <summary>As much as those out of boxes and from under the needle.</summary>
    [Fact]
    public void Fine_clothes_that_are_bought_one_by_one_earn_their_offer()
    {
        const int FineJersey = 510071;
        Offers.SetServerInfo([]);
        var jersey = new COSTUME { itemUniqueId = 1, costumeId = FineJersey, costumeRank = (byte)eITEM_RANK.EPIC, costumeCount = 1, costumeEquipCharSlot = ServerItemData.NOBODY };
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_COSTUME_BUY { costume = [jersey] }, Interface.SESSION_TYPE.GAME);
        pilot.Until("the server is told", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED}"));
    }

    [Fact]
    public void An_offer_waits_for_the_end_of_a_guide()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PRACTICE);
        pilot.Until("the menu is open", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.PRACTICE);
        pilot.Seconds(1f);
        QuestData start = Step(11, eQUEST_TYPE.START_TUTORIAL, next: 1), wait = Step(12, eQUEST_TYPE.WAIT_START_SWING, next: 0);
        QuestManager.Instance.Begin(start, new OrderedDictionary<uint, QuestData> { [11] = start, [12] = wait });
        Offers.SetServerInfo([Earned(1, TimeManager.INIT_SERVER_TIME_VALUE)]);
        Offers.CheckShowConditionPackage(eMENU_MODE.PRACTICE);
        string asked = $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}";
        Assert.DoesNotContain(asked, said);
        QuestManager.Instance.Advance(eQUEST_TYPE.WAIT_START_SWING);
        Assert.Contains(asked, said);
    }

    /// <summary>The back key ends the play of a better piece like a touch.</summary>
    [Fact]
    public void An_offer_for_clothes_opens_where_they_are_improved()
    {
        const int FineClothes = 14, Jersey = 510011;
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.FITTINGROOM_CHARACTER);
        pilot.Until("the fitting room is open", () => windows.CurrentMenuBase is UI_CharacterCostume);
        pilot.Seconds(1f);
        Offers.SetServerInfo([Earned(FineClothes, TimeManager.INIT_SERVER_TIME_VALUE)]);
        var result = (UI_CostumeCombineResult)windows.ShowCostumeUpgradeResult(Jersey, 0, COSTUME_RESULT_POPUP_TYPE.GRADE_UPGRADE_RESULT)!;
        pilot.Seconds(0.1f);
        pilot.Press(Key.Back);
        Assert.True(result.m_aniPlay["COSTUME_RESULT_OPEN"]!.NormalizedTime >= 0.5f);
        pilot.Seconds(1f);
        Assert.DoesNotContain($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}", said);
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}", said);
    }

    /// <summary>Missions pay gear and clothes, too, and letters are read anywhere. What was chosen or made has a window of its own.</summary>
    [Theory]
    [InlineData(eMENU_MODE.MISSION, false)]
    [InlineData(eMENU_MODE.CADDIE, false)]
    [InlineData(eMENU_MODE.MISSION, true)]
    public void An_offer_that_a_prize_has_earned_opens_where_it_was_taken(eMENU_MODE menu, bool isChosen)
    {
        const int GoodGear = 2;
        string asked = $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}";
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(menu);
        pilot.Until("the menu is open", () => windows.CurrentMenu == menu);
        pilot.Seconds(1f);
        Offers.SetServerInfo([Earned(GoodGear, TimeManager.INIT_SERVER_TIME_VALUE)]);
        var present = new ITEM_INFO { itemType = (byte)eITEM_TYPE.CASH, itemCount = 5 };
        UIPopupBase prize = isChosen ? windows.ShowPopupWorkShopResult(present)! : windows.ShowRewardPopup([present])!;
        pilot.Seconds(2.5f);
        Assert.DoesNotContain(asked, said);
        prize.OnClose();
        pilot.Seconds(0.5f);
        Assert.Contains(asked, said);
    }

    /// <summary>The note would come for a moment, make room, and come again.</summary>
    [Fact]
    public void A_done_mission_is_told_after_the_offer_that_its_window_has_earned()
    {
        const int GoodGear = 2;
        LoginData.Instance.teamName = "Larks";
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.Until("the menu is open", () => windows.CurrentMenu == eMENU_MODE.MISSION);
        pilot.Seconds(1f);
        Offers.SetServerInfo([Earned(GoodGear, TimeManager.INIT_SERVER_TIME_VALUE)]);
        UI_RewardPopup prize = windows.ShowRewardPopup([new ITEM_INFO { itemType = (byte)eITEM_TYPE.CASH, itemCount = 5 }])!;
        CChallengeMissionInfo goal = MissionManager.Instance[eMISSION_LIST.CHALLENGE].Shown.First();
        MissionManager.Instance.UpdateMission(eMISSION_LIST.CHALLENGE, goal.GroupId, goal.count);
        pilot.Seconds(2.5f);
        prize.OnClose();
        pilot.Seconds(0.2f); // to the server and back
        Assert.Null(windows.GetInstancePopup<UI_MissionNotification>());
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CONDITION_PACKAGE_OPEN { conditionPackageInfo = Earned(GoodGear, TimeManager.Instance.GetCurrentTime()) }, Interface.SESSION_TYPE.GAME);
        pilot.Until("the offer opens", () => windows.GetPopup<UI_PackagePopup>() is not null);
        pilot.Seconds(1f);
        Assert.Null(windows.GetInstancePopup<UI_MissionNotification>());
        windows.GetPopup<UI_PackagePopup>()!.OnClose();
        pilot.Until("the mission is told", () => windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f });
    }

    /// <summary>Gear with more levels to come stays on the bench.</summary>
    [Fact]
    public void An_offer_for_good_gear_opens_when_the_work_is_over()
    {
        const int GoodTools = 11, Skylark = 410071;
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.GEAR);
        pilot.Until("the bag is open", () => windows.CurrentMenuBase is UI_Gear);
        pilot.Seconds(1f);
        Offers.SetServerInfo([Earned(GoodTools, TimeManager.INIT_SERVER_TIME_VALUE)]);
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = Skylark, itemRank = (byte)eITEM_RANK.EPIC, enchantCount = 10,
            equipCharSlot = ServerItemData.NOBODY, fittingCharSlot = ServerItemData.NOBODY,
        }, isNew: false);
        ulong gear = InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD);
        UIPopupBase work = windows.ShowPopupGearEnchant(gear)!, result = windows.ShowPopupGearResult(new GearResult(eGEAR_STATE.ENCHANT, gear))!;
        pilot.Seconds(4f);
        result.OnClose();
        pilot.Until("the result is closed", () => windows.GetPopup<UI_GearResult>() is null);
        pilot.Seconds(0.5f);
        string asked = $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}";
        Assert.DoesNotContain(asked, said);
        work.OnClose();
        pilot.Seconds(0.5f);
        Assert.Contains(asked, said);
    }

    [Fact]
    public void The_offer_for_a_new_division_waits_for_the_word_that_a_season_begins()
    {
        const int NewDivision = 15;
        UIWindowManager windows = UIWindowManager.Instance!;
        Offers.SetServerInfo([Earned(NewDivision, TimeManager.INIT_SERVER_TIME_VALUE)]);
        windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT);
        pilot.Until("a season begins", () => windows.GetPopup<UI_SingleSeasonInitPopup>() is not null);
        pilot.Seconds(1f);
        string asked = $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}";
        Assert.DoesNotContain(asked, said);
        windows.GetPopup<UI_SingleSeasonInitPopup>()!.OnClose();
        pilot.Seconds(1f);
        Assert.Contains(asked, said);
    }

    static QuestData Step(uint id, eQUEST_TYPE type, uint next)
    {
        var step = new QuestData { mID = id, mType = type, nextId = next, mMenuMode = $"{eMENU_MODE.PRACTICE}", mProgress = QuestTypes.Make(type) };
        step.mProgress.Belong(step);
        return step;
    }
}
