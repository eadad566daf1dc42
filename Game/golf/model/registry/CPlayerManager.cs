namespace Plumefrolic;

/// <summary>The golfers of the room: whose turn it is, which ones belong to the player, and the steps that all of them take.</summary>
public static partial class CPlayerManager
{
    static readonly OrderedDictionary<long, CPlayerSet> Sets = [];
    static CPlayerSet? mMySet;
    static CPlayerSet? mCurSet;

    /// <summary>The golfer that currently plays for the local player.</summary>
    public static CPlayer? MyPlayerInstance() => mMySet?.GetActivePlayer();

    /// <summary>The golfer whose turn it is.</summary>
    public static CPlayer? CurPlayerInstance() => mCurSet?.GetActivePlayer();

    public static int MyPlayerCharCount() => mMySet?.Players.Count ?? 0;

    /// <summary>The number of a participant's own golfers in the round.</summary>
    public static int PlayerCharCount(long id) => Sets.GetValueOrDefault(id)?.Players.Count ?? 0;

    /// <summary>All golfers of the local player in the round, including one borrowed from a friend.</summary>
    public static IEnumerable<CPlayer> MyPlayers() => mMySet?.AllPlayers ?? [];

    /// <summary>The same for any participant.</summary>
    public static IEnumerable<CPlayer> GetPlayers(long id) => Sets.GetValueOrDefault(id)?.AllPlayers ?? [];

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

    /// <summary>Gives a golfer the turn or ends it. False if the golfer already has it.</summary>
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

    /// <summary>
    /// The golfer to watch when nobody has the turn: preferably one who is still playing, then a real player, then the local one.
    /// </summary>
    public static CPlayer? SelectWhenNoNextPlayer() => RoomPlayers()
        .OrderBy(player => player.IsHoleOut())
        .ThenBy(player => player.IsAIPlayer())
        .ThenByDescending(player => player.m_bMyPlayer)
        .FirstOrDefault();

    /// <summary>Destroys all golfers and everything that was created for them.</summary>
    public static void DeleteInGamePlayerAll()
    {
        EffectDirector.Instance?.ClearRootEffectMaker(); // otherwise attached effects would be destroyed with them
        foreach (CPlayerSet set in Sets.Values) set.Clear();
        Sets.Clear();
        mMySet = mCurSet = null;
        FindPlayersRoot()?.Destroy();
    }

    public static string MakePlayerIDLog()
    {
        string keys = string.Join(" ID:", RoomPlayers().Select(player => player.mVexaID));
        return $"PlayerList [Count:{Sets.Count}]" + (Sets.Count == 0 ? "" : $"[ID:{keys}]");
    }
}
