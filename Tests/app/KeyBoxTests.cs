using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class KeyBoxTests : ConnectedLobby
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    [Fact]
    public void A_box_opened_with_a_key_shows_its_prizes_in_place()
    {
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CUPIN_KEY, 1);
        var flags = (UIRoundResultCupInFlag)Windows.ShowCupInFlag(flagCount: 1, [])!;
        pilot.Until("the box waits for a key", () => flags.m_Open.Object.Active);
        CCashShopItemData box = CCashShop.Instance.KeyBox;
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_SHOP_BUY
        {
            shopPage = (byte)box.m_itemPage, shopCategory = (byte)box.m_itemCategory, shopSlotId = box.m_slotID,
            payMoneyType = eITEM_TYPE.CUPIN_KEY, rewardItem = [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 800 }]],
        }, SESSION_TYPE.GAME);
        pilot.Until("its prize is seen", () => flags.m_rewardCardRoot.Active);
        Assert.Null(Windows.GetPopup<UI_GachaResult>());
        Assert.False(flags.m_Open.Object.Active);
        pilot.Seconds(4f);
        flags.OnClickNext();
        pilot.Until("the player goes on", () => Windows.GetPopup<UIRoundResultCupInFlag>() is null);
    }
}
