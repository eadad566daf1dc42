using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>The unread messages, and the badge for them.</content>
public sealed partial class ChatManager
{
    readonly List<NewMsgInfo> friendNewMsgList = [];

    /// <summary>
    /// The number of unread messages that the server counts as read, because they arrived just after the player had left.
    /// </summary>
    readonly Dictionary<long, int> fetchedUnread = [];

    /// <summary>The last message since the chat was last open.</summary>
    (CHAT_CONTENT Content, ChatMessage? Line) lastUnseen;

    /// <summary>The list with the last message since the chat was last open. An invitation that has ended doesn't count.</summary>
    public CHAT_CONTENT LastUnseenSource =>
        lastUnseen.Line is { } message && GetMessages(lastUnseen.Content).Contains(message) ? lastUnseen.Content : CHAT_CONTENT.CHANNEL;

    public void ClearLastUnseen() => lastUnseen = default;

    /// <summary>Whether there are unread whispers.</summary>
    public bool HasUnreadWhispers => friendNewMsgList.Count > 0;

    public bool HasUnseen(CHAT_CONTENT content) => GetMessages(content).Exists(static message => message.IsUnseen);

    /// <summary>Marks all messages of a list as seen.</summary>
    public void MarkAsSeen(CHAT_CONTENT content)
    {
        if (!HasUnseen(content)) return;
        foreach (ChatMessage message in GetMessages(content)) message.IsUnseen = false;
        UIChat?.ShowUnseen();
    }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<NewMsgInfo> FriendNewMsgList => friendNewMsgList;

    /// <summary>The player to whom the friends tab leads: the last one who has whispered, or who was chosen.</summary>
    public (long Key, string Name) LatestFriend { get; set; }

    /// <summary>The time of the newest whisper that was announced to the player.</summary>
    long newestWhisperTime;

    /// <summary>Takes over how many whispers each friend has sent since the player was last here.</summary>
    public void SetUnreadWhispers(JsonNode? answer)
    {
        foreach (JsonNode? entry in GetMessages(answer, "info"))
        {
            if (entry?["message_count"] is not { } count || (int)count <= 0) continue;
            long friend = (long)entry["other_user_id"]!;
            if (friend == Login.playerID) continue;
            friendNewMsgList.RemoveAll(unreadInfo => unreadInfo.friendVexaKey == friend);
            friendNewMsgList.Add(new NewMsgInfo(friend, (int)count + fetchedUnread.GetValueOrDefault(friend),
                (long)entry["last_timestamp"]!, $"{entry["other_user_name"]}"));
        }
        friendNewMsgList.Sort(static (one, other) => one.lastTimestamp.CompareTo(other.lastTimestamp));
        if (friendNewMsgList is [.., var newest] && newest.lastTimestamp > newestWhisperTime)
            (newestWhisperTime, LatestFriend) = (newest.lastTimestamp, (newest.friendVexaKey, GetPlayerName(newest.friendVexaKey)));
        MarkUnreadChanged();
    }

    /// <summary>Remembers which messages are unread, because the server counts everything that it has sent as read.</summary>
    void StoreUnread(long friend, ChatMessage[] newMessages)
    {
        if (newMessages is not [.., var newest])
        {
            if (friendNewMsgList.Find(unreadInfo => unreadInfo.friendVexaKey == friend).msgCount is > 0 and var unreadCount)
                fetchedUnread[friend] = unreadCount;
            return;
        }
        friendNewMsgList.RemoveAll(unreadInfo => unreadInfo.friendVexaKey == friend);
        friendNewMsgList.Add(new NewMsgInfo(friend, fetchedUnread[friend] = newMessages.Length, newest.friendMessageTimestamp));
        MarkUnreadChanged();
    }

    public void ClearUnread(long friend)
    {
        fetchedUnread.Remove(friend);
        if (friendNewMsgList.RemoveAll(unreadInfo => unreadInfo.friendVexaKey == friend) > 0) MarkUnreadChanged();
    }

    void MarkUnreadChanged()
    {
        if (UIChat is not null) Changes.Mark();
    }

    /// <summary>The name of a player. If the player isn't a friend, it comes from the player's messages, or from unread ones.</summary>
    public string GetPlayerName(long player) => Friends.GetFreind(player)?.teamName.Text() ?? FindLatestMessage(player)?.UserName
        // a player who has just started over has no name yet
        ?? (friendNewMsgList.Find(unreadInfo => unreadInfo.friendVexaKey == player).name is { Length: > 0 } name
            ? name : CTextData.GetText("ROOM_SOMEBODY"));

    /// <returns>NONE for a player from whom there hasn't been a message yet, because the team's leader is unknown.</returns>
    public eCHAR_TYPE GetTeamLeader(long player) => Friends.GetFreind(player) is { } friend ? (eCHAR_TYPE)friend.leaderCharIndex
        : HouseKey.GetGolfer(player) ?? FindLatestMessage(player)?.Leader ?? eCHAR_TYPE.NONE;

    /// <summary>The player's newest message, which contains the team's current leader.</summary>
    public ChatMessage? FindLatestMessage(long player) =>
        friendMsgList.GetValueOrDefault(player, []).Concat(messageLists.Values.SelectMany(static list => list))
        .Where(message => message.VexaKey == player && message.UserName != "").MaxBy(static message => message.timestamp);
}
