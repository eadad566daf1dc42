namespace Plumefrolic;

/// <summary>The outfit for one golfer, and its price while it can be bought.</summary>
public sealed class UI_EventManageCostumeButton : Component
{
    public Image m_Golfer;
    public Q4Text m_Name;
    public Image[] m_Pieces;
    public SceneObject m_Buy;
    public UIMoneyButton m_Price;

    /// <summary>Replaces the price when the outfit can't be bought any more.</summary>
    public SceneObject m_Owned;

    CCashShopItemData shownOffer;

    public void SetInfo(eCHAR_TYPE golfer, CCashShopItemData offer)
    {
        shownOffer = offer;
        Object.Name = $"Outfit{golfer}";
        UIUtil.ShowGolferIcon(golfer, m_Golfer);
        m_Name.text = CUtil.GetCharacterName(golfer);
        List<ItemData> pieces = UI_CostumeBox.GetAllLuckyBoxData(offer.m_rewardTypeID);
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < pieces.Count;
            if (i < pieces.Count) UIUtil.ShowPicture(pieces[i].path, m_Pieces[i]);
        }
        bool canBuy = Shop.GetRemainingPurchases(offer) > 0;
        (m_Buy.Active, m_Owned.Active) = (canBuy, !canBuy);
        m_Price.SetMoney((long)offer.m_itemCost, offer.m_needType);
    }

    /// <summary>Only purchases with gems must be confirmed.</summary>
    public void OnClickItem()
    {
        if (!m_Buy.Active) return;
        if (shownOffer.m_needType is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH) Windows.ShowCostumeSetPackageBuyWithCharacter(shownOffer);
        else if (shownOffer.IsAffordable()) shownOffer.Buy(1);
        else UIWindowManager.Instance?.ShowNeedMoney(shownOffer);
    }
}
