namespace Plumefrolic.Server;

/// <summary>Missions from a table that are reset regularly. Adding a row creates a new one.</summary>
/// <param name="resetRow">The row with the time of the reset.</param>
sealed class MissionBoard<T>(string table, string resetRow, TimeProvider clock) where T : MISSION_DAILY_INFO, new()
{
    readonly Dictionary<int, MissionRow> missions = MissionRow.Read(table).ToDictionary(static row => row.Id);

    readonly ILookup<Deed, MissionRow> byDeed = MissionRow.Read(table).ToLookup(static row => row.CountedDeed);

    DateTime PeriodStart => ResetTimes.PeriodStart(resetRow, clock.Now);

    public IEnumerable<T> Of(Account account) => missions.Keys.Select(id => Find(account, id));

    /// <summary>Ignores counts from before the last reset.</summary>
    T Find(Account account, int id) => account.All<T>()[id] is { } mission && mission.startDate.ToDateTime() >= PeriodStart ? mission
        : new T { missionID = id, startDate = clock.Now.DBTIMESTAMP() };

    /// <returns>The missions whose counters have increased.</returns>
    public IEnumerable<T> Count(Account account, Deed deed)
    {
        foreach (MissionRow row in byDeed[deed.Once])
        {
            T mission = Find(account, row.Id);
            if (mission.missionCount >= row.Goal) continue;
            mission.missionCount = (int)Math.Min((long)mission.missionCount + deed.Count, row.Goal);
            account.All<T>().Put(mission.missionID, mission);
            yield return mission;
        }
    }

    /// <summary>A row without a goal isn't a mission.</summary>
    public bool IsReached(T mission) => missions[mission.missionID].Goal is > 0 and var goal && mission.missionCount >= goal;

    /// <summary>Marks a completed mission as paid.</summary>
    /// <returns>The reward to pay now.</returns>
    public IReadOnlyList<Payment> Claim(Account account, int id)
    {
        if (!missions.TryGetValue(id, out MissionRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        T mission = Find(account, id);
        if (mission.isComplete) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (!IsReached(mission)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        mission.isComplete = true;
        account.All<T>().Put(id, mission);
        return row.Prizes;
    }

    /// <summary>
    /// Returns all missions that are completed but not yet paid. Missions with boxes are left out, because these are opened one by one.
    /// </summary>
    public List<int> GetUnpaid(Account account) =>
    [
        .. Of(account).Where(mission => !mission.isComplete && IsReached(mission) && !missions[mission.missionID].HasBox)
            .Select(static mission => mission.missionID),
    ];
}
