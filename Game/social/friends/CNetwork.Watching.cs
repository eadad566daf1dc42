using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>Watching others play.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_JOIN_ROOM_OBSERVER(long vexaKey, int roomIndex) =>
        Send(new sGAME_REQ_JOIN_ROOM_OBSERVER { observationUserVexaKey = vexaKey, roomIndex = roomIndex });

    public SentRequest GAME_REQ_LEAVE_ROOM_OBSERVER() => Send(new sGAME_REQ_LEAVE_ROOM_OBSERVER());

    public SentRequest GAME_REQ_CHANGE_OBSERVATION(long player) =>
        Send(new sGAME_REQ_CHANGE_OBSERVATION { observationUserVexaKey = player });

    /// <summary>
    /// A watcher gets the same data as a player who returns to a round, unless the friends are still in the waiting room.
    /// </summary>
    void OnGameAnsJoinRoomObserver(sGAME_ANS_JOIN_ROOM_OBSERVER msg)
    {
        if (msg.err == 0 && msg.gameHistory.roomState == eROOM_STATE.ROOM_STATE_WAIT) EnterRoomAsObserver(msg);
        else if (msg.err == 0)
        {
            var answer = new sGAME_ANS_ROOM_WAITPLAYERJOIN();
            PacketSerializer.Read(answer, PacketSerializer.Serialize(msg));
            ResumeRound(answer);
        }
        else ShowObserverError(msg);
    }

    void EnterRoomAsObserver(sGAME_ANS_JOIN_ROOM_OBSERVER msg)
    {
        Room.Reset();
        foreach (JOIN_INFO info in msg.joinInfo.Take(msg.gameHistory.playerCount)) AddParticipant(info);
        Room.SetAllRoomPlayerState(ePlayerRoomState.WAITING); // who is ready is sent next, including the owner
        (FriendlyMatches.FriendlyMatchState, ChannelType) = (eFRIENDLY_MATCH_STATE.OBSERVER,
            eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE);
        ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
    }

    void ShowObserverError(sGAME_ANS_JOIN_ROOM_OBSERVER msg)
    {
        long watchedPlayer = Room.ObserverTargetPlayerVexaKey;
        if (ShowKnownErrorHint(msg, (NERR_INVALID_ROOM, "OBSERVE_01"), (NERR_FULL_OBSERVER, "OBSERVE_02"),
            (NERR_BAD_ROOMSTATE, "OBSERVE_01")))
        {
            if (msg.err == (ushort)NERR_INVALID_ROOM) Friends.RemoveFriendRoom(watchedPlayer);
        }
        else Accept(msg);
        if (Menu == eMENU_MODE.FRIENDLYMATCH)
        {
            ChangeMenu(eMENU_MODE.LOBBY); // also returns to the game server
            return;
        }
        Room.IsObserverMode = false;
        ReturnToGameServer();
    }

    void OnGameNotObserverUpdate(sGAME_NOT_OBSERVER_UPDATE msg) => Room.ObserverUserCount = msg.observerCnt;

    /// <summary>
    /// Called when the watcher has changed sides. From now on, the match is sent and shown from the other golfer's point of view.
    /// </summary>
    void OnGameAnsChangeObservation(sGAME_ANS_CHANGE_OBSERVATION msg)
    {
        if (!Accept(msg))
        {
            Room.ObserverCurrentPlayerVexaKey = Room.ObserverTargetPlayerVexaKey;
            return;
        }
        (Room.ObserverTargetPlayerVexaKey, Room.ObserverChangeTime) = (Room.ObserverCurrentPlayerVexaKey, (float)Clock.RealTime);
        UIWindowManager.Instance?.InGame?.CurrentUINameCardGroup?.Init();
        SceneMainGame.StartCircleDissolve();
    }
}
