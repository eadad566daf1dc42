namespace Plumefrolic;

/// <content>The badges that lead to the campus, and the notices that call the player back to it.</content>
public sealed partial class TeamActivityManager
{
    public static string CampusPlaceToTickerName(eCAMPUS_PLACE place) => $"Campus_{place}";

    public static string UnlockableActivityToTickerName(eCAMPUS_PLACE place, int activity) => $"Campus_{place}_Unlockable_{activity}";

    public static string CompleteActivityToTickerName(eCAMPUS_PLACE place, int activity) => $"Campus_{place}_Complete_{activity}";

    /// <summary>Adds badges for all jobs in the tables. Beginners see those for completed work, too.</summary>
    void AddBadges()
    {
        foreach (TeamActivity row in TeamActivityList)
        {
            string place = CampusPlaceToTickerName(row.m_activityPlaceType);
            TickerModel.Instance.AddChild(place, UnlockableActivityToTickerName(row.m_activityPlaceType, row.m_activityId));
            TickerModel.Instance.AddChild(place, CompleteActivityToTickerName(row.m_activityPlaceType, row.m_activityId),
                showsAtAnyLevel: true);
        }
    }

    /// <summary>Updates the badges for what can be opened.</summary>
    void CheckUnlockNotification()
    {
        foreach (TeamActivityPlaceUnlock row in TeamActivityPlaceUnlockList)
            if (row.m_isOpenCotents)
                TickerModel.Instance.SetNode(CampusPlaceToTickerName(row.m_activityPlaceType),
                    GetUnlockStateForPlace(row.m_activityPlaceType) == eUNLOCK_STATE.UNLOCK_EFFECT);
        foreach (TeamActivity row in TeamActivityList)
            if (IsOpenContents(row.m_activityPlaceType))
                TickerModel.Instance.SetNode(UnlockableActivityToTickerName(row.m_activityPlaceType, row.m_activityId),
                    GetUnlockStateForActivity(row.m_activityId) == eUNLOCK_STATE.UNLOCK_EFFECT);
    }

    /// <summary>Updates the badges for completed work.</summary>
    public void CheckCompleteActivityNotification()
    {
        foreach (TeamActivity row in TeamActivityList)
            if (IsOpenContents(row.m_activityPlaceType))
                TickerModel.Instance.SetNode(CompleteActivityToTickerName(row.m_activityPlaceType, row.m_activityId),
                    GetActivityState(row.m_activityId) == eACTIVITY_STATE.COMPLETE);
    }

    /// <summary>Schedules notices for the return of golfers, when the player turns to another window.</summary>
    public void SetTeamActivityPush()
    {
        if (!Options.EnableTeamActivityFinish) return;
        int number = (int)eLOCAL_PUSH_MODE_TYPE.TEAMACTIVITY;
        DateTime now = ServerClock.GetCurrentTime();
        foreach (TeamActivityStateInfo stateInfo in BusyPlaces)
            PushManager.Instance.SetLocalPushAction(number++, eLOCAL_PUSH_MODE_TYPE.TEAMACTIVITY, eLOCAL_PUSH_GAMEMODE_TYPE.NULL,
                eLOCAL_PUSH_TRIGGER_TYPE.COMPLETE, stateInfo.CompleteTime - now);
    }
}
