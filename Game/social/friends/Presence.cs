namespace Plumefrolic;

/// <summary>What a player does just now, or for how long he has been gone. All lists say it in the same words.</summary>
static class Presence
{
    static readonly TimeSpan Shortest = TimeSpan.FromMinutes(1);

    /// <summary>House players say that they are some.</summary>
    /// <param name="lastSeen">Only counts for who isn't here.</param>
    public static string Of(long player, bool isHere, DateTime lastSeen)
    {
        if (HouseKey.IsHouse(player)) return CTextData.GetText("HOUSE_PLAYER");
        if (Friends.IsRoomFriend(player)) return CTextData.GetText("ON_A_ROUND");
        if (isHere) return CTextData.GetText("FRIEND_ACCESS_2");
        TimeSpan away = ServerClock.GetCurrentTime() - lastSeen;
        return TimeManager.GetRemainTimeString(away < Shortest ? Shortest : away, eTIME_FORMAT.FRIEND_CONNECT);
    }

    public static string Of(FRIEND_INFO friend) =>
        Of(friend.friendVexaKey, friend.logOnStatus != 0, TimeManager.SetTime(friend.lastConnectTime));

    public static string Of(ClanMemberModel member) =>
        Of(member.vexaKey, member.logOnStatus || member.vexaKey == Login.playerID, member.lastLoginDate);
}
