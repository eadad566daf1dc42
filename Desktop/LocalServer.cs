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
    static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(0.25), StorageFaultDelay = TimeSpan.FromSeconds(3);

    readonly string accountsFolder, databaseFile, addressFile, contentFolder;
    readonly TimeProvider? clock;
    readonly CancellationTokenSource cancellation = new();
    readonly Task takeOverTask = Task.CompletedTask;
    GameServer? server;
    string lastFaultMessage = "";

    /// <param name="accountsFolder">The folder of the accounts.</param>
    /// <param name="contentFolder">The content that the server delivers; null for the game's own.</param>
    public LocalServer(string accountsFolder, TimeProvider? clock = null, string? contentFolder = null)
    {
        (this.accountsFolder, databaseFile, addressFile) = (accountsFolder, Path.Combine(accountsFolder, "players.db"),
            Path.Combine(accountsFolder, "address"));
        (this.clock, this.contentFolder) = (clock, contentFolder ?? ContentFolders.Packed());
        WebDefine.InitAutoURL(WebDefine.URL_WITHOUT_SERVER);
        try
        {
            Task.Run(() => Start(ServerAddress.Local)).GetAwaiter().GetResult();
        }
        catch (IOException)
        {
            ServerAddress? sharedAddress = Join(null);
            takeOverTask = Task.Run(() => TakeOver(sharedAddress));
        }
        catch (Exception exception) when (IsStorageFault(exception))
        {
            LogOnce(exception);
            takeOverTask = Task.Run(() => TakeOver(null));
        }
        catch (Exception exception)
        {
            Log.Warn($"The server can't start: {exception.Message}");
        }
    }

    /// <summary>Whether this game runs the server, not another one on this machine.</summary>
    public bool IsRunningHere => server is not null;

    /// <summary>Whether the accounts can't be opened for another reason than being in use by another game.</summary>
    static bool IsStorageFault(Exception exception) => exception is UnauthorizedAccessException or SqliteException;

    /// <summary>Logs an error only once if it repeats.</summary>
    void LogOnce(Exception exception)
    {
        if (exception.Message == lastFaultMessage) return;
        lastFaultMessage = exception.Message;
        Log.Warn($"The server can't start yet: {lastFaultMessage}");
        WriteFaults.Report(accountsFolder);
    }

    async Task Start(ServerAddress address)
    {
        server = await GameServer.Start(address, databaseFile, clock, new ServerOptions(contentFolder, Cheat.IsAllowed));
        WebDefine.InitAutoURL($"{server.WebUrl}");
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
    /// <param name="currentAddress">The address that the game uses already.</param>
    ServerAddress? Join(ServerAddress? currentAddress)
    {
        string[] parts = ReadAddress().Split(' ');
        bool isValid = IPEndPoint.TryParse(parts[0], out IPEndPoint? web) & IPEndPoint.TryParse(parts[^1], out IPEndPoint? games);
        if (!isValid || new ServerAddress(web!, games!) is var address && address == currentAddress) return currentAddress;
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
        for (TimeSpan pause = CheckInterval; !IsRunningHere && !cancellation.IsCancellationRequested;)
        {
            try
            {
                await Task.Delay(pause, cancellation.Token);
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
                LogOnce(exception);
                pause = StorageFaultDelay;
            }
            catch (OperationCanceledException)
            {
                return;
            }
        }
    }

    public void Dispose()
    {
        cancellation.Cancel();
        takeOverTask.Wait();
        server?.DisposeAsync().AsTask().Wait();
        cancellation.Dispose();
    }
}
