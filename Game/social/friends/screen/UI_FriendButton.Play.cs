using static NetMessage.eMULTI_GAME_MODE;

namespace Plumefrolic;

/// <content>Friends are asked to a round from the rooms that wait for them, which show the same rows; and a friend who plays can be watched.</content>
public sealed partial class UI_FriendButton
{
    public void OnClickFriendlyMatch()
    {
        FriendlyMatchManager.Instance.FriendVexaKey = mInfo.friendVexaKey;
        Invite(MULTI_GAME_MODE_FRIENDLY_MATCH);
    }

    public void OnClickMultiFriendlyMatch() => Invite(MULTI_GAME_MODE_FRIENDLY);

    void Invite(eMULTI_GAME_MODE mode)
    {
        UIUtil.Await(eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_INVITE);
        Network.GAME_REQ_FRIENDLY_MODE_INVITE(mode, mInfo.friendVexaKey);
    }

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
