namespace Plumefrolic;

/// <content>The clock of a turn in a round with several players. In a match, a player who runs out of time loses the stroke.</content>
public partial class CPlayer
{
    public TurnTime TurnTime => field ??= new TurnTime(this);

    /// <summary>Seconds left of the turn.</summary>
    public float m_RemainTime => TurnTime.m_RemainTime;

    /// <summary>In the server's time.</summary>
    public DBTIMESTAMP TurnStartTime
    {
        get => TurnTime.TurnStartTime;
        set => TurnTime.TurnStartTime = value;
    }

    /// <summary>Whether the clock is running for this golfer.</summary>
    public bool IsShowRemainTime()
    {
        if (!m_bMain) return false;
        bool isPlayingStroke = PlayerState is >= PLAYERSTATE.PS_AIM and <= PLAYERSTATE.PS_REPLAYSWING;
        return IsObserved ? isPlayingStroke || PlayerState == PLAYERSTATE.PS_STANDBY
            : isPlayingStroke && m_playerPacketState != PLAYERSTATE.PS_STANDBY;
    }

    /// <summary>Called when the local player runs out of time.</summary>
    public Action? OnMyPlayerTimeOverCallback { get; set; }

    /// <summary>Whether the stroke of this turn has been reported.</summary>
    public bool IsStruck => m_playerPacketState >= PLAYERSTATE.PS_SHOT;

    /// <summary>The ball has been struck, but its rest hasn't been reported yet.</summary>
    public bool IsStrokeUnderWay => m_playerPacketState is >= PLAYERSTATE.PS_SHOT and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>In a match, the player's turn ends with the press, so nothing that is shown before the ball flies costs time.</summary>
    bool IsTurnOver => m_bMyPlayer && Room.IsMatchRule
        && (PlayerState == PLAYERSTATE.PS_CRUSH || m_playerPacketState is >= PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_SHOTEND);

    void UpdateTurnTime()
    {
        if (!GameEngine.IsHoleStart()) return;
        if (!Room.IsVersusRule)
        {
            if (m_bMyPlayer) TourEnd.AnnounceIfOver();
            return;
        }
        if (!IsTurnOver) TurnTime.Refresh();
        bool isTimed = Room.IsMatchRule && (m_bMyPlayer || m_bMain && IsPlayedHere);
        if (isTimed && m_RemainTime <= 0f && Room.Host.CanEndTurn(this)) GAME_REQ_GAME_SHOT_TIMEOVER();
    }
}
