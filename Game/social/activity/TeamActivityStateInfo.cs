namespace Plumefrolic;

/// <summary>An open place of the campus: who works there, at what, and until when.</summary>
public sealed class TeamActivityStateInfo
{
    public TeamActivityStateInfo(CAMPUS_ACTIVITY_INFO info) => Update(info);

    public CAMPUS_ACTIVITY_INFO ServerActivityInfo { get; private set; }

    public eACTIVITY_STATE ActivityState { get; private set; }

    public DateTime CompleteTime { get; private set; }

    static DateTime Now => ServerClock.GetCurrentTime();

    public TimeSpan TimeLeft => CompleteTime > Now ? CompleteTime - Now : TimeSpan.Zero;

    TimeSpan Duration => TimeSpan.FromMinutes(Campus.GetTeamActivitiyData(ActivityId)?.m_activityMinute ?? 0);

    public int ActivityId => ServerActivityInfo.activityId;

    public eCAMPUS_PLACE PlaceType => ServerActivityInfo.placeId;

    public eCAMPUS_ACTIVITY_GRADE ActivityRank => ServerActivityInfo.activityGrade;

    public IEnumerable<eCHAR_TYPE> Golfers =>
        ServerActivityInfo.activityCharInfo.Select(static helper => helper.character).Where(static golfer => golfer != eCHAR_TYPE.NONE);

    /// <summary>Takes over the state of the place from the server.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(ServerActivityInfo))]
    public void Update(CAMPUS_ACTIVITY_INFO info)
    {
        ServerActivityInfo = info;
        if (info.openedActivityId == 0) info.openedActivityId = (short)TeamActivityManager.GetFirstActivity(info.placeId);
        DateTime start = TimeManager.SetTime(info.activityStartTime);
        bool isRunning = start > DateTime.MinValue && Duration > TimeSpan.Zero;
        (ActivityState, CompleteTime) = isRunning ? (eACTIVITY_STATE.ACTIVITY, start + Duration) : (eACTIVITY_STATE.NONE, default);
    }

    /// <summary>Clears the place when the golfers are back, with or without a reward.</summary>
    public void FinishActivity()
    {
        ServerActivityInfo.activityCharInfo = [TeamActivityManager.CreateEmptyHelper(), TeamActivityManager.CreateEmptyHelper()];
        ServerActivityInfo.activityStartTime = new DBTIMESTAMP();
        Update(ServerActivityInfo);
    }

    /// <returns>Whether the work has just been completed.</returns>
    public bool TryComplete()
    {
        if (ActivityState != eACTIVITY_STATE.ACTIVITY || CompleteTime > Now) return false;
        ActivityState = eACTIVITY_STATE.COMPLETE;
        return true;
    }

    /// <summary>The progress of the work, from 0 to 1.</summary>
    public float Progress => ActivityState switch
    {
        eACTIVITY_STATE.NONE => 0f,
        eACTIVITY_STATE.COMPLETE => 1f,
        _ => 1f - (float)((CompleteTime - Now) / Duration),
    };

    public bool IsOpenedActivityId(int activity) =>
        ServerActivityInfo.openedActivityId >= activity || Campus.GetTeamActivityUnlockData(activity)?.m_isDefaultOpen == true;

    /// <summary>Jobs open one after the other.</summary>
    public bool IsOpenableActivitieId(int activity) => IsOpenedActivityId(activity - 1);
}
