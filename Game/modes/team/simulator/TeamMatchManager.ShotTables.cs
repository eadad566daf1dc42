using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_CATEGORY;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <content>The tables of chances for simulated holes.</content>
public sealed partial class TeamMatchManager
{
    readonly Dictionary<uint, TeamMatchSimulationCourse> m_TeamRankingCourseDic = [];
    readonly Dictionary<TERRAINGROUP, TeamMatchSimulationShotResult> m_TeamMatchShotResultDic = [];

    ILookup<eTEAMMATCH_SHOT_FACTOR_CATEGORY, TeamMatchSimulationShotFactor> shotFactors =
        Array.Empty<TeamMatchSimulationShotFactor>().ToLookup(static row => row.Category);

    void ParseSimulation()
    {
        m_TeamRankingCourseDic.Clear();
        foreach (var hole in LoadTable<TeamMatchSimulationCourse>("SIMULATION_COURSE"))
            m_TeamRankingCourseDic.TryAdd(hole.courseId, hole);
        shotFactors = LoadTable<TeamMatchSimulationShotFactor>("SIMULATION_SHOT_FACTOR").ToLookup(static row => row.Category);
        m_TeamMatchShotResultDic.Clear();
        foreach (var lie in LoadTable<TeamMatchSimulationShotResult>("SIMULATION_SHOT_RESULT"))
            m_TeamMatchShotResultDic.TryAdd(lie.TerrainType, lie);
    }

    public IReadOnlyDictionary<uint, TeamMatchSimulationCourse> TeamRankingCourseDic => m_TeamRankingCourseDic;

    public TeamMatchSimulationCourse? GetTeamMatchCourse(uint courseId)
    {
        if (m_TeamRankingCourseDic.GetValueOrDefault(courseId) is { } hole) return hole;
        Log.Error($"TeamMatchCourse Empty CourceID : {courseId}");
        return null;
    }

    public TeamMatchSimulationShotResult? GetTeamMatchShotResult(TERRAINGROUP terrainGroup) =>
        m_TeamMatchShotResultDic.GetValueOrDefault(terrainGroup);

    /// <summary>
    /// The first row that fits a value. If a golfer's power exceeds control by more than any row allows, the last one is used.
    /// </summary>
    public TeamMatchSimulationShotFactor? GetShotFactor(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eTEAMMATCH_SHOT_FACTOR_TYPE type,
        string checkValue)
    {
        IEnumerable<TeamMatchSimulationShotFactor> rows = GetShotFactor(category, type);
        return rows.FirstOrDefault(row => row.IsCondition(checkValue)) ?? (type == CON_BALANCE ? rows.LastOrDefault() : null);
    }

    public IEnumerable<TeamMatchSimulationShotFactor> GetShotFactor(eTEAMMATCH_SHOT_FACTOR_CATEGORY category,
        eTEAMMATCH_SHOT_FACTOR_TYPE type) => shotFactors[category].Where(row => row.Type == type);

    /// <returns>0 where no row fits.</returns>
    public float GetShotFactorValue(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eTEAMMATCH_SHOT_FACTOR_TYPE type, string checkValue) =>
        GetShotFactor(category, type, checkValue)?.GetFactor() ?? 0f;

    /// <summary>The type of rows for a club's distance to the cup; <see cref="MAX"/> if there are none.</summary>
    public static eTEAMMATCH_SHOT_FACTOR_TYPE GetClubGroupToFactorType(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eCLUB_GROUP clubGroup) =>
        (category, clubGroup) switch
        {
            (APPROACH, eCLUB_GROUP.CG_WOODS) => REMAIN_DISTANCE_WOOD,
            (APPROACH, eCLUB_GROUP.CG_IRON) => REMAIN_DISTANCE_IRON,
            (APPROACH, eCLUB_GROUP.CG_WEDGE) => REMAIN_DISTANCE_WEDGE,
            (ONE_ON, >= eCLUB_GROUP.CG_DRIVER and <= eCLUB_GROUP.CG_WEDGE) => PUTTING_DISTANCE_DRIVER + (int)clubGroup,
            _ => MAX,
        };

    /// <summary>The chance that a shot with this impact finds a skill.</summary>
    public float GetSkillRate(eIMPACT_ZONE impactResult) => GetShotFactorValue(SKILLGET, SHOT_RESULT, $"{impactResult}");
}
