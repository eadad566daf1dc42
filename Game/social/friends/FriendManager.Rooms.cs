using System.Globalization;

namespace Plumefrolic;

/// <content>The rounds that friends and clan members are playing, so that the player can watch them.</content>
public sealed partial class FriendManager
{
    readonly OrderedDictionary<long, FRIEND_ROOM_INFO> mDicFriendRoom = [];

    static string RecentMatchUserKey => ServerFolder.GetSettingKey($"{Login.teamName}_RecentMatchUserName");

    static string RecentMatchUserVexaKey => ServerFolder.GetSettingKey($"{Login.teamName}_RecentMatchUserVexaKey");

    static string RecentMatchUserFaceKey => ServerFolder.GetSettingKey($"{Login.teamName}_RecentMatchUserFace");

    /// <summary>The name of the player from the last round with others.</summary>
    public static string RecentMatchUser => Settings.Current.GetString(RecentMatchUserKey, "");

    /// <summary>The key of that player; 0 for nobody.</summary>
    public static long RecentMatchUserId =>
        long.TryParse(Settings.Current.GetString(RecentMatchUserVexaKey, ""), CultureInfo.InvariantCulture, out long key) ? key : 0;

    /// <summary>The golfer with whom that player played.</summary>
    public static eCHAR_TYPE RecentMatchUserFace => (eCHAR_TYPE)Settings.Current.GetInt(RecentMatchUserFaceKey);

    /// <summary>Remembers one of the players at the start of a round, preferably somebody who isn't a friend yet.</summary>
    public void RememberMatchUser(IEnumerable<NetPlayer> otherPlayers)
    {
        NetPlayer[] namedPlayers = [.. otherPlayers.Where(static player => player.teamName.Text() != "")];
        if (namedPlayers.Length == 0) return;
        NetPlayer rememberedPlayer = Array.Find(namedPlayers, player => !IsFriend(player.teamName.Text())) ?? namedPlayers[0];
        Settings.Current.Set(RecentMatchUserKey, rememberedPlayer.teamName.Text());
        Settings.Current.Set(RecentMatchUserVexaKey, $"{rememberedPlayer.userVexaKey}");
        Settings.Current.Set(RecentMatchUserFaceKey, (int)(rememberedPlayer.GetPlayDeckInfo().FirstOrDefault()?.charType ?? 0));
    }

    public void SetFriendRoom(long vexaKey, int roomIndex, string domainName, ushort port)
    {
        mDicFriendRoom[vexaKey] = new FRIEND_ROOM_INFO(roomIndex, domainName, port);
        Changes.Mark();
    }

    public bool IsRoomFriend(long vexaKey) => mDicFriendRoom.ContainsKey(vexaKey);

    public FRIEND_ROOM_INFO? GetFriendRoomInfo(long vexaKey) => mDicFriendRoom.GetValueOrDefault(vexaKey);

    public void RemoveFriendRoom(long vexaKey)
    {
        if (mDicFriendRoom.Remove(vexaKey)) Changes.Mark();
    }

    /// <summary>Removes the room of somebody who isn't a friend or a clan member any more, unless the other still applies.</summary>
    public void RemoveFriendRoomWithCondition(long vexaKey, bool checkFriend, bool checkClan)
    {
        bool isStillRelevant = checkFriend && mDicGameFriend.ContainsKey(vexaKey) || checkClan
            && Clans.GetMyClanMemberModel(vexaKey) is not null;
        if (!isStillRelevant) RemoveFriendRoom(vexaKey);
    }

    public void RoomClear() => mDicFriendRoom.Clear();
}
