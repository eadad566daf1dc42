/*
 * Checks the box in the cup-in flag window, once opened with a key and once without one. Keys and
 * gems are set in the game's account data, and the shop's answer is queued by hand, so the first
 * test needs no purchase on the server.
 */
using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class KeyBoxTests : ConnectedLobbyTest
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    [Fact]
    public void A_box_opened_with_a_key_shows_its_prizes_in_place()
    {
        // With one key the window waits to be opened. With none, as in the other test, it offers
        // keys for gems.
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CUPIN_KEY, 1);
        var flagWindow = (UIRoundResultCupInFlag)Windows.ShowCupInFlag(flagCount: 1, [])!;
        pilot.WaitUntil("the box waits for a key", () => flagWindow.m_Open.Object.Active);
        CCashShopItemData keyBoxOffer = CCashShop.Instance.KeyBox;
        // The answer names the page, category and slot of the key box and a key as its price, so
        // it reads as the purchase of this very box.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_SHOP_BUY
        {
            shopPage = (byte)keyBoxOffer.m_itemPage, shopCategory = (byte)keyBoxOffer.m_itemCategory, shopSlotId = keyBoxOffer.m_slotID,
            payMoneyType = eITEM_TYPE.CUPIN_KEY, rewardItem = [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 800 }]],
        }, SESSION_TYPE.GAME);
        pilot.WaitUntil("its prize is seen", () => flagWindow.m_rewardCardRoot.Active);
        // The prize must be seen in the window itself, not in the general result popup, and the
        // button for opening must be gone.
        Assert.Null(Windows.GetPopup<UI_GachaResult>());
        Assert.False(flagWindow.m_Open.Object.Active);
        pilot.WaitSeconds(4f);
        flagWindow.OnClickNext();
        pilot.WaitUntil("the player goes on", () => Windows.GetPopup<UIRoundResultCupInFlag>() is null);
    }

    [Fact]
    public void Gems_buy_keys_only_after_a_question()
    {
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 50);
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CUPIN_KEY, 0);
        var flagWindow = (UIRoundResultCupInFlag)Windows.ShowCupInFlag(flagCount: 1, [])!;
        pilot.WaitUntil("keys are offered", () => flagWindow.m_keyRoot.m_buyCash.Object.ActiveInScene);
        // Enough gems for a try are there, yet the click may lead no further than to the question.
        flagWindow.m_keyRoot.m_buyCash.Buy();
        pilot.WaitUntil("the player is asked", static () => Windows.GetPopup<UIPopupBuyItem>() is not null);
    }
}
