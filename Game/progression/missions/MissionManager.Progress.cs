using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Q4;

/// <content>The player's progress, as sent by the server.</content>
public sealed partial class MissionManager
{
    /// <summary>The day for which the server has sent the progress; null if it hasn't.</summary>
    DateTime? receivedDay;

    /// <summary>The current day, once it has also begun on the server.</summary>
    static DateTime ConfirmedDay =>
        ServerClock.GetResetStartTime(eTIME_RESET_CONTENT.DAILY_MISSION) is var day && ServerClock.SafeServerTime < day
            ? day.AddDays(-1) : day;

    /// <summary>Forgets the day's progress, which the server sends again.</summary>
    public void InvalidateDay() => receivedDay = null;

    /// <summary>The lists with permanent goals that the server has sent completely.</summary>
    readonly HashSet<eMISSION_LIST> receivedLists = [];

    /// <summary>Progress made by the login itself, before the goals and their previous state were known.</summary>
    readonly HashSet<(eMISSION_LIST List, int Group)> earlyProgress = [];

    /// <summary>Clears everything for another player, whose own progress it would hide.</summary>
    public void ResetMemoryData()
    {
        foreach (MissionList list in AllLists) list.Clear();
        receivedLists.Clear();
        earlyProgress.Clear();
        (m_nSeasonMissionGroupId, m_SeasonMissionResetTime) = (0, DateTime.MaxValue);
        InvalidateDay();
    }

    /// <summary>Replaces the progress of all permanent goals. Daily missions have their own messages.</summary>
    public void SetChallengeMissions(int[] counts, sbyte[] claimedBits)
    {
        SetWindowChangeCallBack();
        SetMissions(eMISSION_LIST.CHALLENGE, counts, claimedBits);
    }

    /// <summary>Replaces the progress of the missions for an event, a season or the player's first days.</summary>
    public void SetMissions(eMISSION_LIST list, int[] counts, sbyte[] claimedBits)
    {
        this[list].SetFromServer(counts, claimedBits);
        CheckNotification();
        // the event's answer arrives first, even if a season replaces it
        if (!this[list].VisibleMissions.Any() || !receivedLists.Add(list)) return;
        foreach (CChallengeMissionInfo mission in this[list].VisibleMissions)
            if (earlyProgress.Contains((list, mission.GroupId)) && mission.progressCount == mission.count
                && mission.Status == CLEAR_MISSION)
                AnnounceMission(mission);
    }

    /// <param name="nextReset">When the next season begins.</param>
    public void SetSeason(int group, DBTIMESTAMP nextReset, int[] counts, sbyte[] claimedBits)
    {
        (m_nSeasonMissionGroupId, m_SeasonMissionResetTime) = (group, TimeManager.SetTime(nextReset));
        SetMissions(eMISSION_LIST.EVENT, counts, claimedBits);
    }

    /// <summary>Replaces the progress of a day or week. Missions that aren't listed haven't been started.</summary>
    public void SetMissions(eMISSION_LIST list, IEnumerable<MISSION_DAILY_INFO> infos)
    {
        bool isNewDay = list == eMISSION_LIST.DAILY && receivedDay is null;
        if (isNewDay) receivedDay = ConfirmedDay;
        this[list].Clear();
        foreach (MISSION_DAILY_INFO info in infos) this[list].Update(info);
        bool canEnter = UIWindowManager.Instance?.GetMenuGradeConditions(eMENU_MODE.MATCH_SWITCH_MODE) == true;
        if (isNewDay && canEnter && !IsReadyRewardDailyMissionAsType(eMISSION_TYPE.SWITCH_MATCH))
            SwitchMatchManager.NotificationSwitchMatch = true;
        CheckNotification();
    }

    public void UpdateMission(eMISSION_LIST list, MISSION_DAILY_INFO info) => AnnounceMission(this[list].Update(info));

    public void UpdateMission(eMISSION_LIST list, int group, int count)
    {
        CChallengeMissionInfo? completedMission = this[list].Update(group, count);
        if (!receivedLists.Contains(list)) earlyProgress.Add((list, group));
        AnnounceMission(receivedLists.Contains(list) ? completedMission : null);
    }

    public void CompleteMissions(eMISSION_LIST list, params IReadOnlyCollection<int> ids)
    {
        this[list].Complete(ids);
        CheckNotification();
    }

    /// <summary>
    /// Whether the day's mission of a kind is done, with or without its reward taken. Also true while the progress is unknown.
    /// </summary>
    public bool IsReadyRewardDailyMissionAsType(eMISSION_TYPE type) => GetDailyMission(type)?.Status is not NOT_CLEAR;

    /// <summary>The current price of a box for gold. The day's first one is cheaper, once the day's progress is known.</summary>
    public float GetBoxPrice(float usualPrice) =>
        receivedDay is not null && daily.GetRule(eMISSION_TYPE.SHOP) is { calcType: eCALC_TYPE.DISCOUNT } rule
            && !(rule.isClear && rule.IsCurrent)
            ? CalculateDailyMissionRewardValue(rule.calcType, (uint)usualPrice, rule.rewardValue) : usualPrice;

    /// <summary>Applies a mission's value to an amount.</summary>
    /// <param name="operateValue">A factor, a percentage, or the new amount.</param>
    public static long CalculateDailyMissionRewardValue(eCALC_TYPE calcType, uint rewardValue, int operateValue) => calcType switch
    {
        eCALC_TYPE.MULTIPLE => (long)rewardValue * operateValue,
        eCALC_TYPE.DISCOUNT => (long)((100 - operateValue) * (float)rewardValue / 100f),
        eCALC_TYPE.ADD => operateValue,
        _ => rewardValue,
    };

    /// <summary>Null if there is none of this kind, or while the progress is unknown.</summary>
    public CChallengeMissionInfo? GetDailyMission(eMISSION_TYPE type) =>
        receivedDay is not null ? daily.VisibleMissions.FirstOrDefault(mission => mission.missionContent == type) : null;
}
