using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;
using BenchmarkDotNet.Attributes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Requests of several games at once, each waiting for its answer. Compares the server, which checks, reads, looks up and answers, with a
/// bare connection handler that returns the same frames unread.
/// </summary>
[ShortRunJob, MemoryDiagnoser]
public class ServerBenchmarks
{
    const int GameCount = 16;
    const int RequestCount = 500;

    static readonly sGAME_REQ_SPEND_INFO SpendInfoRequest = new();

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-benchmark-").FullName;
    GameServer server = null!;
    WebApplication echo = null!;
    Game[] serverGames = [];
    Game[] echoGames = [];

    [GlobalSetup]
    public async Task Start()
    {
        server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"));
        serverGames = [.. Enumerable.Range(1, GameCount).Select(number => new Game(server.GameEndpoint))];
        for (int i = 0; i < GameCount; i++) await serverGames[i].LogIn(server.WebUrl, i + 1);

        ListenOptions listen = null!;
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, options => (listen = options).Run(Echo)));
        echo = builder.Build();
        await echo.StartAsync();
        echoGames = [.. Enumerable.Range(0, GameCount).Select(_ => new Game(listen.IPEndPoint!))];
    }

    static async Task Echo(ConnectionContext connection)
    {
        while (true)
        {
            System.IO.Pipelines.ReadResult read = await connection.Transport.Input.ReadAsync();
            foreach (ReadOnlyMemory<byte> part in read.Buffer) await connection.Transport.Output.WriteAsync(part);
            connection.Transport.Input.AdvanceTo(read.Buffer.End);
            if (read.IsCompleted) return;
        }
    }

    [GlobalCleanup]
    public async Task Stop()
    {
        foreach (Game game in (Game[])[.. serverGames, .. echoGames]) game.Dispose();
        await server.DisposeAsync();
        await echo.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = GameCount * RequestCount)]
    public Task BareEcho() => SendRequests(echoGames);

    [Benchmark(OperationsPerInvoke = GameCount * RequestCount)]
    public Task Server() => SendRequests(serverGames);

    static Task SendRequests(Game[] games) => Task.WhenAll(games.Select(game => Task.Run(async () =>
    {
        for (int i = 0; i < RequestCount; i++) await game.SendRequest(SpendInfoRequest);
    })));

    sealed class Game : IDisposable
    {
        readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        readonly FrameWriter frames = new(fromClient: true, 0);
        readonly byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];

        public Game(IPEndPoint server) => socket.Connect(server);

        public async Task LogIn(Uri web, long player)
        {
            using var http = new HttpClient();
            var account = new Dictionary<string, object> { ["player_id"] = player, ["did"] = 1, ["Authorization"] = "token" };
            (await http.PostAsJsonAsync(new Uri(web, "vexaAuth"), account)).EnsureSuccessStatusCode();
            await SendRequest(new sGAME_REQ_LOGIN_AUTH { vexaKey = player, dId = 1 });
            var session = new sGAME_ANS_LOGIN_AUTH();
            new FrameReader(fromClient: false).Read(buffer, out _, out _, out ReadOnlySpan<byte> record);
            PacketSerializer.Read(session, record);
            await SendRequest(new sGAME_REQ_LOGIN_USER { securityKey = session.securityKey }); // gives the account something to ask for
            await Task.Delay(100); // a notice follows
            if (socket.Available > 0) socket.Receive(buffer);
        }

        /// <summary>Small answers arrive in one piece.</summary>
        public async ValueTask SendRequest(AsyncSocketClass request)
        {
            await socket.SendAsync(frames.BuildSecured(request));
            if (await socket.ReceiveAsync(buffer) == 0) throw new IOException("The server has closed the connection.");
        }

        public void Dispose() => socket.Dispose();
    }
}
