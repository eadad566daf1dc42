/*
 * Speaks to the chat server over one TCP socket and to the web pages that belong to the chat.
 * Enter asks the web server for the chat server's address and login key, stores that answer in
 * place, connects and logs in. Afterwards requests go out through Send, and answers come back
 * through Hear, which takes frames from Next until one has the wanted id. Next keeps unread bytes
 * in buffer, so two reads must not run at the same time. Ask and ReadWhispers need the address in
 * place, so Enter has to come first.
 */
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using NetMessage;
using static NetMessage.ChatPacket;

namespace Plumefrolic.Tests;

/// <summary>A game reduced to its chat. The player must be logged in to the game server.</summary>
sealed class Talker(Uri web, long player, uint securityKey) : IDisposable
{
    static readonly HttpClient Http = new();

    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    readonly ChatFrameWriter frames = new();
    /// <summary>
    /// Next receives while its first frame is incomplete, so there is still room behind the
    /// received bytes as long as no frame exceeds Longest.
    /// </summary>
    readonly byte[] buffer = new byte[ChatFrame.Longest * 2];
    JsonNode place = null!;
    int filled;

    /// <summary>
    /// The status code isn't checked: a refusal with a JSON body comes back to the caller like any
    /// other answer.
    /// </summary>
    static async Task<JsonNode> Post(Uri address, JsonNode body) =>
        (await (await Http.PostAsJsonAsync(address, body)).Content.ReadFromJsonAsync<JsonNode>())!;

    public static Task<JsonNode> FindPlace(Uri web, long player, uint securityKey) =>
        Post(new Uri(web, $"chatServerInfo/{player}"), new JsonObject { ["securityKey"] = securityKey });

    /// <returns>The login's number.</returns>
    public async Task<long> Enter(int group)
    {
        place = await FindPlace(web, player, securityKey);
        await socket.ConnectAsync((string)place["server_dns"]!, (int)place["server_port"]!);
        return await LogIn(group, (int)place["login_key"]!);
    }

    /// <summary>
    /// Needs a connected socket. The key is the caller's choice, so a login with a key other than
    /// the server's login_key can be tried, too.
    /// </summary>
    public async Task<long> LogIn(int group, int key)
    {
        await Send(frames.Begin(PACKET_ID_LOGIN_V2_REQ).Int(1).Long(player).Int(1).Int(key).Int(group).Int(1).Int(0));
        return new ChatFrame(await Hear(PACKET_ID_LOGIN_V2_RES)).Long();
    }

    /// <summary>Begins a request of a player who is logged in.</summary>
    public ChatFrameWriter Request(ChatPacket id) => frames.Begin(id).Long(player).Long(0);

    /// <summary>
    /// The frame comes from the one shared writer. ToArray copies it, so the bytes being sent don't
    /// depend on what is written next.
    /// </summary>
    public async Task Send(ChatFrameWriter frame) => await socket.SendAsync(frame.End().ToArray());

    public async Task Send(ReadOnlyMemory<byte> bytes) => await socket.SendAsync(bytes);

    public static string Line(string words) => Line(words, eCHAT_TYPE.TEXT).ToJsonString();

    public static JsonObject Line(string words, eCHAT_TYPE type) =>
        new() { ["user_name"] = "Somebody else", ["user_uid"] = "42", ["chat_type"] = (int)type, ["msg"] = words, ["chat_mode"] = 100 };

    /// <returns>Whether the server accepts the line.</returns>
    public async Task<bool> Say(string line)
    {
        await Send(Request(PACKET_ID_USER_CHAT_REQ).Text(line));
        return new ChatFrame(await Hear(PACKET_ID_USER_CHAT_RES)).Int() == 1;
    }

    public async Task<bool> Whisper(long listener, string words)
    {
        await Send(Request(PACKET_ID_USER_WHISPER_REQ).Long(listener).Text(Line(words)));
        return new ChatFrame(await Hear(PACKET_ID_USER_WHISPER_RES)).Int() == 1;
    }

    public async Task<JsonNode> HearLine(ChatPacket id = PACKET_ID_USER_CHAT_NOTIFY) =>
        JsonNode.Parse(new ChatFrame(await Hear(id)).Text())!;

    /// <summary>Waits for a frame, and drops those that come before it.</summary>
    /// <exception cref="IOException">The server has closed the connection.</exception>
    public async Task<byte[]> Hear(ChatPacket id)
    {
        // The "is var" part matches anything and just names the frame; the id decides.
        while (true)
            if (await Next() is var frame && new ChatFrame(frame).Id == id) return frame;
    }

    public async Task<byte[]> Next()
    {
        // The length can be read once its two bytes are there, hence the order of the two
        // conditions.
        while (filled < sizeof(short) || ChatFrame.LengthOf(buffer) > filled)
        {
            int count = await socket.ReceiveAsync(buffer.AsMemory(filled)).AsTask().WaitAsync(TimeSpan.FromSeconds(30));
            if (count == 0) throw new IOException("The server has hung up.");
            filled += count;
        }
        int length = ChatFrame.LengthOf(buffer);
        byte[] frame = buffer[..length];
        // The subtraction lowers filled and also gives the length of the rest. With 50 bytes
        // received and a frame of 30, the last 20 move to the front and filled becomes 20.
        buffer.AsSpan(length, filled -= length).CopyTo(buffer);
        return frame;
    }

    public Task<JsonNode> Ask(string page, JsonObject wanted, uint? key = null)
    {
        (wanted["channel_user_id"], wanted["login_key"]) = (player, key ?? securityKey);
        return Post(new Uri($"http://{place["clientDNS"]}/{page}"), wanted);
    }

    public Task<JsonNode> ReadWhispers(long other, uint? key = null) => Ask("show_user_whisper.php", new JsonObject
    {
        ["other_user_id_list"] =
            new JsonArray(new JsonObject { ["other_user_id"] = other, ["show_type"] = 1, ["begin_timestamp"] = 0, ["show_count"] = 100 }),
    }, key);

    /// <summary>
    /// Each chat_msg is Base64 of UTF-8 text, which is again JSON as Line builds it.
    /// </summary>
    public static string[] WordsOf(JsonNode answer) => [.. answer["message_list"]!.AsArray()
        .Select(static line =>
            (string)JsonNode.Parse(Encoding.UTF8.GetString(Convert.FromBase64String((string)line!["chat_msg"]!)))!["msg"]!)];

    public void Dispose() => socket.Dispose();
}
