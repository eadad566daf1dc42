namespace Plumefrolic;

/// <content>Online play: the server decides whose turn it is. Between its messages, the view moves to where something happens.</content>
public partial class CPlayer
{
    public void SetPacketBlock(bool isPacketBlock) => HoleState.m_bPacketBlock = isPacketBlock;

    /// <summary>Whether strokes are sent to the server: only those of the local player, and only while the hole is in play.</summary>
    public bool ReportsToServer => m_bMyPlayer && !HoleState.m_bPacketBlock;

    /// <summary>Whether the local player is only a watcher, and watches this golfer.</summary>
    public bool IsObserved => Room.IsObserverMode && mVexaID == Room.ObserverTargetPlayerVexaKey;

    /// <summary>
    /// Moves the view away from another player's golfer who has finished the hole, or waits until the pair changes balls.
    /// </summary>
    public void LeaveFinishedGolfer()
    {
        if (!m_bMyPlayer && m_bMain && (IsHoleOut() || IsWaitingForPartner)) Room.CurGameRule?.OnWatchedGolferFinished(this);
    }

    /// <summary>Moves the view to this golfer during its turn.</summary>
    public void Observe()
    {
        if (m_bMain || !Room.IsMultiStrokeRule && !CheckChangePlayer()) return;
        FocusView();
        if (Room.IsMultiStrokeRule && CPlayerManager.MyPlayerInstance() is { } ownGolfer) TurnStartTime = ownGolfer.TurnStartTime;
    }
}
