namespace Plumefrolic;

/// <summary>
/// The game's link to the chat server. It hands on one frame a frame of the game, so that a flood of lines slows nothing down.
/// </summary>
public sealed class Q4ChatClient : Component
{
    readonly ChatFrameWriter writer = new();
    ChatConnection? connection;
    Task running = Task.CompletedTask;

    /// <summary>It isn't known yet whether the server can be reached.</summary>
    public bool IsConnecting => !IsConnected && !running.IsCompleted;

    /// <summary>What the server has said before it hung up is still heard: it may be the reason.</summary>
    public bool IsConnected => connection is { IsOpen: true } or { Arrived.IsEmpty: false };

    /// <summary>See <see cref="ChatConnection.Heard"/>.</summary>
    public long Heard => connection?.Heard ?? 0;

    /// <summary>Takes a whole frame.</summary>
    public Action<byte[]>? OnRecved { get; set; }

    /// <param name="login">See <see cref="ChatConnection"/>.</param>
    public void Connect(string ip, int port, byte[] login)
    {
        Disconnect();
        connection = new ChatConnection(ip, port, login);
        running = connection.Run();
    }

    public void Disconnect()
    {
        connection?.Dispose();
        connection = null;
    }

    /// <summary>Begins a frame; its fields follow, and then <see cref="SendPacket"/>.</summary>
    public ChatFrameWriter BeginPack(ChatPacket protocol) => writer.Begin(protocol);

    /// <summary>Without a connection nothing happens.</summary>
    public void SendPacket() => connection?.Send(writer.End());

    protected override void OnFrame()
    {
        if (connection?.Arrived.TryDequeue(out byte[]? frame) == true) OnRecved?.Invoke(frame);
    }

    protected override void OnDestroyed() => Disconnect();
}
