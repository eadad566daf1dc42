using System.Net;
using System.Net.Sockets;
using System.Text;
using AssetBundles;
using Engine;
using Plumefrolic.Content;
using Plumefrolic.Desktop;
using Plumefrolic.Pilot;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The first start of a game whose download server hardly answers, or not at all.</summary>
public sealed class SlowNetworkTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly TimeSpan timeout = DeliveryClient.ResponseTimeout;

    public void Dispose()
    {
        DeliveryClient.ResponseTimeout = timeout;
        pilot.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_starts_when_nobody_answers(bool acceptsConnections)
    {
        DeliveryClient.ResponseTimeout = TimeSpan.FromSeconds(0.3);
        using Socket socket = LocalPorts.Reserve();
        WebDefine.InitAutoURL($"http://{socket.LocalEndPoint}");
        if (acceptsConnections) socket.Listen();
        CommonSteps.StartProgram(pilot);
        TapWhenShown("PatchCancel");
        pilot.WaitUntil("the login is shown", static () => UI_Login.Instance is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("Guest");
        pilot.WaitUntil("the player plays", static () => CPlayerManager.CurPlayerInstance() is not null, 600f);
    }

    /// <summary>The list of all bundles takes long on a slow connection.</summary>
    [Fact]
    public async Task Slow_downloads_get_time_and_silent_ones_do_not()
    {
        DeliveryClient.ResponseTimeout = TimeSpan.FromSeconds(4);
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Assert.Equal("slowly"u8.ToArray(), await Download("slowly"));
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Download("s"));

        async Task<byte[]> Download(string body)
        {
            Task<byte[]> answer = DeliveryClient.GetBytes($"http://{listener.LocalEndpoint}/");
            using TcpClient connection = await listener.AcceptTcpClientAsync();
            await connection.GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\n"u8.ToArray());
            foreach (char letter in body)
            {
                await Task.Delay(DeliveryClient.ResponseTimeout / 5);
                await connection.GetStream().WriteAsync(new[] { (byte)letter });
            }
            return await answer;
        }
    }

    [Fact]
    public async Task A_server_without_content_says_so_and_the_game_starts_immediately()
    {
        string accounts = Path.Combine(pilot.DataFolder, "players.db");
        await using GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), accounts);
        WebDefine.InitAutoURL($"{server.WebUrl}");
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the game goes on or asks", static () => UI_Login.Instance is not null
            || SceneObject.Find("PatchCancel") is not null);
        Assert.NotNull(UI_Login.Instance);
    }

    [Fact]
    public void A_player_tired_of_waiting_for_tables_plays_with_the_local_ones()
    {
        string texts = File.ReadAllText(Path.Combine(ContentFolders.Sources(), "texts/16_PATCH.csv")).Replace("Fresh from", "Hot from");
        using var serverContent = new PackedContent(("texts/16_PATCH.csv", texts));
        GameProgram.OpenContent(TextWriter.Null);
        pilot.StartServer(contentFolder: serverContent.PackedFolder);
        using var proxy = new SlowProxy(new Uri(WebDefine.CUR_URL), AssetBundleManifest.Tables);
        WebDefine.InitAutoURL(proxy.Address);
        CommonSteps.StartProgram(pilot);
        TapWhenShown("PatchCancel");
        pilot.WaitUntil("the login is shown", static () => UI_Login.Instance is not null, 600f);
        Assert.StartsWith("Fresh", CTextData.GetText("PATCH_TITLE"));
    }

    /// <summary>As when the server itself was being updated.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_started_without_update_news_hears_of_new_rules_at_the_login(bool hasNewRules)
    {
        using var serverContent = new PackedContent(("texts/16_PATCH.csv", "KEY,ENG\nPATCH_TITLE,New"));
        GameProgram.OpenContent(TextWriter.Null);
        pilot.StartServer(contentFolder: hasNewRules ? serverContent.PackedFolder : null);
        using var proxy = new SlowProxy(new Uri(WebDefine.CUR_URL), DeliveryPaths.ScriptInfo);
        WebDefine.InitAutoURL(proxy.Address);
        DeliveryClient.ResponseTimeout = TimeSpan.FromSeconds(0.3);
        CommonSteps.StartProgram(pilot);
        TapWhenShown("PatchCancel");
        pilot.WaitUntil("the login is shown", static () => UI_Login.Instance is not null);
        DeliveryClient.ResponseTimeout = timeout;
        proxy.Open();
        bool? isCurrent = null;
        AssetBundleRealTimeChecker.Instance.CheckCDNAfterLogin(answer => isCurrent = answer);
        pilot.WaitUntil("the network has answered", () => isCurrent is not null);
        Assert.Equal(!hasNewRules, isCurrent);
    }

    [Fact]
    public void A_course_that_arrives_during_play_changes_after_the_round()
    {
        const string Course = "c01h01", Picture = "Icons/only-delivered.drawing";
        string texts = File.ReadAllText(Path.Combine(ContentFolders.Sources(), "texts/16_PATCH.csv"));
        using var serverContent = new PackedContent(("texts/16_PATCH.csv", texts),
            ("icons/only-delivered.svg", "<svg viewBox='0 0 9 9'/>"));
        GameProgram.OpenContent(TextWriter.Null);
        serverContent.MoveToBundle(Picture, Course);

        pilot.StartServer(contentFolder: serverContent.PackedFolder);
        using var proxy = new SlowProxy(new Uri(WebDefine.CUR_URL), Course);
        WebDefine.InitAutoURL(proxy.Address);
        CommonSteps.StartProgram(pilot);
        TapWhenShown("PatchConfirm");
        TapWhenShown("Guest");
        pilot.WaitUntil("the player plays", static () => CPlayerManager.CurPlayerInstance() is not null, 600f);
        proxy.Open();
        pilot.WaitUntil("the course has arrived", static () => AssetBundleManager.GetDownloadInfo(Course) is null, 600f);
        pilot.WaitSeconds(1f);
        Assert.False(Assets.HasFile(Picture));
        CEngine.Instance!.EndGame();
        pilot.WaitUntil("it is in use", static () => Assets.HasFile(Picture), 600f);
    }

    void TapWhenShown(string button)
    {
        pilot.WaitUntil("the player is asked", () => SceneObject.Find(button) is not null, 120f);
        pilot.WaitSeconds(0.3f);
        pilot.Tap(button);
    }

    /// <summary>Forwards requests to a server, but delays one of its files until <see cref="Open"/> is called.</summary>
    sealed class SlowProxy : IDisposable
    {
        readonly HttpListener listener = LocalPorts.StartServer();
        readonly HttpClient client;
        readonly string delayedFile;
        readonly TaskCompletionSource opened = new();

        public SlowProxy(Uri serverAddress, string delayedFile)
        {
            (this.delayedFile, client) = (delayedFile, new HttpClient { BaseAddress = serverAddress });
            _ = ForwardAll();
        }

        public string Address => listener.Prefixes.Single();

        public void Open() => opened.SetResult();

        async Task ForwardAll()
        {
            while (listener.IsListening) _ = Forward(await listener.GetContextAsync());
        }

        async Task Forward(HttpListenerContext context)
        {
            using HttpResponseMessage answer = await client.GetAsync(context.Request.RawUrl, HttpCompletionOption.ResponseHeadersRead);
            context.Response.StatusCode = (int)answer.StatusCode;
            byte[] bytes = await answer.Content.ReadAsByteArrayAsync();
            if (context.Request.RawUrl!.EndsWith(delayedFile, StringComparison.Ordinal))
            {
                context.Response.ContentLength64 = bytes.Length;
                await context.Response.OutputStream.WriteAsync(bytes.AsMemory(0, 1));
                await context.Response.OutputStream.FlushAsync();
                await opened.Task;
                await context.Response.OutputStream.WriteAsync(bytes.AsMemory(1));
                context.Response.Close();
                return;
            }
            context.Response.Close(answer.StatusCode == HttpStatusCode.OK ? ReplaceAddress(bytes) : bytes, willBlock: false);
        }

        /// <summary>Replaces the server's own address with that of this proxy.</summary>
        byte[] ReplaceAddress(byte[] bytes) => bytes.AsSpan().StartsWith("<db>"u8)
            ? Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes).Replace($"{client.BaseAddress}", Address)) : bytes;

        public void Dispose()
        {
            listener.Close();
            client.Dispose();
        }
    }
}
