namespace Plumefrolic.Server;

/// <summary>An activity of a player, with the terms of the mission tables.</summary>
/// <param name="Place">The place that the player has visited in the menus.</param>
readonly record struct Deed(eMISSION_TYPE Kind, eMISSION_SUBTYPE Subtype, int Count, eAPPROACH_MISSION Place = eAPPROACH_MISSION.NONE)
{
    /// <summary>The same activity with a count of 1, which is the key for finding its missions.</summary>
    public Deed Once => this with { Count = 1 };

    /// <summary>Returns the activity that a mission counts.</summary>
    public static Deed Of(TableRow row)
    {
        var kind = Enum.Parse<eMISSION_TYPE>(row.Text("MISSION"));
        return new Deed(kind, Enum.Parse<eMISSION_SUBTYPE>(row.Text("MISSION_SUB")), 1,
            kind == eMISSION_TYPE.MENU ? Enum.Parse<eAPPROACH_MISSION>(row.Text("NAVIGATION")) : eAPPROACH_MISSION.NONE);
    }
}
