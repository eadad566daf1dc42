namespace Plumefrolic;

/// <summary>Whether the player may have one more friend, or ask one more. If not, it says why.</summary>
static class FriendChecks
{
    /// <summary>Neither the player himself nor a friend, and not asked yet.</summary>
    public static bool IsStranger(long player) =>
        player != Login.playerID && Friends.GetFreind(player) is null && !Friends.GetFriendRequestAddDic().ContainsKey(player);

    public static bool HasRoom()
    {
        if (Friends.GetFriendCount() < Friends.FriendMax) return true;
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_LIMITED", Friends.FriendMax));
        return false;
    }

    public static bool MayAsk()
    {
        if (!HasRoom()) return false;
        if (Friends.GetInviteRequestCount() < Friends.FriendRuleData.inviteMax) return true;
        UIWindowManager.Instance?.ShowInstancePopup("NERR_FULL_ONE_SIDE_FRIEND");
        return false;
    }

    /// <param name="refused">Runs if the question isn't on its way.</param>
    public static void Ask(string name, Action? refused = null)
    {
        if (MayAsk()) Network.GAME_REQ_FRIEND_ADD(name).Await(refused: refused);
        else refused?.Invoke();
    }
}
