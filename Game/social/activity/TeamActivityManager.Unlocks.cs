namespace Plumefrolic;

/// <content>Places and jobs open in two steps: the golfers must be good enough, and then the player opens them.</content>
public sealed partial class TeamActivityManager
{
    /// <summary>Open places without jobs for golfers.</summary>
    readonly HashSet<eCAMPUS_PLACE> ServerUnlockInfoContainer = [];

    // Whether golfers are good enough
    readonly Dictionary<eCAMPUS_PLACE, bool> PlaceUnlockContainer = [];
    readonly Dictionary<int, bool> ActivityUnlockContainer = [];

    /// <summary>Sets what is open from the start, until the golfers are known.</summary>
    void ResetUnlocks()
    {
        PlaceUnlockContainer.Clear();
        ActivityUnlockContainer.Clear();
        foreach (TeamActivityPlaceUnlock place in TeamActivityPlaceUnlockList)
            PlaceUnlockContainer.TryAdd(place.m_activityPlaceType, place.m_isDefaultOpen);
        foreach (TeamActivityUnlock activity in TeamActivityUnlockList)
            ActivityUnlockContainer.TryAdd(activity.m_activityId, activity.m_isDefaultOpen);
    }

    public void AddServerUnlockPlaceInfo(eCAMPUS_PLACE place) => ServerUnlockInfoContainer.Add(place);

    /// <summary>Called when a golfer has joined or improved.</summary>
    public void CheckAllUnlock()
    {
        foreach (TeamActivityPlaceUnlock row in TeamActivityPlaceUnlockList)
            PlaceUnlockContainer[row.m_activityPlaceType] = ((ICampusUnlockCondition)row).IsReached;
        foreach (TeamActivityUnlock row in TeamActivityUnlockList)
            ActivityUnlockContainer[row.m_activityId] = ((ICampusUnlockCondition)row).IsReached;
        CheckUnlockNotification();
        CheckCompleteActivityNotification();
        Changes.Mark();
    }

    public eUNLOCK_STATE GetUnlockStateForPlace(eCAMPUS_PLACE place) =>
        !PlaceUnlockContainer.GetValueOrDefault(place) ? eUNLOCK_STATE.LOCKED
        : GetPlaceUnlockData(place)?.m_isDefaultOpen == true || GetActivityStateInfo(place) is not null
            || ServerUnlockInfoContainer.Contains(place)
            ? eUNLOCK_STATE.UNLOCKED
        : eUNLOCK_STATE.UNLOCK_EFFECT;

    public eUNLOCK_STATE GetUnlockStateForActivity(int activity)
    {
        eCAMPUS_PLACE place = GetPlaceOfActivityId(activity);
        return !ActivityUnlockContainer.GetValueOrDefault(activity) || !PlaceUnlockContainer.GetValueOrDefault(place) ? eUNLOCK_STATE.LOCKED
            : GetTeamActivityUnlockData(activity)?.m_isDefaultOpen == true
                || GetActivityStateInfo(place)?.IsOpenedActivityId(activity) == true
                ? eUNLOCK_STATE.UNLOCKED
            : eUNLOCK_STATE.UNLOCK_EFFECT;
    }

    /// <summary>Called when the server has opened a place.</summary>
    public void OpenPlace(eCAMPUS_PLACE place)
    {
        if (GetPlaceUnlockData(place) is { m_isActivity: true }) AddServerActivityInfo(GenerateCampusActivityInfo(place));
        else AddServerUnlockPlaceInfo(place);
        CheckUnlockNotification();
        Changes.Mark();
    }

    /// <summary>Called when the server has opened a job.</summary>
    public void SetOpenedActivityId(int activity)
    {
        if (GetActivityStateInfo(GetPlaceOfActivityId(activity)) is { } stateInfo)
            stateInfo.ServerActivityInfo.openedActivityId = (short)activity;
        CheckUnlockNotification();
        Changes.Mark();
    }
}
