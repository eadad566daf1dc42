using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// Runs a round by one set of rules. The steps of the round arrive as events under the name "GameRule" and call the methods below, which
/// derived classes override as needed.
/// </summary>
public abstract partial class GameRuleBase
{
    readonly Dictionary<EVENT_GAME_PROCESS, Action> eventProcessCallbackContainer = [];

    /// <summary>Whether the rule ends the round with this hole, even if the stage has more.</summary>
    public virtual bool EndsRoundEarly => false;

    /// <summary>
    /// Handles the events for the steps of the round. An event with the name of another method calls that one instead.
    /// </summary>
    public void OnEvent(string eventID, MessageParam[] msgParams)
    {
        if (!EnumNames.GetMembers(typeof(EVENT_GAME_PROCESS)).TryGetValue(eventID, out object? value)) return;
        var step = (EVENT_GAME_PROCESS)value;
        T Value<T>(int index) => (T)Convert.ChangeType(msgParams[index].m_ParamObject!, typeof(T));
        switch (step)
        {
            case EVENT_GAME_PROCESS.START_GAME: OnStartGame(); break;
            case EVENT_GAME_PROCESS.ENTER_HOLE_LOADING: OnEnterHoleLoading(); break;
            case EVENT_GAME_PROCESS.EXIT_HOLE_LOADING: OnExitHoleLoading(); break;
            case EVENT_GAME_PROCESS.INIT_SCENE_PLAYER: OnInitScenePlayer(Value<byte>(0)); break;
            case EVENT_GAME_PROCESS.INIT_SCENE_UI: OnInitSceneUI(); break;
            case EVENT_GAME_PROCESS.INIT_COURSE: OnInitCourse(); break;
            case EVENT_GAME_PROCESS.INIT_HOLE when msgParams.Length > 0: OnInitHole(Value<byte>(0)); break;
            case EVENT_GAME_PROCESS.INIT_FINISH: OnInitFinish(Value<byte>(0)); break;
            case EVENT_GAME_PROCESS.NEXT_SHOT when msgParams.Length >= 5:
                OnNextShot(
                    new(Value<long>(0), Value<byte>(1), Value<byte>(2)) { IsMulligan = Value<bool>(3), IsTagChange = Value<bool>(4) });
                break;
            case EVENT_GAME_PROCESS.EXIT_HOLE: OnExitHole(); break;
            case EVENT_GAME_PROCESS.END_GAME: OnEndGame(); break;
            default: return;
        }
        eventProcessCallbackContainer.GetValueOrDefault(step)?.Invoke();
        if (step == EVENT_GAME_PROCESS.END_GAME) RemoveAllProcessCallback();
    }

    /// <summary>Adds a callback that runs whenever this round has completed a step.</summary>
    public void AddProcessCallback(EVENT_GAME_PROCESS step, Action callback) =>
        eventProcessCallbackContainer[step] = eventProcessCallbackContainer.GetValueOrDefault(step) + callback;

    public void RemoveProcessCallback(EVENT_GAME_PROCESS step, Action callback)
    {
        if (eventProcessCallbackContainer.GetValueOrDefault(step) - callback is { } rest) eventProcessCallbackContainer[step] = rest;
        else eventProcessCallbackContainer.Remove(step);
    }

    public void RemoveAllProcessCallback() => eventProcessCallbackContainer.Clear();

    protected virtual void OnStartGame()
    {
        Matches.giveUpPlayerVexaKey = null; // every kind of result reads it
        Matches.SetServerResultData(null);
        Matches.ClearPendingRewards();
        BoosterDataManager.Instance.SetRewardInfo([]); // not every round receives a list of bonuses
        Room.Host.OpenRound(this);
    }

    protected virtual void OnEnterHoleLoading() => SeekRecordings();

    protected virtual void OnExitHoleLoading() => SetNpcHoleExit();

    protected virtual void OnInitScenePlayer(byte holeIndex) { }

    /// <summary>Opens the in-round screen for this rule, once a round.</summary>
    protected virtual void OnInitSceneUI()
    {
        if (Hud is not null || UIWindowManager.Instance is not { } windows) return;
        var data = new Metadata { { "inGameMenu", true }, { "GameRule", GetType() }, { "myPlayer", CPlayerManager.MyPlayerInstance() } };
        windows.ShowMenu(PathData.UI_PREFAB_PATH, "UI_InGame", data);
    }

    protected virtual void OnInitCourse() { }

    protected virtual void OnInitHole(byte holeIndex)
    {
        if (!SingleRoundingSave.Instance.IsContinue) SpecialRules.ResetSpecialRuleState(eSPECIAL_RULE_TIMING.HOLE);
        Room.Host.PlaceGolfers();
        SetNpcScore();
        Hud?.OnInitHole(holeIndex);
    }

