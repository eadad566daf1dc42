namespace Plumefrolic;

/// <summary>Shows the number of tickets for a menu: its own kind, or those of the selected fair.</summary>
public sealed class UI_TopBarTicket : UI_TopBarItem, IRefreshable
{
    public Image m_Icon;
    public Q4Text m_Value;
    public UIMiniTooltipLauncher m_Tooltip;

    SecondTicker ticker;
    Price ticket = new(eITEM_TYPE.NONE, 0, 0);

    public override void SetBarMode(eMENU_MODE menuMode)
    {
        ticket = eItemType == UI_TopBarItemControl.eTopbarItemType.TOP_EVENTMODE_TICKET
            ? new Price(eITEM_TYPE.EVENT_TICKET, EventModeTicketMgr.Instance.TicketInfo?.id ?? 0, 1)
            : new Price(eITEM_TYPE.TICKET, Items.GetTicketForMenu(menuMode)?.m_ID ?? 0, 1);
        UIUtil.ShowItemIcon(ticket.Kind, ticket.Id, m_Icon);
        CUtil.SetMiniTooltipLauncher(m_Tooltip, ticket.Kind, ticket.Id);
        Refresh();
    }

    public void Refresh() => m_Value.text = CUtil.GetMoneyCommaString(ticket.Owned);

    /// <summary>Tickets for fairs refill over time.</summary>
    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }
}
