/*
 * Loads the team match tables into memory and answers lookups on them. ParseSeason fills
 * everything in one pass; before that the maps and lists are empty, so lookups by key return null
 * or an empty list. Tables with many rows become maps by key or lists, while settings tables give
 * just their first row. The class's rules and season code read the same fields, and some of it
 * depends on the order of the rows.
 */
namespace Q4;

/// <content>The tables of grades, courses, caddies and tickets. Maps keep the order of their table.</content>
public sealed partial class TeamMatchManager
{
    /// <summary>The upper end of the highest grade.</summary>
    public const int RANK_REQUIRED_LP = 20000;

    /// <summary>The numbers of different golfers that give a bonus.</summary>
    public const int MEMBER_COUNT_THREE = 3, MEMBER_COUNT_FOUR = 4;

    /// <summary>
    /// Keys must run from 1 without gaps, because GetSeasonCaddie computes the key from the season:
    /// with 4 rows, season 6 gives 6 % 4 + 1 = 3.
    /// </summary>
    readonly OrderedDictionary<int, TeamMatchBuffCaddie> m_TeamMatchBuffCaddieDic = [];
    readonly OrderedDictionary<int, TeamMatchBuffCourse> m_TeamMatchBuffCourseDic = [];
    readonly OrderedDictionary<int, TeamMatchBuffMember> m_TeamMatchBuffMemberDic = [];
    /// <summary>
    /// The order of rows matters: GetTeamMatchGradeInfoByLP takes the first grade whose range fits,
    /// so overlapping ranges are decided by the table.
    /// </summary>
    readonly OrderedDictionary<int, TeamMatchGradeInfo> m_TeamMatchGradeDic = [];
    readonly OrderedDictionary<eTEAMMATCH_POST_RESULT, TeamMatchPostReward> m_TeamMatchPostRewardDic = [];

    /// <summary>Every stage that is played, by the groups that play it.</summary>
    ILookup<int, int> stagesByGroup = Array.Empty<int>().ToLookup(static stage => stage);

    /// <summary>
    /// Rows must be sorted by rising ladderPoint, as the season code takes the last point reached
    /// and the first one still ahead. Ids must match positions, counted from 1, for
    /// GetTeamMatchGradeRewardData to find them.
    /// </summary>
    List<TeamMatchGradeRewardData> teamMatchGradeRewardList = [];

    /// <summary>
    /// Stays null if its table has no row, unlike the settings below, which start with default
    /// objects.
    /// </summary>
    public TeamMatchSpeedButton? SpeedButton { get; private set; }

    public TeamMatchSchedule TeamMatchSchedule { get; private set; } = new();

    public TeamMatchSupport TeamMatchSupport { get; private set; } = new();

    public TeamMatchTicket TeamMatchTicket { get; private set; } = new();

    public TeamMatchLP TeamMatchLP { get; private set; } = new();

    /// <summary>
    /// This is a view of the live map, which ParseSeason refills in place, so a kept reference sees
    /// newly loaded rows. The course lists and the reward list are replaced instead, and a kept
    /// reference to them goes stale.
    /// </summary>
    public IReadOnlyDictionary<int, TeamMatchBuffCaddie> TeamMatchBuffCaddieDic => m_TeamMatchBuffCaddieDic;

    public IReadOnlyDictionary<int, TeamMatchBuffCourse> TeamMatchBuffCourseDic => m_TeamMatchBuffCourseDic;

    public IReadOnlyDictionary<int, TeamMatchBuffMember> TeamMatchBuffMemberDic => m_TeamMatchBuffMemberDic;

    public IReadOnlyDictionary<int, TeamMatchGradeInfo> TeamMatchGradeDic => m_TeamMatchGradeDic;

    /// <summary>The courses that any group plays.</summary>
    public IReadOnlyList<int> TeamMatchAllCoursesSet { get; private set; } = [];

    /// <summary>The courses with a bonus for a golfer, which the screens list.</summary>
    public IReadOnlyList<int> TeamMatchAllBuffCoursesSet { get; private set; } = [];

    public IReadOnlyList<TeamMatchGradeRewardData> GetAllTeamMatchGradeRewardData() => teamMatchGradeRewardList;

    /// <summary>
    /// The last digit numbers the stage within its course: stages 121 and 123 both belong to course
    /// 12.
    /// </summary>
    internal static int GetCourseOfStage(int stage) => stage / 10;

    /// <summary>
    /// The short name is expanded, so "GRADE" loads "TEAMMATCH_GRADE_TABLE_data".
    /// </summary>
    static List<T> LoadTable<T>(string table) where T : new() =>
        BinaryParser.StartLoadData<T>($"TEAMMATCH_{table}_TABLE_data", autoArray: true);