    /// <summary>Automatic play stays on from hole to hole.</summary>
    protected virtual void OnInitFinish(byte holeIndex)
    {
        if (Room.IsAutoPlayAble && Room.IsAutoPlayMode && CPlayerManager.MyPlayerInstance() is { } golfer)
            golfer.AutoPlayer.IsAutoPlaying = true;
        Hud?.OnInitFinish(holeIndex);
    }

    protected virtual void OnNextShot(NextShot next) { }

    /// <summary>Ends the hole for every golfer in the room, and gives the turn back to the one who had it.</summary>
    protected virtual void OnExitHole()
    {
        Hud?.OnExitHole();
        foreach (NetPlayer player in Room.Players)
        {
            int turn = player.TurnIndex;
            ForEachGolfer(player, static golfer => golfer.OnExitHole());
            player.TurnIndex = turn;
        }
    }

    /// <summary>The golfers of a participant's play deck, in turn order.</summary>
    public static void ForEachGolfer(NetPlayer player, Action<CPlayer> act)
    {
        IReadOnlyList<PLAY_DECK_INFO> deck = player.GetPlayDeckInfo();
        for (int i = 0; i < deck.Count; i++)
            if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, deck[i].charType, player.isFriendCharDeckIndex(i)) is { } golfer)
                act(golfer);
    }

    public virtual void Update(float fDeltaTime) => UpdateAI(fDeltaTime);

    /// <summary>Called when the player's own ball has stopped and the server has been informed.</summary>
    /// <param name="isOrdered">Whether the server has given this turn, and will also give the next one.</param>
    public virtual void OnOwnShotShown(CPlayer golfer, bool isOrdered) { }

    /// <summary>Called when a golfer whom the player is watching has finished the hole.</summary>
    public virtual void OnWatchedGolferFinished(CPlayer golfer) { }

    /// <summary>Moves the view to another golfer, because the player has nothing to play on this hole.</summary>
    public virtual void WatchOthers() { }

    /// <summary>Whether the view goes to the golfer that plays next.</summary>
    public virtual bool CheckChangePlayer(sGAME_NOT_GAME_NEXT_PLAYER msg) => true;

    /// <summary>A borrowed golfer is returned after the game.</summary>
    protected virtual void OnEndGame() => Golfers.ResetSelectedFriendCharacter();

    /// <summary>The player's final place; empty if no hole was finished.</summary>
    public virtual sGAME_NOT_GAME_RESULT MakeGameResult()
    {
        var result = new sGAME_NOT_GAME_RESULT();
        NetPlayerMy me = Room.m_tMyPlayer;
        IReadOnlyList<Record> holes = me.mRoundingRecords.mRecords.HoleRecordsList;
        result.playHoleCnt = (byte)holes.Count;
        foreach ((HOLE_SCORE_INFO entry, Record hole) in result.holeScores.Zip(holes)) entry.score = hole.mScore;
        if (me.mRoundingRecords.mRecords.GetLastHoleRecord() is not null) result.gameResult = (eRESULT)Room.GetPlayerRank(me.userVexaKey);
        return result;
    }

    public virtual bool IsEnableInGameFunction(INGAME_FUNCTION_LIMIT func) => true;

    /// <param name="parameters">The game's result, and the server's answer where there is one.</param>
    public virtual void StartAwardCeremony(MessageParam[] parameters)
    {
        eRESULT result = (parameters[0].m_ParamObject as sGAME_NOT_GAME_RESULT)?.gameResult ?? eRESULT.WINNER;
        if (!IsLevelMatch(result)) SoundManager.Instance?.PlayBGMForMenuAndCourse(IsLost(result) ? "INGAME_LOSE" : "INGAME_WIN", false);
    }

    /// <summary>Called when the camera has reached the podium.</summary>
    public void StartAwardPodium(MessageParam[] parameters) => (CSceneMgr.Instance.CurrentScene as SceneMainGame)?.StartAwardCeremony();

    static bool IsLevelMatch(eRESULT result) => Room.m_GameRuleType == eGAME_RULE.MATCH && result is not (eRESULT.WINNER or eRESULT.LOSE);

    /// <summary>With many players, the first three places count as wins.</summary>
    static bool IsLost(eRESULT result) => Room.m_GameRuleType switch
    {
        eGAME_RULE.MATCH => result == eRESULT.LOSE,
        eGAME_RULE.SWITCH_MATCH => result is not (eRESULT.WINNER or eRESULT.DRAW),
        _ => Room.IsMultiStrokeRule && result > eRESULT.THIRD_,
    };

    /// <summary>Adds the opponents that this device controls.</summary>
    public virtual void AddComputerOpponents() => AddRecordedOpponents();
}
