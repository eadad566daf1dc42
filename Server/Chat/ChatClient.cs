using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Plumefrolic.Server;

/// <summary>A connection to the chat.</summary>
sealed class ChatClient : IDisposable
{
    /// <summary>The longest time without a message. Games send a ping every ten seconds.</summary>
    static readonly TimeSpan IdleTimeout = TimeSpan.FromSeconds(60), LoginTimeout = TimeSpan.FromSeconds(10);

    [ThreadStatic] static ChatFrameWriter? frames;

    readonly ConnectionContext connection;
    readonly TimeProvider clock;
    readonly Outbox outbox;
    readonly CancellationTokenRegistration stopping;
    long lastHeard;

    public ChatClient(ConnectionContext connection, TimeProvider clock)
    {
        (this.connection, this.clock) = (connection, clock);
        outbox = new Outbox(connection.Features.Get<IConnectionSocketFeature>()!.Socket, TimeProvider.System); // the same as for games
        lastHeard = clock.GetTimestamp();
        stopping = connection.Features.Get<IConnectionLifetimeNotificationFeature>()!.ConnectionClosedRequested.Register(HangUp);
    }

    /// <summary>Null until the player has been authenticated.</summary>
    public long? Key
    {
        get;
        set
        {
            field = value;
            connection.Features.Get<Visitors.Visitor>()?.MarkAsKnown();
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

    public bool IsLeaving { get; private set; }

    /// <summary>Creates an empty frame. It is valid until this thread creates the next one.</summary>
    public static ChatFrameWriter Frame(ChatPacket id) => (frames ??= new ChatFrameWriter()).Begin(id);

    public void Send(ChatFrameWriter frame) => Send(frame.End());

    /// <summary>Never waits. A client that receives too slowly is disconnected.</summary>
    public void Send(ReadOnlySpan<byte> frame)
    {
        if (!outbox.Write(frame)) HangUp();
    }

    /// <summary>Messages before the login don't extend the time limit, because games log in at once.</summary>
    public void MarkAlive()
    {
        if (Key is not null) Volatile.Write(ref lastHeard, clock.GetTimestamp());
    }

    public void Check()
    {
        if (outbox.IsStuck || clock.GetElapsedTime(Volatile.Read(ref lastHeard)) > (Key is null ? LoginTimeout : IdleTimeout)) HangUp();
    }

    public void Dismiss(ChatError reason)
    {
        Send(Frame(ChatPacket.PACKET_ID_ERROR).Int((int)reason));
        HangUp();
    }

    public void HangUp()
    {
        IsLeaving = true;
        connection.Transport.Input.CancelPendingRead();
    }

    public void Dispose() => stopping.Dispose();
}
