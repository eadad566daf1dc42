namespace Plumefrolic.Server;

/// <summary>The room for gear in a player's bag. Gear that a golfer wears needs no room.</summary>
static class GearCapacity
{
    static readonly Dictionary<int, TableRow> Slots = TableRow.Read("GEAR_SLOT_TABLE").ToDictionary(row => row.Int("ID"));

    /// <summary>Buys the next enlargement.</summary>
    /// <exception cref="Refusal">There is no further enlargement, or the player can't pay for it.</exception>
    public static void BuySlots(Account account)
    {
        byte next = (byte)(account.Profile.GearSlots + 1);
        if (!Slots.TryGetValue(next, out TableRow? step)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_INDEX);
        Checkout.Pay(account, Prices.Of(step, "IN_TYPE", "IN_ID", "IN_COUNT"));
        account.Change<Profile>(profile => profile.GearSlots = next);
    }

    /// <summary>Called when gear has been added.</summary>
    /// <exception cref="Refusal">There is more gear than fits.</exception>
    public static void RequireRoom(Account account)
    {
        if (account.All<GEARITEM>().Count(gear => gear.equipCharSlot == SIZE_DEFINE.NOT_EQUIP)
            > Slots[account.Profile.GearSlots].Int("GEAR_SLOT"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_INVENTORY);
    }
}
