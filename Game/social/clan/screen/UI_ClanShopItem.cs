namespace Plumefrolic;

/// <summary>An offer for friend points, clan coins or team coins.</summary>
public sealed class UI_ClanShopItem : InfinityCell<CCashShopItemData>
{
    public Image m_Icon;
    public Q4Text m_Title;

    /// <summary>How many are left, or the description.</summary>
    public Q4Text m_Note;

    public Image m_MoneyIcon;
    public SceneObject m_PriceTag;
    public Q4Text m_Price;
    public Color m_Enough;
    public Color m_Short;
    public SceneObject m_AllTaken;

    CCashShopItemData offer;

    protected override void Show(CCashShopItemData entry)
    {
        offer = entry;
        Object.Name = $"Goods{entry.m_itemID}";
        UIUtil.ShowPicture(entry.m_itemImgDesc, m_Icon);
        UIUtil.ShowItemIcon(entry.m_needType, entry.m_needId, m_MoneyIcon);
        string name = CTextData.GetText(entry.m_itemTitle);
        m_Title.text = entry.m_rewardCount > 1 ? $"{name}, {entry.m_rewardCount}" : name;
        m_Note.text = Shop.GetLimitText(entry) is { Length: > 0 } limitText ? limitText
            : CUtil.GetItemDesc(entry.m_rewardType, entry.m_rewardTypeID);
        m_Price.text = CUtil.GetMoneyCommaString((long)entry.m_itemCost);
        m_Price.Color = entry.GetOwnedMoney() >= entry.m_itemCost ? m_Enough : m_Short;
        m_AllTaken.Active = Shop.GetRemainingPurchases(entry) == 0;
        m_PriceTag.Active = !m_AllTaken.Active;
    }

    public void OnClickBuy() => UIWindowManager.Instance?.AskToBuy(offer);
}
