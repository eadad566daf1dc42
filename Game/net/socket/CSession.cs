using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Plumefrolic;

/// <summary>
/// One connection, from the first attempt to connect until its end. It reads on separate threads and only shares the queue of received
/// messages with the game.
/// </summary>
sealed class CSession(SESSION_TYPE type, string host, int port) : IDisposable
{
    const int SendTimeout = 5000;

    /// <summary>Some firewalls drop all packets without an answer. The system's own timeout would be several minutes.</summary>
    static readonly TimeSpan ConnectTimeout = TimeSpan.FromSeconds(15);

    readonly Socket sock = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeout };
    readonly FrameReader frames = new(fromClient: false);
    readonly LongRecord parts = new();
    readonly byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];
    int ended;

    public SESSION_TYPE Type => type;

    public ConcurrentQueue<CPacketWrapper> Arrived { get; } = new();

    public bool IsOpen => sock.Connected && Volatile.Read(ref ended) == 0;

    /// <summary>Connects and then receives until the connection ends.</summary>
    public async Task Run()
    {
        try
        {
            using var timeout = new CancellationTokenSource(ConnectTimeout);
            await sock.ConnectAsync(host, port, timeout.Token);
        }
        catch (Exception exception)
        {
            End($"can't be reached: {exception.Message}", new sINTERFACE_NOT_CONNECT_FAIL { sessionType = type });
            return;
        }
        Notify(new sINTERFACE_NOT_CONNECT_SUCCESS { sessionType = type });
        try
        {
            Break(await Receive());
        }
        catch (Exception exception)
        {
            Break($"receiving failed: {exception.Message}");
        }
    }

    /// <returns>Why no more can be received.</returns>
    async Task<string> Receive()
    {
        int filled = 0;
        while (await sock.ReceiveAsync(buffer.AsMemory(filled)) is > 0 and var count)
        {
            filled += count;
            if (Cut(ref filled) is { } fault) return fault;
        }
        return "the server closed the connection";
    }

    /// <summary>Queues the whole frames and moves the rest to the front of the buffer.</summary>
    /// <returns>What is wrong with a frame; null if nothing is.</returns>
    string? Cut(ref int filled)
    {
        Span<byte> rest = buffer.AsSpan(0, filled);
        while (true)
        {
            FrameResult result = frames.Read(rest, out int length, out MessageId id, out ReadOnlySpan<byte> record);
            if (result == FrameResult.Incomplete) break;
            if (result != FrameResult.Complete) return $"the frame of {id} is invalid: {result}";
            rest = rest[length..];
            if (!parts.Join(record, out record)) continue;
            if (MessageCatalog.IsFromServer(id)) Arrived.Enqueue(new CPacketWrapper(id, type, record));
            else Log.Warn($"{this}: {id} isn't a message that servers send");
        }
        filled = rest.Length;
        rest.CopyTo(buffer);
        return null;
    }

    public bool Send(ReadOnlySpan<byte> frame)
    {
        try
        {
            while (!frame.IsEmpty) frame = frame[sock.Send(frame)..];
            return true;
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            Break($"sending failed: {exception.Message}");
            return false;
        }
    }

    void Break(string reason) => End(reason, new sINTERFACE_NOT_CLOSE_SOCKET { sessionType = type, sendFailedType = -1 });

    void End(string reason, AsyncSocketClass notice)
    {
        if (Interlocked.Exchange(ref ended, 1) != 0) return;
        sock.Dispose();
        Log.Warn($"{this}: {reason}");
        Notify(notice);
    }

    void Notify(AsyncSocketClass notice) =>
        Arrived.Enqueue(new CPacketWrapper(MessageCatalog.IdOf(notice), type, PacketSerializer.Serialize(notice)));

    public override string ToString() => $"{type} session with {host}:{port}";

    /// <summary>Closed by the game itself, so errors of the connection no longer matter.</summary>
    public void Dispose()
    {
        Interlocked.Exchange(ref ended, 1);
        sock.Dispose();
    }
}
