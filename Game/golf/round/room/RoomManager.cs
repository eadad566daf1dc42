namespace Plumefrolic;

/// <summary>
/// The room of the current game: who plays, in which mode and under which rule. It lives as long as the program and is cleared
/// between games. It says what kind of game is running.
/// </summary>
public sealed partial class RoomManager : Singleton<RoomManager>
{
    readonly Dictionary<int, NetParty> mdicRoomParty = [];
    readonly OrderedDictionary<long, NetPlayer> mdicRoomPlayer = [];
    OnlineHost server = new();
    eNETWORK_TYPE mNetworkType;

    public long mFirstViewPlayer;
    public eCHAR_TYPE mFirstViewPlayerCharType = eCHAR_TYPE.NONE;
    public eROOM_STATE roomState = eROOM_STATE.ROOM_STATE_WAIT;
    public eGAME_RULE m_GameRuleType;

    public readonly NetPlayerMy m_tMyPlayer = new();

    public GameRuleBase? CurGameRule { get; private set; }

    LocalHost localHost = new();

    /// <summary>The host of the current round.</summary>
    public RoundHost Host => IsMultiGame ? server : localHost;

    public eMULTI_GAME_MODE MultiGameMode { get; set; }

    public eSINGLE_GAME_MODE SingleGameMode { get; set; }

    /// <summary>Going online ends the single mode; the last online mode survives an offline game.</summary>
    public eNETWORK_TYPE NetworkType
    {
        get => mNetworkType;
        set
        {
            mNetworkType = value;
            if (value == eNETWORK_TYPE.MULTI) SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_NONE;
        }
    }

    public bool IsGameTipMode { get; set; }

    public bool IsBuiltInTutorialMode { get; set; }

    public bool IsObserverMode { get; set; }

    public long ObserverTargetPlayerVexaKey { get; set; }

    /// <summary>
    /// The player whom this watcher wants to follow. <see cref="ObserverTargetPlayerVexaKey"/> changes only once the server has confirmed
    /// it.
    /// </summary>
    public long ObserverCurrentPlayerVexaKey { get; set; }

    public float ObserverChangeTime { get; set; }

    public byte ObserverUserCount { get; set; }

    public bool IsRoomBreak { get; set; }

    public string PlayMovie { get; set; } = "";

    /// <summary>Creates the rule and the object that runs the round on this device, and subscribes both to the round's events.</summary>
    /// <param name="cutScore">The score that a hole-cut rule still accepts.</param>
    public void SetGameRule(eGAME_RULE rule, eSCORE cutScore = eSCORE.SCORE_NONE)
    {
        RemoveRule();
        m_GameRuleType = rule;
        CurGameRule = GameRules.Create(rule, cutScore);
        server = new OnlineHost();
        localHost = CurGameRule is GameRuleMatch ? new MatchReferee() : new LocalHost();
        MessageQueue.RegisterHandler("GameRule", CurGameRule);
        MessageQueue.RegisterHandler("GameRule", localHost);
    }

    void RemoveRule()
    {
        if (CurGameRule is null) return;
        MessageQueue.UnRegisterHandler("GameRule", CurGameRule);
        MessageQueue.UnRegisterHandler("GameRule", localHost);
        (CurGameRule, localHost) = (null, new LocalHost());
    }

    public void Update(float deltatime) => CurGameRule?.Update(deltatime);

    /// <summary>Ends a game and empties the room.</summary>
    public void Reset()
    {
        EndGame(clearRecords: false);
        DelAllPlayer();
        mRoomMasterID = 0;
    }

    /// <summary>Ends a game whose players return to the same room, and removes those who have left.</summary>
    public void ResetBeforeReturnRoom()
    {
        EndGame(clearRecords: true);
        foreach (long key in leftDuringRound) DelPlayer(key);
        leftDuringRound.Clear();
        foreach (NetPlayer player in Players) player.IsObserverPlayer = false; // this game's watchers play the next one
    }

    void EndGame(bool clearRecords)
    {
        RemoveRule();
        if (IsShared) SpecialRules.ResetSpecialRule(); // they belonged to the room
        foreach (NetPlayer player in mdicRoomPlayer.Values)
        {
            player.Clear();
            if (clearRecords) player.mRoundingRecords.Clear();
        }
        DissolveParties();
        mlstGameRank.Clear();
        IsRoomBreak = IsGameTipMode = IsBuiltInTutorialMode = false;
        ObserverUserCount = 0;
        roomState = eROOM_STATE.ROOM_STATE_WAIT;
    }
}
