namespace Plumefrolic;

/// <summary>A ticket that changes gear, with the number that the player owns.</summary>
public sealed class UI_GearOptionTicket : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Desc;
    public Q4Text m_Count;
    public Q4Button m_BtnUse;

    eTICKET_TYPE ticket;
    Action<eTICKET_TYPE> onUse;

    public void Show(eTICKET_TYPE newTicket, Action<eTICKET_TYPE> callback)
    {
        (ticket, onUse) = (newTicket, callback);
        int id = Items.GetTicketIndex(ticket);
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, id, m_Icon);
        m_Name.TextKey = $"TICKET_{ticket}";
        m_Desc.TextKey = $"TICKET_{ticket}_DESC";
        m_Count.text = $"x{Inventory.GetHaveTicketCount(id)}";
        m_BtnUse.Interactable = Inventory.GetHaveTicketCount(id) > 0 && InventoryManager.CanBeReset(GearOptions.SelectedGear, ticket);
    }

    public void OnClickUse() => onUse(ticket);
}
