namespace Plumefrolic;

/// <summary>Checks whether the player may have another friend, or send another friend request. If not, a message says why.</summary>
static class FriendChecks
{
    /// <summary>Whether a player is somebody else, no friend, and hasn't been asked yet.</summary>
    public static bool IsStranger(long player) =>
        player != Login.playerID && Friends.GetFreind(player) is null && !Friends.GetFriendRequestAddDic().ContainsKey(player);

    public static bool CheckRoomForFriend()
    {
        if (Friends.GetFriendCount() < Friends.FriendMax) return true;
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_LIMITED", Friends.FriendMax));
        return false;
    }

    public static bool CanSendRequest()
    {
        if (!CheckRoomForFriend()) return false;
        if (Friends.GetInviteRequestCount() < Friends.FriendRuleData.inviteMax) return true;
        UIWindowManager.Instance?.ShowInstancePopup("NERR_FULL_ONE_SIDE_FRIEND");
        return false;
    }

    /// <param name="onRefused">Called if the request wasn't sent.</param>
    public static void SendFriendRequest(string name, Action? onRefused = null)
    {
        if (CanSendRequest()) Network.GAME_REQ_FRIEND_ADD(name).Await(onRefused: onRefused);
        else onRefused?.Invoke();
    }
}
