namespace Plumefrolic;

/// <summary>The golfers of one participant: one per character, and possibly a borrowed one. One of them is active.</summary>
public sealed class CPlayerSet
{
    readonly OrderedDictionary<eCHAR_TYPE, CPlayer> mdicPlayer = [];
    eCHAR_TYPE mCurType = eCHAR_TYPE.NONE;
    bool isFriendActive;

    public CPlayer? FriendCharPlayer { get; private set; }

    public OrderedDictionary<eCHAR_TYPE, CPlayer>.ValueCollection Players => mdicPlayer.Values;

    /// <summary>Includes the borrowed golfer.</summary>
    public IEnumerable<CPlayer> AllPlayers => FriendCharPlayer is { } guest ? [.. Players, guest] : Players;

    public void Add(CPlayer player)
    {
        if (mdicPlayer.Count == 0) mCurType = player.mCharType;
        mdicPlayer[player.mCharType] = player;
    }

    public void AddFriendCharacter(CPlayer player) => FriendCharPlayer = player;

    public CPlayer? GetActivePlayer() => isFriendActive && FriendCharPlayer is not null ? FriendCharPlayer : GetPlayer(mCurType);

    public CPlayer? GetPlayer(eCHAR_TYPE type) => mdicPlayer.GetValueOrDefault(type);

    /// <summary>Makes a character the current one without showing it.</summary>
    public void SetCurrentCharType(eCHAR_TYPE type)
    {
        if (!mdicPlayer.ContainsKey(type)) return;
        foreach (CPlayer player in Players) player.SetMain(false);
        mCurType = type;
    }

    public CPlayer? ActivePlayer(eCHAR_TYPE type)
    {
        isFriendActive = false;
        foreach (CPlayer player in Players)
            if (player.mCharType != type) player.SetMain(false);
        if (GetPlayer(type) is not { } chosen) return null;
        mCurType = type;
        FriendCharPlayer?.SetMain(false);
        chosen.SetMain(true);
        return chosen;
    }

    public CPlayer? ActiveFriendPlayer()
    {
        isFriendActive = true;
        if (FriendCharPlayer is null) return null;
        foreach (CPlayer player in Players) player.SetMain(false);
        FriendCharPlayer.SetMain(true);
        return FriendCharPlayer;
    }

    public void Clear()
    {
        foreach (CPlayer player in Players)
            if (player.m_bMain) player.SetMain(false);
        if (FriendCharPlayer is { m_bMain: true } friend) friend.SetMain(false);
        mdicPlayer.Clear();
        FriendCharPlayer = null;
    }
}
