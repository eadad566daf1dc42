using System.Net;
using System.Net.Sockets;
using AssetBundles;
using Engine;
using Plumefrolic.Content;
using Plumefrolic.Desktop;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>The first start of a game whose delivery network hardly answers, or not at all.</summary>
public sealed class SlowNetworkTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly TimeSpan patience = DeliveryClient.Patience;

    public void Dispose()
    {
        DeliveryClient.Patience = patience;
        pilot.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_answers_and_the_game_begins(bool listens)
    {
        DeliveryClient.Patience = TimeSpan.FromSeconds(0.3);
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        WebDefine.InitAutoURL($"http://{silent.LocalEndpoint}");
        if (!listens) silent.Stop();
        Newcomer.Open(pilot);
        Answer("PatchCancel");
        pilot.Until("the way in is shown", static () => UI_Login.Instance is not null);
        pilot.Seconds(1f);
        pilot.Tap("Guest");
        pilot.Until("the player plays", static () => CPlayerManager.CurPlayerInstance() is not null, 600f);
    }

    [Fact]
    public void Who_is_tired_of_waiting_for_the_tables_plays_by_those_that_are_here()
    {
        string texts = File.ReadAllText(Path.Combine(ContentFolders.Sources(), "texts/16_PATCH.csv")).Replace("Fresh from", "Hot from");
        using var delivered = new PackedContent(("texts/16_PATCH.csv", texts));
        GameProgram.OpenContent(TextWriter.Null);
        pilot.StartServer(content: delivered.PackedFolder);
        using var slow = new SlowRoad(new Uri(WebDefine.CUR_URL), AssetBundleManifest.Tables);
        WebDefine.InitAutoURL(slow.Address);
        Newcomer.Open(pilot);
        Answer("PatchCancel");
        pilot.Until("the way in is shown", static () => UI_Login.Instance is not null, 600f);
        Assert.StartsWith("Fresh", CTextData.GetText("PATCH_TITLE"));
    }

    void Answer(string button)
    {
        pilot.Until("the player is asked", () => SceneObject.Find(button) is not null, 120f);
        pilot.Seconds(0.3f);
        pilot.Tap(button);
    }

    /// <summary>Leads to a server, but one of its files never gets through.</summary>
    sealed class SlowRoad : IDisposable
    {
        readonly HttpListener road = new();
        readonly HttpClient server;
        readonly string stuck;

        public SlowRoad(Uri end, string stuck)
        {
            (this.stuck, server) = (stuck, new HttpClient { BaseAddress = end });
            using var free = new TcpListener(IPAddress.Loopback, 0);
            free.Start();
            Address = $"http://{free.LocalEndpoint}/";
            free.Stop();
            road.Prefixes.Add(Address);
            road.Start();
            _ = Lead();
        }

        public string Address { get; }

        async Task Lead()
        {
            while (road.IsListening) _ = Pass(await road.GetContextAsync());
        }

        async Task Pass(HttpListenerContext context)
        {
            using HttpResponseMessage answer = await server.GetAsync(context.Request.RawUrl, HttpCompletionOption.ResponseHeadersRead);
            context.Response.StatusCode = (int)answer.StatusCode;
            if (context.Request.RawUrl!.EndsWith(stuck, StringComparison.Ordinal))
            {
                context.Response.ContentLength64 = answer.Content.Headers.ContentLength!.Value;
                context.Response.OutputStream.WriteByte(0);
                await context.Response.OutputStream.FlushAsync();
                return;
            }
            byte[] bytes = await answer.Content.ReadAsByteArrayAsync();
            context.Response.Close(answer.StatusCode == HttpStatusCode.OK ? Redirect(bytes) : bytes, willBlock: false);
        }

        /// <summary>What the server says of its own address leads back to this road.</summary>
        byte[] Redirect(byte[] bytes) => bytes.AsSpan().StartsWith("<db>"u8)
            ? System.Text.Encoding.UTF8.GetBytes(System.Text.Encoding.UTF8.GetString(bytes).Replace($"{server.BaseAddress}", Address)) : bytes;

        public void Dispose()
        {
            road.Close();
            server.Dispose();
        }
    }
}
