namespace Plumefrolic;

/// <summary>Asks which ticket to use on the piece.</summary>
public sealed class UI_GearOptionSelect : UIPopupBase
{
    public UIRect m_Tickets;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<UI_GearOptionTicket> rows = UIUtil.ResizeChildren<UI_GearOptionTicket>(m_Tickets, GearOptions.Tickets.Count);
        for (int i = 0; i < rows.Count; i++) rows[i].Show(GearOptions.Tickets[i], Use);
    }

    void Use(eTICKET_TYPE ticket)
    {
        OnClose();
        GearOptions.Use(ticket);
    }
}
