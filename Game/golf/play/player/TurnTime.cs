namespace Plumefrolic;

/// <summary>The clock of a golfer's turn in a round with several players.</summary>
public sealed class TurnTime(CPlayer golfer)
{
    /// <summary>Smaller differences are just network delay.</summary>
    static readonly TimeSpan MinClockJump = TimeSpan.FromSeconds(3);

    DBTIMESTAMP mTurnStartTime = new();

    /// <summary>Seconds left of the turn.</summary>
    public float m_RemainTime { get; private set; }

    /// <summary>In the server's time.</summary>
    public DBTIMESTAMP TurnStartTime
    {
        get => mTurnStartTime;
        set
        {
            mTurnStartTime = value;
            m_RemainTime = GetSecondsLeft();
        }
    }

    public void Refresh() => m_RemainTime = GetSecondsLeft();

    /// <summary>A turn whose start is still in the future starts now.</summary>
    float GetSecondsLeft()
    {
        double sinceStart = ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;
        if (sinceStart < 0)
        {
            mTurnStartTime = CPlayer.Now;
            sinceStart = 0;
        }
        return (float)Math.Max(TurnPeriod.TotalSeconds - sinceStart, 0);
    }

    /// <summary>The seconds used so far, even if they exceed the limit.</summary>
    public int SecondsUsed => (int)ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;

    /// <summary>
    /// If everybody plays at once, a turn lasts for a whole hole, even if a stroke is lost. A disconnected player gets extra time to
    /// return. After a penalty, there is less time.
    /// </summary>
    TimeSpan TurnPeriod => Room.IsMultiStrokeRule ? TimeSpan.FromSeconds((int)(War.ShotTime * Terrain.GetParNumber()))
        : golfer.GetNetPlayer() is { IsDisconnected: true } ? ServerClock.SHOT_PERIOD + TimeSpan.FromSeconds(TurnGrace.AbsenceSeconds)
        : golfer.GetNetPlayer() is { IsPenaltyStroke: true } ? ServerClock.SHOT_PENALTY_PERIOD
        : ServerClock.SHOT_PERIOD;

    /// <summary>Continues after a pause with the same number of seconds left.</summary>
    internal void ResumeTurnTime() =>
        TurnStartTime = ServerClock.GetCurrentTime().AddSeconds(m_RemainTime - TurnPeriod.TotalSeconds).DBTIMESTAMP();

    /// <summary>
    /// Keeps the remaining time when the server's clock is changed, which can happen if the server runs on the player's device.
    /// </summary>
    public void AdjustForClockJump(TimeSpan change)
    {
        if (Room.IsVersusRule && change.Duration() > MinClockJump) ResumeTurnTime();
    }
}
