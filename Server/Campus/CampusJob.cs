namespace Plumefrolic.Server;

/// <summary>A job at a place on the campus.</summary>
sealed class CampusJob(TableRow job, TableRow unlockRow, ILookup<int, TableRow> pay)
{
    /// <summary>A tolerance for stat bonuses that the server doesn't calculate, such as those of costumes and meals.</summary>
    const float StatTolerance = 1.25f;

    static readonly string[] StatColumns = ["POW", "CON", "IMP", "MEN", "PUT"];

    public short Id { get; } = (short)job.Int("ACTIVITY_ID");

    public eCAMPUS_PLACE Place { get; } = Enum.Parse<eCAMPUS_PLACE>(job.Text("PLACE_TYPE"));

    public TimeSpan Duration { get; } = TimeSpan.FromMinutes(job.Int("ACTIVITY_TIME"));

    public bool IsOpenFromStart { get; } = unlockRow.Int("DEFAULT_OPEN") != 0;

    public TableRow UnlockRow => unlockRow;

    public static CampusJob[] Read()
    {
        Dictionary<int, TableRow> unlockRows = TableRow.Read("TEAM_ACTIVITY_UNLOCK_TABLE")
            .ToDictionary(static row => row.Int("ACTIVITY_ID"));
        ILookup<int, TableRow> pay = TableRow.Read("TEAM_ACTIVITY_REWARD_TABLE").ToLookup(static row => row.Int("ACTIVITY_ID"));
        return [.. TableRow.Read("TEAM_ACTIVITY_TABLE").Select(row => new CampusJob(row, unlockRows[row.Int("ACTIVITY_ID")], pay))];
    }

    /// <summary>The best grade that these golfers can reach. It increases by one for each requirement that they meet together.</summary>
    public eCAMPUS_ACTIVITY_GRADE GetBestGrade(IReadOnlyCollection<CampusWorker> helpers)
    {
        int metRequirements = StatColumns.Where((column, stat) => job.Int(column) > 0
            && helpers.Sum(helper => helper.GetStat(stat)) * StatTolerance >= job.Int(column)).Count();
        if (job.Int("CHAR_LEVEL") is > 0 and var level && helpers.Sum(static helper => helper.Level) >= level) metRequirements++;
        return (eCAMPUS_ACTIVITY_GRADE)Math.Min(metRequirements, (int)eCAMPUS_ACTIVITY_GRADE.PERFECT);
    }

    public (Payment[] Items, int Points) GetReward(eCAMPUS_ACTIVITY_GRADE grade)
    {
        TableRow row = pay[Id].First(row => row.Text("ACTIVITY_RANK") == $"{grade}");
        (string[] kinds, int[] ids, int[] counts) = (row.Texts("REWARD_TYPE"), row.Numbers("REWARD_ID"), row.Numbers("REWARD_COUNT"));
        return ([.. kinds.Select((kind, i) => new Payment(Enum.Parse<eITEM_TYPE>(kind), counts[i], ids[i]))], row.Int("TP_NCOUNT"));
    }
}
