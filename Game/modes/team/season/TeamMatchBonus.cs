namespace Plumefrolic;

/// <summary>All bonuses for a golfer in a team match: for the course, the caddie, and the team.</summary>
/// <param name="Stage">0 for none.</param>
/// <param name="Team">All golfers of the lineup.</param>
/// <param name="CaddieStats">In points.</param>
public sealed record TeamMatchBonus(int Stage, IReadOnlyCollection<eCHAR_TYPE> Team, eCADDIE_TYPE Caddie, IReadOnlyList<int> CaddieStats)
{
    /// <summary>The sum of the abilities that help the whole team, for each stat.</summary>
    public IReadOnlyList<int> TeamAbilities { get; init; } = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>Uses one of the player's caddies. NONE, or one that the player lacks, gives no bonus.</summary>
    public static TeamMatchBonus ForOwnTeam(int stage, IReadOnlyCollection<eCHAR_TYPE> team, eCADDIE_TYPE caddie) =>
        Golfers.GetCaddieInfo(caddie) is { } caddieInfo
            ? new TeamMatchBonus(stage, team, caddie, [.. caddieInfo.abt.Select(static stat => (int)stat)])
            : new TeamMatchBonus(stage, team, eCADDIE_TYPE.NONE, []);

    /// <summary>
    /// Adds the abilities that help the whole team. Only the player's own device knows them, so they count in the player's matches, but not
    /// for the defence.
    /// </summary>
    public TeamMatchBonus WithTeamAbilities()
    {
        AbilityData[] abilities = [.. Team.SelectMany(static golfer => Inventory.GetEquipAbility(golfer, eShowStatType.ALL)).Distinct()];
        return this with
        {
            TeamAbilities = [.. Enumerable.Range(0, (int)eABILITY_TYPE.MAX).Select(stat =>
                (int)MathF.Round(abilities.Where(ability => ability.RaisesTeamStat((eABILITY_TYPE)stat))
                    .Sum(static ability => ability.GetValue())))]
        };
    }

    /// <param name="stats">The golfer's own stats, in tenths of a point.</param>
    /// <returns>In whole points.</returns>
    public int[] GetPoints(eCHAR_TYPE golfer, IReadOnlyList<int> stats)
    {
        TeamMatchManager teamMatches = TeamMatches;
        int[] teamBonus = teamMatches.GetMemberSetBuff(Team), courseBonus = teamMatches.GetCourseCharacterBuff(Stage, stats, golfer),
            caddieBonus = teamMatches.GetCaddieBuff(CaddieStats, Caddie);
        return [.. teamBonus.Select((points, i) => points + courseBonus[i] + caddieBonus[i] + TeamAbilities[i])];
    }
}
