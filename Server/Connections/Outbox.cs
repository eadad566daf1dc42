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
    int waitingLength, sendingLength, longListLength;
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
            lock (accessLock) return longListLength > 0 && !isClosed;
        }
    }

    /// <returns>False if the game must be disconnected.</returns>
    public bool Write(ReadOnlySpan<byte> frame)
    {
        lock (accessLock)
        {
            if (frame.Length > SIZE_DEFINE.MAX_BUF_SIZE) longListLength += frame.Length;
            if (isClosed |= sendingLength + waitingLength + frame.Length > MaxWaitingBytes + longListLength) return false;
            Append(frame);
            if (isSending) return true; // included in the running operation
            (isSending, lastProgressTime) = (true, clock.GetTimestamp());
        }
        _ = Send();
        return true;
    }

    void Append(ReadOnlySpan<byte> frame)
    {
        if (waitingLength + frame.Length > waitingBytes.Length)
        {
            byte[] larger = ArrayPool<byte>.Shared.Rent(waitingLength + frame.Length);
            waitingBytes.AsSpan(0, waitingLength).CopyTo(larger);
            ReturnBuffer(waitingBytes);
            waitingBytes = larger;
        }
        frame.CopyTo(waitingBytes.AsSpan(waitingLength));
        waitingLength += frame.Length;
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
                for (int sentLength = 0; sentLength < sendingLength;)
                {
                    sentLength += await socket.SendAsync(buffer.AsMemory(sentLength, Math.Min(sendingLength - sentLength, ChunkSize)));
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
            (waitingBytes, sendingLength, waitingLength, lastProgressTime) = ([], waitingLength, 0, clock.GetTimestamp());
            isSending = sendingLength > 0;
            if (!isSending) longListLength = 0;
            return buffer;
        }
    }
}
