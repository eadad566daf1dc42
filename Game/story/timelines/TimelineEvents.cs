namespace Plumefrolic;

/// <summary>What a timeline and the game tell each other.</summary>
public static class TimelineEvents
{
    /// <summary>It shall leave out what may be left out.</summary>
    public const int JUMP = 101;

    /// <summary>From here on it may.</summary>
    public const int JUMP_ENABLE = 102;

    public const int JUMP_DISABLE = 103;

    /// <summary>The timeline stands still.</summary>
    public const int PAUSE = 201;

    /// <summary>It shall go on, and it does.</summary>
    public const int RESUME = 301;

    /// <summary>A stretch begins that may come again, or comes again.</summary>
    public const int LOOP_START = 401;
}
