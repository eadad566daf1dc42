namespace Plumefrolic;

/// <summary>
/// The campus, where golfers work while the player plays: its places, the current work, and the points that fill its boxes.
/// </summary>
public sealed partial class TeamActivityManager : Singleton<TeamActivityManager>
{
    const float Second = 1f;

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
        GrowBadges();
    }

    public void SetServerCampusInfo(CAMPUS_INFO campus)
    {
        CurrentTeamActivityPoint = campus.teamActivityPoint;
        ActivityStateInfoContainer.Clear();
        foreach (CAMPUS_ACTIVITY_INFO place in campus.activities)
            if (GetPlaceUnlockData(place.placeId) is { m_isActivity: false }) AddServerUnlockPlaceInfo(place.placeId);
            else AddServerActivityInfo(place);
        CheckAllUnlock();
        UpdateActivities();
    }

    public void AddServerActivityInfo(CAMPUS_ACTIVITY_INFO place) =>
        ActivityStateInfoContainer.TryAdd(place.placeId, new TeamActivityStateInfo(place));

    /// <summary>Called when work begins.</summary>
    public void ReplaceServerActivityInfo(CAMPUS_ACTIVITY_INFO work)
    {
        if (GetActivityStateInfo(work.placeId) is not { } place) return;
        place.Take(work);
        Tell(place, eACTIVITY_STATE.ENTER_ACTIVITY);
        UpdateActivities();
    }

    /// <summary>Called when golfers come back, either early or with their reward.</summary>
    public void EndActivity(eCAMPUS_PLACE at)
    {
        if (GetActivityStateInfo(at) is not { } place) return;
        place.FinishActivity();
        Tell(place, eACTIVITY_STATE.NONE);
        CheckCompleteActivityNotification();
    }

    /// <summary>Shows the player how the latest points are added.</summary>
    public void NotifyPointsAdded() => OnAddedTeamActivityPoint?.Invoke(BeforeTeamActivityPoint, AddTeamActivityPoint);

    void Tell(TeamActivityStateInfo place, eACTIVITY_STATE state)
    {
        ChangedActivityStateCallbackContainer.GetValueOrDefault(place.PlaceType)?.Invoke(place.ActivityId, state);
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
        if (ChangedActivityStateCallbackContainer.TryGetValue(place, out Action<int, eACTIVITY_STATE>? known))
            ChangedActivityStateCallbackContainer[place] = known - callback;
    }

    void Tick()
    {
        m_updateTime += Clock.RealDelta;
        if (m_updateTime < Second) return;
        m_updateTime = 0f;
        UpdateActivities();
    }

    /// <summary>Checks whose work is complete.</summary>
    void UpdateActivities()
    {
        foreach (TeamActivityStateInfo place in ActivityStateInfoContainer.Values)
        {
            if (!place.Complete()) continue;
            Tell(place, eACTIVITY_STATE.COMPLETE);
            CheckCompleteActivityNotification();
        }
    }
}
