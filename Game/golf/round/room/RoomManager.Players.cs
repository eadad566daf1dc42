namespace Plumefrolic;

public sealed partial class RoomManager
{
    readonly HashSet<long> leftDuringRound = [];

    /// <summary>All participants, in the order in which they joined. Don't change the room while iterating.</summary>
    public OrderedDictionary<long, NetPlayer>.ValueCollection Players => mdicRoomPlayer.Values;

    public IReadOnlyDictionary<long, NetPlayer> GetPlayerDic() => mdicRoomPlayer;

    public int PlayerCount => mdicRoomPlayer.Count;

    public int GetRealPlayerCount()
    {
        int count = 0;
        foreach (NetPlayer player in Players)
            if (!player.IsObserverPlayer) count++;
        return count;
    }

    /// <summary>Whether no other player is in the round, or none is left.</summary>
    public bool IsAlone
    {
        get
        {
            foreach (NetPlayer player in Players)
                if (player != m_tMyPlayer
                    && player is { IsObserverPlayer: false, PlayerConnectingState: not PlayerConnectState.DISCONNECTED }) return false;
            return true;
        }
    }

    public void AddMyPlayer()
    {
        m_tMyPlayer.mRoundingRecords.Clear();
        m_tMyPlayer.userVexaKey = Login.playerID;
        m_tMyPlayer.Name = Login.teamName; // empty for a guest, who then uses the golfer's name
        m_tMyPlayer.PlayerState = ePlayerRoomState.WAITING;
        // a match may have changed them since the last one
        (m_tMyPlayer.grade, m_tMyPlayer.matchLadderPoint) = (Matches.Grade, Matches.mMatchInfo?.ladderPoint ?? 0);
        m_tMyPlayer.IsObserverPlayer = m_tMyPlayer.aiPlayer = false;
        AddPlayer(m_tMyPlayer);
    }

    public void AddPlayer(NetPlayer player)
    {
        bool hasReturned = leftDuringRound.Remove(player.userVexaKey);
        // perhaps with another golfer
        if (!mdicRoomPlayer.TryAdd(player.userVexaKey, player) && hasReturned) mdicRoomPlayer[player.userVexaKey].SetJoinInfo(player);
        Changes.Mark();
    }

    public void DelPlayer(long key)
    {
        mdicRoomPlayer.Remove(key);
        Changes.Mark();
    }

    /// <summary>The player's results stay on the others' score cards until they leave the round, too.</summary>
    public void DelPlayerAfterRound(long key) => leftDuringRound.Add(key);

    public void DelPlayer(string loginid)
    {
        if (GetPlayerByLoginId(loginid) is { } player) DelPlayer(player.userVexaKey);
    }

    public void DelAllPlayer()
    {
        DissolveParties();
        mdicRoomPlayer.Clear();
        leftDuringRound.Clear();
        Changes.Mark();
    }

    public NetPlayer? GetPlayerByVexaID(long key) => mdicRoomPlayer.GetValueOrDefault(key);

    public NetPlayer? GetPlayerByPlayerIndex(byte index) => Players.FirstOrDefault(player => player.playerIndex == index);

    public NetPlayer? GetPlayerByLoginId(string loginid) => Players.FirstOrDefault(player => player.Name == loginid);

    public string GetPlayerNameByVexaID(long key) => GetPlayerByVexaID(key)?.Name ?? "NULL_PLAYER";

    /// <summary>The participant whose recorded round is watched.</summary>
    public NetPlayer? ReplayPlayer => Players.FirstOrDefault(player => player is NetReplayPlayer);

    public bool IsMyPlayerObserver() => !mdicRoomPlayer.ContainsKey(m_tMyPlayer.userVexaKey);

    /// <summary>The key of the player whom this watcher follows; 0 if this player takes part.</summary>
    public long GetTargetPlayerKey() => IsObserverMode ? ObserverTargetPlayerVexaKey : 0;

    /// <summary>The participant whom a watcher follows.</summary>
    public NetPlayer? GetTargetPlayer() => IsObserverMode ? GetPlayerByVexaID(ObserverTargetPlayerVexaKey) : null;

    public NetPlayer? GetOtherPlayer() => Players.FirstOrDefault(player => player.userVexaKey != m_tMyPlayer.userVexaKey);

    /// <summary>The participant who is neither this player nor the one being watched.</summary>
    public NetPlayer? GetETCPlayer() => Players.FirstOrDefault(player =>
        player.userVexaKey != m_tMyPlayer.userVexaKey && player.userVexaKey != ObserverTargetPlayerVexaKey);

    public string MakePlayerIDLog()
    {
        string players = string.Join(" ID:", Players.Select(player => $"{player.teamName.Text()}({player.userVexaKey})"));
        return $" PlayerList [Count:{PlayerCount}]" + (players.Length == 0 ? "" : $"[ID:{players}") + "]";
    }

    public void Logout() => m_tMyPlayer.Name = "";
}
