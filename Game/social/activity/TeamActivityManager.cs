namespace Plumefrolic;

/// <summary>
/// The campus, where golfers work while the player plays: its places, the current work, and the points that fill its boxes.
/// </summary>
public sealed partial class TeamActivityManager : Singleton<TeamActivityManager>
{
    const float UpdateInterval = 1f;

    readonly SortedDictionary<eCAMPUS_PLACE, TeamActivityStateInfo> ActivityStateInfoContainer = [];
    readonly Dictionary<eCAMPUS_PLACE, Action<int, eACTIVITY_STATE>?> ChangedActivityStateCallbackContainer = [];
    float m_updateTime;

    /// <summary>Receives the previous number of points, and how many are added.</summary>
    public event Action<int, int>? OnAddedTeamActivityPoint;

    /// <summary>The work that was requested, but not confirmed yet.</summary>
    public CAMPUS_ACTIVITY_INFO? CurrentReqActivityInfo { get; set; }

    /// <summary>The place from which golfers are being called back; NONE if there is none.</summary>
    public eCAMPUS_PLACE CurrentReqRewardPlaceType { get; set; } = eCAMPUS_PLACE.NONE;

    public int CurrentTeamActivityPoint
    {
        get;
        set
        {
            (BeforeTeamActivityPoint, AddTeamActivityPoint) = (field, value - field);
            field = value;
            Changes.Mark();
        }
    }

    /// <summary>Whether there are places in which golfers can work.</summary>
    public bool HasPlaces => ActivityStateInfoContainer.Count > 0;

    public int BeforeTeamActivityPoint { get; private set; }

    public int AddTeamActivityPoint { get; private set; }

    protected override void OnInstance() => UpdateCaller.AddUpdateCallback(Tick);

    /// <summary>Clears everything for another player.</summary>
    public void InitLogin()
    {
        ActivityStateInfoContainer.Clear();
        ServerUnlockInfoContainer.Clear();
        (CurrentReqActivityInfo, CurrentReqRewardPlaceType) = (null, eCAMPUS_PLACE.NONE);
        ResetUnlocks();
        AddBadges();
    }

    public void SetServerCampusInfo(CAMPUS_INFO campus)
    {
        CurrentTeamActivityPoint = campus.teamActivityPoint;
        ActivityStateInfoContainer.Clear();
        foreach (CAMPUS_ACTIVITY_INFO placeInfo in campus.activities)
            if (GetPlaceUnlockData(placeInfo.placeId) is { m_isActivity: false }) AddServerUnlockPlaceInfo(placeInfo.placeId);
            else AddServerActivityInfo(placeInfo);
        CheckAllUnlock();
        UpdateActivities();
    }

    public void AddServerActivityInfo(CAMPUS_ACTIVITY_INFO placeInfo) =>
        ActivityStateInfoContainer.TryAdd(placeInfo.placeId, new TeamActivityStateInfo(placeInfo));

    /// <summary>Called when work begins.</summary>
    public void ReplaceServerActivityInfo(CAMPUS_ACTIVITY_INFO activityInfo)
    {
        if (GetActivityStateInfo(activityInfo.placeId) is not { } stateInfo) return;
        stateInfo.Update(activityInfo);
        NotifyStateChanged(stateInfo, eACTIVITY_STATE.ENTER_ACTIVITY);
        UpdateActivities();
    }

    /// <summary>Called when golfers come back, either early or with their reward.</summary>
    public void EndActivity(eCAMPUS_PLACE placeType)
    {
        if (GetActivityStateInfo(placeType) is not { } stateInfo) return;
        stateInfo.FinishActivity();
        NotifyStateChanged(stateInfo, eACTIVITY_STATE.NONE);
        CheckCompleteActivityNotification();
    }

    /// <summary>Shows the player how the latest points are added.</summary>
    public void NotifyPointsAdded() => OnAddedTeamActivityPoint?.Invoke(BeforeTeamActivityPoint, AddTeamActivityPoint);

    void NotifyStateChanged(TeamActivityStateInfo stateInfo, eACTIVITY_STATE state)
    {
        ChangedActivityStateCallbackContainer.GetValueOrDefault(stateInfo.PlaceType)?.Invoke(stateInfo.ActivityId, state);
        Changes.Mark();
    }

    /// <summary>Adds a listener for golfers who go to work and come back. A listener that was already added isn't called twice.</summary>
    public void AddChangedActivityStateCallback(eCAMPUS_PLACE place, Action<int, eACTIVITY_STATE> callback)
    {
        RemoveChangedActivityStateCallback(place, callback);
        ChangedActivityStateCallbackContainer[place] = ChangedActivityStateCallbackContainer.GetValueOrDefault(place) + callback;
    }

    public void RemoveChangedActivityStateCallback(eCAMPUS_PLACE place, Action<int, eACTIVITY_STATE> callback)
    {
        if (ChangedActivityStateCallbackContainer.TryGetValue(place, out Action<int, eACTIVITY_STATE>? callbacks))
            ChangedActivityStateCallbackContainer[place] = callbacks - callback;
    }

    void Tick()
    {
        m_updateTime += Clock.RealDelta;
        if (m_updateTime < UpdateInterval) return;
        m_updateTime = 0f;
        UpdateActivities();
    }

    /// <summary>Checks whose work is complete.</summary>
    void UpdateActivities()
    {
        foreach (TeamActivityStateInfo stateInfo in ActivityStateInfoContainer.Values)
        {
            if (!stateInfo.TryComplete()) continue;
            NotifyStateChanged(stateInfo, eACTIVITY_STATE.COMPLETE);
            CheckCompleteActivityNotification();
        }
    }
}
