namespace Plumefrolic.Server;

/// <summary>Something that a player has done, in the words of the tables of missions.</summary>
/// <param name="Place">Where a look around has led.</param>
readonly record struct Deed(eMISSION_TYPE Kind, eMISSION_SUBTYPE Way, int Count, eAPPROACH_MISSION Place = eAPPROACH_MISSION.NONE)
{
    /// <summary>By this a table finds who counts it.</summary>
    public Deed Once => this with { Count = 1 };

    /// <summary>What a row of missions counts.</summary>
    public static Deed Of(TableRow row)
    {
        var kind = Enum.Parse<eMISSION_TYPE>(row.Text("MISSION"));
        return new Deed(kind, Enum.Parse<eMISSION_SUBTYPE>(row.Text("MISSION_SUB")), 1,
            kind == eMISSION_TYPE.MENU ? Enum.Parse<eAPPROACH_MISSION>(row.Text("NAVIGATION")) : eAPPROACH_MISSION.NONE);
    }
}
