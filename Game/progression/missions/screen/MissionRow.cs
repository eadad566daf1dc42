using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>A mission as a row of the menu.</summary>
/// <param name="Step">The mission's position in its group, starting with 1.</param>
/// <param name="StepCount">The number of missions in the group.</param>
public readonly record struct MissionRow(CChallengeMissionInfo Mission, int Step = 1, int StepCount = 1)
{
    /// <summary>
    /// Sorts missions: those with a reward to take first, those whose reward was taken last. A fair's daily missions come before its
    /// permanent ones.
    /// </summary>
    public static List<MissionRow> Sort(IEnumerable<MissionRow> rows) =>
    [
        .. rows.OrderBy(static row => row.Mission.Status switch { CLEAR_MISSION => 0, NOT_CLEAR => 1, _ => 2 })
            .ThenBy(static row => row.Mission.List == eMISSION_LIST.EVENT)
            .ThenBy(static row => row.Mission.sort).ThenBy(static row => row.Mission.GroupId),
    ];

    /// <summary>One row for each mission.</summary>
    public static IEnumerable<MissionRow> CreateRows(MissionList list) =>
        list.VisibleMissions.Select(static mission => new MissionRow(mission));

    /// <summary>One row for each group: its next step, or the last one when all are taken.</summary>
    public static IEnumerable<MissionRow> CreateGroupRows(MissionList list)
    {
        foreach (IGrouping<ushort, CChallengeMissionInfo> group in list.VisibleMissions.GroupBy(static mission => mission.GroupId))
        {
            CChallengeMissionInfo[] steps = [.. group];
            int nextIndex = Array.FindIndex(steps, static mission => mission.Status != RECEIVED_REWARD);
            if (nextIndex < 0) nextIndex = steps.Length - 1;
            yield return new MissionRow(steps[nextIndex], nextIndex + 1, steps.Length);
        }
    }
}
