namespace Plumefrolic.Server;

/// <summary>Missions of a table that all begin anew after a while. A new one is a row.</summary>
/// <param name="days">How long they last; weeks begin on Monday.</param>
sealed class MissionBoard<T>(string table, int days, TimeProvider clock) where T : MISSION_DAILY_INFO, new()
{
    static readonly DateTime FirstMonday = new(2024, 1, 1);

    readonly Dictionary<int, TableRow> missions = TableRow.Read(table).Where(static row => row.Int("USE") != 0).ToDictionary(static row => row.Int("ID"));

    readonly ILookup<(eMISSION_TYPE, eMISSION_SUBTYPE), TableRow> byDeed = TableRow.Read(table).Where(static row => row.Int("USE") != 0)
        .ToLookup(static row => (Enum.Parse<eMISSION_TYPE>(row.Text("MISSION")), Enum.Parse<eMISSION_SUBTYPE>(row.Text("MISSION_SUB"))));

    DateTime Begun => FirstMonday.AddDays(Math.Floor((clock.Now - FirstMonday).TotalDays / days) * days);

    public IEnumerable<T> Of(Account account) => missions.Keys.Select(id => Find(account, id));

    /// <summary>What was counted before this day or week counts no more.</summary>
    T Find(Account account, int id) => account.All<T>()[id] is { } mission && mission.startDate.ToDateTime() >= Begun ? mission
        : new T { missionID = id, startDate = clock.Now.DBTIMESTAMP() };

    /// <returns>The missions that the deed has brought on.</returns>
    public IEnumerable<T> Count(Account account, Deed deed)
    {
        foreach (TableRow row in byDeed[(deed.Kind, deed.Way)])
        {
            T mission = Find(account, row.Int("ID"));
            int goal = row.Int("COUNT");
            if (mission.missionCount >= goal) continue;
            mission.missionCount = Math.Min(mission.missionCount + deed.Count, goal);
            account.All<T>().Put(mission.missionID, mission);
            yield return mission;
        }
    }

    public bool IsReached(T mission) => mission.missionCount >= missions[mission.missionID].Int("COUNT");

    /// <summary>Pays a mission that is reached.</summary>
    public List<ITEM_INFO> Reward(Account account, int id)
    {
        if (!missions.TryGetValue(id, out TableRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        T mission = Find(account, id);
        if (mission.isComplete) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (!IsReached(mission)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        mission.isComplete = true;
        account.All<T>().Put(id, mission);
        return Grant.Pay(account, new Payment(Enum.Parse<eITEM_TYPE>(row.Text("REWARD_TYPE")), row.Int("REWARD_VALUE"), row.Int("REWARD_ID")));
    }

    /// <summary>Pays all that are reached and not paid yet.</summary>
    public (List<int> Missions, List<List<ITEM_INFO>> Rewards) RewardAll(Account account)
    {
        List<int> reached = [.. Of(account).Where(mission => !mission.isComplete && IsReached(mission)).Select(static mission => mission.missionID)];
        return (reached, reached.ConvertAll(id => Reward(account, id)));
    }
}
