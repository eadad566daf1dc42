namespace Plumefrolic;

/// <summary>
/// The campus, where golfers help while the player plays: its places, who works there until when, and the points that fill its boxes.
/// </summary>
public sealed partial class TeamActivityManager : Singleton<TeamActivityManager>
{
    const float Second = 1f;

    readonly SortedDictionary<eCAMPUS_PLACE, TeamActivityStateInfo> ActivityStateInfoContainer = [];
    readonly Dictionary<eCAMPUS_PLACE, Action<int, eACTIVITY_STATE>?> ChangedActivityStateCallbackContainer = [];
    float m_updateTime;

    /// <summary>The points before, and how many are seen coming.</summary>
    public event Action<int, int>? OnAddedTeamActivityPoint;

    /// <summary>The work that is asked for and not granted yet.</summary>
    public CAMPUS_ACTIVITY_INFO? CurrentReqActivityInfo { get; set; }

    /// <summary>The place from which golfers are called; NONE while nobody is.</summary>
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

    /// <summary>There are places in which golfers can help.</summary>
    public bool HasPlaces => ActivityStateInfoContainer.Count > 0;

    public int BeforeTeamActivityPoint { get; private set; }

    public int AddTeamActivityPoint { get; private set; }

    protected override void OnInstance() => UpdateCaller.AddUpdateCallback(Tick);

    /// <summary>Another player logs in.</summary>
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

    /// <summary>Work begins.</summary>
    public void ReplaceServerActivityInfo(CAMPUS_ACTIVITY_INFO work)
    {
        if (GetActivityStateInfo(work.placeId) is not { } place) return;
        place.Take(work);
        Tell(place, eACTIVITY_STATE.ENTER_ACTIVITY);
        UpdateActivities();
    }

    /// <summary>Golfers come back: called early, or with what they have earned.</summary>
    public void EndActivity(eCAMPUS_PLACE at)
    {
        if (GetActivityStateInfo(at) is not { } place) return;
        place.FinishActivity();
        Tell(place, eACTIVITY_STATE.NONE);
        CheckCompleteActivityNotification();
    }

    /// <summary>Lets the player see the latest points come.</summary>
    public void TellPoints() => OnAddedTeamActivityPoint?.Invoke(BeforeTeamActivityPoint, AddTeamActivityPoint);

    void Tell(TeamActivityStateInfo place, eACTIVITY_STATE state)
    {
        ChangedActivityStateCallbackContainer.GetValueOrDefault(place.PlaceType)?.Invoke(place.ActivityId, state);
        Changes.Mark();
    }

    /// <summary>For golfers who are seen going to work and coming back. Present listeners aren't told twice.</summary>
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

    /// <summary>Sees who has done his work.</summary>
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
