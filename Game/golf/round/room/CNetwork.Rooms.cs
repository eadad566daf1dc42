using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>
/// The rooms in which players wait for each other. Their screens listen to the actions of <see cref="RoomManager"/>; which one
/// opens depends on what the player was about to do.
/// </content>
public sealed partial class CNetwork
{
    static eMENU_MODE Menu => UIWindowManager.Instance?.CurrentMenu ?? eMENU_MODE.DEFAULT;

    static bool IsClanWarHost => Menu == eMENU_MODE.CLAN_WAR_ROOM || War.mClanWarMatchState == eCLANWAR_MATCH_STATE.REQUEST;

    static bool IsMe(long key) => key == Login.playerID;

    static void ChangeMenu(eMENU_MODE menu) => UIWindowManager.Instance?.ChangeMenu(menu);

    public SentRequest GAME_REQ_ROOM_CREATE_FRIENDLY_MATCH(FriendlyMatchOption option) => Send(new sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH
    {
        stageId = option.PickStageId(), isRandCourse = option.courseIdx < 1, windVelocity = option.windSpeed,
        holeCup = option.holeCupLocation, playHoleCnt = (byte)option.playHoleCnt, possibleUseSpendItem = option.useItem,
        appearFieldSkill = option.useSkill,
    });

    public SentRequest GAME_REQ_ROOM_CREATE_FRIENDLY(FriendlyMatchOption option) => Send(new sGAME_REQ_ROOM_CREATE_FRIENDLY
    {
        stageId = option.PickStageId(), isRandCourse = option.courseIdx < 1, windVelocity = option.windSpeed,
        holeCup = option.holeCupLocation, playHoleCnt = (byte)option.playHoleCnt, possibleUseSpendItem = option.useItem,
        appearFieldSkill = option.useSkill, specialRules = option.GetSpecialRuleIDList(),
    });

    public SentRequest GAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH(int stageId) =>
        Send(new sGAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH { stageId = stageId });

    /// <summary>Looks for an opponent for a ranked match. The server reports one, or that there is none.</summary>
    public SentRequest GAME_REQ_MATCHING_MATCH_LEAGUE(ushort gap) => Send(new sGAME_REQ_MATCHING_MATCH_MODE { searchLadderPointGap = gap });

    public SentRequest GAME_REQ_ROOM_JOIN(ushort roomIndex) => Send(new sGAME_REQ_ROOM_JOIN { roomIndex = roomIndex });

    public SentRequest GAME_REQ_ROOM_JOIN_CLUB_WAR(ushort roomIndex) => Send(new sGAME_REQ_ROOM_JOIN_CLUB_WAR { roomIndex = roomIndex });

    public SentRequest GAME_REQ_ROOM_LEAVE() => Send(new sGAME_REQ_ROOM_LEAVE());

    public SentRequest GAME_REQ_ROOM_KICK(long vexaKey) => Send(new sGAME_REQ_ROOM_KICK { targetUserVexaKey = vexaKey });

    public SentRequest GAME_REQ_ROOM_START() => Send(new sGAME_REQ_ROOM_START());

    public SentRequest GAME_REQ_ROOM_READY() => Send(new sGAME_REQ_ROOM_READY());

    public SentRequest GAME_REQ_ROOM_UNREADY() => Send(new sGAME_REQ_ROOM_UNREADY());

    public SentRequest GAME_REQ_ROOM_SETTING(FriendlyMatchOption option) => Send(new sGAME_REQ_ROOM_SETTING
    {
        stageId = option.PickStageId(), isRandCourse = option.courseIdx < 1, windVelocity = option.windSpeed,
        holeCup = option.holeCupLocation, playHoleCnt = (byte)option.playHoleCnt, possibleUseSpendItem = option.useItem,
        appearFieldSkill = option.useSkill, specialRules = option.GetSpecialRuleIDList(),
    });

