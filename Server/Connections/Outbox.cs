using System.Buffers;
using System.Net.Sockets;

namespace Plumefrolic.Server;

/// <summary>
/// What a game has yet to receive. Writing never waits for it: a game that lets too much pile up, or takes nothing for too long, is
/// cut off. Only a list that is longer than a frame may take its time, as long as some of it arrives.
/// </summary>
sealed class Outbox(Socket socket, TimeProvider clock)
{
    const int Most = 256 * 1024, Portion = 64 * 1024;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly Lock writing = new();
    byte[] waiting = [];
    int filled, leaving, longer;
    long since;
    bool isSending, isClosed;

    /// <summary>What has been written is on its way for too long.</summary>
    public bool IsStuck
    {
        get
        {
            lock (writing) return isClosed || isSending && clock.GetElapsedTime(since) > Patience;
        }
    }

    /// <summary>A long list is on its way. Until it is there, the game has no more to ask for.</summary>
    public bool HasLongList
    {
        get
        {
            lock (writing) return longer > 0 && !isClosed;
        }
    }

    /// <returns>False if the game is cut off.</returns>
    public bool Write(ReadOnlySpan<byte> frame)
    {
        lock (writing)
        {
            if (frame.Length > SIZE_DEFINE.MAX_BUF_SIZE) longer += frame.Length;
            if (isClosed |= leaving + filled + frame.Length > Most + longer) return false;
            Append(frame);
            if (isSending) return true; // the sending that runs takes it along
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
            GiveBack(waiting);
            waiting = larger;
        }
        frame.CopyTo(waiting.AsSpan(filled));
        filled += frame.Length;
    }

    static void GiveBack(byte[] buffer)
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
                    sent += await socket.SendAsync(buffer.AsMemory(sent, Math.Min(leaving - sent, Portion)));
                    lock (writing) since = clock.GetTimestamp();
                }
                GiveBack(buffer);
            }
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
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
