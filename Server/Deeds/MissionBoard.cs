namespace Plumefrolic.Server;

/// <summary>Missions of a table that all begin anew after a while. A new one is a row.</summary>
/// <param name="reset">Names the row of resets that says when.</param>
sealed class MissionBoard<T>(string table, string reset, TimeProvider clock) where T : MISSION_DAILY_INFO, new()
{
    readonly Dictionary<int, MissionRow> missions = MissionRow.Read(table).ToDictionary(static row => row.Id);

    readonly ILookup<Deed, MissionRow> byDeed = MissionRow.Read(table).ToLookup(static row => row.Counts);

    DateTime Begun => ResetTimes.Begun(reset, clock.Now);

    public IEnumerable<T> Of(Account account) => missions.Keys.Select(id => Find(account, id));

    /// <summary>What was counted before this day or week counts no more.</summary>
    T Find(Account account, int id) => account.All<T>()[id] is { } mission && mission.startDate.ToDateTime() >= Begun ? mission
        : new T { missionID = id, startDate = clock.Now.DBTIMESTAMP() };

    /// <returns>The missions that the deed has brought on.</returns>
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

    /// <summary>A row without a goal only lays down something for the day.</summary>
    public bool IsReached(T mission) => missions[mission.missionID].Goal is > 0 and var goal && mission.missionCount >= goal;

    /// <summary>Marks a mission that is reached as paid.</summary>
    /// <returns>What must be paid for it now.</returns>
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

    /// <summary>All that are reached and not paid yet. Boxes are opened one by one.</summary>
    public List<int> Waiting(Account account) =>
    [
        .. Of(account).Where(mission => !mission.isComplete && IsReached(mission) && !missions[mission.missionID].HasBox)
            .Select(static mission => mission.missionID),
    ];
}
