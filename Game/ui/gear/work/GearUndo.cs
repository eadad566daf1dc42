namespace Plumefrolic;

/// <summary>Tickets that remove a piece's levels or its fitting: the player chooses the piece, confirms, and sees the result.</summary>
static class GearUndo
{
    public static bool IsUndoTicket(eTICKET_TYPE ticket) => ticket is eTICKET_TYPE.GEAR_ENCHANT_INIT or eTICKET_TYPE.GEAR_FITTING_INIT;

    /// <summary>Asks first, because the loss is permanent.</summary>
    public static void ConfirmUndo(eTICKET_TYPE ticket, ServerItemData gear) => Windows.ShowMessagePopupWithClose(
        CTextData.GetTextFormat($"{ticket}_TEXT01", GearText.NameAndLevel(gear)), CTextData.GetText("GEAR_RESET_DO"), () =>
            Send(ticket, gear).Await());

    static SentRequest Send(eTICKET_TYPE ticket, ServerItemData gear)
    {
        GEAR_SIMPLE_INFO gearInfo = Inventory.GetSimpleGearInfo(gear.server_idx);
        return ticket == eTICKET_TYPE.GEAR_ENCHANT_INIT ? Network.GAME_REQ_GEAR_ENCHANT_INIT(gearInfo)
            : Network.GAME_REQ_GEAR_FITTING_INIT(gearInfo);
    }
}
