namespace Plumefrolic;

/// <summary>The outfit for one golfer, and its price until it is the player's.</summary>
public sealed class UI_EventManageCostumeButton : Component
{
    public Image m_Golfer;
    public Q4Text m_Name;
    public Image[] m_Pieces;
    public SceneObject m_Buy;
    public UIMoneyButton m_Price;
    public SceneObject m_Owned;

    CCashShopItemData shopdata;

    public void SetInfo(eCHAR_TYPE golfer, CCashShopItemData offer)
    {
        shopdata = offer;
        Object.Name = $"Outfit{golfer}";
        UIUtil.ShowGolferIcon(golfer, m_Golfer);
        m_Name.text = CUtil.GetCharacterName(golfer);
        List<ItemData> pieces = UI_CostumeBox.GetAllLuckyBoxData(offer.m_rewardTypeID);
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < pieces.Count;
            if (i < pieces.Count) UIUtil.ShowPicture(pieces[i].path, m_Pieces[i]);
        }
        bool isOwned = UI_CostumeBox.IsOwned(pieces);
        (m_Buy.Active, m_Owned.Active) = (!isOwned, isOwned);
        m_Price.SetMoney((long)offer.m_itemCost, offer.m_needType);
    }

    public void OnClickItem()
    {
        if (m_Buy.Active) UIWindowManager.Instance?.ShowCostumeSetPackageBuy(shopdata);
    }
}
