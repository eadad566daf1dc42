namespace Q4;

/// <content>What makes the golfers better for one round.</content>
public sealed partial class SingleModeManager
{
    public List<SingleLeagueBuffBooster> Boosters { get; private set; } = [];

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

    /// <summary>
    /// What a golfer of the team can do in the running round: with the lent gear in the place of the own, and with treats.
    /// </summary>
    /// <param name="isGuest">A friend's golfer keeps his own gear, but shares the treats.</param>
    public int[] ChangeStats(eCHAR_TYPE golfer, bool isGuest, int[] stats)
    {
        int[] changed = [.. stats.Zip(GetBuffBoosterAddedStat(), static (own, added) => own + added)];
        SingleLeagueGearManager gears = LeagueGear;
        if (isGuest || !gears.IsSingleGearUse(golfer) || gears.m_GearData is not { } lent) return changed;
        int[] own = Bag.GetGearItemAbility(golfer, lent.GearGroup.type, originStat: true),
            better = lent.GearGroup.StatsAt(lent.Level);
        for (int i = 0; i < changed.Length; i++) changed[i] += better[i] - own[i];
        return changed;
    }

    /// <summary>They are on their way, or won't be needed.</summary>
    public void ResetBuffBoosterState()
    {
        foreach (SingleLeagueBuffBooster booster in Boosters) booster.TurnSwitch(false);
    }
}
