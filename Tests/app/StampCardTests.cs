using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class StampCardTests : ConnectedLobby
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>The shop's stamps of earlier purchases have nothing to do with it.</summary>
    [Fact]
    public void The_box_for_a_full_row_opens_and_brings_only_its_own()
    {
        CAccountLevelData.Instance.AccountInfo.AddMoney(eITEM_TYPE.MILEAGE, 5);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_BIRDIE_STAMP_REWARD
        {
            id = 3, rewardIndex = 2, rewardItem = [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }]],
        }, SESSION_TYPE.GAME);
        pilot.Until("the box comes", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.Seconds(0.5f);
        UI_GachaResult box = Windows.GetPopup<UI_GachaResult>()!;
        box.OnClose();
        Assert.True(box.m_OKBtn.Active);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
    }
}
