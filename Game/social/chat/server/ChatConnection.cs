using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Plumefrolic;

/// <summary>
/// A single connection to the chat server, from the first attempt to its end. It uses its own threads, and only shares the queue of
/// received frames with the game.
/// </summary>
/// <param name="login">Sent before everything else, because the server closes connections that send anything without it.</param>
sealed class ChatConnection(string host, int port, byte[] login) : IDisposable
{
    /// <summary>Milliseconds after which a server that accepts no data counts as gone.</summary>
    const int SendTimeout = 2000;

    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };

    readonly TaskCompletionSource loginSent = new();

    /// <summary>Completes when the latest frame has been sent; null before the first one, which follows the login.</summary>
    Task? lastSend;

    long lastReceived;
    volatile bool isOpen;

    /// <summary>The complete frames that have been received.</summary>
    public ConcurrentQueue<byte[]> ReceivedFrames { get; } = new();

    public bool IsOpen => isOpen;

    /// <summary>When the server last sent something. This uses the system's clock, because the game may be busy loading.</summary>
    public long LastReceivedTime => Volatile.Read(ref lastReceived);

    public async Task Run()
    {
        try
        {
            await socket.ConnectAsync(host, port).ConfigureAwait(false);
            Volatile.Write(ref lastReceived, Environment.TickCount64);
            isOpen = true;
            await socket.SendAsync(login).ConfigureAwait(false);
            loginSent.SetResult();
            await Receive().ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException or InvalidDataException)
        {
            bool isClosedHere = exception is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted };
            if (!isClosedHere) Log.Info($"The chat connection was lost: {exception.Message}");
        }
        Dispose();
    }

    async Task Receive()
    {
        byte[] buffer = new byte[ChatFrame.MaxSize + ChatFrame.DefaultSize];
        int filledLength = 0;
        while (await socket.ReceiveAsync(buffer.AsMemory(filledLength)).ConfigureAwait(false) is > 0 and var count)
        {
            filledLength += count;
            Volatile.Write(ref lastReceived, Environment.TickCount64);
            int start = 0;
            while (filledLength - start >= sizeof(short) && ChatFrame.ReadLength(buffer.AsSpan(start)) is var length
                && length <= filledLength - start)
            {
                ReceivedFrames.Enqueue(buffer[start..(start + length)]);
                start += length;
            }
            buffer.AsSpan(start, filledLength -= start).CopyTo(buffer);
        }
    }

    /// <summary>Sends without waiting. What can't be sent at once, as while the game connects, follows later, in order.</summary>
    public void Send(ReadOnlySpan<byte> frame) => lastSend = SendAfter(lastSend ?? loginSent.Task, frame.ToArray());

    async Task SendAfter(Task previousSend, ReadOnlyMemory<byte> frame)
    {
        await previousSend.ConfigureAwait(false);
        using var timeout = new CancellationTokenSource(SendTimeout);
        try
        {
            while (isOpen && !frame.IsEmpty) frame = frame[await socket.SendAsync(frame, timeout.Token).ConfigureAwait(false)..];
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException or OperationCanceledException)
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
