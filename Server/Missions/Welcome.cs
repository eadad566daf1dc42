namespace Plumefrolic.Server;

/// <summary>A player's first days, or the first after a long time away: there are missions for both.</summary>
sealed class Welcome
{
    public eUSER_CRITERION_TYPE Kind { get; set; }

    public DateTime Begun { get; set; }

    public DateTime End { get; set; }
}
