namespace Q4;

/// <content>Treats, which make the golfers better for one round. Tables and messages call them buffs or boosters.</content>
public sealed partial class SingleModeManager
{
    public List<SingleLeagueBuffBooster> Boosters { get; private set; } = [];

    /// <summary>The server's numbers of the active treats; empty if the round doesn't allow any.</summary>
    public List<byte> GetBuffBoosterUseInfoToServer(SingleLeagueGame game) =>
        game.league_item_use ? [.. Boosters.Where(static booster => booster.IsOn).Select(static booster => (byte)booster.Index)] : [];

    /// <summary>The sum that the current round's treats add to each stat, in tenths of a point.</summary>
    public int[] GetBuffBoosterAddedStat()
    {
        int[] stats = new int[(int)eABILITY_TYPE.MAX];
        foreach (SingleLeagueBuffBooster booster in Boosters)
            if (booster.AbilityType < eABILITY_TYPE.MAX && m_data.Season.Treats.Contains((byte)booster.Index))
                stats[(int)booster.AbilityType] += (int)booster.value * CharacterStats.Point;
        return stats;
    }

    /// <summary>The stats of a golfer in the current round, including the lent gear and the treats.</summary>
    /// <param name="isGuest">A friend's golfer doesn't use the lent gear, but the treats apply.</param>
    public int[] GetModifiedStats(eCHAR_TYPE golfer, bool isGuest, int[] stats)
    {
        int[] changed = [.. stats.Zip(GetBuffBoosterAddedStat(), static (ownStats, added) => ownStats + added)];
        SingleLeagueGearManager gearManager = LeagueGear;
        if (isGuest || !gearManager.IsSingleGearUse(golfer) || gearManager.m_GearData is not { } lentGear) return changed;
        int[] ownStats = Inventory.GetGearItemAbility(golfer, lentGear.GearGroup.type, originStat: true),
            lentStats = lentGear.GearGroup.StatsAt(lentGear.Level);
        for (int i = 0; i < changed.Length; i++) changed[i] += lentStats[i] - ownStats[i];
        return changed;
    }

    /// <summary>The treats have been sent with the round's start, or aren't needed.</summary>
    public void ResetBuffBoosterState()
    {
        foreach (SingleLeagueBuffBooster booster in Boosters) booster.TurnSwitch(false);
    }
}
