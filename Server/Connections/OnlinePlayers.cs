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
    readonly ConcurrentDictionary<long, long> left = [];
    readonly ConcurrentDictionary<long, RequestLimiters> rateLimiters = [];
    readonly ConcurrentDictionary<long, DateTime> seen = [];
    readonly ConcurrentDictionary<Line, Player> lines = [];
    readonly ConcurrentDictionary<long, string> hosts = [];
    readonly ITimer checking;

    public OnlinePlayers(TimeProvider clock)
    {
        this.clock = clock;
        checking = clock.CreateTimer(_ => Check(), null, CheckInterval, CheckInterval);
    }

    /// <summary>Raised when a player's connection has ended.</summary>
    public event Action<Player>? Left;

    public void Meet(Line line, Player player) => lines[line] = player;

    /// <summary>
    /// Registers a player. If another game is using the account, it is notified and disconnected. In this case, the method returns false,
    /// and the next attempt will succeed.
    /// </summary>
    public async Task<bool> Enter(long key, Player player)
    {
        Player present = players.GetOrAdd(key, player);
        if (present == player) Sit(key, player);
        else if (present.Line is { } other)
        {
            other.Send(new sGAME_NOT_DUPLICATE());
            other.HangUp();
            await other.Gone;
        }
        return present == player;
    }

    /// <summary>Registers a player as soon as the previous connection of the account has ended.</summary>
    public async Task Return(long key, Player player)
    {
        while (players.GetOrAdd(key, player) is var other && other != player)
        {
            other.Line!.HangUp();
            await other.Line.Gone;
        }
        Sit(key, player);
    }

    void Sit(long key, Player player)
    {
        (player.Key, player.RequestLimiters) = (key, rateLimiters.GetOrAdd(key, _ => new RequestLimiters(clock)));
        player.Line!.MarkKnown();
        if (hosts.TryGetValue(key, out string? host)) player.Line.Host = host;
    }

    /// <summary>
    /// Stores the host name under which a player's game has reached the server, so that it can be used for further addresses.
    /// </summary>
    public void Note(long key, string host)
    {
        if (Encoding.UTF8.GetByteCount(host) > MaxHostLength) return;
        hosts[key] = host;
        Find(key)?.Line?.Host = host;
    }

    /// <summary>
    /// Releases the account only after everything about the connection has ended, because this could otherwise affect the player's next
    /// connection.
    /// </summary>
    public void Leave(Line line)
    {
        if (!lines.TryRemove(line, out Player? player)) return;
        try
        {
            Left?.Invoke(player);
        }
        finally
        {
            if (player.Key is { } key && Find(key) == player)
            {
                (left[key], seen[key]) = (clock.GetTimestamp(), clock.Now); // first, so that the player doesn't seem offline
                players.TryRemove(key, out _);
            }
        }
    }

    /// <summary>The connected player; null for a player who is offline or is changing the connection.</summary>
    public Player? Find(long key) => players.GetValueOrDefault(key);

    public IEnumerable<long> Present => players.Keys;

    /// <summary>A player who has just disconnected still counts as online, because games reconnect when they join others.</summary>
    public bool IsOnline(long key) =>
        players.ContainsKey(key) || left.TryGetValue(key, out long since) && clock.GetElapsedTime(since) < ReconnectPeriod;

    /// <summary>When a player disconnected, if the server still knows this. Otherwise, only the time of the login is known.</summary>
    public DateTime SeenUntil(long key) => seen.GetValueOrDefault(key);

    /// <summary>Sends a notice to those players who are online.</summary>
    public void Tell(long key, AsyncSocketClass notice) => Find(key)?.Line?.Send(notice);

    public void Tell(IEnumerable<long> keys, AsyncSocketClass notice)
    {
        ReadOnlySpan<byte> frame = Line.Frame(notice);
        foreach (long key in keys) Find(key)?.Line?.Send(frame);
    }

    void Check()
    {
        foreach ((Line line, _) in lines) line.Check();
        foreach ((long key, long since) in left)
        {
            if (clock.GetElapsedTime(since) < ReconnectPeriod || !left.TryRemove(new KeyValuePair<long, long>(key, since))) continue;
            if (!players.ContainsKey(key)) rateLimiters.TryRemove(key, out _);
        }
    }

    public void Dispose() => checking.Dispose();
}
