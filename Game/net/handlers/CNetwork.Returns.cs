/*
 * Brings the player back into a round of several players that is still running. TakeUpRound
 * rebuilds the room from one answer: it admits the participants, writes down their finished holes
 * and last ball positions, and starts the engine. It then queues messages of its own, so that the
 * current hole is loaded by the same handlers as in a normal round. Until the server answers
 * GAME_REQ_AI_CHANGE, the player's golfer counts as computer-played, except for a watcher.
 */
using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// Rounds of several players that have gone on without this one. The server tells how everything stands; from there the usual road leads to
/// the hole that is played.
/// </content>
public sealed partial class CNetwork
{
    /// <summary>
    /// The value of extraTimeHoleStartPos in a round without extra time.
    /// </summary>
    const byte NoPlayOff = 255;

    public void GAME_REQ_CONTINUE_MULTI_GAME(int roomIndex) => Send(new sGAME_REQ_CONTINUE_MULTI_GAME { roomIdx = roomIndex });

    void OnGameAnsRoomWaitplayerjoin(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        if (msg.err == 0) TakeUpRound(msg);
    }

    void TakeUpRound(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        eMULTI_GAME_MODE mode = Room.MultiGameMode = msg.roomInfo.mode;
        bool isMatch = mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH;
        if (isMatch) Friendly.FriendlyMatchState = eFRIENDLY_MATCH_STATE.PLAY;
        else if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY) Friendly.MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.PLAY;
        ChannelType = isMatch ? eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE : eCHANNEL_TYPE.FRIENDLY_MODE;
        Friendly.JoinRoomIndex = Room.IsObserverMode ? (ushort)0 : msg.roomInfo.index; // where the round leads back to
        InGameSpecialRuleManager rules = InGameSpecialRuleManager.Instance;
        // Copied into an array before the rules are reset, and added again afterwards.
        InGameSpecialRuleData[] told = Room.IsObserverMode ? [] : [.. rules.CurrentSpecialRuleInfos]; // they came just before
        Room.Reset();
        rules.ResetSpecialRule();
        foreach (InGameSpecialRuleData rule in told) rules.AddSetSpecialRule(rule);
        Room.AddMyPlayer();
        RoundSave.InitSaveData();
        Room.m_tMyPlayer.IsObserverPlayer = Room.IsObserverMode;
        // False sorts before true, so the target player comes first and the others keep their
        // order: with B as target, A, B, C becomes B, A, C. Entries beyond playerCount are
        // ignored.
        JOIN_INFO[] present = [.. msg.joinInfo.Take(msg.gameHistory.playerCount).OrderBy(static info => info.userVexaKey != Room.GetTargetPlayerKey())];
        foreach (JOIN_INFO info in present) Admit(info);
        // Only possible after all are admitted, because TakeUp finds the players by their keys and
        // skips unknown ones.
        for (int i = 0; i < msg.gameHistory.playerCount; i++) TakeUp(msg.gameHistory.gameHistory[i], msg.holeArrayIndex);
        CEngine engine = CEngine.Instance!;
        // Every mode that is not named here, friendly matches included, is played by the match
        // rule.
        engine.StartGame(mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB or eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => eGAME_RULE.MULTI_STROKE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eGAME_RULE.SWITCH_MATCH,
            _ => eGAME_RULE.MATCH,
        }, eNETWORK_TYPE.MULTI, isPracticemode: false);
        Room.roomState = msg.gameHistory.roomState;
        Room.SortRank();
        CTerrain.Instance.StartStageInMultiPlay(msg.roomInfo);
        Room.ResizeMatchNeedDeck();
        engine.m_nRoundingIndex = msg.holeArrayIndex;
        Room.m_tMyPlayer.aiPlayer = !Room.IsObserverMode; // until the golfer stands at its ball again
        PushFrontRcvPacket(new sGAME_NOT_GAME_HOLE_LOADING
        {
            holeArrayIndex = msg.holeArrayIndex, firstShotUserVexaKey = msg.gameHistory.turnUniqueId, envWindPower = msg.envWindPower,
            envWindDirection = msg.envWindDirection, envHolecupIndex = msg.envHolecupIndex, fieldEventPos = msg.fieldEventPos,
            fieldEventRange = msg.fieldEventRange, fieldItemPos = eFIELD_ITEM_POS.MAX,
        });
        // Pushed to the front after the loading message, and therefore handled before it.
        if (msg.extraTimeHoleStartPos != NoPlayOff)
            PushFrontRcvPacket(new sGAME_NOT_EXTRA_TIME_HOLE_INFO { extraTimeStartShotPos = msg.extraTimeHoleStartPos });
    }

    static void Admit(JOIN_INFO info)
    {
        // The player's own entry already exists from AddMyPlayer and is only filled in. Others are
        // created; one that is played by the computer is shown as disconnected.
        if (IsMe(info.userVexaKey)) Room.m_tMyPlayer.SetJoinInfo(info);
        else Room.AddPlayer(new NetPlayer(info) { PlayerConnectingState = info.aiPlayer ? PlayerConnectState.DISCONNECTED : PlayerConnectState.PLAYING });
        if (info.roomMaster) Room.SetMaster(info.userVexaKey);
    }

    /// <summary>Writes down what a participant has played: the finished holes, and where the ball lies now.</summary>
    static void TakeUp(GAMEHISTORY_INFO told, byte holeIndex)
    {
        if (Room.GetPlayerByVexaID(told.userVexaKey) is not { } player) return;
        Records records = player.mRoundingRecords.mRecords;
        player.IsPenaltyStroke = told.lastShotType == eSHOT_TYPE.TIMEOVER;
        // The smaller number wins, so a count above the array's length can't read past its end.
        for (int i = 0; i < Math.Min(told.historyCount, told.historyInfo.Length); i++)
        {
            // The score is relative to par, so par is shots minus score: 5 shots with a score of 1
            // give par 4, and 3 shots with -1 also give 4.
            GAMEHISTORY_INFO._DATA hole = told.historyInfo[i];
            records.PushHoleRecord(new Record
            {
                mHole = (byte)(i + 1), mHoleResult = (eRESULT)hole.holeResult, mScore = hole.score, mShotCount = hole.shot,
                mPar = (byte)(hole.shot - hole.score), mBirdPoint = hole.birdPoint, mHoleOut = true,
            });
        }
        // Without a shot on the current hole there is no ball position to restore.
        if (told.shotCount == 0) return;
        var place = new Vector3(told.posX, told.posY, told.posZ);
        var last = new ShotRecord { mHole = (byte)(holeIndex + 1), mShotCount = told.shotCount, mHoleOut = told.mapTile == (byte)eTERRAIN_TYPE.HOLE };
        // A position of exactly zero counts as none and becomes INVALID_POSITION.
        last.CurBallPos = last.PreBallPos = place == Vector3.Zero ? CTerrain.INVALID_POSITION : place;
        records.PushShotRecord(last);
    }

    /// <summary>The golfer is the player's again.</summary>
    public void GAME_REQ_AI_CHANGE() => Send(new sGAME_REQ_AI_CHANGE());

    /// <summary>
    /// Ends the state that TakeUpRound began.
    /// </summary>
    void OnGameAnsAiChange(sGAME_ANS_AI_CHANGE msg) => Room.m_tMyPlayer.aiPlayer = false;

    /// <summary>Somebody has had enough of the match.</summary>
    void OnGameNotGameDropOut(sGAME_NOT_GAME_DROP_OUT msg)
    {
        (Scene as SceneMainGame)?.SetMatchGiveUp();
        MatchModeManager.Instance.giveUpPlayerVexaKey = msg.playerVexaKey;
    }
}
