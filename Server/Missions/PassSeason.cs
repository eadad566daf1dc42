namespace Plumefrolic.Server;

/// <summary>A season of the pass in the tables.</summary>
sealed class PassSeason(TableRow row)
{
    public byte Id { get; } = (byte)row.Int("m_id");

    public DateTime Start { get; } = row.Date("m_startDay");

    public DateTime End { get; } = row.Date("m_endDay");

    public int MissionSeason { get; } = row.Int("m_missionTableSeasonId");

    public int RewardSeason { get; } = row.Int("m_rewardTableSeasonId");

    public Payment LevelPrice { get; } = new(Enum.Parse<eITEM_TYPE>(row.Text("m_levelJumpCostType")), row.Int("m_levelJumpCostCount"));

    /// <summary>The points at the start of each level.</summary>
    readonly int[] levelStarts = [.. Enumerable.Range(1, row.Int("m_levelMax")).Select(level => row.Int($"m_levelEXP_{level}"))];

    public int LevelAt(int points) => Math.Max(Array.FindLastIndex(levelStarts, start => start <= points) + 1, 1);

    /// <summary>The number of points in a level; null for the last one.</summary>
    public int? GetPointsInLevel(int level) => level < levelStarts.Length ? levelStarts[level] - levelStarts[level - 1] : null;
}
