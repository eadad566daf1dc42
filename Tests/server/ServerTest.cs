using System.Net;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Each test has its own server, whose clock it sets, and the games that connect to it.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    readonly List<IDisposable> disposables = [];

    protected string Folder { get; } = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;

    private protected ManualClock Clock { get; } = new();

    private protected GameServer Server { get; private set; } = null!;

    private protected virtual ServerOptions? Options => null;

    public async Task InitializeAsync()
    {
        Server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(Folder, "players.db"), Clock, Options);
        await OnServerStarted();
    }

    /// <summary>Called when the server has started, to log in the test's players.</summary>
    private protected abstract Task OnServerStarted();

    private protected async Task Restart(Action? meanwhile = null)
    {
        await Server.DisposeAsync();
        meanwhile?.Invoke();
        await InitializeAsync();
    }

    /// <summary>From now on, nothing can be saved, as on a full disk.</summary>
    private protected void FillDisk()
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")}");
        database.Open();
        Store.Execute(database, "CREATE TRIGGER full BEFORE UPDATE ON state BEGIN SELECT RAISE(ABORT, 'The disk is full.'); END");
    }

    /// <summary>Disposes of something, such as a connection, when the test ends.</summary>
    private protected T DisposeAtEnd<T>(T disposable) where T : IDisposable
    {
        disposables.Add(disposable);
        return disposable;
    }

    /// <summary>Logs in a player, and gives the team its name.</summary>
    private protected async Task<TestClient> AddPlayer(long key, string team)
    {
        TestClient player = DisposeAtEnd(new TestClient(Server.WebUrl, key));
        await player.Login();
        await player.NameTeam(team);
        return player;
    }

    /// <summary>Lets time pass in small steps. House players only act after a request was answered, so each step begins with one.</summary>
    private protected async Task PassTime(TestClient player, int seconds)
    {
        const int StepSeconds = 5;
        for (int i = 0; i < seconds; i += StepSeconds)
        {
            await player.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME());
            Clock.Advance(TimeSpan.FromSeconds(StepSeconds));
        }
    }

    public async Task DisposeAsync()
    {
        foreach (IDisposable disposable in disposables) disposable.Dispose();
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
