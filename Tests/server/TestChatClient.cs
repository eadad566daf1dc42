/*
 * Plays the part of a game's chat window in tests: it logs in to the chat server, sends lines and
 * whispers, and waits for what comes back. Connect must run first, because it fills serverInfo,
 * which Ask needs for its web address, and opens the socket that the other calls use. Receive
 * builds on ReceiveNext, which cuts the byte stream into frames. Both work on one buffer without a
 * lock, so a test has to await one read before it begins another.
 */
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using NetMessage;
using static NetMessage.ChatPacket;

namespace Plumefrolic.Tests;

/// <summary>A game reduced to its chat. The player must be logged in to the game server.</summary>
sealed class TestChatClient(Uri web, long player, uint securityKey) : IDisposable
{
    static readonly HttpClient Http = new();

    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    readonly ChatFrameWriter frames = new();
    /// <summary>
    /// Twice the size of a frame leaves space to receive into while an incomplete frame waits at
    /// the front.
    /// </summary>
    readonly byte[] buffer = new byte[ChatFrame.MaxSize * 2];
    JsonNode serverInfo = null!;
    int bufferLength;

    /// <summary>
    /// An answer with an error status is parsed like a good one, so tests can look at the JSON of a
    /// refusal.
    /// </summary>
    static async Task<JsonNode> Post(Uri address, JsonNode body) =>
        (await (await Http.PostAsJsonAsync(address, body)).Content.ReadFromJsonAsync<JsonNode>())!;

    public static Task<JsonNode> FindChatServer(Uri web, long player, uint securityKey) =>
        Post(new Uri(web, $"chatServerInfo/{player}"), new JsonObject { ["securityKey"] = securityKey });

    /// <returns>The login's number.</returns>
    public async Task<long> Connect(int group)
    {
        serverInfo = await FindChatServer(web, player, securityKey);
        await socket.ConnectAsync((string)serverInfo["server_dns"]!, (int)serverInfo["server_port"]!);
        return await LogIn(group, (int)serverInfo["login_key"]!);
    }

    /// <summary>
    /// Connect passes the key that the server has issued; a direct call can pass a different one,
    /// but needs a connected socket.
    /// </summary>
    public async Task<long> LogIn(int group, int key)
    {
        await Send(frames.Begin(PACKET_ID_LOGIN_V2_REQ).Int(1).Long(player).Int(1).Int(key).Int(group).Int(1).Int(0));
        return new ChatFrame(await Receive(PACKET_ID_LOGIN_V2_RES)).ReadLong();
    }

    /// <summary>Begins a request of a player who is logged in.</summary>
    public ChatFrameWriter BeginRequest(ChatPacket id) => frames.Begin(id).Long(player).Long(0);

    /// <summary>
    /// Ends the frame and sends a copy, since the writer is used again for the next request.
    /// </summary>
    public async Task Send(ChatFrameWriter frame) => await socket.SendAsync(frame.End().ToArray());

    public async Task Send(ReadOnlyMemory<byte> bytes) => await socket.SendAsync(bytes);

    public static string BuildLine(string text) => BuildLine(text, eCHAT_TYPE.TEXT).ToJsonString();

    public static JsonObject BuildLine(string text, eCHAT_TYPE type) =>
        new() { ["user_name"] = "Somebody else", ["user_uid"] = "42", ["chat_type"] = (int)type, ["msg"] = text, ["chat_mode"] = 100 };

    /// <returns>Whether the server accepts the line.</returns>
    public async Task<bool> Say(string line)
    {
        await Send(BeginRequest(PACKET_ID_USER_CHAT_REQ).Text(line));
        return new ChatFrame(await Receive(PACKET_ID_USER_CHAT_RES)).ReadInt() == 1;
    }

    /// <summary>
    /// The listener's number goes before the text. The result is true if the server answers with 1.
    /// </summary>
    public async Task<bool> Whisper(long listener, string text)
    {
        await Send(BeginRequest(PACKET_ID_USER_WHISPER_REQ).Long(listener).Text(BuildLine(text)));
        return new ChatFrame(await Receive(PACKET_ID_USER_WHISPER_RES)).ReadInt() == 1;
    }

    public async Task<JsonNode> ReceiveLine(ChatPacket id = PACKET_ID_USER_CHAT_NOTIFY) =>
        JsonNode.Parse(new ChatFrame(await Receive(id)).ReadText())!;

    /// <summary>Waits for a frame, and drops those that come before it.</summary>
    /// <exception cref="IOException">The server has closed the connection.</exception>
    public async Task<byte[]> Receive(ChatPacket id)
    {
        // Notifications that arrive before the awaited answer are lost, so a test must wait for
        // frames in the order in which the server sends them.
        while (true)
            if (await ReceiveNext() is var frame && new ChatFrame(frame).Id == id) return frame;
    }

    public async Task<byte[]> ReceiveNext()
    {
        // TCP keeps no frame borders: one receive can bring half a frame or several. The loop
        // therefore runs until the length and then the whole frame have arrived, and doesn't touch
        // the socket if they are already there.
        while (bufferLength < sizeof(short) || ChatFrame.ReadLength(buffer) > bufferLength)
        {
            // After 30 seconds of silence a TimeoutException ends the test, which would otherwise
            // hang.
            int count = await socket.ReceiveAsync(buffer.AsMemory(bufferLength)).AsTask().WaitAsync(TimeSpan.FromSeconds(30));
            if (count == 0) throw new IOException("The server has hung up.");
            bufferLength += count;
        }
        int length = ChatFrame.ReadLength(buffer);
        byte[] frame = buffer[..length];
        // Moves the bytes of the following frames to the front and lowers bufferLength in the same
        // step. If 70 bytes hold a frame of 40, then 30 remain.
        buffer.AsSpan(length, bufferLength -= length).CopyTo(buffer);
        return frame;
    }

    /// <summary>
    /// Adds the player and the key to the caller's own object. Without a key it uses the player's
    /// security key; a different one lets a test try a refusal.
    /// </summary>
    public Task<JsonNode> Ask(string page, JsonObject body, uint? key = null)
    {
        (body["channel_user_id"], body["login_key"]) = (player, key ?? securityKey);
        return Post(new Uri($"http://{serverInfo["clientDNS"]}/{page}"), body);
    }

    public Task<JsonNode> ReadWhispers(long other, uint? key = null) => Ask("show_user_whisper.php", new JsonObject
    {
        ["other_user_id_list"] =
            new JsonArray(new JsonObject { ["other_user_id"] = other, ["show_type"] = 1, ["begin_timestamp"] = 0, ["show_count"] = 100 }),
    }, key);

    /// <summary>
    /// Decodes Base64 and UTF-8 for each message, and takes msg from the JSON inside.
    /// </summary>
    public static string[] GetTexts(JsonNode answer) => [.. answer["message_list"]!.AsArray()
        .Select(static line =>
            (string)JsonNode.Parse(Encoding.UTF8.GetString(Convert.FromBase64String((string)line!["chat_msg"]!)))!["msg"]!)];

    public void Dispose() => socket.Dispose();
}
