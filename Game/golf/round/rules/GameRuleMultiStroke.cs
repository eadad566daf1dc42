namespace Plumefrolic;

/// <summary>Stroke play of several people online. All play at once; who is through with a hole watches the others.</summary>
public sealed class GameRuleMultiStroke : GameRuleVersus
{
    /// <summary>Seconds in which the hole ends if nobody waits for those who are away: they have left, or were away before it began.</summary>
    const float Doubt = 2f;

    public override void OnOwnBallSeen(CPlayer golfer, bool isOrdered)
    {
        if (golfer.IsHoleOut()) GetObserverFirst(canShowingDisconnectedPlayer: true);
        else golfer.SetNextShot(isMulligan: false);
    }

    public override void OnWatchedThrough(CPlayer golfer) => WatchOthers();

    public override void WatchOthers() => GetObserverFirst(canShowingDisconnectedPlayer: true);

    /// <summary>Watches the best of those who still play, rather somebody who is connected.</summary>
    public void GetObserverFirst(bool canShowingDisconnectedPlayer)
    {
        CPlayer? best = CPlayerManager.RoomPlayers()
            .Where(static golfer => !golfer.m_bMyPlayer && !IsThrough(golfer))
            .OrderByDescending(static golfer => IsConnected(golfer))
            .ThenBy(static golfer => golfer.GetTotalScore())
            .FirstOrDefault();
        if (best is null) return;
        if (IsConnected(best)) GetObserver(best.mVexaID, canShowingDisconnectedPlayer);
        else if (canShowingDisconnectedPlayer) MessageQueue.SendEvent("GameRule/AwaitPlayer", Doubt, [new MessageParam(best.mVexaID)]);
    }

    /// <param name="parameters">The key of somebody who was away.</param>
    public void AwaitPlayer(MessageParam[] parameters)
    {
        if (parameters[0].m_ParamObject is long key) GetObserver(key, canShowingDisconnectedPlayer: true);
    }

    /// <summary>Watches a participant, unless there is nothing to see of it.</summary>
    public void GetObserver(long key, bool canShowingDisconnectedPlayer)
    {
        if (CPlayerManager.GetRoomPlayerByVexaID(key) is not { m_bMyPlayer: false } golfer || IsThrough(golfer)) return;
        bool isConnected = IsConnected(golfer);
        if (!isConnected && !canShowingDisconnectedPlayer) return;
        Hud?.UIGameBaseActive(!isConnected, typeof(UIWaitingPlayer)); // whoever is away may come back
        golfer.Observe();
    }

    /// <summary>The hole's result ends it for everybody.</summary>
    static bool IsThrough(CPlayer golfer) =>
        golfer.IsHoleOut() || golfer.GetNetPlayer()?.mRoundingRecords.mRecords.IsHoleEnd(CTerrain.Instance.GetHoleIndex()) == true;

    static bool IsConnected(CPlayer golfer) => Room.GetPlayerByVexaID(golfer.mVexaID) is { IsPlaying: true };
}
