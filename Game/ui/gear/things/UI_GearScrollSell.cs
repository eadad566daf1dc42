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

    ServerItemData stack = ServerItemData.NULL;

    protected override int MaxCount => stack == ServerItemData.NULL ? 0 : stack.Count;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stack = Inventory.GetHaveItem(metadata.Get("SERVER_INDEX", 0ul));
        UIUtil.ChangeSprite("Icons/", stack.itemInfo.path, m_ImageScrollIcon);
        m_TextScrollName.TextKey = stack.itemInfo.name;
        m_TextScrollDesc.TextKey = stack.itemInfo.desc;
        m_TextHaveCount.text = $"x{CUtil.GetMoneyCommaString(MaxCount)}";
        UIUtil.ShowItemIcon(stack.itemInfo.sellType, 0, m_SellMoneyIcon);
        ResetCount();
    }

    protected override void RefreshCostInfo()
    {
        base.RefreshCostInfo();
        m_TextSellTotalMoney.text = CUtil.GetMoneyCommaString(Count * stack.itemInfo.sellPrice);
    }

    public void OnClickSell() => Network.GAME_REQ_GEAR_SCROLL_SELL(Inventory.GetServerUniqueId(stack.server_idx), Count).Await();
}
