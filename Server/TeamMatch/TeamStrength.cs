namespace Plumefrolic.Server;

/// <summary>How strong a team is, as its game would reckon it from the golfers and what they carry.</summary>
static class TeamStrength
{
    const int PartsOfAPoint = 10;

    static readonly string[] Stats = ["DEFAULT_POW", "DEFAULT_CON", "DEFAULT_IMP", "DEFAULT_MEN", "DEFAULT_PUT"];

    static readonly Dictionary<string, int> Born = TableRow.Read("CHARACTER_TABLE").ToDictionary(static row => row.Text("ID"), static row => Stats.Sum(row.Int));

    public static int Of(Account team) => team.All<CHARACTER_INFO>().Sum(golfer => Born.GetValueOrDefault($"{(eCHAR_TYPE)golfer.slotIndex}")
        + team.All<GEARITEM>().Where(gear => gear.equipCharSlot == golfer.slotIndex).Sum(static gear => gear.totalAbt.Sum(static stat => stat)) / PartsOfAPoint);
}
