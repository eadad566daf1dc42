/*
 * Applies the server's messages about holes and turns to the room, the terrain, the engine and the
 * golfers, and sends the short requests that belong to them. A hole begins with its loading
 * message, whose conditions are saved and put on the terrain before the engine loads it. Progress
 * messages then move the room to its play state, and turn messages go to the golfer that
 * FindGolfer returns for their key. The last message stores the result and, in a match, pays the
 * rewards.
 */
namespace Plumefrolic;

/// <content>Holes and turns of a round.</content>
public sealed partial class CNetwork
{
    /// <summary>Seconds before a match loads its next hole.</summary>
    const float MatchHoleDelay = CConst.MATCH_HOLE_LOADING_DELAY_TIME;

    public SentRequest GAME_REQ_GAME_LOADING() => Send(new sGAME_REQ_GAME_LOADING { percent = 100 });

    public SentRequest GAME_REQ_GAME_HOLE_PLAY() => Send(new sGAME_REQ_GAME_HOLE_PLAY());

    /// <summary>Gives up an online match.</summary>
    public SentRequest GAME_REQ_GAME_DROP_OUT()
    {
        // The packet block is set before the request is handed over, and only while the network
        // can be used. Otherwise it stays as it was, yet Send is still called.
        if (IsPossibleNetwork()) CPlayerManager.MyPlayerInstance()?.SetPacketBlock(true);
        return Send(new sGAME_REQ_GAME_DROP_OUT());
    }

    public SentRequest GAME_REQ_GAME_SHOT_TIMEOVER() => Send(new sGAME_REQ_GAME_SHOT_TIMEOVER());

    void OnGameNotGameHoleLoading(sGAME_NOT_GAME_HOLE_LOADING msg)
    {
        RoundSave.SetHoleLoadingInfo(msg);
        SharedRoundMemory.Save();
        CTerrain terrain = CTerrain.Instance;
        terrain.mHoleCupNumber = msg.envHolecupIndex;
        // Under calm rules the power becomes 0 whatever the server sent, while the direction is
        // still passed on.
        terrain.SetWind(SpecialRules.IsCalm ? 0 : msg.envWindPower, msg.envWindDirection);
        // A continued round also hands over the holes and positions kept in the own player's
        // record. A new one uses the message alone.
        if (RoundSave.IsContinue)
        {
            NetPlayer me = Room.m_tMyPlayer;
            terrain.SetSkillFieldEventSetting(msg.fieldEventPos, msg.fieldEventRange, me.GetSkillFieldEventHole(),
                me.GetSkillFieldEventOffsetHole());
            terrain.SetFieldItemSetting(msg.fieldItemPos, me.GetFieldItemHole(), me.GetFieldItemHolePos());
        }
        else
        {
            terrain.SetSkillFieldEventSetting(msg.fieldEventPos, msg.fieldEventRange);
            terrain.SetFieldItemSetting(msg.fieldItemPos);
        }
        terrain.SetCourseSkillSetting(1);
        Room.mFirstViewPlayer = msg.firstShotUserVexaKey;
        // The message counts holes from 0, the mission from 1: index 4 is passed as hole 5. A solo
        // round gets its mission when its start is answered.
        if (Room.IsShared)
            CaddieMissionManager.Instance.SetCaddieMission(msg.caddieMissionId, msg.holeArrayIndex + 1, msg.caddieMissionRuleId);
        CEngine engine = CEngine.Instance!;
        // Has to be set before either load call below, as neither is given the index.
        engine.m_nRoundingIndex = msg.holeArrayIndex;
        bool hasLastHole = Scene is SceneMainGame; // a player who joins a running match has no last hole to see
        // The first hole loads at once. A later hole of a match waits, but not if the own player
        // has the aiPlayer flag. The early return also skips HoldUntilHoleStarts.
        if (Room.m_GameRuleType == eGAME_RULE.MATCH && msg.holeArrayIndex != 0 && !Room.m_tMyPlayer.aiPlayer && hasLastHole)
        {
            Room.roomState = eROOM_STATE.ROOM_STATE_LOADING;
            engine.LoadNextHoleDelay(MatchHoleDelay);
            return;
        }
        engine.LoadNextHole();
        HoldUntilHoleStarts();
    }

    /// <summary>A level match goes on with one more hole.</summary>
    void OnGameNotExtraTimeHoleInfo(sGAME_NOT_EXTRA_TIME_HOLE_INFO msg)
    {
        Terrain.mCurStage.StartExtraHole();
        (Room.CurGameRule as GameRuleMatch)?.AnnouncedPlayOff = msg;
    }

    void OnGameNotGameLoading(sGAME_NOT_GAME_LOADING msg)
    {
        // At 99 percent a player is still LOADING, at 100 PLAYING. An unknown key changes no
        // player, but 100 percent still moves the room to its play state below.
        if (Room.GetPlayerByVexaID(msg.userVexaKey) is { } participant)
            participant.PlayerConnectingState = msg.percent > 99 ? PlayerConnectState.PLAYING : PlayerConnectState.LOADING;
        FindConnectionMarks(msg.userVexaKey)?.ShowLoadingUI(msg.percent);
        if (msg.percent == 100) Room.roomState = eROOM_STATE.ROOM_STATE_PLAY;
    }

