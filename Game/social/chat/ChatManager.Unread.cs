using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>What waits to be read, and the badge that says so.</content>
public sealed partial class ChatManager
{
    readonly List<NewMsgInfo> friendNewMsgList = [];

    /// <summary>How much of it the server takes for read: it came when the player had just turned away.</summary>
    readonly Dictionary<long, int> fetchedUnread = [];

    /// <summary>What was said last since the chat was last open.</summary>
    (CHAT_CONTENT Place, ChatMessage? Line) lastHeard;

    /// <summary>Where somebody has spoken since the chat was last open. An invitation that is over leads nowhere.</summary>
    public CHAT_CONTENT LastHeard =>
        lastHeard.Line is { } line && ListOf(lastHeard.Place).Contains(line) ? lastHeard.Place : CHAT_CONTENT.CHANNEL;

    public void ForgetLastHeard() => lastHeard = default;

    /// <summary>Whispers wait to be read.</summary>
    public bool HasCalls => friendNewMsgList.Count > 0;

    public bool HasUnseen(CHAT_CONTENT content) => ListOf(content).Exists(static line => line.IsUnseen);

    /// <summary>The player looks at a list.</summary>
    public void See(CHAT_CONTENT content)
    {
        if (!HasUnseen(content)) return;
        foreach (ChatMessage line in ListOf(content)) line.IsUnseen = false;
        UIChat?.ShowUnseen();
    }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<NewMsgInfo> FriendNewMsgList => friendNewMsgList;

    /// <summary>To whom the tab of friends leads: the one who whispered last, or was chosen last.</summary>
    public (long Key, string Name) LatestFriend { get; set; }

    /// <summary>The time of the newest whisper that the player had to be told of.</summary>
    long newestWhisper;

    /// <summary>Takes over how much each friend has whispered since the player was here.</summary>
    public void SetUnreadWhispers(JsonNode? answer)
    {
        foreach (JsonNode? entry in ListOf(answer, "info"))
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
        TellUnread();
    }

    /// <summary>The server takes for read what it has sent.</summary>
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
        TellUnread();
    }

    public void ForgetUnread(long friend)
    {
        fetchedUnread.Remove(friend);
        if (friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend) > 0) TellUnread();
    }

    void TellUnread()
    {
        if (UIChat is not null) Changes.Mark();
    }

    /// <summary>Players who are no friends are known by what they have said, or by what waits to be read.</summary>
    public string NameOf(long player) => Friends.GetFreind(player)?.teamName.Text() ?? FindLineOf(player)?.UserName
        // who has begun anew has no name yet
        ?? (friendNewMsgList.Find(unread => unread.friendVexaKey == player).name is { Length: > 0 } name
            ? name : CTextData.GetText("ROOM_SOMEBODY"));

    /// <returns>NONE for a player of whom nothing has been heard yet: nobody knows who leads that team.</returns>
    public eCHAR_TYPE FaceOf(long player) => Friends.GetFreind(player) is { } friend ? (eCHAR_TYPE)friend.leaderCharIndex
        : HouseKey.GolferOf(player) ?? FindLineOf(player)?.Leader ?? eCHAR_TYPE.NONE;

    /// <summary>The newest one: it tells who leads his team by now.</summary>
    public ChatMessage? FindLineOf(long player) =>
        friendMsgList.GetValueOrDefault(player, []).Concat(lists.Values.SelectMany(static list => list))
        .Where(line => line.VexaKey == player && line.UserName != "").MaxBy(static line => line.timestamp);
}
