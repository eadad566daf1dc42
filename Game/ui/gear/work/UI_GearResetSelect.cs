namespace Plumefrolic;

/// <summary>
/// Asks which piece to use a ticket on. Tickets that only remove something ask for confirmation; the others open their own window.
/// </summary>
public sealed class UI_GearResetSelect : UI_GearSelect
{
    eTICKET_TYPE ticket;

    bool NeedsFreeGear => ticket == eTICKET_TYPE.GEAR_FITTING_RESET;

    protected override GearChoice GetChoice(Metadata? metadata)
    {
        ticket = metadata.Get("TICKET_TYPE", eTICKET_TYPE.NONE);
        return new GearChoice("GEAR_RESET_PICK", NeedsFreeGear ? "GEAR_RESET_NONE_FREE" : "GEAR_RESET_NONE",
            Inventory.GetResetGearList(ticket))
        {
            MissingHint = NeedsFreeGear ? "GEAR_PICK_FREE" : "GEAR_PICK_UNLOCKED",
        };
    }

    protected override void OnChosen(ServerItemData gear)
    {
        if (GearUndo.IsUndoTicket(ticket)) GearUndo.ConfirmUndo(ticket, gear);
        else Windows.GetPopup<UI_GearReset>()?.OnClickGearSelectConfirm(gear.server_idx);
    }
}
