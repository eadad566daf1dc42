namespace Plumefrolic.Server;

/// <summary>The stages of clan wars: one of each group, which changes with every war.</summary>
static class WarStages
{
    static readonly IReadOnlyList<TableRow> Groups = TableRow.Read("CLUB_WAR_STAGE_TABLE");

    static readonly IReadOnlyList<TableRow> Ranks = TableRow.Read("CLUB_WAR_GAME_RANK_TABLE");

    static readonly IReadOnlyList<TableRow> Buffs = TableRow.Read("CLUB_WAR_GAME_BUFF_TABLE");

    static readonly Dictionary<int, TableRow> Difficulties = TableRow.Read("COURSEDIFFICULTY_TABLE")
        .ToDictionary(static row => row.Int("IDX"));

    public static readonly int PlaysPerGame = TableRow.Read("CLUB_WAR_GAME_TABLE")[0].Int("TICKET_COUNT"),
        PlaysPerStage = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0].Int("STAGE_PLAY_LIMITE");

    public static int[] Of(int game) =>
        [.. Groups.Select(group => group.Numbers("STAGE_ID") is var stages ? stages[game % stages.Length] : 0)];

    static TableRow Find(int stage) => Groups.First(group => group.Numbers("STAGE_ID").Contains(stage));

    public static int GetGroup(int stage) => Find(stage).Int("STAGE_GROUP_ID");

    /// <summary>The index of the limits for consumable items.</summary>
    public static byte GetLimits(int stage) => (byte)Find(stage).Int("SPEND_LIMIT");

    /// <summary>The special rules, which apply to both clans.</summary>
    public static List<int> GetRules(int stage) => Find(stage).Int("SPECIAL_RULE_ID") is > 0 and var rule ? [rule] : [];

    /// <summary>Draws the wind and the cup within the limits that the players have been shown.</summary>
    public static void SetConditions(sGAME_NOT_GAME_HOLE_LOADING notice, Stages.Hole hole)
    {
        TableRow difficulty = Difficulties[hole.Difficulty];
        (float minWind, float maxWind) = (difficulty.Float("WINDSPEED_MIN"), difficulty.Float("WINDSPEED_MAX"));
        notice.envWindPower = MathF.Round(minWind + Random.Shared.NextSingle() * (maxWind - minWind), 1);
        notice.envHolecupIndex = (byte)Random.Shared.Next(difficulty.Int("HOLECUP_DUMMY_MIN"), difficulty.Int("HOLECUP_DUMMY_MAX") + 1);
    }

    /// <summary>The reward for each member of a clan that has won the stage. A stage from an older version may no longer exist.</summary>
    public static Payment GetPrize(int stage) => Groups.FirstOrDefault(group => group.Numbers("STAGE_ID").Contains(stage)) is { } group
        ? new Payment(Enum.Parse<eITEM_TYPE>(group.Text("STAGE_WIN_REWARD_TYPE")), group.Int("STAGE_WIN_REWARD_COUNT"),
            group.Int("STAGE_WIN_REWARD_ID")) : default;

    public static float GetPointRate(int players) =>
        Buffs.FirstOrDefault(row => row.Int("MIN") <= players && players <= row.Int("MAX"))?.Float("BUFF_VALUE") ?? 1f;

    static int GetPoints(int rank) =>
        Ranks.FirstOrDefault(row => row.Int("RANK_MIN") <= rank && rank <= row.Int("RANK_MAX"))?.Int("RANK_POINT") ?? 0;

    /// <summary>Returns the ranks on a stage, and the points that they give the clan. Equal results share a rank.</summary>
    public static IEnumerable<(WarScore Score, int Rank, int Points)> Rank(IEnumerable<WarScore> scores)
    {
        WarScore[] sorted =
            [.. scores.OrderBy(static score => score.Score).ThenByDescending(static score => score.BirdPoints)
                .ThenBy(static score => score.Player)];
        return sorted.Select(score => Array.FindIndex(sorted, other => other.Score == score.Score && other.BirdPoints == score.BirdPoints)
            + 1 is var rank ? (score, rank, GetPoints(rank)) : default);
    }
}
