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
    readonly FrameReader frameReader = new(fromClient: false);
    readonly LongRecord longRecord = new();
    readonly byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];
    int isEnded;

    public SESSION_TYPE Type => type;

    public ConcurrentQueue<CPacketWrapper> ReceivedPackets { get; } = new();

    public bool IsOpen => sock.Connected && Volatile.Read(ref isEnded) == 0;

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
            EndSession($"can't be reached: {exception.Message}", new sINTERFACE_NOT_CONNECT_FAIL { sessionType = type });
            return;
        }
        Notify(new sINTERFACE_NOT_CONNECT_SUCCESS { sessionType = type });
        try
        {
            HandleLostConnection(await Receive());
        }
        catch (Exception exception)
        {
            HandleLostConnection($"receiving failed: {exception.Message}");
        }
    }

    /// <returns>Why no more can be received.</returns>
    async Task<string> Receive()
    {
        int byteCount = 0;
        while (await sock.ReceiveAsync(buffer.AsMemory(byteCount)) is > 0 and var count)
        {
            byteCount += count;
            if (QueueFrames(ref byteCount) is { } reason) return reason;
        }
        return "the server closed the connection";
    }

    /// <summary>Queues the whole frames and moves the rest to the front of the buffer.</summary>
    /// <returns>What is wrong with a frame; null if nothing is.</returns>
    string? QueueFrames(ref int byteCount)
    {
        Span<byte> remaining = buffer.AsSpan(0, byteCount);
        while (true)
        {
            FrameResult result = frameReader.Read(remaining, out int length, out MessageId id, out ReadOnlySpan<byte> record);
            if (result == FrameResult.Incomplete) break;
            if (result != FrameResult.Complete) return $"the frame of {id} is invalid: {result}";
            remaining = remaining[length..];
            if (!longRecord.Join(record, out record)) continue;
            if (MessageCatalog.IsFromServer(id)) ReceivedPackets.Enqueue(new CPacketWrapper(id, type, record));
            else Log.Warn($"{this}: {id} isn't a message that servers send");
        }
        byteCount = remaining.Length;
        remaining.CopyTo(buffer);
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
            HandleLostConnection($"sending failed: {exception.Message}");
            return false;
        }
    }

    void HandleLostConnection(string reason) =>
        EndSession(reason, new sINTERFACE_NOT_CLOSE_SOCKET { sessionType = type, sendFailedType = -1 });

    void EndSession(string reason, AsyncSocketClass notice)
    {
        if (Interlocked.Exchange(ref isEnded, 1) != 0) return;
        sock.Dispose();
        Log.Warn($"{this}: {reason}");
        Notify(notice);
    }

    void Notify(AsyncSocketClass notice) =>
        ReceivedPackets.Enqueue(new CPacketWrapper(MessageCatalog.GetId(notice), type, PacketSerializer.Serialize(notice)));

    public override string ToString() => $"{type} session with {host}:{port}";

    /// <summary>Closed by the game itself, so errors of the connection no longer matter.</summary>
    public void Dispose()
    {
        Interlocked.Exchange(ref isEnded, 1);
        sock.Dispose();
    }
}
