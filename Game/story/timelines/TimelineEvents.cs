namespace Plumefrolic;

/// <summary>What a timeline and the game tell each other.</summary>
public static class TimelineEvents
{
    /// <summary>The timeline stands still.</summary>
    public const int PAUSE = 201;

    /// <summary>It shall go on, and it does.</summary>
    public const int RESUME = 301;
}
