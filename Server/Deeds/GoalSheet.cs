namespace Plumefrolic.Server;

/// <summary>A player's progress on a board of increasing goals.</summary>
sealed class GoalSheet
{
    /// <summary>The last reset of the board.</summary>
    public DateTime Begun { get; set; }

    /// <summary>The shared counter of each group.</summary>
    public Dictionary<int, int> Counts { get; set; } = [];

    /// <summary>The missions that have been paid.</summary>
    public SortedSet<int> Paid { get; set; } = [];
}
