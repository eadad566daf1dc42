using System.Buffers;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Plumefrolic.Server;

/// <summary>The connection to one game.</summary>
sealed class Line : IDisposable
{
    /// <summary>While loading, a game neither receives nor sends anything, and its machine may be suspended briefly.</summary>
    static readonly TimeSpan DefaultTimeout = TimeSpan.FromMinutes(2);

    /// <summary>The time limit for a player for whom others are waiting.</summary>
    static readonly TimeSpan ShortTimeout = TimeSpan.FromSeconds(15);

    static readonly TimeSpan LoginTimeout = TimeSpan.FromSeconds(10);

    static readonly TimeSpan KeepAliveInterval = TimeSpan.FromSeconds(5), CheckInterval = TimeSpan.FromMilliseconds(10);

    [ThreadStatic] static FrameWriter? frames;

    readonly ConnectionContext connection;
    readonly TimeProvider clock;
    readonly Outbox outbox;
    readonly TaskCompletionSource gone = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly CancellationTokenRegistration stopping;
    readonly Lock telling = new();
    ArrayBufferWriter<byte>? news;
    long lastHeard, lastAsked;

    /// <summary>The current time limit for receiving something from the game.</summary>
    TimeSpan timeout = DefaultTimeout;

    public Line(ConnectionContext connection, TimeProvider clock)
    {
        (this.connection, this.clock) = (connection, clock);
        // sending takes real time, even if testers change the server's clock
        outbox = new Outbox(connection.Features.Get<IConnectionSocketFeature>()!.Socket, TimeProvider.System);
        lastHeard = lastAsked = clock.GetTimestamp();
        stopping = connection.Features.Get<IConnectionLifetimeNotificationFeature>()!.ConnectionClosedRequested.Register(HangUp);
    }

    public IPAddress Address => ((IPEndPoint)connection.RemoteEndPoint!).Address;

    /// <summary>The local address of the connection.</summary>
    public IPEndPoint Here => (IPEndPoint)connection.LocalEndPoint!;

    /// <summary>
    /// The host name under which the game can reach the server. Until the game has sent it, this is the server's own address.
    /// </summary>
    public string Host
    {
        get => field ?? ServerAddress.NameOf(Here.Address);
        set;
    }

    /// <summary>Cancelled when the game has disconnected.</summary>
    public CancellationToken Closed => connection.ConnectionClosed;

    /// <summary>Whether a player has logged in.</summary>
    public bool IsLoggedIn { get; private set; }

    public void MarkKnown()
    {
        IsLoggedIn = true;
        connection.Features.Get<Visitors.Visitor>()?.MarkAsKnown();
    }

    /// <param name="soon">Whether other players are waiting for this one.</param>
    public void SetShortTimeout(bool soon) => timeout = soon ? ShortTimeout : DefaultTimeout;

    /// <summary>Completes when the connection has ended, and all its changes have been saved.</summary>
    public Task Gone => gone.Task;

    public bool IsLeaving { get; private set; }

    /// <summary>Restarts the time limit. Messages before the login don't count, because games log in at once.</summary>
    public void MarkAlive()
    {
        if (IsLoggedIn) Volatile.Write(ref lastHeard, clock.GetTimestamp());
    }

    public void Send(AsyncSocketClass message) => Send(Frame(message));

    public void Send(ReadOnlySpan<byte> frame)
    {
        lock (telling)
            if (news is null) Write(frame);
            else news.Write(frame);
    }

    void Write(ReadOnlySpan<byte> frame)
    {
        if (!outbox.Write(frame)) HangUp();
    }

    /// <summary>Sends a message before all notices that are being held back.</summary>
    public void Answer(AsyncSocketClass message) => Write(Frame(message));

    /// <summary>Holds back all further notices until <see cref="TellNews"/>.</summary>
    public void HoldNews()
    {
        lock (telling) news ??= new ArrayBufferWriter<byte>();
    }

    public void TellNews()
    {
        lock (telling)
        {
            if (news is { WrittenCount: > 0 }) Write(news.WrittenSpan);
            news = null;
        }
    }

    /// <summary>Waits until a long list has been sent. Otherwise, a game could fill the server's memory with repeated requests.</summary>
    public async ValueTask WaitForLongList()
    {
        while (outbox.HasLongList && !IsLeaving) await Task.Delay(CheckInterval);
    }

    /// <summary>Creates a frame for any number of connections. It is valid until this thread creates the next one.</summary>
    public static ReadOnlySpan<byte> Frame(AsyncSocketClass message) =>
        (frames ??= new FrameWriter(fromClient: false, 0)).Plain(message).Span;

    /// <summary>Sends a keep-alive message now and then, and closes the connection if the game doesn't respond.</summary>
    public void Check()
    {
        // after such a long pause, the server itself must have been suspended
        if (clock.GetElapsedTime(lastAsked) > 2 * KeepAliveInterval) MarkAlive();
        TimeSpan silence = clock.GetElapsedTime(Volatile.Read(ref lastHeard));
        if (outbox.IsStuck || silence > (IsLoggedIn ? timeout : LoginTimeout)) HangUp();
        if (!IsLoggedIn || clock.GetElapsedTime(lastAsked) < KeepAliveInterval) return;
        lastAsked = clock.GetTimestamp();
        Send(new sGAME_NOT_KEEPALIVE());
    }

    /// <summary>Stops after the current request, and closes the connection.</summary>
    public void HangUp()
    {
        IsLeaving = true;
        connection.Transport.Input.CancelPendingRead();
    }

    public void Dispose()
    {
        stopping.Dispose();
        gone.TrySetResult();
    }
}
