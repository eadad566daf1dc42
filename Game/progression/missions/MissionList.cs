using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>A list of missions in the order of its table.</summary>
/// <param name="isCurrent">Selects the current missions: a table may contain those of several seasons, or for several kinds of
/// players.</param>
public sealed class MissionList(eMISSION_LIST kind, string table, Func<CChallengeMissionInfo, bool>? isCurrent = null)
{
    const int BitsInByte = 8;

    IReadOnlyList<CChallengeMissionInfo> missions = [];

    public eMISSION_LIST Kind => kind;

    IEnumerable<CChallengeMissionInfo> CurrentMissions =>
        missions.Where(mission => mission.isActive && isCurrent?.Invoke(mission) != false);

    /// <summary>The missions that the player can see.</summary>
    public IEnumerable<CChallengeMissionInfo> VisibleMissions => CurrentMissions.Where(static mission => mission.count > 0);

    /// <summary>A row without a goal, which only sets a rule for the day.</summary>
    public CChallengeMissionInfo? GetRule(eMISSION_TYPE type) =>
        CurrentMissions.FirstOrDefault(mission => mission.count == 0 && mission.missionContent == type);

    public bool HasUnclaimedReward => VisibleMissions.Any(static mission => mission.Status == CLEAR_MISSION);

    public void Parse()
    {
        missions = [.. BinaryParser.StartLoadData<CChallengeMissionInfo>(table)];
        foreach (CChallengeMissionInfo mission in missions) mission.List = kind;
    }

    public CChallengeMissionInfo? Find(int id) => CurrentMissions.FirstOrDefault(mission => mission.ID == id);

    public void Clear()
    {
        foreach (CChallengeMissionInfo mission in missions) (mission.progressCount, mission.isClear) = (0, false);
    }

    /// <param name="counts">The progress by group number.</param>
    /// <param name="claimedBits">One bit for each mission whose reward was taken.</param>
    public void SetFromServer(int[] counts, sbyte[] claimedBits)
    {
        foreach (CChallengeMissionInfo mission in missions)
        {
            mission.progressCount = counts.ElementAtOrDefault(mission.GroupId);
            mission.isClear = (claimedBits.ElementAtOrDefault(mission.ID / BitsInByte) & 1 << mission.ID % BitsInByte) != 0;
        }
    }

    /// <returns>The mission that was just completed, or the highest of several; null if there is none.</returns>
    public CChallengeMissionInfo? Update(MISSION_DAILY_INFO info)
    {
        if (Find(info.missionID) is not { } mission) return null;
        DAILY_MISSION_REWARD_STATUS statusBefore = mission.Status;
        bool wasClaimed = mission is { isClear: true, IsCurrent: true };
        (mission.progressCount, mission.isClear, mission.completeMissionDate) = (info.missionCount, info.isComplete, info.startDate);
        mission.isClear |= wasClaimed && mission.IsCurrent; // this message may be older than the reward
        return statusBefore == NOT_CLEAR && mission.Status == CLEAR_MISSION ? mission : null;
    }

    /// <inheritdoc cref="Update(MISSION_DAILY_INFO)"/>
    public CChallengeMissionInfo? Update(int group, int count)
    {
        CChallengeMissionInfo? completedMission = null;
        foreach (CChallengeMissionInfo mission in missions.Where(mission => mission.GroupId == group))
        {
            DAILY_MISSION_REWARD_STATUS statusBefore = mission.Status;
            mission.progressCount = count;
            if (statusBefore == NOT_CLEAR && mission.Status == CLEAR_MISSION && VisibleMissions.Contains(mission))
                completedMission = mission;
        }
        return completedMission;
    }

    public void Complete(IReadOnlyCollection<int> ids)
    {
        foreach (CChallengeMissionInfo mission in missions)
            if (ids.Contains(mission.ID)) mission.isClear = true;
    }
}
