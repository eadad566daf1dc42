using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Q4;

/// <content>How far the player is, as the server tells it.</content>
public sealed partial class MissionManager
{
    /// <summary>The day for which the server has told how far the player is; null as long as it hasn't.</summary>
    DateTime? knownDay;

    /// <summary>The day that has begun for the server, too.</summary>
    static DateTime CertainDay =>
        ServerClock.GetResetStartTime(eTIME_RESET_CONTENT.DAILY_MISSION) is var day && ServerClock.CertainTime < day
            ? day.AddDays(-1) : day;

    /// <summary>The server tells of it next.</summary>
    public void ForgetDay() => knownDay = null;

    /// <summary>Lists of rising goals of which the server has told all.</summary>
    readonly HashSet<eMISSION_LIST> known = [];

    /// <summary>
    /// What the login itself has brought on, before anybody could tell which goals there are, and what was reached before.
    /// </summary>
    readonly HashSet<(eMISSION_LIST List, int Group)> early = [];

    /// <summary>Another player may log in: what the last one has reached would hide what he reaches himself.</summary>
    public void ResetMemoryData()
    {
        foreach (MissionList list in Tables) list.Clear();
        known.Clear();
        early.Clear();
        (m_nSeasonMissionGroupId, m_SeasonMissionResetTime) = (0, DateTime.MaxValue);
        ForgetDay();
    }

    /// <summary>All goals anew. What begins anew each day is told in answers of its own.</summary>
    public void SetChallengeMissions(int[] counts, sbyte[] taken)
    {
        SetWindowChangeCallBack();
        SetMissions(eMISSION_LIST.CHALLENGE, counts, taken);
    }

    /// <summary>Those of an event, of a season or of the player's first days.</summary>
    public void SetMissions(eMISSION_LIST list, int[] counts, sbyte[] taken)
    {
        this[list].SetFromServer(counts, taken);
        CheckNotification();
        if (!this[list].Shown.Any() || !known.Add(list)) return; // an event's answer comes before that of the season, which takes its place
        foreach (CChallengeMissionInfo mission in this[list].Shown)
            if (early.Contains((list, mission.GroupId)) && mission.progressCount == mission.count && mission.Status == CLEAR_MISSION)
                Tell(mission);
    }

    /// <param name="nextReset">When the next season begins.</param>
    public void SetSeason(int group, DBTIMESTAMP nextReset, int[] counts, sbyte[] taken)
    {
        (m_nSeasonMissionGroupId, m_SeasonMissionResetTime) = (group, TimeManager.SetTime(nextReset));
        SetMissions(eMISSION_LIST.EVENT, counts, taken);
    }

    /// <summary>The whole day or week. What isn't told of has not begun.</summary>
    public void SetMissions(eMISSION_LIST list, IEnumerable<MISSION_DAILY_INFO> infos)
    {
        bool isNewDay = list == eMISSION_LIST.DAILY && knownDay is null;
        if (isNewDay) knownDay = CertainDay;
        this[list].Clear();
        foreach (MISSION_DAILY_INFO info in infos) this[list].Update(info);
        bool mayEnter = UIWindowManager.Instance?.GetMenuGradeConditions(eMENU_MODE.MATCH_SWITCH_MODE) == true;
        if (isNewDay && mayEnter && !IsReadyRewardDailyMissionAsType(eMISSION_TYPE.SWITCH_MATCH))
            SwitchMatchManager.NotificationSwitchMatch = true;
        CheckNotification();
    }

    public void UpdateMission(eMISSION_LIST list, MISSION_DAILY_INFO info) => Tell(this[list].Update(info));

    public void UpdateMission(eMISSION_LIST list, int group, int count)
    {
        CChallengeMissionInfo? reached = this[list].Update(group, count);
        if (!known.Contains(list)) early.Add((list, group));
        Tell(known.Contains(list) ? reached : null);
    }

    public void CompleteMissions(eMISSION_LIST list, params IReadOnlyCollection<int> ids)
    {
        this[list].Complete(ids);
        CheckNotification();
    }

    /// <summary>Whether the day's mission of a kind is done, its reward taken or not. As long as nobody knows, nothing is to do.</summary>
    public bool IsReadyRewardDailyMissionAsType(eMISSION_TYPE type) => GetDailyMission(type)?.Status is not NOT_CLEAR;

    /// <summary>
    /// What a box for gold costs now: the day's first one less. As long as nobody knows of the day, it costs as much as always.
    /// </summary>
    public float PriceOfBox(float usual) =>
        knownDay is not null && daily.GetRule(eMISSION_TYPE.SHOP) is { calcType: eCALC_TYPE.DISCOUNT } rule
            && !(rule.isClear && rule.IsCurrent)
            ? CalculateDailyMissionRewardValue(rule.calcType, (uint)usual, rule.rewardValue) : usual;

    /// <summary>What a mission makes of an amount.</summary>
    /// <param name="operateValue">A factor, percent, or the amount that takes its place.</param>
    public static long CalculateDailyMissionRewardValue(eCALC_TYPE calcType, uint rewardValue, int operateValue) => calcType switch
    {
        eCALC_TYPE.MULTIPLE => (long)rewardValue * operateValue,
        eCALC_TYPE.DISCOUNT => (long)((100 - operateValue) * (float)rewardValue / 100f),
        eCALC_TYPE.ADD => operateValue,
        _ => rewardValue,
    };

    /// <summary>Null if there is none of this kind, or as long as nobody knows how far it is.</summary>
    public CChallengeMissionInfo? GetDailyMission(eMISSION_TYPE type) =>
        knownDay is not null ? daily.Shown.FirstOrDefault(mission => mission.missionContent == type) : null;
}
