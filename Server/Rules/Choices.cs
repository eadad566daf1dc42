namespace Plumefrolic.Server;

/// <summary>Packages from which the player chooses one item.</summary>
static class Choices
{
    static readonly Dictionary<(int Package, int Choice), Payment> All = TableRow.Read("SELECT_PACKAGE_TABLE").ToDictionary(
        static row => (row.Int("ID"), row.Int("SELECT_ID")),
        static row => new Payment(Enum.Parse<eITEM_TYPE>(row.Text("TYPE")), row.Int("NCOUNT"), row.Int("REWARD_ID")));

    /// <returns>The chosen item, or the present itself if it offers no choice.</returns>
    /// <exception cref="Refusal">The package doesn't contain this choice.</exception>
    public static Payment Choose(Payment present, byte choice)
    {
        if (present.Kind != eITEM_TYPE.SELECT_PACKAGE) return present;
        return All.TryGetValue((present.ItemId, choice), out Payment chosen) ? chosen
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }
}
