using System.Text;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>What players tell each other. The web server says where they meet; as long as it doesn't, nobody says anything.</summary>
public sealed partial class ChatManager : Singleton<ChatManager>
{
    /// <summary>Where the host of the history is one for tests, it has no certificate.</summary>
    const string TestHost = "test";

    readonly List<NewMsgInfo> friendNewMsgList = [];
    readonly Dictionary<long, SortedList<long, string>> friendMsgList = [];

    /// <summary>Ends in a slash; empty without a chat server.</summary>
    public string FRIEND_CHAT_URL { get; private set; } = "";

    public string FRIEND_CHAT_NAME { get; private set; } = "";

    /// <summary>By this the history knows the player.</summary>
    public int LoginKey { get; private set; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<NewMsgInfo> FriendNewMsgList => friendNewMsgList;

    /// <summary>What was said in the club.</summary>
    public List<string> ClanMsgList { get; } = [];

    /// <summary>What a friend has whispered, by its time.</summary>
    public IReadOnlyDictionary<long, string> GetFriendMsgList(long friend) => friendMsgList.GetValueOrDefault(friend) ?? [];

    public static int GetGMSLangCode() => (int)GameOptionManager.Instance.GetInGameLanguage();

    /// <returns>False if the answer names no server.</returns>
    public bool SetServerInfo(JsonNode? answer)
    {
        if (answer is not JsonObject || answer["server_dns"] is null) return false;
        string host = $"{answer["clientDNS"]}";
        FRIEND_CHAT_NAME = $"{answer["serverName"]}";
        FRIEND_CHAT_URL = $"{(host.Contains(TestHost) ? "http" : "https")}://{host}/";
        LoginKey = (int)answer["login_key"]!;
        return true;
    }

    /// <summary>Takes over how much each friend has whispered since the player was here.</summary>
    public void SetUnreadWhispers(JsonNode? answer)
    {
        foreach (JsonNode? entry in ListOf(answer, "info"))
        {
            if (entry?["message_count"] is not { } count || (int)count <= 0) continue;
            long friend = (long)entry["other_user_id"]!;
            if (friend == LoginData.Instance.playerID) continue;
            friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend);
            friendNewMsgList.Add(new NewMsgInfo(friend, (int)count, (long)entry["last_timestamp"]!));
        }
        friendNewMsgList.Sort(static (one, other) => one.lastTimestamp.CompareTo(other.lastTimestamp));
    }

    /// <summary>What was whispered is read now. The same message may come again.</summary>
    public void AddWhispers(JsonNode? answer)
    {
        foreach (JsonNode? entry in ListOf(answer, "info"))
        {
            if (entry?["other_user_id"] is not { } key || ListOf(entry, "message_list") is not { Count: > 0 } messages) continue;
            var friend = (long)key;
            if (!friendMsgList.TryGetValue(friend, out SortedList<long, string>? whispers)) friendMsgList[friend] = whispers = [];
            foreach (JsonNode? message in messages) whispers.TryAdd((long)message!["timestamp"]!, Decode(message));
            friendNewMsgList.RemoveAll(known => known.friendVexaKey == friend);
        }
    }

    public void AddClanTalk(JsonNode? answer)
    {
        foreach (JsonNode? message in ListOf(answer, "message_list")) ClanMsgList.Add(Decode(message!).Replace("\\\"", "\"").Trim('"'));
    }

    static JsonArray ListOf(JsonNode? answer, string name) => answer is JsonObject && answer[name] is JsonArray list ? list : [];

    static string Decode(JsonNode message) =>
        Encoding.UTF8.GetString(Convert.FromBase64String($"{message["chat_msg"]}".Replace("\\/", "/")));
}
