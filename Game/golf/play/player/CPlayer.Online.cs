namespace Plumefrolic;

/// <content>Online the server gives the turns. Between its messages the view goes where there is something to see.</content>
public partial class CPlayer
{
    /// <summary>The hole is over: whatever the golfer still does is nobody's business.</summary>
    bool m_bPacketBlock;

    /// <summary>The server has given this turn, so that it needs no guess who is next.</summary>
    public bool IsTurnOrdered { get; private set; }

    public void SetPacketBlock(bool isPacketBlock) => m_bPacketBlock = isPacketBlock;

    /// <summary>The server hears of the own strokes, as long as the hole is in play.</summary>
    public bool TellsServer => m_bMyPlayer && !m_bPacketBlock;

    /// <summary>The player only watches, and this one.</summary>
    public bool IsObserved => Room.IsObserverMode && mVexaID == Room.ObserverTargetPlayerVexaKey;

    /// <summary>Somebody else's golfer that was watched is through, or waits until his pair changes its balls.</summary>
    public void LookElsewhere()
    {
        if (!m_bMyPlayer && m_bMain && (IsHoleOut() || AwaitsPartner)) Room.CurGameRule?.OnWatchedThrough(this);
    }

    /// <summary>The view goes where a match has something to show, until the server says whose turn it is.</summary>
    public void WatchNext()
    {
        if (FindNextToWatch() is { } next) PushWatch(next, Now);
    }

    /// <summary>Whom a match shows after the own shot, until the server says whose turn it is.</summary>
    CPlayer? FindNextToWatch()
    {
        if (CPlayerManager.GetOtherRoomPlayer() is not { } other) return null;
        if (Terrain.IsExtraHole()) return GetHoleShotCount() == 1 || other.PlayerState == PLAYERSTATE.PS_SHOT ? other : this;
        (int own, int theirs) = (GetHoleShotCount(), other.GetHoleShotCount());
        return (IsHoleOut(), other.IsHoleOut()) switch
        {
            (true, true) => other,
            (true, false) => own < theirs || other.PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT ? other : null,
            (false, true) => own > theirs ? other : null,
            _ => null,
        };
    }

    public static void PushWatch(CPlayer golfer, DBTIMESTAMP start) => Network.PushBackRcvPacket(
        new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = golfer.mVexaID, shotStartTime = start }, Interface.SESSION_TYPE.GAME);

    /// <summary>The view comes to this golfer, whose turn goes on.</summary>
    public void Observe()
    {
        if (m_bMain || !Room.IsMultiStrokeRule && !CheckChangePlayer()) return;
        TakeView();
        if (Room.IsMultiStrokeRule && CPlayerManager.MyPlayerInstance() is { } own) TurnStartTime = own.TurnStartTime;
    }
}
