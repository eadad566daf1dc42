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
    /// <summary>A disk that is full or locked stays so for a while.</summary>
    static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.25), AfterFault = TimeSpan.FromSeconds(3);

    readonly string folder, data, addressFile, content;
    readonly TimeProvider? clock;
    readonly CancellationTokenSource ending = new();
    readonly Task watching = Task.CompletedTask;
    GameServer? server;
    string told = "";

    /// <param name="folder">Where the accounts are kept.</param>
    /// <param name="content">What the server delivers, if not the game's own content.</param>
    public HomeServer(string folder, TimeProvider? clock = null, string? content = null)
    {
        (this.folder, data, addressFile) = (folder, Path.Combine(folder, "players.db"), Path.Combine(folder, "address"));
        (this.clock, this.content) = (clock, content ?? ContentFolders.Packed());
        WebDefine.InitAutoURL(WebDefine.URL_NOBODY);
        try
        {
            Task.Run(() => Start(ServerAddress.Local)).GetAwaiter().GetResult();
        }
        catch (IOException)
        {
            ServerAddress? first = Join(null);
            watching = Task.Run(() => TakeOver(first));
        }
        catch (Exception fault) when (IsStorage(fault))
        {
            Tell(fault);
            watching = Task.Run(() => TakeOver(null));
        }
        catch (Exception fault)
        {
            Log.Warn($"The server can't start: {fault.Message}");
        }
    }

    /// <summary>Whether this game runs it.</summary>
    public bool IsOwn => server is not null;

    /// <summary>Whether the accounts can't be had, although no other game has them.</summary>
    static bool IsStorage(Exception fault) => fault is UnauthorizedAccessException or SqliteException;

    /// <summary>Tells it once, however often it is tried.</summary>
    void Tell(Exception fault)
    {
        if (fault.Message == told) return;
        told = fault.Message;
        Log.Warn($"The server can't start yet: {told}");
        WriteFaults.Report(folder);
    }

    async Task Start(ServerAddress address)
    {
        server = await GameServer.Start(address, data, clock, new ServerExtras(content, Cheat.IsAllowed));
        WebDefine.InitAutoURL($"{server.Web}");
        try
        {
            // others may be reading it
            AtomicFile.Write(addressFile, Encoding.ASCII.GetBytes($"{server.Address.Web} {server.Address.Games}"));
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            Log.Warn($"Other games on this machine can't find the server: {fault.Message}");
        }
    }

    /// <summary>Leads the game to the server that another game runs.</summary>
    /// <param name="known">Where the game is led already.</param>
    ServerAddress? Join(ServerAddress? known)
    {
        string[] parts = ReadAddress().Split(' ');
        bool isThere = IPEndPoint.TryParse(parts[0], out IPEndPoint? web) & IPEndPoint.TryParse(parts[^1], out IPEndPoint? games);
        if (!isThere || new ServerAddress(web!, games!) is var address && address == known) return known;
        WebDefine.InitAutoURL($"{address.Url}");
        return address;
    }

    /// <returns>Empty if it isn't there, or is just being written.</returns>
    string ReadAddress()
    {
        try
        {
            return File.ReadAllText(addressFile);
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            return "";
        }
    }

    /// <summary>Nobody else can have the accounts' file as long as its server lives.</summary>
    async Task TakeOver(ServerAddress? address)
    {
        for (TimeSpan pause = BetweenLooks; !IsOwn && !ending.IsCancellationRequested;)
        {
            try
            {
                await Task.Delay(pause, ending.Token);
                pause = BetweenLooks;
                await Start(address ?? ServerAddress.Local);
                Log.Info("This game now runs the server.");
            }
            catch (IOException fault) when (fault.InnerException is AddressInUseException)
            {
                address = null; // somebody else listens there by now
            }
            catch (IOException)
            {
                address = Join(address);
            }
            catch (Exception fault) when (IsStorage(fault))
            {
                Tell(fault);
                pause = AfterFault;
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
