namespace Plumefrolic;

/// <summary>What a player is doing now, or how long the player has been offline. All lists use the same texts.</summary>
static class Presence
{
    static readonly TimeSpan MinOfflineTime = TimeSpan.FromMinutes(1);

    /// <summary>House players are labelled as such.</summary>
    /// <param name="lastSeen">Only used for players who are offline.</param>
    public static string GetText(long player, bool isOnline, DateTime lastSeen)
    {
        if (HouseKey.IsHouse(player)) return CTextData.GetText("HOUSE_PLAYER");
        if (Friends.IsRoomFriend(player)) return CTextData.GetText("ON_A_ROUND");
        if (isOnline) return CTextData.GetText("FRIEND_ACCESS_2");
        TimeSpan offlineTime = ServerClock.GetCurrentTime() - lastSeen;
        return TimeManager.GetRemainTimeString(offlineTime < MinOfflineTime ? MinOfflineTime : offlineTime, eTIME_FORMAT.FRIEND_CONNECT);
    }

    public static string GetText(FRIEND_INFO friend) =>
        GetText(friend.friendVexaKey, friend.logOnStatus != 0, TimeManager.SetTime(friend.lastConnectTime));

    public static string GetText(ClanMemberModel member) =>
        GetText(member.vexaKey, member.logOnStatus || member.vexaKey == Login.playerID, member.lastLoginDate);
}
