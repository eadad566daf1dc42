using System.Net;
using System.Text;
using Engine;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;
using Plumefrolic.Content;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Desktop;

/// <summary>
/// The server that games bring along. The first game on a machine starts it, the others join it; when the first one ends, another starts
/// it anew with the same accounts and at the same address, so that all connect again and go on.
/// </summary>
public sealed class HomeServer : IDisposable
{
    static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.25);

    readonly string data, addressFile, content;
    readonly TimeProvider? clock;
    readonly CancellationTokenSource ending = new();
    readonly Task watching = Task.CompletedTask;
    GameServer? server;

    /// <param name="folder">Where the accounts are kept.</param>
    /// <param name="content">What the server delivers, if not the game's own content.</param>
    public HomeServer(string folder, TimeProvider? clock = null, string? content = null)
    {
        (data, addressFile) = (Path.Combine(folder, "players.db"), Path.Combine(folder, "address"));
        (this.clock, this.content) = (clock, content ?? ContentFolders.Packed());
        try
        {
            Task.Run(() => Start(ServerAddress.Local)).GetAwaiter().GetResult();
        }
        catch (IOException)
        {
            ServerAddress? first = Join(null);
            watching = Task.Run(() => TakeOver(first));
        }
        catch (Exception fault)
        {
            Log.Warn($"There is no server: {fault.Message}");
            if (fault is UnauthorizedAccessException or SqliteException) WriteFaults.Report(folder);
        }
    }

    /// <summary>Whether this game runs it.</summary>
    public bool IsOwn => server is not null;

    async Task Start(ServerAddress address)
    {
        server = await GameServer.Start(address, data, clock, new ServerExtras(content, Cheat.IsAllowed));
        AtomicFile.Write(addressFile, Encoding.ASCII.GetBytes($"{server.Address.Web} {server.Address.Games}")); // others may be reading it
        WebDefine.InitAutoURL($"{server.Web}");
    }

    /// <summary>Leads the game to the server that another game runs.</summary>
    /// <param name="known">Where the game is led already.</param>
    ServerAddress? Join(ServerAddress? known)
    {
        string[] parts = (File.Exists(addressFile) ? File.ReadAllText(addressFile) : "").Split(' ');
        bool isThere = IPEndPoint.TryParse(parts[0], out IPEndPoint? web) & IPEndPoint.TryParse(parts[^1], out IPEndPoint? games);
        if (!isThere || new ServerAddress(web!, games!) is var address && address == known) return known;
        WebDefine.InitAutoURL($"{address.Url}");
        return address;
    }

    /// <summary>Nobody else can have the accounts' file as long as its server lives.</summary>
    async Task TakeOver(ServerAddress? address)
    {
        while (!IsOwn && !ending.IsCancellationRequested)
        {
            try
            {
                await Task.Delay(BetweenLooks, ending.Token);
                await Start(address ?? ServerAddress.Local);
                Log.Info("The server of another game has ended. This game brings its own.");
            }
            catch (IOException fault) when (fault.InnerException is AddressInUseException)
            {
                address = null; // somebody else listens there by now
            }
            catch (IOException)
            {
                address = Join(address);
            }
            catch (OperationCanceledException)
            {
                return;
            }
        }
    }

    public void Dispose()
    {
        ending.Cancel();
        watching.Wait();
        server?.DisposeAsync().AsTask().Wait();
        ending.Dispose();
    }
}
