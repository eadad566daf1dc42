namespace Plumefrolic;

/// <content>The clock of a turn, where several play. In a match whoever lets it run out loses the stroke.</content>
public partial class CPlayer
{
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

    /// <summary>Whether the turn's clock runs for this golfer.</summary>
    public bool IsShowRemainTime()
    {
        if (!m_bMain) return false;
        bool swings = PlayerState is >= PLAYERSTATE.PS_AIM and <= PLAYERSTATE.PS_REPLAYSWING;
        return IsObserved ? swings || PlayerState == PLAYERSTATE.PS_STANDBY
            : swings && m_playerPacketState != PLAYERSTATE.PS_STANDBY;
    }

    /// <summary>Runs when the own player has let the time pass.</summary>
    public Action? OnMyPlayerTimeOverCallback { get; set; }

    /// <summary>A turn that begins in the future begins now. After a penalty there is less time.</summary>
    float SecondsLeft()
    {
        double sinceStart = ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;
        if (sinceStart < 0)
        {
            mTurnStartTime = Now;
            sinceStart = 0;
        }
        return (float)Math.Max(TurnPeriod.TotalSeconds - sinceStart, 0);
    }

    /// <summary>Whole seconds of the turn that the golfer has taken, however many there were.</summary>
    public int SecondsUsed => (int)ServerClock.GetPastTime(mTurnStartTime).TotalSeconds;

    /// <summary>Where several play at once, a turn is a whole hole, even if a stroke of it is lost. Whoever is away from his pair has longer to find back.</summary>
    TimeSpan TurnPeriod => Room.IsMultiStrokeRule ? TimeSpan.FromSeconds((int)(War.ShotTime * Terrain.GetParNumber()))
        : Party is not null && GetNetPlayer() is { IsAway: true } ? ServerClock.SHOT_PERIOD + TimeSpan.FromSeconds(TurnGrace.Absence)
        : GetNetPlayer() is { IsPenaltyStroke: true, IsAway: false } ? ServerClock.SHOT_PENALTY_PERIOD
        : ServerClock.SHOT_PERIOD;

    /// <summary>The stroke of this turn has been told.</summary>
    public bool IsStruck => m_playerPacketState >= PLAYERSTATE.PS_SHOT;

    /// <summary>The ball has been struck, and its rest isn't told yet.</summary>
    public bool IsStrokeUnderWay => m_playerPacketState is >= PLAYERSTATE.PS_SHOT and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>A match's turn ends with the press: what is staged before the ball flies takes none of its time.</summary>
    bool IsTurnPlayed => m_bMyPlayer && Room.IsMatchRule && (PlayerState == PLAYERSTATE.PS_CRUSH || m_playerPacketState is >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTEND);

    /// <summary>The clock has stood still: as many seconds are left as before.</summary>
    void ResumeTurnTime() => TurnStartTime = ServerClock.GetCurrentTime().AddSeconds(m_RemainTime - TurnPeriod.TotalSeconds).DBTIMESTAMP();

    /// <summary>The server's clock was set, as it is where it runs on the player's own machine. A turn lasts as long as ever.</summary>
    public void Outlast(TimeSpan leap)
    {
        if (Room.IsVersusRule && leap.Duration() > LeastLeap) ResumeTurnTime();
    }

    void UpdateTurnTime()
    {
        if (!Engine.IsHoleStart()) return;
        if (!Room.IsVersusRule)
        {
            TellTourEnd();
            return;
        }
        if (!IsTurnPlayed) m_RemainTime = SecondsLeft();
        bool isTimed = Room.IsMatchRule && (m_bMyPlayer || m_bMain && IsPlayedHere);
        if (isTimed && m_RemainTime <= 0f && Room.Host.MayEndTurn(this)) GAME_REQ_GAME_SHOT_TIMEOVER();
    }

    /// <summary>The round may be finished, but no longer counts for this tour or this week.</summary>
    void TellTourEnd()
    {
        if (!m_bMyPlayer) return;
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL && Invitational.HearEnd())
            UIWindowManager.Instance?.ShowInstancePopup("INVITATIONAL_END_MESSAGE");
        if (Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR || Tour.m_bCompetitionEnd || !Tour.IsEndCompetition()) return;
        Tour.m_bCompetitionEnd = true; // the next golfer of the team needn't say it again
        UIWindowManager.Instance?.ShowInstancePopup("TOUR_END_MESSAGE");
    }
}
