namespace Plumefrolic.Server;

/// <summary>The bag holds so much gear. What somebody wears needs no room.</summary>
static class GearRoom
{
    static readonly Dictionary<int, int> Slots = TableRow.Read("GEAR_SLOT_TABLE").ToDictionary(row => row.Int("ID"), row => row.Int("GEAR_SLOT"));

    /// <summary>Is asked when gear has been added.</summary>
    /// <exception cref="Refusal">There is more than fits.</exception>
    public static void Require(Account account)
    {
        if (account.All<GEARITEM>().Count(gear => gear.equipCharSlot == SIZE_DEFINE.NOT_EQUIP) > Slots[Login.UsualGearSlots])
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FULL_INVENTORY);
    }
}
