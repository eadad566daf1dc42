namespace Plumefrolic;

/// <summary>Friends and members of the clan can be watched while they play with others.</summary>
static class Watching
{
    /// <summary>The lobby goes on from here: as soon as it's where the other one plays, it takes its seat.</summary>
    public static void Begin(long player)
    {
        if (!Windows.MayFollow()) return;
        if (Friends.GetFriendRoomInfo(player) is not { } place)
        {
            UIWindowManager.Instance?.ShowInstancePopup("OBSERVE_01");
            return;
        }
        RoomManager room = Room;
        room.IsObserverMode = true;
        room.ObserverTargetPlayerVexaKey = room.ObserverCurrentPlayerVexaKey = player;
        Network.MoveToRound(place);
    }

    /// <summary>
    /// The connection has dropped. Back in the lobby, the watcher is asked whether to look on again, or hears that there is nothing left
    /// to see.
    /// </summary>
    public static void LoseSeat()
    {
        long player = Room.ObserverTargetPlayerVexaKey;
        LateNews.WhenFree(windows =>
        {
            if (Friends.GetFriendRoomInfo(player) is null) windows.ShowMessagePopup("OBSERVE_01");
            else windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "OBSERVE_05", "OBSERVE_AGAIN", () => Begin(player),
                "ROOM_NOT_NOW", static () => { });
        });
    }

    /// <summary>The player is where his friend plays.</summary>
    public static void TakeSeat()
    {
        long friend = Room.ObserverTargetPlayerVexaKey;
        Network.GAME_REQ_JOIN_ROOM_OBSERVER(friend, Friends.GetFriendRoomInfo(friend)?.roomIndex ?? 0).Await();
    }
}
