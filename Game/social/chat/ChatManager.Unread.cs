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
    (CHAT_CONTENT Place, ChatMessage? Line) lastUnseen;

    /// <summary>The list with the last message since the chat was last open. An invitation that has ended doesn't count.</summary>
    public CHAT_CONTENT LastUnseenSource =>
        lastUnseen.Line is { } line && GetMessages(lastUnseen.Place).Contains(line) ? lastUnseen.Place : CHAT_CONTENT.CHANNEL;

    public void ClearLastUnseen() => lastUnseen = default;

    /// <summary>Whether there are unread whispers.</summary>
    public bool HasUnreadWhispers => friendNewMsgList.Count > 0;

    public bool HasUnseen(CHAT_CONTENT content) => GetMessages(content).Exists(static line => line.IsUnseen);

    /// <summary>Marks all messages of a list as seen.</summary>
    public void See(CHAT_CONTENT content)
    {
        if (!HasUnseen(content)) return;
        foreach (ChatMessage line in GetMessages(content)) line.IsUnseen = false;
        UIChat?.ShowUnseen();
    }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<NewMsgInfo> FriendNewMsgList => friendNewMsgList;

    /// <summary>The player to whom the friends tab leads: the last one who has whispered, or who was chosen.</summary>
    public (long Key, string Name) LatestFriend { get; set; }

    /// <summary>The time of the newest whisper that was announced to the player.</summary>
    long newestWhisper;

    /// <summary>Takes over how many whispers each friend has sent since the player was last here.</summary>
    public void SetUnreadWhispers(JsonNode? answer)
    {
        foreach (JsonNode? entry in GetMessages(answer, "info"))
        {
            if (entry?["message_count"] is not { } count || (int)count <= 0) continue;
            long friend = (long)entry["other_user_id"]!;
            if (friend == Login.playerID) continue;
            friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend);
            friendNewMsgList.Add(new NewMsgInfo(friend, (int)count + fetchedUnread.GetValueOrDefault(friend),
                (long)entry["last_timestamp"]!, $"{entry["other_user_name"]}"));
        }
        friendNewMsgList.Sort(static (one, other) => one.lastTimestamp.CompareTo(other.lastTimestamp));
        if (friendNewMsgList is [.., var newest] && newest.lastTimestamp > newestWhisper)
            (newestWhisper, LatestFriend) = (newest.lastTimestamp, (newest.friendVexaKey, NameOf(newest.friendVexaKey)));
        MarkUnreadChanged();
    }

    /// <summary>Remembers which messages are unread, because the server counts everything that it has sent as read.</summary>
    void KeepUnread(long friend, ChatMessage[] lines)
    {
        if (lines is not [.., var newest])
        {
            if (friendNewMsgList.Find(known => known.friendVexaKey == friend).msgCount is > 0 and var waiting)
                fetchedUnread[friend] = waiting;
            return;
        }
        friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend);
        friendNewMsgList.Add(new NewMsgInfo(friend, fetchedUnread[friend] = lines.Length, newest.friendMessageTimestamp));
        MarkUnreadChanged();
    }

    public void ForgetUnread(long friend)
    {
        fetchedUnread.Remove(friend);
        if (friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend) > 0) MarkUnreadChanged();
    }

    void MarkUnreadChanged()
    {
        if (UIChat is not null) Changes.Mark();
    }

    /// <summary>The name of a player. If the player isn't a friend, it comes from the player's messages, or from unread ones.</summary>
    public string NameOf(long player) => Friends.GetFreind(player)?.teamName.Text() ?? FindLineOf(player)?.UserName
        // a player who has just started over has no name yet
        ?? (friendNewMsgList.Find(unread => unread.friendVexaKey == player).name is { Length: > 0 } name
            ? name : CTextData.GetText("ROOM_SOMEBODY"));

    /// <returns>NONE for a player from whom there hasn't been a message yet, because the team's leader is unknown.</returns>
    public eCHAR_TYPE FaceOf(long player) => Friends.GetFreind(player) is { } friend ? (eCHAR_TYPE)friend.leaderCharIndex
        : HouseKey.GolferOf(player) ?? FindLineOf(player)?.Leader ?? eCHAR_TYPE.NONE;

    /// <summary>The player's newest message, which contains the team's current leader.</summary>
    public ChatMessage? FindLineOf(long player) =>
        friendMsgList.GetValueOrDefault(player, []).Concat(lists.Values.SelectMany(static list => list))
        .Where(line => line.VexaKey == player && line.UserName != "").MaxBy(static line => line.timestamp);
}
