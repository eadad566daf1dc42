namespace Plumefrolic;

/// <summary>Tells how much money is missing for an offer, and leads to the place that sells it.</summary>
public sealed class UI_NeedMoney : UIPopupBase
{
    public Q4Text m_Title;
    public Image m_Picture;
    public Q4Text m_Name;
    public Image[] m_MoneyIcons;
    public Q4Text m_Price;
    public Q4Text m_Owned;
    public Q4Text m_GetText;

    eITEM_TYPE money;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Price price = metadata.Get("price", default(Price));
        money = price.Kind;
        m_Title.text = CTextData.GetTextFormat("SHOP_NEED_MORE", price.Count - price.Owned, CUtil.GetItemName(money, price.Id));
        UIUtil.ShowPicture(money == eITEM_TYPE.GOLD ? "gold-few" : "gems-few", m_Picture);
        foreach (Image icon in m_MoneyIcons) UIUtil.ShowItemIcon(money, price.Id, icon);
        (m_Name.text, m_Price.text, m_Owned.text) =
            (metadata.Get("name", ""), CUtil.GetMoneyCommaString(price.Count), CUtil.GetMoneyCommaString(price.Owned));
        m_GetText.TextKey = money == eITEM_TYPE.GOLD ? "SHOP_GET_GOLD" : "SHOP_GET_GEMS";
    }

    public void OnClickGet()
    {
        OnClose(isForceClose: false, isAnimationSkip: true); // without animation, because an open window would cover the shop's shelves
        UIWindowManager.Instance?.GetPackage()?.OnClose(isForceClose: false, isAnimationSkip: true);
        UIWindowManager.Instance?.GoToMoney(money);
    }
}

static class NeedMoneyWindows
{
    /// <summary>Tells that the player can't pay for an offer. Only gold and gems are sold; other money must be earned.</summary>
    public static void ShowNeedMoney(this UIWindowManager windows, CCashShopItemData offer)
    {
        if (offer.m_needType is eITEM_TYPE.GOLD or eITEM_TYPE.CASH)
            windows.ShowNeedMoney(new Price(offer.m_needType, 0, (int)offer.m_itemCost), offer.GetTitle());
        else
            windows.ShowInstancePopupText(CTextData.GetTextFormat("SHOP_STILL_MISSING", (long)offer.m_itemCost - offer.GetOwnedMoney(),
                CUtil.GetItemName(offer.m_needType, offer.m_needId)));
    }

    /// <param name="price">In gold or gems.</param>
    /// <param name="name">The name of what is too expensive.</param>
    public static void ShowNeedMoney(this UIWindowManager windows, Price price, string name) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_NEEDMONEY", new Metadata { { "price", price }, { "name", name } });
}
