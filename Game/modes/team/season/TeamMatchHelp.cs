namespace Plumefrolic;

/// <summary>All that helps a golfer beside its own strength: the place, the caddie, and not being alone.</summary>
/// <param name="Stage">0 for none.</param>
/// <param name="Team">Everybody who plays.</param>
/// <param name="CaddieStats">In points.</param>
public sealed record TeamMatchHelp(int Stage, IReadOnlyCollection<eCHAR_TYPE> Team, eCADDIE_TYPE Caddie, IReadOnlyList<int> CaddieStats)
{
    /// <summary>What the golfers who play do for their whole team, on each stat.</summary>
    public IReadOnlyList<int> Spirit { get; init; } = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>The player's own caddie; NONE, or one that he hasn't, helps nobody.</summary>
    public static TeamMatchHelp OfOwn(int stage, IReadOnlyCollection<eCHAR_TYPE> team, eCADDIE_TYPE caddie) =>
        Golfers.GetCaddieInfo(caddie) is { } own
            ? new TeamMatchHelp(stage, team, caddie, [.. own.abt.Select(static stat => (int)stat)])
            : new TeamMatchHelp(stage, team, eCADDIE_TYPE.NONE, []);

    /// <summary>
    /// Only a player's own game knows what his golfers do for each other, so it counts where he plays, and not while his team defends.
    /// </summary>
    public TeamMatchHelp WithSpirit()
    {
        AbilityData[] brought = [.. Team.SelectMany(static golfer => Bag.GetEquipAbility(golfer, eShowStatType.ALL)).Distinct()];
        return this with
        {
            Spirit = [.. Enumerable.Range(0, (int)eABILITY_TYPE.MAX).Select(stat =>
            (int)MathF.Round(brought.Where(ability => ability.RaisesTeam((eABILITY_TYPE)stat)).Sum(static ability => ability.GetValue())))]
        };
    }

    /// <param name="stats">The golfer's own, as they are kept.</param>
    /// <returns>In whole points.</returns>
    public int[] For(eCHAR_TYPE golfer, IReadOnlyList<int> stats)
    {
        TeamMatchManager match = TeamMatches;
        int[] team = match.GetMemberSetBuff(Team), place = match.GetCourseCharacterBuff(Stage, stats, golfer),
            caddie = match.GetCaddieBuff(CaddieStats, Caddie);
        return [.. team.Select((points, i) => points + place[i] + caddie[i] + Spirit[i])];
    }
}
