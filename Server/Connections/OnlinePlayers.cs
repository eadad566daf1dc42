using System.Collections.Concurrent;
using System.Text;

namespace Plumefrolic.Server;

/// <summary>The players who are online. An account can only be used in one place at a time.</summary>
sealed class OnlinePlayers : IDisposable
{
    /// <summary>The longest time between two connections of the same game.</summary>
    static readonly TimeSpan ReconnectPeriod = TimeSpan.FromSeconds(15);

    static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(1);

    /// <summary>The size of the field in messages.</summary>
    const int MaxHostLength = 40;

    readonly TimeProvider clock;
    readonly ConcurrentDictionary<long, Player> players = [];
    readonly ConcurrentDictionary<long, long> disconnectTimes = [];
    readonly ConcurrentDictionary<long, RequestLimiters> rateLimiters = [];
    readonly ConcurrentDictionary<long, DateTime> lastOnlineDates = [];
    readonly ConcurrentDictionary<GameConnection, Player> connections = [];
    readonly ConcurrentDictionary<long, string> hosts = [];
    readonly ITimer checkTimer;

    public OnlinePlayers(TimeProvider clock)
    {
        this.clock = clock;
        checkTimer = clock.CreateTimer(_ => Check(), null, CheckInterval, CheckInterval);
    }

    /// <summary>Raised when a player's connection has ended.</summary>
    public event Action<Player>? Disconnected;

    public void AddConnection(GameConnection connection, Player player) => connections[connection] = player;

    /// <summary>
    /// Registers a player. If another game is using the account, it is notified and disconnected. In this case, the method returns false,
    /// and the next attempt will succeed.
    /// </summary>
    public async Task<bool> TryRegister(long key, Player player)
    {
        Player current = players.GetOrAdd(key, player);
        if (current == player) CompleteRegistration(key, player);
        else if (current.Connection is { } other)
        {
            other.Send(new sGAME_NOT_DUPLICATE());
            other.Disconnect();
            await other.Ended;
        }
        return current == player;
    }

    /// <summary>Registers a player as soon as the previous connection of the account has ended.</summary>
    public async Task RegisterReturning(long key, Player player)
    {
        while (players.GetOrAdd(key, player) is var other && other != player)
        {
            other.Connection!.Disconnect();
            await other.Connection.Ended;
        }
        CompleteRegistration(key, player);
    }

    void CompleteRegistration(long key, Player player)
    {
        (player.Key, player.RequestLimiters) = (key, rateLimiters.GetOrAdd(key, _ => new RequestLimiters(clock)));
        player.Connection!.MarkLoggedIn();
        if (hosts.TryGetValue(key, out string? host)) player.Connection.Host = host;
    }

    /// <summary>
    /// Stores the host name under which a player's game has reached the server, so that it can be used for further addresses.
    /// </summary>
    public void SetHost(long key, string host)
    {
        if (Encoding.UTF8.GetByteCount(host) > MaxHostLength) return;
        hosts[key] = host;
        Find(key)?.Connection?.Host = host;
    }

    /// <summary>
    /// Releases the account only after everything about the connection has ended, because this could otherwise affect the player's next
    /// connection.
    /// </summary>
    public void RemoveConnection(GameConnection connection)
    {
        if (!connections.TryRemove(connection, out Player? player)) return;
        try
        {
            Disconnected?.Invoke(player);
        }
        finally
        {
            if (player.Key is { } key && Find(key) == player)
            {
                // first, so that the player doesn't seem offline
                (disconnectTimes[key], lastOnlineDates[key]) = (clock.GetTimestamp(), clock.Now);
                players.TryRemove(key, out _);
            }
        }
    }

    /// <summary>The connected player; null for a player who is offline or is changing the connection.</summary>
    public Player? Find(long key) => players.GetValueOrDefault(key);

    public IEnumerable<long> Keys => players.Keys;

    /// <summary>A player who has just disconnected still counts as online, because games reconnect when they join others.</summary>
    public bool IsOnline(long key) =>
        players.ContainsKey(key) || disconnectTimes.TryGetValue(key, out long since) && clock.GetElapsedTime(since) < ReconnectPeriod;

    /// <summary>When a player disconnected, if the server still knows this. Otherwise, only the time of the login is known.</summary>
    public DateTime GetLastOnlineDate(long key) => lastOnlineDates.GetValueOrDefault(key);

    /// <summary>Sends a notice to those players who are online.</summary>
    public void Tell(long key, AsyncSocketClass notice) => Find(key)?.Connection?.Send(notice);

    public void Tell(IEnumerable<long> keys, AsyncSocketClass notice)
    {
        ReadOnlySpan<byte> frame = GameConnection.CreateFrame(notice);
        foreach (long key in keys) Find(key)?.Connection?.Send(frame);
    }

    void Check()
    {
        foreach ((GameConnection connection, _) in connections) connection.CheckTimeouts();
        foreach ((long key, long since) in disconnectTimes)
        {
            if (clock.GetElapsedTime(since) < ReconnectPeriod || !disconnectTimes.TryRemove(new KeyValuePair<long, long>(key, since)))
                continue;
            if (!players.ContainsKey(key)) rateLimiters.TryRemove(key, out _);
        }
    }

    public void Dispose() => checkTimer.Dispose();
}
