namespace Plumefrolic;

/// <summary>The improved parts of a piece's stats, and the tickets that change them.</summary>
static class GearOptions
{
    public static readonly IReadOnlyList<eTICKET_TYPE> Tickets =
    [
        eTICKET_TYPE.GEAR_GRADE_BONUS_RESET, eTICKET_TYPE.GEAR_ENCHANT_REDIST, eTICKET_TYPE.GEAR_FITTING_RESET,
        eTICKET_TYPE.GEAR_ENCHANT_INIT, eTICKET_TYPE.GEAR_FITTING_INIT,
    ];

    public static bool HasAny(ServerItemData gear) => Tickets.Any(ticket => InventoryManager.CanBeReset(gear, ticket));

    /// <summary>
    /// The part of a piece's stats that a ticket draws or distributes again. Empty for a ticket that only removes levels or a fitting.
    /// </summary>
    public static int[] GetChangedStats(ServerItemData gear, eTICKET_TYPE ticket) =>
    [
        .. (ticket switch
        {
            eTICKET_TYPE.GEAR_GRADE_BONUS_RESET => gear.gear_rank_abt,
            eTICKET_TYPE.GEAR_ENCHANT_REDIST => gear.gear_enchant_abt,
            eTICKET_TYPE.GEAR_FITTING_RESET => gear.gear_fitting_abt,
            _ => [],
        }).Select(static stat => (int)stat),
    ];

    /// <summary>The piece that the player has selected in the bag, or else the golfer's driver.</summary>
    public static ServerItemData SelectedGear => UIWindowManager.Instance?.GetMenu<UI_Gear>()?.ShownItem
        ?? Inventory.GetHaveItem(Inventory.GetEquipServerIdx(Golfers.CurrentCharacter, ITEM_TYPE.WOOD));

    /// <summary>Uses a ticket on the piece, after asking.</summary>
    public static void Use(eTICKET_TYPE ticket)
    {
        ServerItemData gear = SelectedGear;
        if (GearUndo.IsUndoTicket(ticket)) GearUndo.ConfirmUndo(ticket, gear);
        else Windows.ShowPopupGearReset(ticket, gear.server_idx);
    }

    public static UIPopupBase? ShowPopupGearOptionChange(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearOptionChange");

    public static UIPopupBase? ShowPopupGearOptionSelect(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearOptionSelect");
}
