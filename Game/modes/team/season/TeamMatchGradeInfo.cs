namespace Plumefrolic;

/// <summary>A grade of team matches: its points and ranks, its courses and its prizes.</summary>
public sealed class TeamMatchGradeInfo
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("GRADE_NAME")] public string gradeTextKey = "";
    [ExcelKey("GRADE_ICON_IMG")] public string gradeIconImg = "";
    [ExcelKey("MIN_LP")] public int min_lp;
    [ExcelKey("MAX_LP")] public int max_lp;

    /// <summary>The last rank in the grade, which is the larger number. Like <see cref="max_rank"/> 0 if the rank doesn't matter.</summary>
    [ExcelKey("MIN_RANK")] public int min_rank;

    [ExcelKey("MAX_RANK")] public int max_rank;
    [ExcelKey("RESET_LP")] public int reset_lp;
    [ExcelKey("STAGE_GROUP")] public int stage_group;

    /// <summary>The number of courses that a player may exclude.</summary>
    [ExcelKey("COURSE_BAN_COUNT")] public int course_ban_count;

    [ExcelKey("PAR3_STAMINA")] public int par3_stamina;
    [ExcelKey("PAR4_STAMINA")] public int par4_stamina;
    [ExcelKey("PAR5_STAMINA")] public int par5_stamina;
    [ExcelKey("WIN_REWARD_TYPE")] public eITEM_TYPE win_reward_type;
    [ExcelKey("WIN_REWARD_COUNT")] public int win_reward_count;
    [ExcelKey("LOSE_REWARD_TYPE")] public eITEM_TYPE lose_reward_type;
    [ExcelKey("LOSE_REWARD_COUNT")] public int lose_reward_count;
    [ExcelKey("DRAW_REWARD_TYPE")] public eITEM_TYPE draw_reward_type;
    [ExcelKey("DRAW_REWARD_COUNT")] public int draw_reward_count;
    [ExcelKey("SEASON_REWARD_TYPE")] public eITEM_TYPE[] season_reward_type = [];
    [ExcelKey("SEASON_REWARD_COUNT")] public int[] season_reward_count = [];

    public TeamHoleCosts HoleCosts => new(par3_stamina, par4_stamina, par5_stamina);

    public int SeasonGems => season_reward_count.ElementAtOrDefault(Array.IndexOf(season_reward_type, eITEM_TYPE.CASH));

    /// <summary>The range of ranks for this grade, the best first. Empty if the rank doesn't matter.</summary>
    public string RankRange => min_rank == 0 && max_rank == 0 ? ""
        : CTextData.GetTextFormat("TOUR_RANK2", min_rank == max_rank ? $"{min_rank}" : $"{max_rank}~{min_rank}");

    public bool HasPoints(int lp) => min_lp <= lp && lp <= max_lp;

    public bool HasRank(int rank) => max_rank <= rank && rank <= min_rank;

    public static TeamMatchGradeInfo? GetGrade(TEAMRANKING_INFO? info) =>
        info is null ? null : TeamMatches.GetTeamMatchGradeInfoByLP(info.ladderPoint, info.rank);
}
