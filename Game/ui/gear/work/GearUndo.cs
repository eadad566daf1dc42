namespace Plumefrolic;

/// <summary>The tickets that take levels or a fitting off a piece: the player picks it, agrees, and sees it as it is then.</summary>
static class GearUndo
{
    public static bool IsFor(eTICKET_TYPE ticket) => ticket is eTICKET_TYPE.GEAR_ENCHANT_INIT or eTICKET_TYPE.GEAR_FITTING_INIT;

    /// <summary>What the piece loses can't be had back.</summary>
    public static void Ask(eTICKET_TYPE ticket, ServerItemData gear) => Windows.ShowMessagePopupWithClose(
        CTextData.GetTextFormat($"{ticket}_TEXT01", GearWords.NameAndLevel(gear)), CTextData.GetText("GEAR_RESET_DO"), () =>
            Send(ticket, gear).Await());

    static SentRequest Send(eTICKET_TYPE ticket, ServerItemData gear)
    {
        GEAR_SIMPLE_INFO named = Bag.NameGear(gear.server_idx);
        return ticket == eTICKET_TYPE.GEAR_ENCHANT_INIT ? Network.GAME_REQ_GEAR_ENCHANT_INIT(named)
            : Network.GAME_REQ_GEAR_FITTING_INIT(named);
    }
}
