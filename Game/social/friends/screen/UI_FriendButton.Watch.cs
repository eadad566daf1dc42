namespace Plumefrolic;

/// <content>A friend who plays can be watched.</content>
public sealed partial class UI_FriendButton
{
    /// <summary>The lobby goes on from here: as soon as it's where the friend plays, it takes its seat.</summary>
    public void OnClickWatchGame()
    {
        if (Friends.GetFriendRoomInfo(mInfo.friendVexaKey) is not { } place)
        {
            UIWindowManager.Instance?.ShowInstancePopup("OBSERVE_01");
            return;
        }
        RoomManager room = RoomManager.Instance;
        room.IsObserverMode = true;
        room.ObserverTargetPlayerVexaKey = room.ObserverCurrentPlayerVexaKey = mInfo.friendVexaKey;
        Network.MoveToRound(place);
    }
}
