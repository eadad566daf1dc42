namespace Plumefrolic;

/// <summary>Online stroke play for several players. All play at once; a player who has finished a hole watches the others.</summary>
public sealed class GameRuleMultiStroke : GameRuleVersus
{
    public override void OnOwnShotShown(CPlayer golfer, bool isOrdered)
    {
        if (golfer.IsHoleOut()) GetObserverFirst(canShowingDisconnectedPlayer: true);
        else golfer.SetNextShot(isMulligan: false);
    }

    public override void OnWatchedGolferFinished(CPlayer golfer) => WatchOthers();

    public override void WatchOthers() => GetObserverFirst(canShowingDisconnectedPlayer: true);

    /// <summary>The best golfer that is still playing; connected players come first.</summary>
    static CPlayer? BestActiveGolfer => CPlayerManager.RoomPlayers()
        .Where(static golfer => !golfer.m_bMyPlayer && !HasFinishedHole(golfer))
        .OrderByDescending(static golfer => IsConnected(golfer))
        .ThenBy(static golfer => golfer.GetTotalScore())
        .FirstOrDefault();

    public void GetObserverFirst(bool canShowingDisconnectedPlayer)
    {
        if (BestActiveGolfer is { } best) GetObserver(best.mVexaID, canShowingDisconnectedPlayer);
    }

    /// <summary>Moves the view to another participant who still plays the hole.</summary>
    public void GetObserver(long key, bool canShowingDisconnectedPlayer)
    {
        if (CPlayerManager.GetRoomPlayerByVexaID(key) is not { m_bMyPlayer: false } golfer || HasFinishedHole(golfer)) return;
        bool isConnected = IsConnected(golfer);
        if (!isConnected && !canShowingDisconnectedPlayer) return;
        Hud?.UIGameBaseActive(!isConnected, typeof(UIWaitingPlayer)); // the player who is away may come back
        golfer.Observe();
    }

    /// <summary>Whether there is nothing more to see of the golfer on this hole. The hole's result ends it for everybody.</summary>
    public static bool HasFinishedHole(CPlayer golfer) =>
        golfer.HasBallDropped
        || golfer.GetNetPlayer()?.mRoundingRecords.mRecords.GetHoleRecord(Terrain.GetHoleIndex()) is not null;

    static bool IsConnected(CPlayer golfer) => Room.GetPlayerByVexaID(golfer.mVexaID) is { IsPlaying: true };
}
