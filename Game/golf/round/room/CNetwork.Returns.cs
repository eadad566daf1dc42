/*
 * Rebuilds a running multiplayer round from one server answer, and handles a golfer's return to
 * manual control and a player's giving up. ResumeRound sets the mode, fills the room with
 * participants and parties, restores their records, starts the engine and finally queues a hole
 * message made from the answer. The overloads of RestoreProgress share the work: one takes a
 * participant's history and calls those for consumables and party members, another takes the
 * PLAYER_FORM. The histories must come first, because the forms correct hole records that the
 * histories have created.
 */
using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// Rejoins a running round of several players. The server sends the current state; the hole in play then loads in the usual way.
/// </content>
public sealed partial class CNetwork
{
    /// <summary>
    /// ResumeRound queues no play-off message for this value. It differs from 0, which means a
    /// play-off without skipped strokes.
    /// </summary>
    const byte NoPlayOff = 255;

    public SentRequest GAME_REQ_CONTINUE_MULTI_GAME(int roomIndex) => Send(new sGAME_REQ_CONTINUE_MULTI_GAME { roomIdx = roomIndex });

    void OnGameAnsRoomWaitplayerjoin(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        if (msg.err == 0) ResumeRound(msg);
    }

    /// <summary>
    /// The order matters: parties are formed from the participants, and records go either to a
    /// player or to a party's ball, so the parties must exist before any progress is restored.
    /// </summary>
    void ResumeRound(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        eMULTI_GAME_MODE mode = Room.MultiGameMode = msg.roomInfo.mode;
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH)
            (FriendlyMatches.FriendlyMatchState, FriendlyMatches.FriendlyMatchOption.useItem) = (eFRIENDLY_MATCH_STATE.PLAY,
                msg.roomInfo.usableSpend);
        else if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY)
        {
            (FriendlyMatches.MultiFriendlyMatchState, FriendlyMatches.MultiFriendlyMatchOption.useItem) =
                (eFRIENDLY_MATCH_STATE.PLAY, msg.roomInfo.usableSpend);
            FriendlyMatches.MultiFriendlyMatchOption.windSpeed = RoomWind.GetKind(msg.envWindPower);
        }
        ChannelType = mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB => eCHANNEL_TYPE.CLUB_MODE,
            _ => eCHANNEL_TYPE.FRIENDLY_MODE,
        };
        FriendlyMatches.JoinRoomIndex = Room.IsObserverMode ? (ushort)0 : msg.roomInfo.index; // the room to return to after the round
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB)
            (War.m_nJoinRoomIndex, War.StageID) = (FriendlyMatches.JoinRoomIndex, msg.roomInfo.stageIdx);
        InGameSpecialRuleManager rules = SpecialRules;
        // Copied into an array, so that resetting the manager below can't empty the list that is
        // then added again.
        InGameSpecialRuleData[] announcedRules = [.. rules.CurrentSpecialRuleInfos]; // arrived just before this message
        IReadOnlyList<AbilityData> clanAbilities = InGameDataManager.Instance.ClubAbilities; // likewise the bonuses of the clan
        Room.Reset();
        Room.OpeningTime = msg.roomInfo.roomCreateTime.ToDateTime();
        PlayQuests.ResetLocalData();
        rules.ResetSpecialRule();
        foreach (InGameSpecialRuleData rule in announcedRules) rules.AddSetSpecialRule(rule);
        Room.AddMyPlayer();
        RoundSave.InitSaveData();
        ResetPing();
        Room.m_tMyPlayer.IsObserverPlayer = Room.IsObserverMode;
        if (Room.IsObserverMode) Room.m_tMyPlayer.playerIndex = byte.MaxValue; // otherwise data on a player would be taken for this one's
        // The key is false for the target player, and false sorts before true, so that player is
        // added first. The others keep their order: with keys 5, 7 and 9 and target 7, the result
        // is 7, 5, 9.
        JOIN_INFO[] participants =
            [.. msg.joinInfo.Take(msg.gameHistory.playerCount).OrderBy(static info => info.userVexaKey != Room.GetTargetPlayerKey())];
        foreach (JOIN_INFO info in participants) AddParticipant(info);
        Room.SetParty();
        byte par = (byte)CCourseData.Instance.GetHolePar((uint)msg.roomInfo.courseHoleIds.ElementAtOrDefault(msg.holeArrayIndex));
        for (int i = 0; i < msg.gameHistory.playerCount; i++)
            RestoreProgress(msg.gameHistory, msg.gameHistory.gameHistory[i], ((byte)(msg.holeArrayIndex + 1), par));
        msg.forms.ForEach(RestoreProgress);
        if (Room.GetParty(isMyParty: true) is { } own && Room.GetParty(isMyParty: false) is { } other) NetParty.UpdateStandings(own, other);
        CEngine engine = CEngine.Instance!;
        eGAME_RULE gameRule = mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB or eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => eGAME_RULE.MULTI_STROKE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eGAME_RULE.SWITCH_MATCH,
            _ => eGAME_RULE.MATCH,
        };
        engine.StartGame(new(gameRule, eNETWORK_TYPE.MULTI));
        InGameDataManager.Instance.ClubAbilities = clanAbilities;
        PCIBuffManager.Instance.RestoreBuffs(Room.m_tMyPlayer.buffInfos.Take(Room.m_tMyPlayer.buffCount));
        Room.roomState = msg.gameHistory.roomState;
        Room.SortRank();
        Terrain.StartStageInMultiPlay(msg.roomInfo);
        Room.ResizeMatchNeedDeck();
        engine.m_nRoundingIndex = msg.holeArrayIndex;
        Room.m_tMyPlayer.aiPlayer = !Room.IsObserverMode; // until this player's golfer stands at the ball again
        var hole = new sGAME_NOT_GAME_HOLE_LOADING
        {
            holeArrayIndex = msg.holeArrayIndex, firstShotUserVexaKey = msg.gameHistory.turnUniqueId, envWindPower = msg.envWindPower,
            envWindDirection = msg.envWindDirection, envHolecupIndex = msg.envHolecupIndex, fieldEventPos = msg.fieldEventPos,
            fieldEventRange = msg.fieldEventRange,
            fieldItemPos = mode is eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH or eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
                ? eFIELD_ITEM_POS.MAX : eFIELD_ITEM_POS.NONE,
        };
        // Must run before the hole is queued, since Complete works on this object. Without a form
        // for this player, the last skill counts as 0.
        if (!Room.IsObserverMode)
            SharedRoundMemory.Load()?.Complete(hole, (SKILL)(msg.forms.Find(static form => IsMe(form.userVexaKey))?.lastSkill ?? 0));
        PushFrontRcvPacket(hole);
        // Pushed to the front after the hole message, and so ahead of it: the play-off info is
        // handled first, then the hole.
        if (msg.extraTimeHoleStartPos != NoPlayOff) PushFrontRcvPacket(GetPlayOffInfo(msg));
    }

    /// <summary>No strokes are skipped if the play-off starts from the tee.</summary>
    static sGAME_NOT_EXTRA_TIME_HOLE_INFO GetPlayOffInfo(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        // holeCount is the index just behind the regular holes: with 3 of them, entry 3 is the
        // fourth ID. Without such an entry the ID is 0, and if no hole is found, no strokes are
        // skipped.
        Hole? hole = CCourseData.Instance.GetHoleByID((uint)msg.roomInfo.courseHoleIds.ElementAtOrDefault(msg.roomInfo.holeCount));
        return new()
        {
            extraTimeStartShotPos = msg.extraTimeHoleStartPos,
            startShotCnt = msg.extraTimeHoleStartPos == 0 || hole is null ? (byte)0 : GameRuleMatch.GetSkippedStrokes(hole),
        };
    }

    static void AddParticipant(JOIN_INFO info)
    {
        if (IsMe(info.userVexaKey)) Room.m_tMyPlayer.SetJoinInfo(info);
        else Room.AddPlayer(
            new NetPlayer(info) { PlayerConnectingState = info.aiPlayer ? PlayerConnectState.DISCONNECTED : PlayerConnectState.PLAYING });
        if (info.roomMaster) Room.SetMaster(info.userVexaKey);
    }

    /// <summary>Restores a participant's finished holes, and the last stroke on the current one.</summary>
    static void RestoreProgress(ROOMGAMEHISTORY roomHistory, GAMEHISTORY_INFO history, (byte Number, byte Par) hole)
    {
        if (Room.GetPlayerByVexaID(history.userVexaKey) is not { } player) return;
        player.IsPenaltyStroke = history.lastShotType == eSHOT_TYPE.TIMEOVER;
        // gaindHoleIdx counts from 0 and hole.Number from 1, so index 2 on hole 3 means that the
        // skill was found on the current hole. IDs that aren't in the list of special skills are
        // ignored.
        if (history.fieldSkillInfo is { id: > 0 } foundSkill && CSkillData.Instance.GetSpecialSkillList().Contains((SKILL)foundSkill.id))
            player.GetSpecialSkill((SKILL)foundSkill.id, SKILL.COUNT, thishole: foundSkill.gaindHoleIdx == hole.Number - 1);
        foreach (SPEND_ITEM used in history.spendItemUse.Where(static used => used.spendCnt > 0))
            RestoreProgress(player, history.nowShotTagChar, used);
        Records records = player.mRoundingRecords.mRecords;
        SharedRoundMemory? memory = IsMe(history.userVexaKey) ? SharedRoundMemory.Load() : null;
        // For a party member, only the time and the points carried over stay with the player,
        // while holes and strokes go to the ball. The return keeps them from also being recorded
        // in the player's own records.
        if (player.mParty is not null)
        {
            records.ApplyServerRemainTime(history.totalRemainTime);
            records.CarriedOverBirdPoint = memory?.BirdPoints ?? 0f;
            RestoreProgress(player, roomHistory, history, hole);
            return;
        }
        foreach (Record record in GetHoleRecords(history))
        {
            memory?.Complete(record);
            records.PushHoleRecord(record);
        }
        if (history.shotCount == 0) return;
        ShotRecord last = CreateLastStroke(hole, history.shotCount, history.mapTile, new Vector3(history.posX, history.posY, history.posZ));
        memory?.Complete(last);
        // a single entry, because the server only sends the sum
        last.AddBirdPoint(eSHOT_COMPENSATION.PERFECTSHOT, history.nowHoleBirdPoint);
        records.PushShotRecord(last);
    }

    /// <summary>Restores a participant's state besides the score, such as used skills and saved time.</summary>
    static void RestoreProgress(PLAYER_FORM form)
    {
        if (Room.GetPlayerByVexaID(form.userVexaKey) is not { mRoundingRecords: var round } player) return;
        Records records = player.mParty is { } party && party.GetBall(party.GetBallIndex(player)) is { } ball ? ball.shotRecord
            : round.mRecords;
        // Bit n - 1 stands for hole n; the subtraction is done first, then the shift, then the
        // mask. With missedHoles 5, binary 101, holes 1 and 3 lose mHoleOut and hole 2 keeps its
        // value. The &= can only clear what GetHoleRecords derived, never set it.
        foreach (Record hole in records.HoleRecordsList) hole.mHoleOut &= (form.missedHoles >> hole.mHole - 1 & 1) == 0;
        round.mPerfectShotsInARow[(int)player.CharType] = form.perfectShots;
        round.mRecords.CarriedOverRemainTime += form.savedSeconds;
        round.mSkillUseCount = form.usedSkills;
        // Only this player's own seconds are taken as sent. For others, any nonzero value becomes
        // AssumedRemainTime, and 0 stays 0.
        round.SpareTime = IsMe(form.userVexaKey) || form.spareSeconds == 0 ? form.spareSeconds : CPlayer.AssumedRemainTime;
    }

    /// <summary>Counts used consumables, which are limited per round. Free ones, from the rules and the golfer, were used first.</summary>
    static void RestoreProgress(NetPlayer player, eCHAR_TYPE golfer, SPEND_ITEM used)
    {
        SpendItemRecords spent = player.mRoundingRecords.mSpendRecords;
        int fromRule = SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.FREE, used.spendId) is { timing: eSPECIAL_RULE_TIMING.ROUND } rule
            ? rule.ruleInfoCount : 0;
        int freeCount = fromRule + player.GetFreeUseCount(golfer, Items.GetItem(used.spendId).spendInfo.type);
        for (int i = 0; i < used.spendCnt; i++)
        {
            spent.SpendItem(used, eSPECIAL_RULE_TIMING.ROUND);
            // Each use counts for the round, but only those beyond the free ones are also recorded
            // with NONE: with 2 free and 3 used, ROUND is recorded three times and NONE once, for
            // i = 2.
            if (i >= freeCount) spent.SpendItem(used, eSPECIAL_RULE_TIMING.NONE);
        }
        spent.FlushSpendItem();
    }

    /// <summary>A party member's strokes are recorded with the ball that the member brought.</summary>
    static void RestoreProgress(NetPlayer member, ROOMGAMEHISTORY roomHistory, GAMEHISTORY_INFO history, (byte Number, byte Par) hole)
    {
        NetParty party = member.mParty!;
        int ball = party.GetBallIndex(member);
        // Made into a list because GetHoleRecords builds new records at each enumeration;
        // otherwise the remaining time set on the last one would be lost before the loop pushes
        // them.
        List<Record> holes = [.. GetHoleRecords(history)];
        if (holes.Count > 0) holes[^1].mRemainTime = history.totalRemainTime;
        foreach (Record record in holes) party.PushHoleRecord(ball, record);
        // lastShot is indexed by party slot, then by ball. Outside its bounds there is no stroke
        // to restore, but the finished holes have been pushed by then.
        if (party.Slot >= roomHistory.lastShot.GetLength(0) || ball >= roomHistory.lastShot.GetLength(1)) return;
        LASTSHOTINFO last = roomHistory.lastShot[party.Slot, ball];
        if (last.shotPlayerVexaKey == 0) return; // nobody plays this ball
        // A shot count of 0 means that there is no stroke on this hole yet; ResumeBall is still
        // called, but gets null.
        party.ResumeBall(ball, last.shotCount == 0 ? null
            : CreateLastStroke(hole, last.shotCount, last.mapTile, new Vector3(last.posX, last.posY, last.posZ)), last.isShotted);
    }

    /// <summary>
    /// The score is relative to par, so par is shots minus score: 5 shots at +1 give par 4. Whether
    /// the ball was holed is derived too: up to twice the par counts as holed, so 8 shots on a par
    /// 4 do and 9 don't. The PLAYER_FORM can withdraw this later.
    /// </summary>
    static IEnumerable<Record> GetHoleRecords(GAMEHISTORY_INFO history) =>
        history.historyInfo.Take(history.historyCount).Select(static (hole, i) => new Record
        {
            mHole = (byte)(i + 1), mHoleResult = (eRESULT)hole.holeResult, mScore = hole.score, mShotCount = hole.shot,
            mPar = (byte)(hole.shot - hole.score), mBirdPoint = hole.birdPoint, mHoleOut = hole.shot <= 2 * (hole.shot - hole.score),
        });

    static ShotRecord CreateLastStroke((byte Number, byte Par) hole, byte count, byte ground, Vector3 point)
    {
        var stroke = new ShotRecord
        {
            mHole = hole.Number, mPar = hole.Par, mShotCount = count, mScore = (sbyte)(count - hole.Par),
            mHoleOut = ground == (byte)eTERRAIN_TYPE.HOLE,
        };
        // A point of exactly zero is treated as no position. Both positions get the same value,
        // because only one point is passed in.
        stroke.CurBallPos = stroke.PreBallPos = point == Vector3.Zero ? CTerrain.INVALID_POSITION : point;
        return stroke;
    }

    /// <summary>The player takes control of the golfer again.</summary>
    public SentRequest GAME_REQ_AI_CHANGE() => Send(new sGAME_REQ_AI_CHANGE());

    /// <summary>
    /// Clears the flag that ResumeRound set. This happens when the answer arrives, not when the
    /// request is sent.
    /// </summary>
    void OnGameAnsAiChange(sGAME_ANS_AI_CHANGE msg) => Room.m_tMyPlayer.aiPlayer = false;

    /// <summary>A player gives up the match.</summary>
    void OnGameNotGameDropOut(sGAME_NOT_GAME_DROP_OUT msg)
    {
        (Scene as SceneMainGame)?.SetMatchGiveUp();
        Matches.giveUpPlayerVexaKey = msg.playerVexaKey;
        // the server may not send a hole result
        if (Room.CurGameRule is GameRuleSwitchMatch) GameRuleSwitchMatch.DecideByGiveUp(msg.playerVexaKey);
    }
}
