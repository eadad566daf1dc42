namespace Plumefrolic;

/// <content>Online the server gives the turns. Between its messages the view goes where there is something to see.</content>
public partial class CPlayer
{
    public void SetPacketBlock(bool isPacketBlock) => ThisHole.m_bPacketBlock = isPacketBlock;

    /// <summary>The server hears of the own strokes, as long as the hole is in play.</summary>
    public bool TellsServer => m_bMyPlayer && !ThisHole.m_bPacketBlock;

    /// <summary>The player only watches, and this one.</summary>
    public bool IsObserved => Room.IsObserverMode && mVexaID == Room.ObserverTargetPlayerVexaKey;

    /// <summary>Another player's golfer that was watched is through with the hole, or waits until its pair changes the balls.</summary>
    public void LookElsewhere()
    {
        if (!m_bMyPlayer && m_bMain && (IsHoleOut() || AwaitsPartner)) Room.CurGameRule?.OnWatchedThrough(this);
    }

    /// <summary>The view comes to this golfer, whose turn goes on.</summary>
    public void Observe()
    {
        if (m_bMain || !Room.IsMultiStrokeRule && !CheckChangePlayer()) return;
        TakeView();
        if (Room.IsMultiStrokeRule && CPlayerManager.MyPlayerInstance() is { } own) TurnStartTime = own.TurnStartTime;
    }
}
