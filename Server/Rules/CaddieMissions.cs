namespace Plumefrolic.Server;

/// <summary>The caddie's wish on one hole of some matches. A player who fulfils it gets higher rewards.</summary>
static class CaddieMissions
{
    static readonly TableRow[] Missions = [.. TableRow.Read("CADDIE_MISSION_LIST_TABLE").Where(static row => row.Int("USE") != 0)];
    static readonly IReadOnlyList<TableRow> Rules = TableRow.Read("CADDIE_MISSION_RULE_TABLE");

    /// <summary>Draws a wish and its reward, or none.</summary>
    /// <param name="isPossible">Whether a wish can be fulfilled.</param>
    public static (TableRow Mission, TableRow Rule)? Draw(Func<TableRow, bool> isPossible)
    {
        if (Rules.FirstOrDefault(static row => Random.Shared.Next(100) < row.Int("GET_RATE")) is not { } rule) return null;
        TableRow[] candidates = [.. Missions.Where(row => row.Int("GROUP") == rule.Int("LIST_GROUP") && isPossible(row))];
        return (candidates[Random.Shared.Next(candidates.Length)], rule);
    }

    /// <summary>
    /// Draws the hole of a wish. It is always one that is played: no match is decided before more than half of its holes are over.
    /// </summary>
    public static int DrawHole(int holes) => Random.Shared.Next(holes / 2 + 1);

    /// <param name="holes">The number of holes in the match.</param>
    public static void Offer(sGAME_ANS_SINGLE_GAME_START answer, int holes)
    {
        if (Draw(static _ => true) is not { } wish) return;
        answer.caddieMissionId = wish.Mission.Int("ID");
        answer.caddieMissionRuleId = wish.Rule.Int("ID");
        answer.caddieMissionHoleIndex = (byte)DrawHole(holes);
    }

    /// <summary>The rewards that a fulfilled wish multiplies.</summary>
    /// <param name="reward">The id of the reward's rule.</param>
    /// <param name="progress">How often the player has done what the caddie wished for.</param>
    public static IEnumerable<REWARD_APPLY_INFO> GetMultipliers(int wish, int reward, int progress) =>
        from mission in Missions
        where mission.Int("ID") == wish && progress >= mission.Int("COUNT")
        from rule in Rules
        where rule.Int("ID") == reward
        select new REWARD_APPLY_INFO
        {
            applyType = eREWARD_APPLY_TYPE.CADDIE_MISSION,
            rewardType = Enum.Parse<eBOOSTER_REWARD_TYPE>(rule.Text("REWARD_TYPE")),
            multipleValue = rule.Int("MULTIPLE_VALUE"),
        };
}
