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
/// The server that comes with the game. The first game on a machine starts it, and the others join. When the first game ends, another one
/// restarts the server with the same accounts at the same address, so that all players reconnect and continue.
/// </summary>
public sealed class LocalServer : IDisposable
{
    /// <summary>After a storage error the pause is longer, because a full or locked disk usually stays so for a while.</summary>
    static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(0.25), FaultDelay = TimeSpan.FromSeconds(3);

    readonly string folder, data, addressFile, content;
    readonly TimeProvider? clock;
    readonly CancellationTokenSource ending = new();
    readonly Task watching = Task.CompletedTask;
    GameServer? server;
    string lastFault = "";

    /// <param name="folder">The folder of the accounts.</param>
    /// <param name="content">The content that the server delivers; null for the game's own.</param>
    public LocalServer(string folder, TimeProvider? clock = null, string? content = null)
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
        catch (Exception exception) when (IsStorageFault(exception))
        {
            Tell(exception);
            watching = Task.Run(() => TakeOver(null));
        }
        catch (Exception exception)
        {
            Log.Warn($"The server can't start: {exception.Message}");
        }
    }

    /// <summary>Whether this game runs it.</summary>
    public bool IsOwn => server is not null;

    /// <summary>Whether the accounts can't be opened for another reason than being in use by another game.</summary>
    static bool IsStorageFault(Exception exception) => exception is UnauthorizedAccessException or SqliteException;

    /// <summary>Logs an error only once if it repeats.</summary>
    void Tell(Exception exception)
    {
        if (exception.Message == lastFault) return;
        lastFault = exception.Message;
        Log.Warn($"The server can't start yet: {lastFault}");
        WriteFaults.Report(folder);
    }

    async Task Start(ServerAddress address)
    {
        server = await GameServer.Start(address, data, clock, new ServerOptions(content, Cheat.IsAllowed));
        WebDefine.InitAutoURL($"{server.Web}");
        try
        {
            // others may be reading it
            AtomicFile.Write(addressFile, Encoding.ASCII.GetBytes($"{server.Address.Web} {server.Address.Games}"));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"Other games on this machine can't find the server: {exception.Message}");
        }
    }

    /// <summary>Connects the game to the server that another game runs.</summary>
    /// <param name="known">The address that the game uses already.</param>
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
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            return "";
        }
    }

    /// <summary>Tries to start the server until this game or another one runs it. The running server locks the accounts' file.</summary>
    async Task TakeOver(ServerAddress? address)
    {
        for (TimeSpan pause = CheckInterval; !IsOwn && !ending.IsCancellationRequested;)
        {
            try
            {
                await Task.Delay(pause, ending.Token);
                pause = CheckInterval;
                await Start(address ?? ServerAddress.Local);
                Log.Info("This game now runs the server.");
            }
            catch (IOException exception) when (exception.InnerException is AddressInUseException)
            {
                address = null; // another program uses the port now
            }
            catch (IOException)
            {
                address = Join(address);
            }
            catch (Exception exception) when (IsStorageFault(exception))
            {
                Tell(exception);
                pause = FaultDelay;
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
