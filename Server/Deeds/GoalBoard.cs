namespace Plumefrolic.Server;

/// <summary>
/// Missions with increasing goals. All missions of a group share a counter, and each of them pays when the counter has reached its goal.
/// </summary>
/// <param name="number">The ID under which the player's sheet is stored.</param>
sealed class GoalBoard(int number, IEnumerable<MissionRow> rows)
{
    readonly Dictionary<int, MissionRow> missions = rows.ToDictionary(static row => row.Id);

    readonly ILookup<Deed, int> groups = rows.GroupBy(static row => row.Group)
        .SelectMany(static group => group.Select(static row => row.Counts).Distinct().Select(counts => (counts, group.Key)))
        .ToLookup(static pair => pair.counts, static pair => pair.Key);

    readonly Dictionary<int, int> highest = rows.GroupBy(static row => row.Group)
        .ToDictionary(static group => group.Key, static group => group.Max(static row => row.Goal));

    public bool IsEmpty => missions.Count == 0;

    /// <param name="begun">The start of the current period. Older counts are ignored, but a clock that is set back doesn't restore
    /// them.</param>
    GoalSheet Find(Account account, DateTime begun) =>
        account.All<GoalSheet>()[number] is { } sheet && sheet.Begun >= begun ? sheet : new GoalSheet { Begun = begun };

    /// <summary>Fills the arrays for the game: a counter for each group, and a bit for each mission that has been paid.</summary>
    public void Tell(Account account, DateTime begun, int[] counts, sbyte[] paid)
    {
        GoalSheet sheet = Find(account, begun);
        foreach ((int group, int count) in sheet.Counts) counts[group] = count;
        foreach (int mission in sheet.Paid) paid[mission / 8] |= (sbyte)(1 << mission % 8);
    }

    /// <returns>The groups whose counters have increased, and their new values.</returns>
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

    /// <summary>Marks a completed mission as paid.</summary>
    /// <returns>The reward to pay now.</returns>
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

    /// <summary>
    /// Returns those of the given missions that are completed but not yet paid. Missions with boxes are left out, because these are opened
    /// one by one.
    /// </summary>
    public List<int> Waiting(Account account, DateTime begun, IEnumerable<int> wanted)
    {
        GoalSheet sheet = Find(account, begun);
        return [.. wanted.Distinct().Where(id =>
            missions.TryGetValue(id, out MissionRow? row) && !row.HasBox && !sheet.Paid.Contains(id) && IsReached(sheet, row))];
    }

    static bool IsReached(GoalSheet sheet, MissionRow row) => sheet.Counts.GetValueOrDefault(row.Group) >= row.Goal;
}
