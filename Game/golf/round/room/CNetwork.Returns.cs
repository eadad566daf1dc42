using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// Rejoins a running round of several players. The server sends the current state; the hole in play then loads in the usual way.
/// </content>
public sealed partial class CNetwork
{
    const byte NoPlayOff = 255;

    public SentRequest GAME_REQ_CONTINUE_MULTI_GAME(int roomIndex) => Send(new sGAME_REQ_CONTINUE_MULTI_GAME { roomIdx = roomIndex });

    void OnGameAnsRoomWaitplayerjoin(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        if (msg.err == 0) ResumeRound(msg);
    }

    void ResumeRound(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        eMULTI_GAME_MODE mode = Room.MultiGameMode = msg.roomInfo.mode;
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH)
            (Friendly.FriendlyMatchState, Friendly.FriendlyMatchOption.useItem) = (eFRIENDLY_MATCH_STATE.PLAY, msg.roomInfo.usableSpend);
        else if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY)
        {
            (Friendly.MultiFriendlyMatchState, Friendly.MultiFriendlyMatchOption.useItem) =
                (eFRIENDLY_MATCH_STATE.PLAY, msg.roomInfo.usableSpend);
            Friendly.MultiFriendlyMatchOption.windSpeed = RoomWind.KindOf(msg.envWindPower);
        }
        ChannelType = mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB => eCHANNEL_TYPE.CLUB_MODE,
            _ => eCHANNEL_TYPE.FRIENDLY_MODE,
        };
        Friendly.JoinRoomIndex = Room.IsObserverMode ? (ushort)0 : msg.roomInfo.index; // the room to return to after the round
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB)
            (War.m_nJoinRoomIndex, War.StageID) = (Friendly.JoinRoomIndex, msg.roomInfo.stageIdx);
        InGameSpecialRuleManager rules = SpecialRules;
        InGameSpecialRuleData[] told = [.. rules.CurrentSpecialRuleInfos]; // arrived just before this message
        IReadOnlyList<AbilityData> shared = InGameDataManager.Instance.ClubAbilities; // likewise the bonuses of the clan
        Room.Reset();
        Room.Opened = msg.roomInfo.roomCreateTime.ToDateTime();
        Tasks.ResetLocalData();
        rules.ResetSpecialRule();
        foreach (InGameSpecialRuleData rule in told) rules.AddSetSpecialRule(rule);
        Room.AddMyPlayer();
        RoundSave.InitSaveData();
        ForgetPing();
        Room.m_tMyPlayer.IsObserverPlayer = Room.IsObserverMode;
        if (Room.IsObserverMode) Room.m_tMyPlayer.playerIndex = byte.MaxValue; // otherwise data on a player would be taken for this one's
        JOIN_INFO[] present =
            [.. msg.joinInfo.Take(msg.gameHistory.playerCount).OrderBy(static info => info.userVexaKey != Room.GetTargetPlayerKey())];
        foreach (JOIN_INFO info in present) Admit(info);
        Room.SetParty();
        byte par = (byte)CCourseData.Instance.GetHolePar((uint)msg.roomInfo.courseHoleIds.ElementAtOrDefault(msg.holeArrayIndex));
        for (int i = 0; i < msg.gameHistory.playerCount; i++)
            RestoreProgress(msg.gameHistory, msg.gameHistory.gameHistory[i], ((byte)(msg.holeArrayIndex + 1), par));
        msg.forms.ForEach(RestoreProgress);
        if (Room.GetParty(isMyParty: true) is { } own && Room.GetParty(isMyParty: false) is { } other) NetParty.Compare(own, other);
        CEngine engine = CEngine.Instance!;
        eGAME_RULE played = mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB or eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => eGAME_RULE.MULTI_STROKE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eGAME_RULE.SWITCH_MATCH,
            _ => eGAME_RULE.MATCH,
        };
        engine.StartGame(new(played, eNETWORK_TYPE.MULTI));
        InGameDataManager.Instance.ClubAbilities = shared;
        PCIBuffManager.Instance.RestoreBuffs(Room.m_tMyPlayer.buffInfos.Take(Room.m_tMyPlayer.buffCount));
        Room.roomState = msg.gameHistory.roomState;
        Room.SortRank();
        CTerrain.Instance.StartStageInMultiPlay(msg.roomInfo);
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
        if (!Room.IsObserverMode)
            SharedRoundMemory.Load()?.Complete(hole, (SKILL)(msg.forms.Find(static form => IsMe(form.userVexaKey))?.lastSkill ?? 0));
        PushFrontRcvPacket(hole);
        if (msg.extraTimeHoleStartPos != NoPlayOff) PushFrontRcvPacket(PlayOffOf(msg));
    }

    /// <summary>No strokes are skipped if the play-off starts from the tee.</summary>
    static sGAME_NOT_EXTRA_TIME_HOLE_INFO PlayOffOf(sGAME_ANS_ROOM_WAITPLAYERJOIN msg)
    {
        Hole? hole = CCourseData.Instance.GetHoleByID((uint)msg.roomInfo.courseHoleIds.ElementAtOrDefault(msg.roomInfo.holeCount));
        return new()
        {
            extraTimeStartShotPos = msg.extraTimeHoleStartPos,
            startShotCnt = msg.extraTimeHoleStartPos == 0 || hole is null ? (byte)0 : GameRuleMatch.GetSkippedStrokes(hole),
        };
    }

    static void Admit(JOIN_INFO info)
    {
        if (IsMe(info.userVexaKey)) Room.m_tMyPlayer.SetJoinInfo(info);
        else Room.AddPlayer(
            new NetPlayer(info) { PlayerConnectingState = info.aiPlayer ? PlayerConnectState.DISCONNECTED : PlayerConnectState.PLAYING });
        if (info.roomMaster) Room.SetMaster(info.userVexaKey);
    }

    /// <summary>Restores a participant's finished holes, and the last stroke on the current one.</summary>
    static void RestoreProgress(ROOMGAMEHISTORY all, GAMEHISTORY_INFO told, (byte Number, byte Par) hole)
    {
        if (Room.GetPlayerByVexaID(told.userVexaKey) is not { } player) return;
        player.IsPenaltyStroke = told.lastShotType == eSHOT_TYPE.TIMEOVER;
        if (told.fieldSkillInfo is { id: > 0 } found && CSkillData.Instance.GetSpecialSkillList().Contains((SKILL)found.id))
            player.GetSpecialSkill((SKILL)found.id, SKILL.COUNT, thishole: found.gaindHoleIdx == hole.Number - 1);
        foreach (SPEND_ITEM used in told.spendItemUse.Where(static used => used.spendCnt > 0))
            RestoreProgress(player, told.nowShotTagChar, used);
        if (player.mParty is not null)
        {
            player.mRoundingRecords.mRecords.SettleRemainTime(told.totalRemainTime);
            RestoreProgress(player, all, told, hole);
            return;
        }
        Records records = player.mRoundingRecords.mRecords;
        SharedRoundMemory? memory = IsMe(told.userVexaKey) ? SharedRoundMemory.Load() : null;
        foreach (Record played in HolesOf(told))
        {
            memory?.Complete(played);
            records.PushHoleRecord(played);
        }
        if (told.shotCount == 0) return;
        ShotRecord last = LastStroke(hole, told.shotCount, told.mapTile, new Vector3(told.posX, told.posY, told.posZ));
        memory?.Complete(last);
        last.AddBirdPoint(eSHOT_COMPENSATION.PERFECTSHOT, told.nowHoleBirdPoint); // a single entry, because the server only sends the sum
        records.PushShotRecord(last);
    }

    /// <summary>Restores a participant's state besides the score, such as used skills and saved time.</summary>
    static void RestoreProgress(PLAYER_FORM told)
    {
        if (Room.GetPlayerByVexaID(told.userVexaKey) is not { mRoundingRecords: var round } player) return;
        Records played = player.mParty is { } party && party.GetBall(party.BallOf(player)) is { } ball ? ball.shotRecord : round.mRecords;
        foreach (Record hole in played.HoleRecordsList) hole.mHoleOut &= (told.missedHoles >> hole.mHole - 1 & 1) == 0;
        round.mPerfectShotsInARow[(int)player.CharType] = told.perfectShots;
        round.mRecords.KeptRemainTime += told.savedSeconds;
        round.mSkillUseCount = told.usedSkills;
        round.SpareTime = IsMe(told.userVexaKey) || told.spareSeconds == 0 ? told.spareSeconds : CPlayer.WatchedRemainTime;
    }

    /// <summary>Counts used consumables, which are limited per round. Free ones, from the rules and the golfer, were used first.</summary>
    static void RestoreProgress(NetPlayer player, eCHAR_TYPE golfer, SPEND_ITEM used)
    {
        SpendItemRecords spent = player.mRoundingRecords.mSpendRecords;
        int byRule = SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.FREE, used.spendId) is { timing: eSPECIAL_RULE_TIMING.ROUND } rule
            ? rule.ruleInfoCount : 0;
        int free = byRule + player.GetFreeUseCount(golfer, Items.GetItem(used.spendId).spendInfo.type);
        for (int i = 0; i < used.spendCnt; i++)
        {
            spent.SpendItem(used, eSPECIAL_RULE_TIMING.ROUND);
            if (i >= free) spent.SpendItem(used, eSPECIAL_RULE_TIMING.NONE);
        }
        spent.FlushSpendItem();
    }

    /// <summary>A party member's strokes are recorded with the ball that the member brought.</summary>
    static void RestoreProgress(NetPlayer member, ROOMGAMEHISTORY all, GAMEHISTORY_INFO told, (byte Number, byte Par) hole)
    {
        NetParty party = member.mParty!;
        int ball = party.BallOf(member);
        List<Record> holes = [.. HolesOf(told)];
        if (holes.Count > 0) holes[^1].mRemainTime = told.totalRemainTime;
        foreach (Record played in holes) party.PushHoleRecord(ball, played);
        if (party.Slot >= all.lastShot.GetLength(0) || ball >= all.lastShot.GetLength(1)) return;
        LASTSHOTINFO last = all.lastShot[party.Slot, ball];
        if (last.shotPlayerVexaKey == 0) return; // nobody plays this ball
        party.ResumeBall(ball, last.shotCount == 0 ? null
            : LastStroke(hole, last.shotCount, last.mapTile, new Vector3(last.posX, last.posY, last.posZ)), last.isShotted);
    }

    static IEnumerable<Record> HolesOf(GAMEHISTORY_INFO told) =>
        told.historyInfo.Take(told.historyCount).Select(static (hole, i) => new Record
        {
            mHole = (byte)(i + 1), mHoleResult = (eRESULT)hole.holeResult, mScore = hole.score, mShotCount = hole.shot,
            mPar = (byte)(hole.shot - hole.score), mBirdPoint = hole.birdPoint, mHoleOut = hole.shot <= 2 * (hole.shot - hole.score),
        });

    static ShotRecord LastStroke((byte Number, byte Par) hole, byte count, byte ground, Vector3 point)
    {
        var stroke = new ShotRecord
        {
            mHole = hole.Number, mPar = hole.Par, mShotCount = count, mScore = (sbyte)(count - hole.Par),
            mHoleOut = ground == (byte)eTERRAIN_TYPE.HOLE,
        };
        stroke.CurBallPos = stroke.PreBallPos = point == Vector3.Zero ? CTerrain.INVALID_POSITION : point;
        return stroke;
    }

    /// <summary>The player takes control of the golfer again.</summary>
    public SentRequest GAME_REQ_AI_CHANGE() => Send(new sGAME_REQ_AI_CHANGE());

    void OnGameAnsAiChange(sGAME_ANS_AI_CHANGE msg) => Room.m_tMyPlayer.aiPlayer = false;

    /// <summary>A player gives up the match.</summary>
    void OnGameNotGameDropOut(sGAME_NOT_GAME_DROP_OUT msg)
    {
        (Scene as SceneMainGame)?.SetMatchGiveUp();
        Matches.giveUpPlayerVexaKey = msg.playerVexaKey;
        if (Room.CurGameRule is GameRuleSwitchMatch) GameRuleSwitchMatch.Judge(msg.playerVexaKey); // the server may not send a hole result
    }
}
