namespace Plumefrolic.Server;

/// <summary>In some matches the caddie has a wish on one hole. A player who fulfils it is paid more at the end.</summary>
static class CaddieMissions
{
    static readonly TableRow[] Missions = [.. TableRow.Read("CADDIE_MISSION_LIST_TABLE").Where(static row => row.Int("USE") != 0)];
    static readonly IReadOnlyList<TableRow> Rules = TableRow.Read("CADDIE_MISSION_RULE_TABLE");

    /// <summary>Chooses a wish and what it brings, or none.</summary>
    /// <param name="fits">Which ones may come true.</param>
    public static (TableRow Mission, TableRow Rule)? Draw(Func<TableRow, bool> fits)
    {
        if (Rules.FirstOrDefault(static row => Random.Shared.Next(100) < row.Int("GET_RATE")) is not { } rule) return null;
        TableRow[] fitting = [.. Missions.Where(row => row.Int("GROUP") == rule.Int("LIST_GROUP") && fits(row))];
        return (fitting[Random.Shared.Next(fitting.Length)], rule);
    }

    /// <summary>Chooses the hole of a wish. No match is decided before more than half of its holes are played.</summary>
    public static int DrawHole(int holes) => Random.Shared.Next(holes / 2 + 1);

    /// <param name="holes">Those of the match.</param>
    public static void Offer(sGAME_ANS_SINGLE_GAME_START answer, int holes)
    {
        if (Draw(static _ => true) is not { } wish) return;
        answer.caddieMissionId = wish.Mission.Int("ID");
        answer.caddieMissionRuleId = wish.Rule.Int("ID");
        answer.caddieMissionHoleIndex = (byte)DrawHole(holes);
    }

    /// <summary>What a fulfilled wish multiplies.</summary>
    /// <param name="reward">The number of its rule.</param>
    /// <param name="progress">How often it was done.</param>
    public static IEnumerable<REWARD_APPLY_INFO> Applied(int wish, int reward, int progress) =>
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