    void OnGameAnsGameHolePlay(sGAME_ANS_GAME_HOLE_PLAY msg)
    {
        // An error drops the queued steps. Success needs no work here, since the start of the hole
        // is a message of its own.
        if (msg.err != 0) mSeqProcess.Clear();
    }

    /// <summary>The scene starts the hole. If it is still paused, the message is queued again for later.</summary>
    void OnGameNotGameHolePlay(sGAME_NOT_GAME_HOLE_PLAY msg)
    {
        if (GameEngine.SkipPause()) PushFrontRcvPacket(msg);
    }

    /// <summary>A player has handed the current shot to another golfer of the deck.</summary>
    void OnGameNotShotTag(sGAME_NOT_SHOT_TAG msg) => Room.GetPlayerByVexaID(msg.tagPlayer)?.SetTagChange(msg.deckSlot);

    void OnGameNotGameNextPlayer(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        if (FindGolfer(msg.nextShotPlayerVexaKey) is not { } golfer) return;
        // While the own golfer is continuing a round, the next turn message counts as the start of
        // a turn, whoever's turn it is. The flag is changed before the golfer receives the
        // message.
        if (!Room.IsReplayMode && CPlayerManager.MyPlayerInstance() is { } ownGolfer && ownGolfer.IsContinue() && !msg.isTurnStart)
        {
            msg.isTurnStart = true;
            ownGolfer.InitContinue(false);
        }
        golfer.GAME_NOT_GAME_NEXT_PLAYER(msg);
    }

    /// <summary>The members of a party go to their next balls.</summary>
    void OnGameNotGameNextPlayers(sGAME_NOT_GAME_NEXT_PLAYERS msg)
    {
        (Room.CurGameRule as GameRuleSwitchMatch)?.ProcessNextPlayers(msg);
        // Each entry becomes a message for one player and takes the usual path, so unknown golfers
        // are skipped one by one. The switch match rule has already seen the whole list by then.
        foreach (NEXT_PLAYER next in msg.nextPlayers)
            OnGameNotGameNextPlayer(new sGAME_NOT_GAME_NEXT_PLAYER
            {
                nextShotPlayerVexaKey = next.nextShotPlayerVexaKey, shotStartTime = next.shotStartTime,
                isOrderTurn = next.isOrderTurn, isTurnStart = next.isTurnStart, ballIndex = next.ballIndex,
            });
    }

    void OnGameNotGameShotMotionEnd(sGAME_NOT_GAME_SHOT_MOTION_END msg) =>
        (Room.CurGameRule as GameRuleSwitchMatch)?.ProcessShotMotionEnd(msg);

    /// <summary>
    /// The key gives the participant, whose character type and friend flag then pick the golfer.
    /// The result is null if the key isn't in the room, so callers must check it.
    /// </summary>
    static CPlayer? FindGolfer(long key) => Room.GetPlayerByVexaID(key) is { } participant
        ? CPlayerManager.GetRoomPlayerByVexaID(key, participant.CharType, participant.IsFriendChar())
        : null;

    void OnGameNotGameShotTimeover(sGAME_NOT_GAME_SHOT_TIMEOVER msg) =>
        FindGolfer(msg.timeOverPlayerVexaKey)?.GAME_NOT_GAME_SHOT_TIMEOVER(msg.ballIndex);

    void OnGameNotGameDoublepar(sGAME_NOT_GAME_DOUBLEPAR msg)
    {
        if (FindGolfer(msg.doubleParUserVexaKey) is not { } golfer) return;
        // The party's score uses the ball index that the golfer has before being told of the
        // double par below. Without a party only the scoring is skipped.
        golfer.GetNetPlayer()?.mParty?.ScoreDoublePar(golfer.m_nShotBallIndex);
        golfer.GAME_NOT_GAME_SHOT_DOUBLEPAR();
    }

    /// <summary>The scene shows the result.</summary>
    void OnGameNotGameHoleResult(sGAME_NOT_GAME_HOLE_RESULT msg) { }

    /// <summary>A shared round is over. The scene shows the result; rewards for a hole in one are added here.</summary>
    void OnGameNotGameResult(sGAME_NOT_GAME_RESULT msg)
    {
        Matches.SetServerResultData(msg);
        if (Room.m_GameRuleType != eGAME_RULE.MATCH) return;
        // If the own player gave up, the streak counts GIVEUP instead of the server's result.
        // Observers and unranked matches leave it alone.
        if (Room.IsRankedMatch && !Room.IsObserverMode)
            MatchModeManager.UpdateLosingStreak(Matches.giveUpPlayerVexaKey == Login.playerID ? eRESULT.GIVEUP : msg.gameResult);
        foreach (List<ITEM_INFO> rewards in msg.holeInOneRewards) Items.setServerRewardInfo(rewards, isMoneyEffect: false);
    }
}
