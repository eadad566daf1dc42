namespace Plumefrolic;

/// <summary>How the bag writes stats, which are kept in tenths of a point.</summary>
static class GearWords
{
    public static string Points(int tenths) => $"{tenths / (float)CharacterStats.Point:0.#}";

    /// <summary>Nothing for no change.</summary>
    public static string Change(int tenths) => tenths == 0 ? "" : tenths > 0 ? $"+{Points(tenths)}" : $"\u2212{Points(-tenths)}";

    public static string Name(ServerItemData thing) => CTextData.GetText(thing.itemInfo.name);

    /// <summary>Power is the first stat, and so has two names.</summary>
    public static string Stat(eABILITY_TYPE stat) => CTextData.GetText(stat == eABILITY_TYPE.POWER ? "STAT_POWER" : $"STAT_{stat}");
}
