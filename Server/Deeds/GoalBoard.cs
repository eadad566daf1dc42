namespace Plumefrolic.Server;

/// <summary>
/// Missions with increasing goals. All missions of a group share a counter, and each of them pays when the counter has reached its goal.
/// </summary>
/// <param name="sheetId">The ID under which the player's sheet is stored.</param>
sealed class GoalBoard(int sheetId, IEnumerable<MissionRow> rows)
{
    readonly Dictionary<int, MissionRow> missions = rows.ToDictionary(static row => row.Id);

    readonly ILookup<Deed, int> groups = rows.GroupBy(static row => row.Group)
        .SelectMany(static group => group.Select(static row => row.CountedDeed).Distinct().Select(counts => (counts, group.Key)))
        .ToLookup(static pair => pair.counts, static pair => pair.Key);

    readonly Dictionary<int, int> highestGoals = rows.GroupBy(static row => row.Group)
        .ToDictionary(static group => group.Key, static group => group.Max(static row => row.Goal));

    public bool IsEmpty => missions.Count == 0;

    /// <param name="periodStart">The start of the current period. Older counts are ignored, but a clock that is set back doesn't restore
    /// them.</param>
    GoalSheet Find(Account account, DateTime periodStart) =>
        account.All<GoalSheet>()[sheetId] is { } sheet && sheet.Begun >= periodStart ? sheet : new GoalSheet { Begun = periodStart };

    /// <summary>Fills the arrays for the game: a counter for each group, and a bit for each mission that has been paid.</summary>
    public void FillProgress(Account account, DateTime periodStart, int[] counts, sbyte[] paid)
    {
        GoalSheet sheet = Find(account, periodStart);
        foreach ((int group, int count) in sheet.Counts) counts[group] = count;
        foreach (int mission in sheet.Paid) paid[mission / 8] |= (sbyte)(1 << mission % 8);
    }

    /// <returns>The groups whose counters have increased, and their new values.</returns>
    public IEnumerable<(int Group, int Count)> Count(Account account, DateTime periodStart, Deed deed)
    {
        foreach (int group in groups[deed.Once])
        {
            GoalSheet sheet = Find(account, periodStart);
            int count = sheet.Counts.GetValueOrDefault(group);
            if (count >= highestGoals[group]) continue;
            sheet.Counts[group] = (int)Math.Min((long)count + deed.Count, highestGoals[group]);
            account.All<GoalSheet>().Put(sheetId, sheet);
            yield return (group, sheet.Counts[group]);
        }
    }

    /// <summary>Marks a completed mission as paid.</summary>
    /// <returns>The reward to pay now.</returns>
    public IReadOnlyList<Payment> Claim(Account account, DateTime periodStart, int id)
    {
        if (!missions.TryGetValue(id, out MissionRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        GoalSheet sheet = Find(account, periodStart);
        if (sheet.Paid.Contains(id)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (!IsReached(sheet, row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        sheet.Paid.Add(id);
        account.All<GoalSheet>().Put(sheetId, sheet);
        return row.Prizes;
    }

    /// <summary>
    /// Returns those of the given missions that are completed but not yet paid. Missions with boxes are left out, because these are opened
    /// one by one.
    /// </summary>
    public List<int> GetUnpaid(Account account, DateTime periodStart, IEnumerable<int> ids)
    {
        GoalSheet sheet = Find(account, periodStart);
        return [.. ids.Distinct().Where(id =>
            missions.TryGetValue(id, out MissionRow? row) && !row.HasBox && !sheet.Paid.Contains(id) && IsReached(sheet, row))];
    }

    static bool IsReached(GoalSheet sheet, MissionRow row) => sheet.Counts.GetValueOrDefault(row.Group) >= row.Goal;
}
