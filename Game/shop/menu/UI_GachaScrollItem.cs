namespace Plumefrolic;

/// <summary>An offer on a shelf of the shop. The whole card is a button.</summary>
public class UI_GachaScrollItem : InfinityCell<CCashShopItemData>
{
    public UIRankFrame m_Frame;
    public Image m_shopIcon;
    public Q4Text m_localItemName;

    /// <summary>The amount of money that is sold, in large letters.</summary>
    [Optional] public Lettering? m_Amount;

    public Q4Text m_optionalText_1;

    /// <summary>The contents of a package, where there is room for them. The first item is the template.</summary>
    [Optional] public SceneObject? m_Things;
    public SceneObject m_normalBuy;
    public Image m_ImgBuyingMeasure;
    public Q4Text m_textBuyCost;
    public Color m_Enough;
    public Color m_Short;
    public SceneObject m_buyFinishObj;

    /// <summary>The price without a discount.</summary>
    public SceneObject m_SaleInfoObj;
    public Q4Text m_saleInfoText;
    public SceneObject m_SalePercentageInfo;
    public Q4Text m_salePercentageText;
    public SceneObject m_Tag;
    public Q4Text m_TagText;

    CCashShopItemData curData;
    SecondTicker ticker;

    protected override void Show(CCashShopItemData entry)
    {
        curData = entry;
        entry = entry.ShelfVersion;
        Object.Name = $"Goods{entry.m_itemID}";
        m_Frame.Show((int)(Items.Find(entry.m_rewardTypeID)?.rank ?? eITEM_RANK.PREMIUM));
        UIUtil.ShowPicture(entry.m_itemImgDesc, m_shopIcon);
        m_Amount?.Content = CUtil.GetMoneyCommaString((long)entry.m_rewardCount);
        m_localItemName.text = m_Amount is null ? entry.GetTitle() : CTextData.GetText(entry.m_itemTitle);
        ShowNote();

        if (m_Things is { } contents) PackageIcons.Show(contents, entry);

        bool isBought = Shop.GetRemainingPurchases(entry) == 0;
        (m_buyFinishObj.Active, m_normalBuy.Active) = (isBought, !isBought);
        UIUtil.ShowItemIcon(entry.m_needType, entry.m_needId, m_ImgBuyingMeasure);
        m_ImgBuyingMeasure.Object.Active = entry.m_itemCost > 0f && !entry.IsEventItem;
        m_textBuyCost.text = entry.IsEventItem ? CTextData.GetText("SHORTCUT") : entry.m_itemCost > 0f
            ? CUtil.GetMoneyCommaString((long)entry.m_itemCost) : CTextData.GetText("FREE");
        m_textBuyCost.Color = entry.IsEventItem || entry.GetOwnedMoney() >= entry.m_itemCost ? m_Enough : m_Short;

        m_SaleInfoObj.Active = m_SalePercentageInfo.Active = entry.DiscountPercent > 0 && !isBought;
        m_saleInfoText.text = CUtil.GetMoneyCommaString((long)entry.m_originalCost);
        m_salePercentageText.text = $"-{entry.DiscountPercent}%";
        m_Tag.Active = entry.m_itemTag is > eSHOP_TAG.NULL and < eSHOP_TAG.MAX && !isBought;
        if (m_Tag.Active) m_TagText.text = entry.m_itemTag == eSHOP_TAG.PLUS && Shop.GetExtraPercent(entry) is > 0 and var extraPercent
            ? CTextData.GetTextFormat("SHOP_TAG_MORE", extraPercent) : CTextData.GetText($"SHOP_TAG_{entry.m_itemTag}");
    }

    void ShowNote() => m_optionalText_1.text = GetNote(curData.ShelfVersion);

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowNote();
    }

    /// <summary>
    /// The note on an offer, which is the first of these: how long the player must wait to buy it again; how long it is sold and how many
    /// are left; its bonus; its description, except for money.
    /// </summary>
    protected virtual string GetNote(CCashShopItemData offer)
    {
        if (Shop.GetWaitText(offer) is { Length: > 0 } waitText) return waitText;
        string[] limits = [Shop.GetRemainTimeString(offer), Shop.GetLimitText(offer)];
        if (limits.Any(static limit => limit != "")) return string.Join("  ·  ", limits.Where(static limit => limit != ""));
        if (offer.GetBonusText() is { Length: > 0 } bonus) return bonus;
        if (offer.m_itemDesc != "") return CTextData.GetText(offer.m_itemDesc);
        return ItemManager.IsMoneyType(offer.m_rewardType) ? "" : CUtil.GetItemDesc(offer.m_rewardType, offer.m_rewardTypeID);
    }

    public void OnClickItem() => UIWindowManager.Instance?.AskToBuy(curData);
}
