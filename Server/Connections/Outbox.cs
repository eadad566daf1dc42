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

    readonly Lock accessLock = new();
    byte[] waitingBytes = [];
    int waitingCount, sendingCount, longListBytes;
    long lastProgressTime;
    bool isSending, isClosed;

    /// <summary>Whether sending takes too long.</summary>
    public bool IsStuck
    {
        get
        {
            lock (accessLock) return isClosed || isSending && clock.GetElapsedTime(lastProgressTime) > SendTimeout;
        }
    }

    /// <summary>Whether a long list is being sent. The game can't request more until it has arrived.</summary>
    public bool HasLongList
    {
        get
        {
            lock (accessLock) return longListBytes > 0 && !isClosed;
        }
    }

    /// <returns>False if the game must be disconnected.</returns>
    public bool Write(ReadOnlySpan<byte> frame)
    {
        lock (accessLock)
        {
            if (frame.Length > SIZE_DEFINE.MAX_BUF_SIZE) longListBytes += frame.Length;
            if (isClosed |= sendingCount + waitingCount + frame.Length > MaxWaitingBytes + longListBytes) return false;
            Append(frame);
            if (isSending) return true; // included in the running operation
            (isSending, lastProgressTime) = (true, clock.GetTimestamp());
        }
        _ = Send();
        return true;
    }

    void Append(ReadOnlySpan<byte> frame)
    {
        if (waitingCount + frame.Length > waitingBytes.Length)
        {
            byte[] larger = ArrayPool<byte>.Shared.Rent(waitingCount + frame.Length);
            waitingBytes.AsSpan(0, waitingCount).CopyTo(larger);
            ReturnBuffer(waitingBytes);
            waitingBytes = larger;
        }
        frame.CopyTo(waitingBytes.AsSpan(waitingCount));
        waitingCount += frame.Length;
    }

    static void ReturnBuffer(byte[] buffer)
    {
        if (buffer.Length > 0) ArrayPool<byte>.Shared.Return(buffer);
    }

    async Task Send()
    {
        try
        {
            while (TakeWaiting() is { Length: > 0 } buffer)
            {
                for (int sent = 0; sent < sendingCount;)
                {
                    sent += await socket.SendAsync(buffer.AsMemory(sent, Math.Min(sendingCount - sent, ChunkSize)));
                    lock (accessLock) lastProgressTime = clock.GetTimestamp();
                }
                ReturnBuffer(buffer);
            }
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            lock (accessLock) isClosed = true;
        }
    }

    byte[] TakeWaiting()
    {
        lock (accessLock)
        {
            byte[] buffer = waitingBytes;
            (waitingBytes, sendingCount, waitingCount, lastProgressTime) = ([], waitingCount, 0, clock.GetTimestamp());
            isSending = sendingCount > 0;
            if (!isSending) longListBytes = 0;
            return buffer;
        }
    }
}