    /// <summary>The host enters the new room and brings in the invited players.</summary>
    void OnGameAnsRoomCreate(sGAME_ANS_ROOM_CREATE msg)
    {
        if (!AcceptAsMember(msg))
        {
            if (IsClanWarHost) War.ReturnToGameServer();
            else if (IsMultiFriendly(eFRIENDLY_MATCH_STATE.REQUEST)) FriendlyMatches.ReturnToGameServer();
            else if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.REQUEST) CancelFriendInvitation();
            return;
        }
        Room.Reset();
        Room.AddMyPlayer();
        SetMaster(Login.playerID);
        (FriendlyMatches.JoinRoomIndex, Room.OpeningTime) = ((ushort)msg.index, msg.roomCreateTime.ToDateTime());
        if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.REQUEST && FriendlyMatches.TakePendingFriend() is { } friend)
            Send(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = friend });
        if (FriendlyMatches.MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.REQUEST) OpenMultiFriendlyRoom();
        if (War.mClanWarMatchState == eCLANWAR_MATCH_STATE.REQUEST) War.m_nJoinRoomIndex = (ushort)msg.index;
    }

    /// <summary>The friend can't join because there is no room. The host may invite again.</summary>
    void CancelFriendInvitation()
    {
        FriendlyMatches.TakePendingFriend();
        FriendlyMatches.FriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        FriendlyRoom?.CancelInviting();
        ReturnToGameServer();
    }

    static bool IsMultiFriendly(eFRIENDLY_MATCH_STATE state) =>
        Menu == eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM || FriendlyMatches.MultiFriendlyMatchState == state;

    static void OpenMultiFriendlyRoom()
    {
        if (Menu != eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM) ChangeMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
    }

    void OnGameAnsRoomJoin(sGAME_ANS_ROOM_JOIN msg)
    {
        bool isClanWar = War.mClanWarMatchState == eCLANWAR_MATCH_STATE.RECEIVE || Menu == eMENU_MODE.CLAN_WAR_ROOM;
        if (msg.err != 0)
        {
            LeaveRefusedRoom(msg.err, isClanWar ? War.ReturnToGameServer
                : IsMultiFriendly(eFRIENDLY_MATCH_STATE.RECEIVE) ? FriendlyMatches.ReturnToGameServer
                : SceneLogin.Reconnect);
            return;
        }
        Room.Reset();
        Room.AddMyPlayer();
        Room.SetPlayerReady(Login.playerID, false);
        (FriendlyMatches.JoinRoomIndex, Room.OpeningTime) = ((ushort)msg.index, msg.roomCreateTime.ToDateTime());
        if (isClanWar)
        {
            War.m_nJoinRoomIndex = (ushort)msg.index;
            if (Menu != eMENU_MODE.CLAN_WAR_ROOM) ChangeMenu(eMENU_MODE.CLAN_WAR_ROOM);
        }
        else if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE)
        {
            if (FriendlyRoom is { } room) room.JoinAsGuest();
            else ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        }
        else if (FriendlyMatches.MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE) OpenMultiFriendlyRoom();
    }

    /// <param name="returnToServer">Returns to the server where the player was before.</param>
    void LeaveRefusedRoom(ushort error, Action returnToServer)
    {
        if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE)
            FriendlyMatches.FriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        if (FriendlyMatches.MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE)
            FriendlyMatches.MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        if (War.mClanWarMatchState == eCLANWAR_MATCH_STATE.RECEIVE) War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
        if ((eNETWORK_ERROR_MSG)error == NERR_NOT_EXIST_CLUB_MEMBER)
        {
            returnToServer(); // the previous screen tells the player about it
            return;
        }
        // another message may replace this one
        UIWindowManager.Instance?.ShowMessagePopup(Make_PacketErrorMessage(error))?.CloseCallback = () =>
        {
            if (IsConnect(SESSION_TYPE.MULTI) && !DuplicateLogin) returnToServer(); // otherwise the player has already left this screen
        };
    }

    /// <summary>A player who joins while others are still reading the last round's card took no part in that round.</summary>
    void OnGameNotRoomJoin(sGAME_NOT_ROOM_JOIN msg)
    {
        long key = msg.joinInfo.userVexaKey;
        Room.AddPlayer(new NetPlayer(msg.joinInfo) { IsObserverPlayer = IsOnCourse });
        Room.SetPlayerReady(key, false);
        FriendlyMatches.RemoveInviteFriendInfo(key);
        if (msg.joinInfo.roomMaster) SetMaster(key);
    }

    /// <summary>
    /// The server's data about a participant (also this player) has changed: the party, or whether the participant is connected.
    /// </summary>
    void OnGameNotRoomUpdate(sGAME_NOT_ROOM_UPDATE msg)
    {
        if (Room.GetPlayerByVexaID(msg.joinInfo.userVexaKey) is not { } participant) return;
        participant.SetJoinInfo(msg.joinInfo);
        participant.PlayerConnectingState = msg.joinInfo.aiPlayer ? PlayerConnectState.DISCONNECTED : PlayerConnectState.PLAYING;
        participant.IsPenaltyStroke &= msg.joinInfo.aiPlayer; // a player who is back gets the full time
        FindConnectionMarks(msg.joinInfo.userVexaKey)?.ShowDisconnectUI(msg.joinInfo.aiPlayer);
    }

    void OnGameAnsRoomLeave(sGAME_ANS_ROOM_LEAVE msg)
    {
        if (!AcceptWhileMatching(msg)) return;
        if (CEngine.Instance?.IsInGameState() != true)
        {
            Room.DelAllPlayer();
            if (Menu == eMENU_MODE.CLAN_WAR_ROOM) War.LeaveRoom();
        }
        Room.m_tMyPlayer.PlayerState = ePlayerRoomState.WAITING;
    }

    /// <summary>While the server looks for a match, a request to leave may arrive too late. The player isn't told of that error.</summary>
    static bool AcceptWhileMatching(Answer answer)
    {
        bool isMatching = Matches.mMatchState >= eMATCH_STATE.MATCH_STATE_MATCHING;
        return isMatching && (eNETWORK_ERROR_MSG)answer.err is NERR_BAD_PLAYER_STATE or NERR_BAD_ROOMSTATE ? false : Accept(answer);
    }

    /// <summary>A player who leaves a match stays on its score card.</summary>
    void OnGameNotRoomLeave(sGAME_NOT_ROOM_LEAVE msg)
    {
        if (CEngine.Instance?.IsInGameState() != true)
        {
            Room.DelPlayer(msg.leaveUserVexaKey);
            SetMaster(msg.masterVexaKey);
        }
        else if (Room.IsMultiFriendlyMatchGame)
        {
            Room.DelPlayerAfterRound(msg.leaveUserVexaKey);
            SetMaster(msg.masterVexaKey);
        }
        if (!IsMe(msg.leaveUserVexaKey)) Room.RoomPlayerLeftAction?.Invoke(msg.leaveUserVexaKey);
    }

    void OnGameAnsRoomKick(sGAME_ANS_ROOM_KICK msg) => AcceptWhileMatching(msg);

    /// <summary>The room is gone. A player who is still on the course or on the way back has no room to return to.</summary>
    static void OnRoomLost()
    {
        FriendlyMatches.JoinRoomIndex = 0;
        Room.IsRoomBreak |= IsOnCourse;
    }

    void OnGameNotRoomKick(sGAME_NOT_ROOM_KICK msg)
    {
        long key = msg.leaveUserVexaKey;
        if (!IsOnCourse) Room.DelPlayer(key);
        else if (!IsMe(key)) Room.DelPlayerAfterRound(key);
        if (IsMe(key))
        {
            Chat.RemoveRoomInvitations();
            OnRoomLost();
            if (Room.RoomPlayerKickedOut is null) DeferredNotifications.ShowWhenIdle("CLUB_WAR_ROOM_KICKED");
        }
        Room.RoomPlayerKickedOut?.Invoke(key);
        if (IsMe(key)) War.LeaveRoom();
    }

    /// <summary>In a friendly match for two, the room's owner must confirm being ready like the other player.</summary>
    void SetMaster(long key)
    {
        Room.SetMaster(key);
        if (ChannelType == eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE) Room.SetPlayerReady(key, isReady: false);
    }

    void OnGameNotRoomMasterChanged(sGAME_NOT_ROOM_MASTER_CHANGED msg) => SetMaster(msg.masterVexaKey);

    void OnGameAnsRoomStart(sGAME_ANS_ROOM_START msg) => AcceptAsMember(msg);

    /// <summary>The round begins. From now on the room's screen can't be used to leave.</summary>
    void OnGameNotRoomStart(sGAME_NOT_ROOM_START msg)
    {
        if (Room.IsObserverMode)
        {
            Watching.JoinAsObserver();
            return;
        }
        if (!Assert.VERIFY(CStageData.Instance.GetStage((uint)msg.stageId) is not null, $"RoomStart Invalid stage ID[{msg.stageId}]"))
            return;
        RoundSave.InitSaveData();
        ResetPing();
        Room.ObserverUserCount = 0; // waiting watchers are counted again when they join the round
        Room.SetMultiGameMode();
        Room.SetParty();
        eGAME_RULE rule = Room.MultiGameMode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB or eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => eGAME_RULE.MULTI_STROKE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eGAME_RULE.SWITCH_MATCH,
            _ => eGAME_RULE.MATCH,
        };
        if (Room.MultiGameMode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY) Room.SetAllRoomPlayerState(ePlayerRoomState.WAITING);
        GameEngine.StartGame(new(rule, eNETWORK_TYPE.MULTI));
        Terrain.StartStageInMultiPlay(msg);
        Room.ResizeMatchNeedDeck();
        Friends.RememberMatchUser(Room.Players.Where(static player => !IsMe(player.userVexaKey)));
        Room.RoomStartAction?.Invoke();
    }

    /// <summary>The special rules of the round, and how often they have already applied.</summary>
    void OnGameAnsRoomSpecialInfo(sGAME_ANS_ROOM_SPECIAL_INFO msg)
    {
        if (!Accept(msg)) return;
        InGameSpecialRuleManager rules = SpecialRules;
        rules.SetSpecialRuleByIndices(msg.userSpecialRuleInfos.Select(static rule => rule.groupSubID));
        rules.SetSpecialRuleContinueInfo(msg.userSpecialRuleInfos);
    }

    /// <summary>The bonuses that clan members give to everybody who plays with them.</summary>
    void OnGameAnsRoomCommonAbtInfo(sGAME_ANS_ROOM_COMMON_ABT_INFO msg)
    {
        if (Accept(msg)) InGameDataManager.Instance.ClubAbilities = [.. msg.abtIDs.Select(Items.GetAbilityData).OfType<AbilityData>()];
    }

    void OnGameAnsRoomReady(sGAME_ANS_ROOM_READY msg)
    {
        if (AcceptAsMember(msg)) Room.m_tMyPlayer.PlayerState = ePlayerRoomState.READY;
    }

    void OnGameAnsRoomUnready(sGAME_ANS_ROOM_UNREADY msg)
    {
        if (Accept(msg)) Room.m_tMyPlayer.PlayerState = ePlayerRoomState.WAITING;
    }

    void OnGameNotRoomReady(sGAME_NOT_ROOM_READY msg)
    {
        Room.SetPlayerReady(msg.readyPlayer, isReady: true);
        Room.RoomReadyAction?.Invoke(msg.readyPlayer);
    }

    void OnGameNotRoomUnready(sGAME_NOT_ROOM_UNREADY msg) => Room.SetPlayerReady(msg.unreadyPlayer, isReady: false);

    void OnGameNotRoomDeckChange(sGAME_NOT_ROOM_DECK_CHANGE msg) => Room.SetPlayerDeckChange(msg.deckChangePlayer, msg.deckInfos);

    /// <summary>
    /// A host who changes a setting just as the match begins plays with the old settings, and sees them; no error is shown.
    /// </summary>
    void OnGameAnsRoomSetting(sGAME_ANS_ROOM_SETTING msg)
    {
        if (msg.err != (ushort)NERR_BAD_PLAYER_STATE) Accept(msg);
    }

    void OnGameNotRoomSetting(sGAME_NOT_ROOM_SETTING msg)
    {
        if (FriendlyMatches.FriendlyMatchState is eFRIENDLY_MATCH_STATE.RECEIVE or eFRIENDLY_MATCH_STATE.OBSERVER)
            FriendlyMatches.SetRoomOption(msg);
        if (ChannelType == eCHANNEL_TYPE.FRIENDLY_MODE) FriendlyMatches.SetMultiRoomOption(msg);
        if (Room.IsSwitchMatchGame) SwitchMatches.currentRuleID = msg.ruleScriptId;
    }

    void OnGameNotWaitRoomBreak(sGAME_NOT_WAIT_ROOM_BREAK msg)
    {
        Room.IsRoomBreak = true;
        OnRoomLost();
        Room.RoomBreakAction?.Invoke();
        // otherwise a change of scene could hide it
        if (msg.err != 0) DeferredNotifications.ShowWhenIdle(windows => windows.ShowInstancePopupText(Make_PacketErrorMessage(msg.err)));
    }
}
