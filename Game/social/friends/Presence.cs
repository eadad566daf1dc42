namespace Plumefrolic;

/// <summary>What a player is doing now, or how long the player has been offline. All lists use the same texts.</summary>
static class Presence
{
    static readonly TimeSpan Shortest = TimeSpan.FromMinutes(1);

    /// <summary>House players are labelled as such.</summary>
    /// <param name="lastSeen">Only used for players who are offline.</param>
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
