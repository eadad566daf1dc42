namespace Q4;

/// <content>What makes the golfers better for one round.</content>
public sealed partial class SingleModeManager
{
    public List<SingleLeagueBuffBooster> Boosters { get; private set; } = [];

    public uint GetBuffBoosterTotalCost() => (uint)Boosters.Where(static booster => booster.IsOn).Sum(static booster => booster.ChargeCount);

    /// <summary>By the server's numbers; none where treats aren't allowed.</summary>
    public List<byte> GetBuffBoosterUseInfoToServer(SingleLeagueGame game) =>
        game.league_item_use ? [.. Boosters.Where(static booster => booster.IsOn).Select(static booster => (byte)booster.Index)] : [];

    /// <summary>What those of the running round add to each stat, in tenths.</summary>
    public int[] GetBuffBoosterAddedStat()
    {
        int[] stats = new int[(int)eABILITY_TYPE.MAX];
        foreach (SingleLeagueBuffBooster booster in Boosters)
            if (booster.AbilityType < eABILITY_TYPE.MAX && m_data.Season.Treats.Contains((byte)booster.Index))
                stats[(int)booster.AbilityType] += (int)booster.value * CharacterStats.Point;
        return stats;
    }

    /// <summary>They are on their way, or won't be needed.</summary>
    public void ResetBuffBoosterState()
    {
        foreach (SingleLeagueBuffBooster booster in Boosters) booster.TurnSwitch(false);
    }
}
