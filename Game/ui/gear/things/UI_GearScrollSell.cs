namespace Plumefrolic;

/// <summary>Sells some items of a stack.</summary>
public sealed class UI_GearScrollSell : GearAmountPopup
{
    public Image m_ImageScrollIcon;
    public Q4Text m_TextScrollName;

    /// <summary>The item's purpose.</summary>
    public Q4Text m_TextScrollDesc;
    public Q4Text m_TextHaveCount;
    public Image m_SellMoneyIcon;
    public Q4Text m_TextSellTotalMoney;

    ServerItemData pile = ServerItemData.NULL;

    protected override int MaxCount => pile == ServerItemData.NULL ? 0 : pile.Count;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        pile = Bag.GetHaveItem(metadata.Get("SERVER_INDEX", 0ul));
        UIUtil.ChangeSprite("Icons/", pile.itemInfo.path, m_ImageScrollIcon);
        m_TextScrollName.TextKey = pile.itemInfo.name;
        m_TextScrollDesc.TextKey = pile.itemInfo.desc;
        m_TextHaveCount.text = $"x{CUtil.GetMoneyCommaString(MaxCount)}";
        UIUtil.ShowItemIcon(pile.itemInfo.sellType, 0, m_SellMoneyIcon);
        Begin();
    }

    protected override void RefreshCostInfo()
    {
        base.RefreshCostInfo();
        m_TextSellTotalMoney.text = CUtil.GetMoneyCommaString(Count * pile.itemInfo.sellPrice);
    }

    public void OnClickSell() => Network.GAME_REQ_GEAR_SCROLL_SELL(Bag.GetServerUniqueId(pile.server_idx), Count).Await();
}
