using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>A list of missions in the order of its table.</summary>
/// <param name="page">Selects the current missions: a table may contain those of several seasons, or for several kinds of players.</param>
public sealed class MissionList(eMISSION_LIST kind, string table, Func<CChallengeMissionInfo, bool>? page = null)
{
    const int BitsInByte = 8;

    IReadOnlyList<CChallengeMissionInfo> all = [];

    public eMISSION_LIST Kind => kind;

    IEnumerable<CChallengeMissionInfo> Current => all.Where(mission => mission.isActive && page?.Invoke(mission) != false);

    /// <summary>The missions that the player can see.</summary>
    public IEnumerable<CChallengeMissionInfo> Shown => Current.Where(static mission => mission.count > 0);

    /// <summary>A row without a goal, which only sets a rule for the day.</summary>
    public CChallengeMissionInfo? GetRule(eMISSION_TYPE type) =>
        Current.FirstOrDefault(mission => mission.count == 0 && mission.missionContent == type);

    public bool HasUnclaimedReward => Shown.Any(static mission => mission.Status == CLEAR_MISSION);

    public void Parse()
    {
        all = [.. BinaryParser.StartLoadData<CChallengeMissionInfo>(table)];
        foreach (CChallengeMissionInfo mission in all) mission.List = kind;
    }

    public CChallengeMissionInfo? Find(int id) => Current.FirstOrDefault(mission => mission.ID == id);

    public void Clear()
    {
        foreach (CChallengeMissionInfo mission in all) (mission.progressCount, mission.isClear) = (0, false);
    }

    /// <param name="counts">The progress by group number.</param>
    /// <param name="taken">One bit for each mission whose reward was taken.</param>
    public void SetFromServer(int[] counts, sbyte[] taken)
    {
        foreach (CChallengeMissionInfo mission in all)
        {
            mission.progressCount = counts.ElementAtOrDefault(mission.GroupId);
            mission.isClear = (taken.ElementAtOrDefault(mission.ID / BitsInByte) & 1 << mission.ID % BitsInByte) != 0;
        }
    }

    /// <returns>The mission that was just completed, or the highest of several; null if there is none.</returns>
    public CChallengeMissionInfo? Update(MISSION_DAILY_INFO info)
    {
        if (Find(info.missionID) is not { } mission) return null;
        DAILY_MISSION_REWARD_STATUS before = mission.Status;
        bool isTaken = mission is { isClear: true, IsCurrent: true };
        (mission.progressCount, mission.isClear, mission.completeMissionDate) = (info.missionCount, info.isComplete, info.startDate);
        mission.isClear |= isTaken && mission.IsCurrent; // this message may be older than the reward
        return before == NOT_CLEAR && mission.Status == CLEAR_MISSION ? mission : null;
    }

    /// <inheritdoc cref="Update(MISSION_DAILY_INFO)"/>
    public CChallengeMissionInfo? Update(int group, int count)
    {
        CChallengeMissionInfo? reached = null;
        foreach (CChallengeMissionInfo mission in all.Where(mission => mission.GroupId == group))
        {
            DAILY_MISSION_REWARD_STATUS before = mission.Status;
            mission.progressCount = count;
            if (before == NOT_CLEAR && mission.Status == CLEAR_MISSION && Shown.Contains(mission)) reached = mission;
        }
        return reached;
    }

    public void Complete(IReadOnlyCollection<int> ids)
    {
        foreach (CChallengeMissionInfo mission in all)
            if (ids.Contains(mission.ID)) mission.isClear = true;
    }
}
