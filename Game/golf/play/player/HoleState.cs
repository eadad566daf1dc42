namespace Plumefrolic;

/// <summary>The data that a golfer needs while playing a hole. Each hole starts with a new instance.</summary>
sealed class HoleState
{
    /// <summary>Set when the hole is over and the server no longer accepts the golfer's actions.</summary>
    public bool m_bPacketBlock { get; set; }

    /// <summary>Whether the server has assigned this turn, so that the next player doesn't have to be guessed.</summary>
    public bool IsTurnAssigned { get; set; }

    /// <summary>
    /// Whether the player has returned to a shared round and may be running out of time. The golfer then goes straight to its ball, without
    /// a view of the hole.
    /// </summary>
    public bool SkipsIntro { get; set; }

    /// <summary>The real time from which the player is told that the game is waiting for others.</summary>
    public double StartWaitingPlayerTime { get; set; } = double.MaxValue;

    /// <summary>The stroke at which a saved round continues, if the golfer may already have its random free skill.</summary>
    public int? FreeSkillStroke { get; set; }

    /// <summary>The stroke after a find that could have added a black hole but didn't; 0 for none.</summary>
    public int m_nGetBlackHoleFailShotCount { get; set; }

    /// <summary>Set if no stroke has been played since the last one was taken back, or since the start of the hole.</summary>
    public bool m_bMulliganSkip { get; set; } = true;

    public TeeShots TeeShots { get; set; } = new();
}
