namespace Plumefrolic;

/// <summary>Lets the player watch friends and clan members who are playing with others.</summary>
static class Watching
{
    /// <summary>Connects to the server where the other player is. Once connected, the lobby calls <see cref="JoinAsObserver"/>.</summary>
    public static void Begin(long player)
    {
        if (!Windows.CanJoinOthers()) return;
        if (Friends.GetFriendRoomInfo(player) is not { } roomInfo)
        {
            UIWindowManager.Instance?.ShowInstancePopup("OBSERVE_01");
            return;
        }
        RoomManager room = Room;
        room.IsObserverMode = true;
        room.ObserverTargetPlayerVexaKey = room.ObserverCurrentPlayerVexaKey = player;
        Network.MoveToRound(roomInfo);
    }

    /// <summary>
    /// Called when the connection is lost. Back in the lobby, the watcher can continue watching, or is told that the round is over.
    /// </summary>
    public static void HandleConnectionLost()
    {
        long player = Room.ObserverTargetPlayerVexaKey;
        DeferredNotifications.ShowWhenIdle(windows =>
        {
            if (Friends.GetFriendRoomInfo(player) is null) windows.ShowMessagePopup("OBSERVE_01");
            else windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "OBSERVE_05", "OBSERVE_AGAIN", () => Begin(player),
                "ROOM_NOT_NOW", static () => { });
        }, isUrgent: true);
    }

    /// <summary>Called when the player is connected to the friend's server.</summary>
    public static void JoinAsObserver()
    {
        long friend = Room.ObserverTargetPlayerVexaKey;
        Network.GAME_REQ_JOIN_ROOM_OBSERVER(friend, Friends.GetFriendRoomInfo(friend)?.roomIndex ?? 0).Await();
    }
}
