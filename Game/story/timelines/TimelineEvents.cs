namespace Plumefrolic;

/// <summary>The events that a timeline and the game send each other.</summary>
public static class TimelineEvents
{
    /// <summary>The game lets the timeline skip a part.</summary>
    public const int JUMP = 101;

    /// <summary>From now on, the timeline can skip a part.</summary>
    public const int JUMP_ENABLE = 102;

    public const int JUMP_DISABLE = 103;

    /// <summary>The timeline is paused.</summary>
    public const int PAUSE = 201;

    /// <summary>The game continues the timeline, which confirms it.</summary>
    public const int RESUME = 301;

    /// <summary>A part that can be repeated begins, for the first time or again.</summary>
    public const int LOOP_START = 401;
}
