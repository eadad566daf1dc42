namespace Plumefrolic;

/// <summary>The golfers of the room: whose turn it is, which are the player's own, and the steps that all of them take.</summary>
public static partial class CPlayerManager
{
    static readonly OrderedDictionary<long, CPlayerSet> Sets = [];
    static CPlayerSet? mMySet;
    static CPlayerSet? mCurSet;

    /// <summary>The golfer that plays for this device's player now.</summary>
    public static CPlayer? MyPlayerInstance() => mMySet?.GetActivePlayer();

    /// <summary>The golfer whose turn it is.</summary>
    public static CPlayer? CurPlayerInstance() => mCurSet?.GetActivePlayer();

    public static int MyPlayerCharCount() => mMySet?.Players.Count ?? 0;

    /// <summary>How many golfers of his own a participant has in the round.</summary>
    public static int PlayerCharCount(long id) => Sets.GetValueOrDefault(id)?.Players.Count ?? 0;

    /// <summary>Everybody who plays for the player in the round, a friend's golfer too.</summary>
    public static IEnumerable<CPlayer> MyPlayers() => mMySet?.Everybody ?? [];

    /// <summary>The same for any participant.</summary>
    public static IEnumerable<CPlayer> PlayersOf(long id) => Sets.GetValueOrDefault(id)?.Everybody ?? [];

    public static bool IsMyTurn() => mCurSet is not null && ReferenceEquals(mCurSet, mMySet);

    /// <summary>The active golfer of each participant.</summary>
    public static IEnumerable<CPlayer> RoomPlayers()
    {
        foreach (CPlayerSet set in Sets.Values)
            if (set.GetActivePlayer() is { } player) yield return player;
    }

    public static CPlayer? GetRoomPlayerByVexaID(long id) => Sets.GetValueOrDefault(id)?.GetActivePlayer();

    public static CPlayer? GetRoomPlayerByVexaID(long id, eCHAR_TYPE type, bool isFriendChar) =>
        Sets.GetValueOrDefault(id) is not { } set ? null : isFriendChar ? set.FriendCharPlayer : set.GetPlayer(GetModelType(type));

    public static CPlayer? GetOtherRoomPlayer() =>
        Room.GetOtherPlayer() is { } other ? GetRoomPlayerByVexaID(other.userVexaKey) : null;

    static void Add(CPlayer player, bool isFriend)
    {
        if (!Sets.TryGetValue(player.mVexaID, out CPlayerSet? set)) Sets[player.mVexaID] = set = new CPlayerSet();
        if (isFriend) set.AddFriendCharacter(player);
        else set.Add(player);
        if (player.m_bMyPlayer) mMySet = set;
    }

    /// <summary>Gives a golfer the turn, or takes it away. False if it has it already.</summary>
    public static bool SetActive(CPlayer? nextplayer, bool active)
    {
        if (nextplayer is null) return false;
        if (!active)
        {
            nextplayer.SetMain(false);
            return true;
        }
        CPlayer? current = CurPlayerInstance();
        if (ReferenceEquals(current, nextplayer) && nextplayer.m_bMain) return false;
        current?.SetMain(false);
        if (!Sets.TryGetValue(nextplayer.mVexaID, out CPlayerSet? set)) return true;
        mCurSet = set;
        if (nextplayer.m_bFriendChar) set.ActiveFriendPlayer();
        else set.ActivePlayer(nextplayer.mCharType);
        if (UIWindowManager.Instance?.InGame?.UIInGameCharacterSequance is { IsActive: true } order) order.SetData();
        return true;
    }

    public static bool SetActive(long uniqueid, eCHAR_TYPE type, bool active, bool isFriend) =>
        SetActive(GetRoomPlayerByVexaID(uniqueid, type, isFriend), active);

    public static void SetCurrentCharType(long vexaKey, eCHAR_TYPE charType) =>
        Sets.GetValueOrDefault(vexaKey)?.SetCurrentCharType(charType);

    /// <summary>Whom to watch when nobody says whose turn it is: somebody who still plays, rather a person, rather oneself.</summary>
    public static CPlayer? SelectWhenNoNextPlayer() => RoomPlayers()
        .OrderBy(player => player.IsHoleOut())
        .ThenBy(player => player.IsAIPlayer())
        .ThenByDescending(player => player.m_bMyPlayer)
        .FirstOrDefault();

    /// <summary>Ends all golfers with everything that was made for them.</summary>
    public static void DeleteInGamePlayerAll()
    {
        EffectDirector.Instance?.ClearRootEffectMaker(); // effects that hang on them would go, too
        foreach (CPlayerSet set in Sets.Values) set.Clear();
        Sets.Clear();
        mMySet = mCurSet = null;
        FindStages()?.Destroy();
    }

    public static string MakePlayerIDLog()
    {
        string keys = string.Join(" ID:", RoomPlayers().Select(player => player.mVexaID));
        return $"PlayerList [Count:{Sets.Count}]" + (Sets.Count == 0 ? "" : $"[ID:{keys}]");
    }
}
