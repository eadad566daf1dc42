namespace Plumefrolic;

/// <summary>What a golfer has to remember as long as it plays a hole. The next one begins with a new memory.</summary>
sealed class HoleMemory
{
    /// <summary>The hole is over: the server no longer wants to hear what the golfer does.</summary>
    public bool m_bPacketBlock { get; set; }

    /// <summary>The server has given this turn, so that it needs no guess who is next.</summary>
    public bool IsTurnOrdered { get; set; }

    /// <summary>
    /// The player is back in a round with others, and his time may run: the golfer goes to its ball, and the hole isn't shown first.
    /// </summary>
    public bool IsAwaited { get; set; }

    /// <summary>From then on the player is told that others are waited for, by real time.</summary>
    public double StartWaitingPlayerTime { get; set; } = double.MaxValue;

    /// <summary>The stroke at which a kept round goes on, if the golfer may hold already what luck has brought for it.</summary>
    public int? LuckyStroke { get; set; }

    /// <summary>The stroke after a find that brought no black hole; 0 for none.</summary>
    public int m_nGetBlackHoleFailShotCount { get; set; }

    /// <summary>No stroke has been played since the last one was taken back, or since the hole has begun.</summary>
    public bool m_bMulliganSkip { get; set; } = true;

    public TeeShots TeeShots { get; set; } = new();
}
