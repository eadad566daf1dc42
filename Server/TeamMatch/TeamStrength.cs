namespace Plumefrolic.Server;

/// <summary>How strong a team is, as its game would reckon it from the golfers and what they carry.</summary>
static class TeamStrength
{
    const int PartsOfAPoint = 10;

    static readonly string[] Stats = ["DEFAULT_POW", "DEFAULT_CON", "DEFAULT_IMP", "DEFAULT_MEN", "DEFAULT_PUT"];

    static readonly Dictionary<string, int> Born = TableRow.Read("CHARACTER_TABLE").ToDictionary(static row => row.Text("ID"), static row => Stats.Sum(row.Int));

    public static int Of(Account team) => team.All<CHARACTER_INFO>().Sum(golfer => Born.GetValueOrDefault($"{(eCHAR_TYPE)golfer.slotIndex}")
        + Carried([.. team.All<GEARITEM>().Where(gear => gear.equipCharSlot == golfer.slotIndex)]));

    /// <summary>Only whole points of each stat are seen.</summary>
    static int Carried(GEARITEM[] bag) => Enumerable.Range(0, Stats.Length).Sum(stat => bag.Sum(gear => gear.totalAbt[stat]) / PartsOfAPoint);
}
