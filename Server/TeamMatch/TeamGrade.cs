namespace Plumefrolic.Server;

/// <summary>A grade of team matches. Points outside of all grades count as the grade in which everybody begins.</summary>
sealed class TeamGrade(TableRow row)
{
    static readonly TeamGrade[] All = [.. TableRow.Read("TEAMMATCH_GRADE_TABLE").Select(static row => new TeamGrade(row))];

    static readonly ILookup<int, int> StagesOfGroup = TableRow.Read("TEAMMATCH_COURSE_TABLE")
        .SelectMany(static row => row.Numbers("STAGE_GROUP").Index())
        .Where(static entry => entry.Item > 0).ToLookup(static entry => entry.Index + 1, static entry => entry.Item);

    public int Number => row.Int("ID");

    /// <summary>The points with which the next season begins.</summary>
    public int NextSeasonPoints => row.Int("RESET_LP");

    public IReadOnlyList<Payment> SeasonReward =>
        [.. row.Texts("SEASON_REWARD_TYPE")
            .Zip(row.Numbers("SEASON_REWARD_COUNT"), static (kind, count) => new Payment(Enum.Parse<eITEM_TYPE>(kind), count))];

    public static TeamGrade Of(int points, int rank = 0) =>
        All.FirstOrDefault(grade => grade.IncludesPoints(points) && grade.IncludesRank(rank))
            ?? All.FirstOrDefault(grade => grade.IncludesPoints(points))
            ?? All.First(static grade => grade.IncludesPoints(TeamPoints.Initial));

    bool IncludesPoints(int points) => row.Int("MIN_LP") <= points && points <= row.Int("MAX_LP");

    bool IncludesRank(int rank) => rank < 1 || row.Int("MAX_RANK") <= rank && rank <= row.Int("MIN_RANK");

    public TeamHoleCosts HoleCosts => new(row.Int("PAR3_STAMINA"), row.Int("PAR4_STAMINA"), row.Int("PAR5_STAMINA"));

    public IEnumerable<int> Stages => StagesOfGroup[row.Int("STAGE_GROUP")];

    public Payment RewardFor(eRESULT result)
    {
        string prefix = result switch { eRESULT.WINNER => "WIN", eRESULT.LOSE => "LOSE", _ => "DRAW" };
        return new Payment(Enum.Parse<eITEM_TYPE>(row.Text($"{prefix}_REWARD_TYPE")), row.Int($"{prefix}_REWARD_COUNT"));
    }
}
