using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>A mission as a line of the menu.</summary>
/// <param name="Step">The how manieth of its group it is.</param>
/// <param name="Steps">How many the group has.</param>
public readonly record struct MissionRow(CChallengeMissionInfo Mission, int Step = 1, int Steps = 1)
{
    /// <summary>
    /// What waits to be taken stands on top, what has been taken at the end. A fair's daily missions stand before its goals.
    /// </summary>
    public static List<MissionRow> Sort(IEnumerable<MissionRow> rows) =>
    [
        .. rows.OrderBy(static row => row.Mission.Status switch { CLEAR_MISSION => 0, NOT_CLEAR => 1, _ => 2 })
            .ThenBy(static row => row.Mission.List == eMISSION_LIST.EVENT)
            .ThenBy(static row => row.Mission.sort).ThenBy(static row => row.Mission.GroupId),
    ];

    /// <summary>Each mission has a line.</summary>
    public static IEnumerable<MissionRow> Each(MissionList list) => list.Shown.Select(static mission => new MissionRow(mission));

    /// <summary>Of each group, the next step; when all are taken, the last.</summary>
    public static IEnumerable<MissionRow> NextSteps(MissionList list)
    {
        foreach (IGrouping<ushort, CChallengeMissionInfo> group in list.Shown.GroupBy(static mission => mission.GroupId))
        {
            CChallengeMissionInfo[] steps = [.. group];
            int next = Array.FindIndex(steps, static mission => mission.Status != RECEIVED_REWARD);
            if (next < 0) next = steps.Length - 1;
            yield return new MissionRow(steps[next], next + 1, steps.Length);
        }
    }
}
