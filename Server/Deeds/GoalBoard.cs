namespace Plumefrolic.Server;

/// <summary>Goals that rise: the missions of a group share one counter, and each pays when the counter has come that far.</summary>
/// <param name="number">Under which a player's sheet is stored.</param>
sealed class GoalBoard(int number, IEnumerable<MissionRow> rows)
{
    readonly Dictionary<int, MissionRow> missions = rows.ToDictionary(static row => row.Id);

    readonly ILookup<Deed, int> groups = rows.GroupBy(static row => row.Group)
        .SelectMany(static group => group.Select(static row => row.Counts).Distinct().Select(counts => (counts, group.Key)))
        .ToLookup(static pair => pair.counts, static pair => pair.Key);

    readonly Dictionary<int, int> highest = rows.GroupBy(static row => row.Group)
        .ToDictionary(static group => group.Key, static group => group.Max(static row => row.Goal));

    public bool IsEmpty => missions.Count == 0;

    /// <param name="begun">What was done before counts no more. A clock that was set back brings nothing back.</param>
    GoalSheet Find(Account account, DateTime begun) =>
        account.All<GoalSheet>()[number] is { } sheet && sheet.Begun >= begun ? sheet : new GoalSheet { Begun = begun };

    /// <summary>Writes how it stands the way that games read it: counters by group, and a bit for each mission that is paid.</summary>
    public void Tell(Account account, DateTime begun, int[] counts, sbyte[] paid)
    {
        GoalSheet sheet = Find(account, begun);
        foreach ((int group, int count) in sheet.Counts) counts[group] = count;
        foreach (int mission in sheet.Paid) paid[mission / 8] |= (sbyte)(1 << mission % 8);
    }

    /// <returns>The groups that the deed has brought on, and their counters.</returns>
    public IEnumerable<(int Group, int Count)> Count(Account account, DateTime begun, Deed deed)
    {
        foreach (int group in groups[deed.Once])
        {
            GoalSheet sheet = Find(account, begun);
            int count = sheet.Counts.GetValueOrDefault(group);
            if (count >= highest[group]) continue;
            sheet.Counts[group] = (int)Math.Min((long)count + deed.Count, highest[group]);
            account.All<GoalSheet>().Put(number, sheet);
            yield return (group, sheet.Counts[group]);
        }
    }

    /// <summary>Marks a mission that is reached as paid.</summary>
    /// <returns>What must be paid for it now.</returns>
    public IReadOnlyList<Payment> Claim(Account account, DateTime begun, int id)
    {
        if (!missions.TryGetValue(id, out MissionRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        GoalSheet sheet = Find(account, begun);
        if (sheet.Paid.Contains(id)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (!IsReached(sheet, row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        sheet.Paid.Add(id);
        account.All<GoalSheet>().Put(number, sheet);
        return row.Prizes;
    }

    /// <summary>Those of the wanted that are reached and not paid yet. Boxes are opened one by one.</summary>
    public List<int> Waiting(Account account, DateTime begun, IEnumerable<int> wanted)
    {
        GoalSheet sheet = Find(account, begun);
        return [.. wanted.Distinct().Where(id =>
            missions.TryGetValue(id, out MissionRow? row) && !row.HasBox && !sheet.Paid.Contains(id) && IsReached(sheet, row))];
    }

    static bool IsReached(GoalSheet sheet, MissionRow row) => sheet.Counts.GetValueOrDefault(row.Group) >= row.Goal;
}
