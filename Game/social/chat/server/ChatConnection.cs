using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Plumefrolic;

/// <summary>
/// One connection to the chat server from its first attempt to its end. It reads on threads of its own and shares nothing with the game but
/// the queue of what has arrived.
/// </summary>
/// <param name="login">Goes out before anything else can: the server ends connections that say something without it.</param>
sealed class ChatConnection(string host, int port, byte[] login) : IDisposable
{
    /// <summary>A server that takes nothing for so many milliseconds is gone.</summary>
    const int SendTimeout = 2000;

    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };

    /// <summary>Ends when all that was said has left, the login first.</summary>
    Task leaving = Task.CompletedTask;

    long heard;
    volatile bool isOpen;

    /// <summary>Whole frames.</summary>
    public ConcurrentQueue<byte[]> Arrived { get; } = new();

    public bool IsOpen => isOpen;

    /// <summary>When the server last said something, by the machine's own clock: a game that loads may look late.</summary>
    public long Heard => Volatile.Read(ref heard);

    public async Task Run()
    {
        try
        {
            await socket.ConnectAsync(host, port).ConfigureAwait(false);
            Volatile.Write(ref heard, Environment.TickCount64);
            var entering = new TaskCompletionSource();
            leaving = entering.Task;
            isOpen = true; // before the server knows the player: what has changed since then must reach it
            await socket.SendAsync(login).ConfigureAwait(false);
            entering.SetResult();
            await Receive().ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException or InvalidDataException)
        {
            bool isClosedHere = fault is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted };
            if (!isClosedHere) Log.Info($"The chat connection was lost: {fault.Message}");
        }
        Dispose();
    }

    async Task Receive()
    {
        byte[] buffer = new byte[ChatFrame.Longest + ChatFrame.UsualSize];
        int filled = 0;
        while (await socket.ReceiveAsync(buffer.AsMemory(filled)).ConfigureAwait(false) is > 0 and var count)
        {
            filled += count;
            Volatile.Write(ref heard, Environment.TickCount64);
            int start = 0;
            while (filled - start >= sizeof(short) && ChatFrame.LengthOf(buffer.AsSpan(start)) is var length && length <= filled - start)
            {
                Arrived.Enqueue(buffer[start..(start + length)]);
                start += length;
            }
            buffer.AsSpan(start, filled -= start).CopyTo(buffer);
        }
    }

    /// <summary>Nobody waits for it: what the line can't take at once leaves later, in its order.</summary>
    public void Send(ReadOnlySpan<byte> frame)
    {
        if (isOpen) leaving = SendAfter(leaving, frame.ToArray());
    }

    async Task SendAfter(Task before, ReadOnlyMemory<byte> frame)
    {
        await before.ConfigureAwait(false);
        using var late = new CancellationTokenSource(SendTimeout);
        try
        {
            while (isOpen && !frame.IsEmpty) frame = frame[await socket.SendAsync(frame, late.Token).ConfigureAwait(false)..];
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            Dispose();
        }
    }

    public void Dispose()
    {
        isOpen = false;
        socket.Dispose();
    }
}
