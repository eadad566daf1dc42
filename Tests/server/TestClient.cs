/*
 * Acts as a game client for the server tests. Login runs the whole sequence: Authenticate on the
 * web server, Connect to the game server, OpenSession, and then the user's login with the security
 * key just received. Ask sends a request and reads messages until one has the wanted type, and
 * puts the others into Notices, where Receive looks first. ReceiveNext answers the server's signs
 * of life on the way, and TakeMessage turns the buffered bytes into messages. Sending is guarded
 * by a lock, but reading isn't, so one read at a time may run.
 */
using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json;
using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>A game reduced to its connection: it sends requests, and waits for the answers.</summary>
sealed class TestClient(Uri web, long player = 1, string? token = null) : IDisposable
{
    static readonly HttpClient Http = new();

    readonly FrameWriter writer = new(fromClient: true, 0);
    readonly FrameReader reader = new(fromClient: false);
    /// <summary>
    /// Collects the parts of a message that is spread over several frames, across calls of
    /// TakeMessage.
    /// </summary>
    readonly LongRecord longRecord = new();
    readonly byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];
    readonly SemaphoreSlim sendLock = new(1);
    Socket? socket;
    int bufferLength;

    /// <summary>Messages that the server has sent by itself, and for which nobody has waited yet.</summary>
    public List<AsyncSocketClass> Notices { get; } = [];

    public long Key => player;

    /// <summary>
    /// Zero until Login has succeeded in opening a session, and set again by every further login.
    /// </summary>
    public uint SecurityKey { get; private set; }

    /// <summary>
    /// Returns the server's text as it is, so a test can also examine a refusal. Without a token of
    /// its own, the client sends one made from the player's number.
    /// </summary>
    public async Task<string> Authenticate(long device = 7)
    {
        var body =
            new { player_id = player, appid = "plumefrolic", did = device, Authorization = token ?? $"token {player}", version = 10000 };
        HttpResponseMessage response = await Http.PostAsync(new Uri(web, "vexaAuth"), new StringContent(JsonSerializer.Serialize(body)));
        return await response.Content.ReadAsStringAsync();
    }

    public async Task Connect()
    {
        // The old connection goes first, and its remaining bytes are forgotten below: half a frame
        // from it would spoil the first one of the new connection.
        socket?.Dispose();
        Dictionary<string, string> channel = await FindChannel();
        socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        bufferLength = 0;
        await socket.ConnectAsync(IPAddress.Parse(channel["domainName"]), int.Parse(channel["port"]));
    }

    async Task<Dictionary<string, string>> FindChannel() =>
        (await Http.GetFromJsonAsync<Dictionary<string, string>>(new Uri(web, "getCh")))!;

    /// <summary>The port to which games connect.</summary>
    public async Task<int> FindPort() => int.Parse((await FindChannel())["port"]);

    public Task<sGAME_ANS_LOGIN_AUTH> OpenSession(long device = 7) =>
        Ask<sGAME_ANS_LOGIN_AUTH>(new sGAME_REQ_LOGIN_AUTH { vexaKey = player, dId = device });

    /// <summary>The whole login. The server may need a moment to notice that the previous connection is gone.</summary>
    public async Task<sGAME_ANS_LOGIN_USER> Login()
    {
        Assert.Equal("OK", await Authenticate());
        sGAME_ANS_LOGIN_AUTH session;
        // Each attempt needs a new connection. The loop goes on while the server still reports the
        // player as logged in; any other error ends it and fails the assertion below.
        do
        {
            await Connect();
            session = await OpenSession();
        }
        while (session.err == (ushort)eNETWORK_ERROR_MSG.NERR_DUPLICATION_ID);
        Assert.Equal(0, session.err);
        SecurityKey = session.securityKey;
        return await Ask<sGAME_ANS_LOGIN_USER>(new sGAME_REQ_LOGIN_USER { securityKey = SecurityKey });
    }

    public Task<sGAME_ANS_CREATE_TEAM_NAME> NameTeam(string name)
    {
        var request = new sGAME_REQ_CREATE_TEAM_NAME { leaderCharIndex = eCHAR_TYPE.D02 };
        request.teamName.Put(name);
        return Ask<sGAME_ANS_CREATE_TEAM_NAME>(request);
    }

    /// <summary>Sets the points of ranked matches: 700 are Bronze. The server must allow cheats.</summary>
    public Task<sGAME_ANS_CHEAT_LADDER_POINT> SetPoints(ushort points) =>
        Ask<sGAME_ANS_CHEAT_LADDER_POINT>(new sGAME_REQ_CHEAT_LADDER_POINT { ladderPoint = points });

    public Task<sGAME_ANS_SINGLE_GAME_START> StartRound(eCHAR_TYPE golfer = eCHAR_TYPE.D01,
        eSINGLE_GAME_MODE mode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, int act = 0)
    {
        // Mode and act are set on the request's existing parameters, and the deck gets a single
        // golfer.
        var request = new sGAME_REQ_SINGLE_GAME_START();
        (request.@params.modeType, request.@params.actId) = (mode, act);
        request.@params.charDeck.Add(golfer);
        return Ask<sGAME_ANS_SINGLE_GAME_START>(request);
    }

    /// <summary>Nine pars and nine nice shots.</summary>
    public static sGAME_REQ_SINGLE_GAME_RESULT GoodRound(sGAME_ANS_SINGLE_GAME_START start)
    {
        // Sets the match's key and the nice shots; the rest of the result keeps its initial
        // values.
        var request = new sGAME_REQ_SINGLE_GAME_RESULT();
        request.@params.singleGameKey = start.singleGameInfo.singleGameKey;
        request.@params.singleGameResult.scoreInfo.niceShotCnt = 9;
        return request;
    }

    /// <returns>What the round has earned.</returns>
    public async Task<int> Finish(sGAME_REQ_SINGLE_GAME_RESULT result)
    {
        var answer = await Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(0, answer.err);
        // Single also checks that the round earns exactly one kind of item.
        return answer.itemInfo.Single().itemCount;
    }

    /// <summary>A newcomer begins, plays one round, is paid once and leaves.</summary>
    public static async Task PlayFirstRound(Uri web, int number)
    {
        // Logs in three times: to name the team, to read the money before the round, and to
        // compare the stored money with the earlier amount plus the reward.
        using var player = new TestClient(web, number);
        await player.Login();
        Assert.Equal(0, (await player.NameTeam($"Team{number}")).err);
        int money = (await player.Login()).gameMoney;
        money += await player.Finish(GoodRound(await player.StartRound()));
        Assert.Equal(money, (await player.Login()).gameMoney);
    }

    public async Task<T> Ask<T>(AsyncSocketClass request) where T : Answer
    {
        // The answer is recognised by its type, not by a number, so two requests with the same
        // answer type must not be open at once.
        await Send(request);
        while (true)
        {
            AsyncSocketClass message = await ReceiveNext();
            if (message is T answer) return answer;
            Notices.Add(message);
        }
    }

    /// <summary>Waits for a message that the server sends by itself, unless it has already arrived.</summary>
    public async Task<T> Receive<T>(Func<T, bool>? predicate = null) where T : AsyncSocketClass
    {
        // Looks through the stored messages first and then receives one more at a time until one
        // fits. Those that don't fit stay in Notices for later calls.
        T? notice;
        while ((notice = Notices.OfType<T>().FirstOrDefault(predicate ?? (static _ => true))) is null) Notices.Add(await ReceiveNext());
        Notices.Remove(notice);
        return notice;
    }

    /// <summary>Signs of life are sent between a player's own requests.</summary>
    public async Task Send(AsyncSocketClass request)
    {
        // Building and sending form one step under the lock. Otherwise a sign of life could use
        // the writer in the middle of another request, or frames could leave in a different order
        // than they were built.
        await sendLock.WaitAsync();
        try
        {
            await Send(writer.BuildSecured(request));
        }
        finally
        {
            sendLock.Release();
        }
    }

    /// <summary>
    /// Sends the bytes unchanged and without the lock, so a test can send whatever it likes.
    /// </summary>
    public async Task Send(ReadOnlyMemory<byte> bytes) => await socket!.SendAsync(bytes);

    /// <exception cref="IOException">The server has closed the connection.</exception>
    public async Task<AsyncSocketClass> ReceiveNext()
    {
        while (true)
        {
            // Complete messages in the buffer come before the socket: waiting for new bytes while
            // one is there could end in a timeout.
            if (TakeMessage() is { } message)
            {
                if (message is not sGAME_NOT_KEEPALIVE) return message;
                // Signs of life are answered here, and so while somebody is receiving. A client
                // that waits for nothing doesn't answer them.
                await Send(new sGAME_REQ_KEEPALIVE());
                continue;
            }
            int count = await socket!.ReceiveAsync(buffer.AsMemory(bufferLength)).AsTask().WaitAsync(TimeSpan.FromSeconds(30));
            if (count == 0) throw new IOException("The server has hung up.");
            bufferLength += count;
        }
    }

    AsyncSocketClass? TakeMessage()
    {
        FrameResult result = reader.Read(buffer.AsSpan(0, bufferLength), out int length, out MessageId id, out ReadOnlySpan<byte> record);
        if (result == FrameResult.Incomplete) return null;
        // Anything but a complete or incomplete frame is an error in what the server sent, and
        // fails the test.
        Assert.Equal(FrameResult.Complete, result);
        // Join returns false while parts of a long message are missing; then there is nothing to
        // create yet.
        AsyncSocketClass? message = longRecord.Join(record, out record) ? MessageCatalog.Create(id)! : null;
        // Must happen before the bytes are moved, because the record may lie in the buffer that
        // the next step overwrites.
        if (message is not null) PacketSerializer.Read(message, record);
        buffer.AsSpan(length, bufferLength - length).CopyTo(buffer);
        bufferLength -= length;
        // After a mere part, the next frame is tried at once. This ends with a whole message, or
        // with null when the buffer holds no further complete frame.
        return message ?? TakeMessage();
    }

    public void Dispose() => socket?.Dispose();
}
