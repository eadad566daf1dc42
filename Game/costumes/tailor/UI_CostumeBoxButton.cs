namespace Plumefrolic;

/// <summary>Buys some boxes and opens them. Tickets are taken before money.</summary>
public sealed class UI_CostumeBoxButton : Component
{
    public Q4Text m_Title;
    public Image m_Icon;
    public Q4Text m_Price;
    public Color m_Enough;
    public Color m_Short;

    CCashShopItemData? offer;

    Q4Button Button => field ??= Object.Get<Q4Button>()!;

    CShopTicketData? Ticket => offer is not null && CCashShop.Instance.GetTicketData(offer.m_ticketScriptId) is { IsThere: true } ticket ? ticket : null;

    bool CanPay => Ticket is not null || offer is not null && CAccountLevelData.Instance.IsBuyCost(offer.m_needType, (uint)offer.m_itemCost, out _);

    public void SetUIItemData(CCashShopItemData? shown)
    {
        offer = shown;
        Object.Active = shown is not null;
        if (shown is null) return;
        m_Title.text = CTextData.GetTextFormat("BOX_OPEN", shown.m_rewardCount);
        if (Ticket is { } ticket) UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, ticket.m_needItemId, m_Icon);
        else UIUtil.ShowItemIcon(shown.m_needType, 0, m_Icon);
        m_Price.text = CUtil.GetMoneyCommaString(Ticket?.m_needCount ?? (long)shown.m_itemCost);
        m_Price.Color = CanPay ? m_Enough : m_Short;
        Button.Interactable = true;
    }

    public void OnClickItem()
    {
        if (offer is null) return;
        if (!CanPay)
        {
            UIWindowManager.Instance?.ShowInstancePopup("NERR_NOT_ENOUGH_CASH");
            return;
        }
        UIUtil.AskOnce(Button, eSERVER_GAME_REQ.GAME_REQ_SHOP_BUY, () => SetUIItemData(offer));
        CNetwork.Instance.GAME_REQ_SHOP_BUY(offer, 1);
    }
}
