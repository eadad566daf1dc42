/*
 * Offers a locked slot for its price and compares the level it needs with the golfer's. The page
 * opens it through ShowEmoticonSlotBuyPopup and supplies the callback that sends the request, so
 * this popup only checks the funds, calls back and closes without waiting for the server.
 */
namespace Plumefrolic;

/// <summary>Sells a slot before its level is reached.</summary>
public sealed class UI_EmoticonSlotOpenPopup : UIPopupBase
{
    public Q4Text mPopupTitle;
    public Q4Text mBuyInfoText;
    public Q4Text mMyMoney;
    public Image mBuyMeasure;
    public Q4Text mBuyPrice;

    EmoticonOpenData curData;
    Action onBuy;

    Price Cost => new(curData.sellType, 0, (int)curData.openPrice);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (curData, onBuy) = (metadata!.Get<EmoticonOpenData>("EmoticonOpenData")!, metadata!.Get<Action>("BUY")!);
        mPopupTitle.text = CTextData.GetTextFormat("EMOTICON_SLOT_TITLE", CUtil.GetCharacterName(curData.charType));
        // Level 1 is shown if the player doesn't have the golfer.
        mBuyInfoText.text = CTextData.GetTextFormat("EMOTICON_SLOT_SELL_DESC", curData.openLevel,
            Golfers.GetHaveCharacterSlot(curData.charType)?.level ?? 1);
        mMyMoney.text = Cost.OwnedText;
        UIUtil.ShowItemIcon(curData.sellType, 0, mBuyMeasure);
        mBuyPrice.text = CUtil.GetMoneyCommaString(curData.openPrice);
    }

    public void OnClickBuyEmoticonSlot()
    {
        // If the funds don't suffice, the popup stays open and nothing is requested.
        if (!Windows.CheckFunds(Cost)) return;
        onBuy();
        OnClose();
    }
}

static class EmoticonWindows
{
    /// <summary>
    /// The metadata keys must match those read in OnEnter, which expects both values to be there.
    /// </summary>
    public static UIPopupBase? ShowEmoticonSlotBuyPopup(this UIWindowManager windows, EmoticonOpenData openData, Action onBuy) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_EmoticonSlotOpenPopup",
            new Metadata { { "EmoticonOpenData", openData }, { "BUY", onBuy } });
}
