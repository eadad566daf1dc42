namespace Plumefrolic;

/// <summary>The game's connection to a real server.</summary>
public sealed class CClient : IServerLink
{
    readonly FrameWriter frameWriter = new(fromClient: true, (ushort)Random.Shared.Next(ushort.MaxValue));
    CSession? session;

    public SESSION_TYPE ConnectedType => session is { IsOpen: true } ? session.Type : SESSION_TYPE.NONE;

    public void Connect(SESSION_TYPE type, string host, int port)
    {
        DisConnect();
        session = new CSession(type, host, port);
        _ = session.Run();
    }

    public void DisConnect()
    {
        session?.Dispose();
        session = null;
    }

    public bool Send(AsyncSocketClass request) => session is { IsOpen: true } && session.Send(frameWriter.BuildSecured(request).Span);

    public bool GetQData(out CPacketWrapper packet)
    {
        packet = default;
        return session is not null && session.ReceivedPackets.TryDequeue(out packet);
    }
}
