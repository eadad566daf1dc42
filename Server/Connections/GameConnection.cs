using System.Buffers;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Plumefrolic.Server;

/// <summary>The connection to one game.</summary>
sealed class GameConnection : IDisposable
{
    /// <summary>While loading, a game neither receives nor sends anything, and its machine may be suspended briefly.</summary>
    static readonly TimeSpan DefaultTimeout = TimeSpan.FromMinutes(2);

    /// <summary>The time limit for a player for whom others are waiting.</summary>
    static readonly TimeSpan ShortTimeout = TimeSpan.FromSeconds(15);

    static readonly TimeSpan LoginTimeout = TimeSpan.FromSeconds(10);

    static readonly TimeSpan KeepAliveInterval = TimeSpan.FromSeconds(5), CheckInterval = TimeSpan.FromMilliseconds(10);

    [ThreadStatic] static FrameWriter? frameWriter;

    readonly ConnectionContext connection;
    readonly TimeProvider clock;
    readonly Outbox outbox;
    readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly CancellationTokenRegistration shutdownRegistration;
    readonly Lock sendLock = new();
    ArrayBufferWriter<byte>? heldNotices;
    long lastMessageTime, lastKeepAliveTime;

    /// <summary>The current time limit for receiving something from the game.</summary>
    TimeSpan timeout = DefaultTimeout;

    public GameConnection(ConnectionContext connection, TimeProvider clock)
    {
        (this.connection, this.clock) = (connection, clock);
        // sending takes real time, even if testers change the server's clock
        outbox = new Outbox(connection.Features.Get<IConnectionSocketFeature>()!.Socket, TimeProvider.System);
        lastMessageTime = lastKeepAliveTime = clock.GetTimestamp();
        shutdownRegistration =
            connection.Features.Get<IConnectionLifetimeNotificationFeature>()!.ConnectionClosedRequested.Register(Disconnect);
    }

    public IPAddress Address => ((IPEndPoint)connection.RemoteEndPoint!).Address;

    /// <summary>The local address of the connection.</summary>
    public IPEndPoint LocalAddress => (IPEndPoint)connection.LocalEndPoint!;

    /// <summary>
    /// The host name under which the game can reach the server. Until the game has sent it, this is the server's own address.
    /// </summary>
    public string Host
    {
        get => field ?? ServerAddress.GetName(LocalAddress.Address);
        set;
    }

    /// <summary>Cancelled when the game has disconnected.</summary>
    public CancellationToken Closed => connection.ConnectionClosed;

    /// <summary>Whether a player has logged in.</summary>
    public bool IsLoggedIn { get; private set; }

    public void MarkLoggedIn()
    {
        IsLoggedIn = true;
        connection.Features.Get<ConnectionRegistry.OpenConnection>()?.MarkAsIdentified();
    }

    /// <param name="isShort">Whether other players are waiting for this one.</param>
    public void SetShortTimeout(bool isShort) => timeout = isShort ? ShortTimeout : DefaultTimeout;

    /// <summary>Completes when the connection has ended, and all its changes have been saved.</summary>
    public Task Ended => ended.Task;

    public bool IsClosing { get; private set; }

    /// <summary>Restarts the time limit. Messages before the login don't count, because games log in at once.</summary>
    public void MarkAlive()
    {
        if (IsLoggedIn) Volatile.Write(ref lastMessageTime, clock.GetTimestamp());
    }

    public void Send(AsyncSocketClass message) => Send(CreateFrame(message));

    public void Send(ReadOnlySpan<byte> frame)
    {
        lock (sendLock)
            if (heldNotices is null) Write(frame);
            else heldNotices.Write(frame);
    }

    void Write(ReadOnlySpan<byte> frame)
    {
        if (!outbox.Write(frame)) Disconnect();
    }

    /// <summary>Sends a message before all notices that are being held back.</summary>
    public void Answer(AsyncSocketClass message) => Write(CreateFrame(message));

    /// <summary>Holds back all further notices until <see cref="SendHeldNotices"/>.</summary>
    public void HoldNotices()
    {
        lock (sendLock) heldNotices ??= new ArrayBufferWriter<byte>();
    }

    public void SendHeldNotices()
    {
        lock (sendLock)
        {
            if (heldNotices is { WrittenCount: > 0 }) Write(heldNotices.WrittenSpan);
            heldNotices = null;
        }
    }

    /// <summary>Waits until a long list has been sent. Otherwise, a game could fill the server's memory with repeated requests.</summary>
    public async ValueTask WaitForLongList()
    {
        while (outbox.HasLongList && !IsClosing) await Task.Delay(CheckInterval);
    }

    /// <summary>Creates a frame for any number of connections. It is valid until this thread creates the next one.</summary>
    public static ReadOnlySpan<byte> CreateFrame(AsyncSocketClass message) =>
        (frameWriter ??= new FrameWriter(fromClient: false, 0)).BuildPlain(message).Span;

    /// <summary>Sends a keep-alive message now and then, and closes the connection if the game doesn't respond.</summary>
    public void CheckTimeouts()
    {
        // after such a long pause, the server itself must have been suspended
        if (clock.GetElapsedTime(lastKeepAliveTime) > 2 * KeepAliveInterval) MarkAlive();
        TimeSpan silence = clock.GetElapsedTime(Volatile.Read(ref lastMessageTime));
        if (outbox.IsStuck || silence > (IsLoggedIn ? timeout : LoginTimeout)) Disconnect();
        if (!IsLoggedIn || clock.GetElapsedTime(lastKeepAliveTime) < KeepAliveInterval) return;
        lastKeepAliveTime = clock.GetTimestamp();
        Send(new sGAME_NOT_KEEPALIVE());
    }

    /// <summary>Stops after the current request, and closes the connection.</summary>
    public void Disconnect()
    {
        IsClosing = true;
        connection.Transport.Input.CancelPendingRead();
    }

    public void Dispose()
    {
        shutdownRegistration.Dispose();
        ended.TrySetResult();
    }
}
