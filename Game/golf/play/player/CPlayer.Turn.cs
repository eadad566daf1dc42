namespace Plumefrolic;

/// <content>The clock of a turn, where several play. In a match a player who lets it run out loses the stroke.</content>
public partial class CPlayer
{
    public TurnTime TurnTime => field ??= new TurnTime(this);

    /// <summary>Seconds left of the turn.</summary>
    public float m_RemainTime => TurnTime.m_RemainTime;

    /// <summary>By the server's clock.</summary>
    public DBTIMESTAMP TurnStartTime
    {
        get => TurnTime.TurnStartTime;
        set => TurnTime.TurnStartTime = value;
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

    /// <summary>The stroke of this turn has been told.</summary>
    public bool IsStruck => m_playerPacketState >= PLAYERSTATE.PS_SHOT;

    /// <summary>The ball has been struck, and its rest isn't told yet.</summary>
    public bool IsStrokeUnderWay => m_playerPacketState is >= PLAYERSTATE.PS_SHOT and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>A match's turn ends with the press: what is staged before the ball flies takes none of its time.</summary>
    bool IsTurnPlayed => m_bMyPlayer && Room.IsMatchRule
        && (PlayerState == PLAYERSTATE.PS_CRUSH || m_playerPacketState is >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTEND);

    void UpdateTurnTime()
    {
        if (!Engine.IsHoleStart()) return;
        if (!Room.IsVersusRule)
        {
            if (m_bMyPlayer) TourEnd.Tell();
            return;
        }
        if (!IsTurnPlayed) TurnTime.Refresh();
        bool isTimed = Room.IsMatchRule && (m_bMyPlayer || m_bMain && IsPlayedHere);
        if (isTimed && m_RemainTime <= 0f && Room.Host.MayEndTurn(this)) GAME_REQ_GAME_SHOT_TIMEOVER();
    }
}
