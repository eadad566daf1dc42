using System.Buffers;
using System.Net.Sockets;

namespace Plumefrolic.Server;

/// <summary>
/// The outgoing data of a connection. Writing never waits: a game that receives too slowly is disconnected. Only a list that is longer than
/// a frame can take longer, as long as there is progress.
/// </summary>
sealed class Outbox(Socket socket, TimeProvider clock)
{
    const int MaxWaitingBytes = 256 * 1024, ChunkSize = 64 * 1024;

    static readonly TimeSpan SendTimeout = TimeSpan.FromSeconds(5);

    readonly Lock writing = new();
    byte[] waiting = [];
    int filled, leaving, longer;
    long since;
    bool isSending, isClosed;

    /// <summary>Whether sending takes too long.</summary>
    public bool IsStuck
    {
        get
        {
            lock (writing) return isClosed || isSending && clock.GetElapsedTime(since) > SendTimeout;
        }
    }

    /// <summary>Whether a long list is being sent. The game can't request more until it has arrived.</summary>
    public bool HasLongList
    {
        get
        {
            lock (writing) return longer > 0 && !isClosed;
        }
    }

    /// <returns>False if the game must be disconnected.</returns>
    public bool Write(ReadOnlySpan<byte> frame)
    {
        lock (writing)
        {
            if (frame.Length > SIZE_DEFINE.MAX_BUF_SIZE) longer += frame.Length;
            if (isClosed |= leaving + filled + frame.Length > MaxWaitingBytes + longer) return false;
            Append(frame);
            if (isSending) return true; // included in the running operation
            (isSending, since) = (true, clock.GetTimestamp());
        }
        _ = Send();
        return true;
    }

    void Append(ReadOnlySpan<byte> frame)
    {
        if (filled + frame.Length > waiting.Length)
        {
            byte[] larger = ArrayPool<byte>.Shared.Rent(filled + frame.Length);
            waiting.AsSpan(0, filled).CopyTo(larger);
            ReturnBuffer(waiting);
            waiting = larger;
        }
        frame.CopyTo(waiting.AsSpan(filled));
        filled += frame.Length;
    }

    static void ReturnBuffer(byte[] buffer)
    {
        if (buffer.Length > 0) ArrayPool<byte>.Shared.Return(buffer);
    }

    async Task Send()
    {
        try
        {
            while (Take() is { Length: > 0 } buffer)
            {
                for (int sent = 0; sent < leaving;)
                {
                    sent += await socket.SendAsync(buffer.AsMemory(sent, Math.Min(leaving - sent, ChunkSize)));
                    lock (writing) since = clock.GetTimestamp();
                }
                ReturnBuffer(buffer);
            }
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            lock (writing) isClosed = true;
        }
    }

    byte[] Take()
    {
        lock (writing)
        {
            byte[] buffer = waiting;
            (waiting, leaving, filled, since) = ([], filled, 0, clock.GetTimestamp());
            isSending = leaving > 0;
            if (!isSending) longer = 0;
            return buffer;
        }
    }
}
