namespace Plumefrolic;

/// <summary>The clock of a golfer's turn, where several play.</summary>
public sealed class TurnTime(CPlayer golfer)
{
    static CTerrain Terrain => CTerrain.Instance;

    /// <summary>Less is only the way of the server's word.</summary>
    static readonly TimeSpan LeastLeap = TimeSpan.FromSeconds(3);

    DBTIMESTAMP mTurnStartTime = new();

    /// <summary>Seconds left of the turn.</summary>
    public float m_RemainTime { get; private set; }

    /// <summary>By the server's clock.</summary>
    public DBTIMESTAMP TurnStartTime
    {
        get => mTurnStartTime;
        set
        {
            mTurnStartTime = value;
            m_RemainTime = SecondsLeft();
        }
    }

    public void Refresh() => m_RemainTime = SecondsLeft();

    /// <summary>A turn that begins in the future begins now. After a penalty there is less time.</summary>
    float SecondsLeft()
    {
        double sinceStart = ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;
        if (sinceStart < 0)
        {
            mTurnStartTime = CPlayer.Now;
            sinceStart = 0;
        }
        return (float)Math.Max(TurnPeriod.TotalSeconds - sinceStart, 0);
    }

    /// <summary>Whole seconds of the turn that the golfer has taken, however many there were.</summary>
    public int SecondsUsed => (int)ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;

    /// <summary>
    /// Where several play at once, a turn is a whole hole, even if a stroke of it is lost. A player who is away from his pair has longer to
    /// find back.
    /// </summary>
    TimeSpan TurnPeriod => Room.IsMultiStrokeRule ? TimeSpan.FromSeconds((int)(War.ShotTime * Terrain.GetParNumber()))
        : golfer.Party is not null && golfer.GetNetPlayer() is { IsAway: true }
            ? ServerClock.SHOT_PERIOD + TimeSpan.FromSeconds(TurnGrace.Absence)
        : golfer.GetNetPlayer() is { IsPenaltyStroke: true, IsAway: false } ? ServerClock.SHOT_PENALTY_PERIOD
        : ServerClock.SHOT_PERIOD;

    /// <summary>The clock has stood still: as many seconds are left as before.</summary>
    internal void ResumeTurnTime() =>
        TurnStartTime = ServerClock.GetCurrentTime().AddSeconds(m_RemainTime - TurnPeriod.TotalSeconds).DBTIMESTAMP();

    /// <summary>The server's clock was set, as it is where it runs on the player's own machine. A turn lasts as long as ever.</summary>
    public void Outlast(TimeSpan leap)
    {
        if (Room.IsVersusRule && leap.Duration() > LeastLeap) ResumeTurnTime();
    }
}
