using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Plumefrolic.Server;

/// <summary>A connection to the chat.</summary>
sealed class ChatClient : IDisposable
{
    /// <summary>The longest time without a message. Games send a ping every ten seconds.</summary>
    static readonly TimeSpan IdleTimeout = TimeSpan.FromSeconds(60), LoginTimeout = TimeSpan.FromSeconds(10);

    [ThreadStatic] static ChatFrameWriter? frameWriter;

    readonly ConnectionContext connection;
    readonly TimeProvider clock;
    readonly Outbox outbox;
    readonly CancellationTokenRegistration shutdownRegistration;
    long lastMessageTime;

    public ChatClient(ConnectionContext connection, TimeProvider clock)
    {
        (this.connection, this.clock) = (connection, clock);
        outbox = new Outbox(connection.Features.Get<IConnectionSocketFeature>()!.Socket, TimeProvider.System); // the same as for games
        lastMessageTime = clock.GetTimestamp();
        shutdownRegistration =
            connection.Features.Get<IConnectionLifetimeNotificationFeature>()!.ConnectionClosedRequested.Register(Disconnect);
    }

    /// <summary>Null until the player has been authenticated.</summary>
    public long? Key
    {
        get;
        set
        {
            field = value;
            connection.Features.Get<ConnectionRegistry.OpenConnection>()?.MarkAsIdentified();
        }
    }

    /// <summary>Changes with every login, to distinguish it from previous ones.</summary>
    public long Sequence { get; set; }

    /// <summary>The channel.</summary>
    public int Group { get; set; }

    public int Language { get; set; }

    /// <summary>0 for none.</summary>
    public int Clan { get; set; }

    public IPAddress Address => ((IPEndPoint)connection.RemoteEndPoint!).Address;

    public bool IsClosing { get; private set; }

    /// <summary>Creates an empty frame. It is valid until this thread creates the next one.</summary>
    public static ChatFrameWriter CreateFrame(ChatPacket id) => (frameWriter ??= new ChatFrameWriter()).Begin(id);

    public void Send(ChatFrameWriter frame) => Send(frame.End());

    /// <summary>Never waits. A client that receives too slowly is disconnected.</summary>
    public void Send(ReadOnlySpan<byte> frame)
    {
        if (!outbox.Write(frame)) Disconnect();
    }

    /// <summary>Messages before the login don't extend the time limit, because games log in at once.</summary>
    public void MarkAlive()
    {
        if (Key is not null) Volatile.Write(ref lastMessageTime, clock.GetTimestamp());
    }

    public void CheckTimeouts()
    {
        if (outbox.IsStuck || clock.GetElapsedTime(Volatile.Read(ref lastMessageTime)) > (Key is null ? LoginTimeout : IdleTimeout))
            Disconnect();
    }

    public void Reject(ChatError reason)
    {
        Send(CreateFrame(ChatPacket.PACKET_ID_ERROR).Int((int)reason));
        Disconnect();
    }

    public void Disconnect()
    {
        IsClosing = true;
        connection.Transport.Input.CancelPendingRead();
    }

    public void Dispose() => shutdownRegistration.Dispose();
}