    /// <summary>If several rows have the same key, the first one is used.</summary>
    static void FillMap<TKey, T>(OrderedDictionary<TKey, T> map, string table, Func<T, TKey> getKey) where TKey : notnull where T : new()
    {
        // TryAdd doesn't overwrite, so without clearing, a second load would keep the old rows.
        map.Clear();
        foreach (T row in LoadTable<T>(table)) map.TryAdd(getKey(row), row);
    }

    /// <summary>
    /// A stage's position in its course row is its group, counted from 1: a row of 121, 0, 123
    /// gives stage 121 to group 1 and 123 to group 3, and the 0 is dropped.
    /// </summary>
    void ParseSeason()
    {
        (int Group, int Stage)[] stages = [.. LoadTable<TeamMatchCourse>("COURSE")
            .SelectMany(static course => course.stageId.Index().Select(static entry => (entry.Index + 1, entry.Item)))
            .Where(static entry => entry.Item2 > 0).Distinct()];
        // A lookup returns an empty sequence for an unknown group, so the methods that read it
        // need no check.
        stagesByGroup = stages.ToLookup(static entry => entry.Group, static entry => entry.Stage);
        TeamMatchAllCoursesSet = [.. stages.Select(static entry => GetCourseOfStage(entry.Stage)).Distinct()];
        FillMap(m_TeamMatchBuffCaddieDic, "BUFF_CADDIE", static row => row.index);
        FillMap(m_TeamMatchBuffCourseDic, "BUFF_COURSE", static row => row.stageId);
        TeamMatchAllBuffCoursesSet = [.. m_TeamMatchBuffCourseDic.Keys.Select(GetCourseOfStage).Distinct()];
        FillMap(m_TeamMatchBuffMemberDic, "BUFF_MEMBER", static row => row.count);
        FillMap(m_TeamMatchGradeDic, "GRADE", static row => row.id);
        FillMap(m_TeamMatchPostRewardDic, "POST_REWARD", static row => row.result);
        teamMatchGradeRewardList = LoadTable<TeamMatchGradeRewardData>("GRADE_REWARD");
        // For this and the other settings tables, an empty table leaves the current value in
        // place.
        TeamMatchLP = LoadTable<TeamMatchLP>("LP").FirstOrDefault() ?? TeamMatchLP;
        TeamMatchSchedule = LoadTable<TeamMatchSchedule>("SCHEDULE").FirstOrDefault() ?? TeamMatchSchedule;
        // Must follow the assignment above, or the times would come from the previous schedule.
        times = TeamMatchSchedule.Times;
        TeamMatchSupport = LoadTable<TeamMatchSupport>("SUPPORT").FirstOrDefault() ?? TeamMatchSupport;
        TeamMatchTicket = LoadTable<TeamMatchTicket>("TICKET").FirstOrDefault() ?? TeamMatchTicket;
        SpeedButton = LoadTable<TeamMatchSpeedButton>("SPEED_BUTTON").FirstOrDefault() ?? SpeedButton;
    }

    public TeamMatchGradeInfo? GetTeamMatchGradeInfo(int id) => m_TeamMatchGradeDic.GetValueOrDefault(id);

    public TeamMatchBuffCaddie? GetTeamMatchBuffCaddie(int index) => m_TeamMatchBuffCaddieDic.GetValueOrDefault(index);

    public TeamMatchBuffCourse? GetTeamMatchBuffCourse(int stageId) => m_TeamMatchBuffCourseDic.GetValueOrDefault(stageId);

    /// <summary>
    /// Finds only a row with exactly this count. For the bonus of a whole team use
    /// GetBuffValueByMemberCount, which adds up all rows reached: with rows for 3 and 4, a team of
    /// 5 gets both there, but null here.
    /// </summary>
    public TeamMatchBuffMember? GetTeamMatchBuffMember(int memberCount) => m_TeamMatchBuffMemberDic.GetValueOrDefault(memberCount);

    public TeamMatchPostReward? GetTeamMatchPostReward(eTEAMMATCH_POST_RESULT result) => m_TeamMatchPostRewardDic.GetValueOrDefault(result);

    /// <summary>The courses that a group plays.</summary>
    public IReadOnlyList<int> GetTeamMatchPlayableStageIndicesByGroupNum(int stage_group) =>
        [.. stagesByGroup[stage_group].Select(GetCourseOfStage).Distinct()];

    /// <summary>The stages of a course that a group plays; empty if it doesn't play there.</summary>
    public IReadOnlyList<int> GetTeamMatchStageNumByStageIndex(int stage_index, int stage_group) =>
        [.. stagesByGroup[stage_group].Where(stage => GetCourseOfStage(stage) == stage_index)];

    /// <summary>A point of the season's track. Rows that aren't in the right place are ignored.</summary>
    public TeamMatchGradeRewardData? GetTeamMatchGradeRewardData(int id) =>
        id >= 1 && id <= teamMatchGradeRewardList.Count && teamMatchGradeRewardList[id - 1] is var point && point.id == id ? point : null;
}
