/*
 * Loads the campus tables and answers lookups in them. Parse replaces the lists, then sets up the
 * unlock states and badges that depend on them. A lookup scans its list for the first matching
 * row; some return null if there is none, others a default. The last members combine the point
 * rule with the player's current points to count full boxes and to tell when no more fit.
 */
namespace Plumefrolic;

/// <content>The tables of the campus.</content>
public sealed partial class TeamActivityManager
{
    /// <summary>
    /// The distance between the first job ids of neighbouring places; GetFirstActivity relies on
    /// it.
    /// </summary>
    const int ActivityIdsPerPlace = 1000;

    /// <summary>
    /// These lists are empty until Parse runs, so earlier lookups find nothing instead of failing.
    /// </summary>
    List<TeamActivityEmoticon> TeamActivityEmoticonList = [];
    List<TeamActivityPoint> TeamActivityPointList = [];
    List<TeamActivityReward> TeamActivityRewardList = [];
    List<TeamActivity> TeamActivityList = [];
    List<TeamActivityPlaceUnlock> TeamActivityPlaceUnlockList = [];
    List<TeamActivityUnlock> TeamActivityUnlockList = [];
    List<TeamActivityDirecting> TeamActivityDirectingDataList = [];
    List<TeamActivityRewardPopupIcon> TeamActivityRewardPopupIconDataList = [];

    public void Parse()
    {
        TeamActivityEmoticonList = BinaryParser.StartLoadData<TeamActivityEmoticon>("TEAM_ACTIVITY_EMOTICON_TABLE_data", autoArray: true);
        TeamActivityPointList = BinaryParser.StartLoadData<TeamActivityPoint>("TEAM_ACTIVITY_POINT_TABLE_data");
        TeamActivityRewardList = BinaryParser.StartLoadData<TeamActivityReward>("TEAM_ACTIVITY_REWARD_TABLE_data", autoArray: true);
        TeamActivityList = BinaryParser.StartLoadData<TeamActivity>("TEAM_ACTIVITY_TABLE_data");
        TeamActivityPlaceUnlockList = BinaryParser.StartLoadData<TeamActivityPlaceUnlock>("PLACE_UNLOCK_TABLE_data");
        TeamActivityUnlockList = BinaryParser.StartLoadData<TeamActivityUnlock>("TEAM_ACTIVITY_UNLOCK_TABLE_data");
        TeamActivityDirectingDataList = BinaryParser.StartLoadData<TeamActivityDirecting>("TEAM_ACTIVITY_ANIMATION_data");
        TeamActivityRewardPopupIconDataList =
            BinaryParser.StartLoadData<TeamActivityRewardPopupIcon>("TEAM_ACTIVITY_POINT_POPUP_TABLE_data");
        // Both calls read the lists loaded above: the first takes the default unlocks, the second
        // adds badges for each job. They must stay after the loading.
        ResetUnlocks();
        AddBadges();
    }

    /// <summary>
    /// Place value 0 gives 1001 and 2 gives 3001. The id is only calculated, not checked against
    /// the table.
    /// </summary>
    public static int GetFirstActivity(eCAMPUS_PLACE place) => (int)place * ActivityIdsPerPlace + ActivityIdsPerPlace + 1;

    public TeamActivityPlaceUnlock? GetPlaceUnlockData(eCAMPUS_PLACE place) =>
        TeamActivityPlaceUnlockList.Find(row => row.m_activityPlaceType == place);

    public TeamActivityUnlock? GetTeamActivityUnlockData(int activity) => TeamActivityUnlockList.Find(row => row.m_activityId == activity);

    public TeamActivity? GetTeamActivitiyData(int activity) => TeamActivityList.Find(row => row.m_activityId == activity);

    /// <summary>
    /// Returns a new list in table order, empty for a place without jobs.
    /// </summary>
    public List<TeamActivity> GetTeamActivitiesOfPlace(eCAMPUS_PLACE place) =>
        TeamActivityList.FindAll(row => row.m_activityPlaceType == place);

    /// <summary>
    /// Job and grade must both match, so a job has a separate row for each grade; null if that pair
    /// is missing.
    /// </summary>
    public TeamActivityReward? GetRewardData(int activity, eCAMPUS_ACTIVITY_GRADE grade) =>
        TeamActivityRewardList.Find(row => (row.m_activityId, row.m_activityRank) == (activity, grade));

    public TeamActivityEmoticon? GetEmoticonData(eCHAR_TYPE golfer, eACTIVITY_STATE state, eCAMPUS_ACTIVITY_GRADE grade) =>
        TeamActivityEmoticonList.Find(row => (row.m_charType, row.m_activityState, row.m_activityRank) == (golfer, state, grade));

    /// <summary>How a job is shown; the default if the tables don't say.</summary>
    public TeamActivityDirecting GetTeamActivityDirectingData(int activity) =>
        TeamActivityDirectingDataList.Find(row => row.m_activityId == activity) ?? new TeamActivityDirecting();

    /// <summary>
    /// Sorts on each enumeration and leaves the list itself as loaded. Rows with equal m_sort keep
    /// their table order.
    /// </summary>
    public IEnumerable<TeamActivityRewardPopupIcon> GetRewardPopupIconDataList() =>
        TeamActivityRewardPopupIconDataList.OrderBy(static row => row.m_sort);

    /// <summary>
    /// MAX means that the job isn't in the table. GetUnlockStateForActivity looks this value up
    /// like a place, and a place without an entry counts as locked.
    /// </summary>
    public eCAMPUS_PLACE GetPlaceOfActivityId(int activity) => GetTeamActivitiyData(activity)?.m_activityPlaceType ?? eCAMPUS_PLACE.MAX;

    /// <summary>The job that is open in a new place; 0 if all must be opened.</summary>
    public int GetDefaultOpenActivityId(eCAMPUS_PLACE place) =>
        GetTeamActivitiesOfPlace(place).Find(row => GetTeamActivityUnlockData(row.m_activityId)?.m_isDefaultOpen == true)?.m_activityId
            ?? 0;

    public string GetActivityNameKey(int activity) => GetTeamActivitiyData(activity)?.m_activityName ?? "";

    public string GetPlaceNameKey(eCAMPUS_PLACE place) => GetPlaceUnlockData(place)?.m_placeName ?? "";

    /// <summary>
    /// A place without a row counts as not open, because null == true is false. The badge updates
    /// skip such places.
    /// </summary>
    public bool IsOpenContents(eCAMPUS_PLACE place) => GetPlaceUnlockData(place)?.m_isOpenCotents == true;

    /// <summary>The rule for how points fill boxes.</summary>
    public TeamActivityPoint GetTeamActivityPointData() => TeamActivityPointList.FirstOrDefault() ?? new TeamActivityPoint();

    /// <summary>
    /// With 100 points a box and 5 boxes at most, this is 500. The "is var" pattern matches
    /// whatever the value and only names the row, so that it is looked up once. At 250 points, two
    /// boxes are full and the other 50 points count towards the third.
    /// </summary>
    public int MaxTeamActivityPointWithStack =>
        GetTeamActivityPointData() is var pointData ? pointData.m_chargeMax * pointData.m_maxBoxCount : 0;

    /// <summary>Whether points would be lost because all boxes are full.</summary>
    public bool IsTeamActivityPointFullStack(int points) => points > 0 && CurrentTeamActivityPoint >= MaxTeamActivityPointWithStack;

    /// <summary>The number of full boxes.</summary>
    public int GetTeamActivityPointRewardCount() =>
        GetTeamActivityPointData().m_chargeMax is > 0 and var boxSize ? CurrentTeamActivityPoint / boxSize : 0;
}
