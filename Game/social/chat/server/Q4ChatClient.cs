namespace Plumefrolic;

/// <summary>
/// The game's connection to the chat server. It passes on one message per frame of the game, so that a flood of messages doesn't slow
/// anything down.
/// </summary>
public sealed class Q4ChatClient : Component
{
    readonly ChatFrameWriter writer = new();
    ChatConnection? connection;
    Task connectionTask = Task.CompletedTask;

    /// <summary>Whether it isn't known yet if the server can be reached.</summary>
    public bool IsConnecting => !IsConnected && !connectionTask.IsCompleted;

    /// <summary>Also true while there are unread frames from a closed connection, because they may contain the reason.</summary>
    public bool IsConnected => connection is { IsOpen: true } or { ReceivedFrames.IsEmpty: false };

    /// <summary>See <see cref="ChatConnection.LastReceivedTime"/>.</summary>
    public long LastReceivedTime => connection?.LastReceivedTime ?? 0;

    /// <summary>Receives complete frames.</summary>
    public Action<byte[]>? OnRecved { get; set; }

    /// <param name="login">See <see cref="ChatConnection"/>.</param>
    public void Connect(string ip, int port, byte[] login)
    {
        Disconnect();
        connection = new ChatConnection(ip, port, login);
        connectionTask = connection.Run();
    }

    public void Disconnect()
    {
        connection?.Dispose();
        connection = null;
    }

    /// <summary>Begins a frame; its fields follow, and then <see cref="SendPacket"/>.</summary>
    public ChatFrameWriter BeginPack(ChatPacket protocol) => writer.Begin(protocol);

    /// <summary>Sends the frame, if there is a connection.</summary>
    public void SendPacket() => connection?.Send(writer.End());

    protected override void OnFrame()
    {
        if (connection?.ReceivedFrames.TryDequeue(out byte[]? frame) == true) OnRecved?.Invoke(frame);
    }

    protected override void OnDestroyed() => Disconnect();
}
