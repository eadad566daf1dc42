namespace Plumefrolic;

/// <summary>Stroke play of several people online. All play at once; who is through with a hole watches the others.</summary>
public sealed class GameRuleMultiStroke : GameRuleVersus
{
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
            .Where(static golfer => !golfer.m_bMyPlayer && !golfer.IsHoleOut())
            .OrderByDescending(static golfer => IsConnected(golfer))
            .ThenBy(static golfer => golfer.GetTotalScore())
            .FirstOrDefault();
        if (best is not null) GetObserver(best.mVexaID, canShowingDisconnectedPlayer);
    }

    /// <summary>Watches a participant, unless there is nothing to see of it.</summary>
    public void GetObserver(long key, bool canShowingDisconnectedPlayer)
    {
        if (CPlayerManager.GetRoomPlayerByVexaID(key) is not { m_bMyPlayer: false, m_bMain: false } golfer || golfer.IsHoleOut()) return;
        bool isConnected = IsConnected(golfer);
        if (!isConnected && !canShowingDisconnectedPlayer) return;
        Hud?.UIGameBaseActive(!isConnected, typeof(UIWaitingPlayer)); // whoever is away may come back
        golfer.Observe();
    }

    static bool IsConnected(CPlayer golfer) => Room.GetPlayerByVexaID(golfer.mVexaID) is { IsPlaying: true };
}
