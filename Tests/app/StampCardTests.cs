using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class StampCardTests : ConnectedLobbyTest
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>The box has nothing to do with the shop's stamps for earlier purchases.</summary>
    [Fact]
    public void The_box_for_a_full_row_opens_with_only_its_own_contents()
    {
        CAccountLevelData.Instance.AccountInfo.AddMoney(eITEM_TYPE.MILEAGE, 5);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_BIRDIE_STAMP_REWARD
        {
            id = 3, rewardIndex = 2, rewardItem = [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }]],
        }, SESSION_TYPE.GAME);
        pilot.WaitUntil("the box comes", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.WaitSeconds(0.5f);
        UI_GachaResult boxResult = Windows.GetPopup<UI_GachaResult>()!;
        boxResult.OnClose();
        Assert.True(boxResult.m_OKBtn.Active);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
    }

    /// <summary>The server would refuse it, and its message leads nowhere.</summary>
    [Fact]
    public void A_player_without_room_for_the_box_is_shown_the_way_to_the_bag()
    {
        for (int i = 0; i < Q4.ItemManager.Instance.GearSlotCount; i++)
            Q4.InventoryManager.Instance.SetServerGearItem(
                new GEARITEM { itemUniqueId = 1000 + i, itemId = 410021, equipCharSlot = SIZE_DEFINE.NOT_EQUIP }, isNew: false);
        Q4.ShopEventManager.Instance.SetBirdieStampInfo(new BIRDIE_STAMP_INFO { id = 3, reset_id = 1, rewardIndex = 1, checkBit = -1 });
        Windows.ShowPopupEventManager(Q4.EVENTMANEGE_TABTYPE.BIRDIE_STAMP);
        pilot.WaitUntil("the stamps are there", static () => Windows.GetPopup<UI_EventManagePopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("TakeStamps");
        pilot.WaitUntil("the player is told why", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        Assert.False(CNetwork.Instance.mSeqProcess.IsWait);
    }

    [Theory]
    [InlineData(0b1111, "BOARD_STAMPS_DESC")]
    [InlineData(-1, "STAMPS_DONE")]
    public void A_full_card_asks_for_no_more_purchases(int stamps, string hint)
    {
        Q4.ShopEventManager.Instance.SetBirdieStampInfo(new BIRDIE_STAMP_INFO { id = 3, reset_id = 1, rewardIndex = 1, checkBit = stamps });
        Windows.ShowPopupEventManager(Q4.EVENTMANEGE_TABTYPE.BIRDIE_STAMP);
        pilot.WaitUntil("the stamps are there", static () => Windows.GetPopup<UI_EventManagePopup>() is not null);
        Assert.Equal(hint, Windows.GetPopup<UI_EventManagePopup>()!.birdieStampPanel.m_Hint.TextKey);
    }

    [Theory]
    [InlineData(0, 0b0111, false, false)]
    [InlineData(0, -1, true, false)]
    [InlineData(1, 0b1111, false, false)]
    [InlineData(1, -1, false, true)]
    [InlineData(2, -1, false, false)]
    public void Only_a_row_ready_to_be_taken_is_marked(byte claimedRows, int stamps, bool isFirstMarked, bool isSecondMarked)
    {
        Q4.ShopEventManager.Instance.SetBirdieStampInfo(
            new BIRDIE_STAMP_INFO { id = 3, reset_id = 1, rewardIndex = claimedRows, checkBit = stamps });
        Windows.ShowPopupEventManager(Q4.EVENTMANEGE_TABTYPE.BIRDIE_STAMP);
        pilot.WaitUntil("the stamps are there", static () => Windows.GetPopup<UI_EventManagePopup>() is not null);
        Assert.Equal([isFirstMarked, isSecondMarked], Windows.GetPopup<UI_EventManagePopup>()!.birdieStampPanel.m_Steps
            .GetAllInChildren<UI_BirdieStampPanel>().Select(static row => row.m_RewardNoti.Active));
    }

    [Fact]
    public void A_card_with_one_row_promises_no_second()
    {
        Q4.BirdieStamRule rule = Q4.ShopEventManager.Instance.GetBirdieStampRule(3)!;
        int[] usualPanels = rule.panelList;
        rule.panelList = [usualPanels[0], 0];
        Q4.ShopEventManager.Instance.SetBirdieStampInfo(new BIRDIE_STAMP_INFO { id = 3, reset_id = 1, rewardIndex = 1, checkBit = 0b1111 });
        Windows.ShowPopupEventManager(Q4.EVENTMANEGE_TABTYPE.BIRDIE_STAMP);
        pilot.WaitUntil("the stamps are there", static () => Windows.GetPopup<UI_EventManagePopup>() is not null);
        UI_BirdieStamp card = Windows.GetPopup<UI_EventManagePopup>()!.birdieStampPanel;
        rule.panelList = usualPanels;
        Assert.Single(card.m_Steps.GetAllInChildren<UI_BirdieStampPanel>());
        Assert.Equal("STAMPS_DONE", card.m_Hint.TextKey);
    }
}
