namespace Plumefrolic;

/// <summary>The biscuit tins: their content for each grade, and the number that is ready for the player.</summary>
public sealed class TimeEventManager : Singleton<TimeEventManager>
{
    readonly Dictionary<int, Dictionary<eMATCH_GRADE, RewardTimeEvent>> m_sRewardTimeEventDicByEventIndex = [];
    readonly Dictionary<int, CupinRewardCountInfo> m_sCupinRewardCountInfoDic = [];

    /// <summary>The state of the player's shelf, as sent by the server; null before the first message.</summary>
    public REWARD_TIME_EVENT_INFO? EventInfo
    {
        get;
        set
        {
            field = value;
            Changes.Mark();
        }
    }

    public void Parse()
    {
        m_sRewardTimeEventDicByEventIndex.Clear();
        foreach (RewardTimeEvent row in BinaryParser.StartLoadData<RewardTimeEvent>("REWARD_TIME_EVENT_TABLE_data"))
        {
            if (!m_sRewardTimeEventDicByEventIndex.TryGetValue(row.event_id, out Dictionary<eMATCH_GRADE, RewardTimeEvent>? grades))
                m_sRewardTimeEventDicByEventIndex[row.event_id] = grades = [];
            grades.TryAdd(row.grade, row);
        }
        m_sCupinRewardCountInfoDic.Clear();
        foreach (CupinRewardCountInfo row in BinaryParser.StartLoadData<CupinRewardCountInfo>("CUPIN_REWARD_COUNT_INFO_data"))
            m_sCupinRewardCountInfoDic.TryAdd(row.index, row);
    }

    public IReadOnlyDictionary<eMATCH_GRADE, RewardTimeEvent>? GetTimeEventDic(int eventId) =>
        m_sRewardTimeEventDicByEventIndex.GetValueOrDefault(eventId);

    public CupinRewardCountInfo? GetRewardCount(int index) => m_sCupinRewardCountInfoDic.GetValueOrDefault(index);

    /// <summary>The tins of all grades; null if no event is running.</summary>
    public IReadOnlyDictionary<eMATCH_GRADE, RewardTimeEvent>? Tins =>
        EventManager.Instance.GetCurrentEventInfo(eEVENT_TYPE.TIMEEVENT) is { } currentEvent ? GetTimeEventDic(currentEvent.ID) : null;

    /// <summary>The tin of the player's grade.</summary>
    public RewardTimeEvent? OwnTin => Matches.mMatchInfo is { } matchInfo ? Tins?.GetValueOrDefault(matchInfo.grade) : null;

    /// <summary>The time until the next tin is ready.</summary>
    public TimeSpan GetTimeLeft(RewardTimeEvent tin) =>
        EventInfo is { } eventInfo ? ServerClock.GetRemainTime(eventInfo.lastChargedTime.ToDateTime().AddMinutes(tin.cool_time))
        : TimeSpan.Zero;

    /// <summary>Puts a finished tin on the shelf, as the server does on a request.</summary>
    /// <returns>Whether there was one.</returns>
    public bool AddFinishedTin(RewardTimeEvent tin)
    {
        if (EventInfo is not { } eventInfo || eventInfo.rewardableCount >= tin.time_event_box_max_count || GetTimeLeft(tin) > TimeSpan.Zero)
            return false;
        eventInfo.rewardableCount++;
        eventInfo.lastChargedTime = eventInfo.lastChargedTime.ToDateTime().AddMinutes(tin.cool_time).DBTIMESTAMP();
        return true;
    }
}
