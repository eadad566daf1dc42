namespace Plumefrolic.Server;

/// <summary>How far a player is with a board of rising goals.</summary>
sealed class GoalSheet
{
    /// <summary>When the board last began anew.</summary>
    public DateTime Begun { get; set; }

    /// <summary>What the missions of a group have counted together.</summary>
    public Dictionary<int, int> Counts { get; set; } = [];

    /// <summary>The missions that are paid.</summary>
    public SortedSet<int> Paid { get; set; } = [];
}
