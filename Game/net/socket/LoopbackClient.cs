namespace Plumefrolic;

/// <summary>A simulated server for tests. It is always connected, and gives every request its default answer one frame later.</summary>
public sealed class LoopbackClient : IServerLink
{
    readonly Queue<(int Frame, CPacketWrapper Packet)> answers = new();
    readonly WireWriter writer = new(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);

    public SESSION_TYPE ConnectedType { get; private set; } = SESSION_TYPE.NONE;

    public void Connect(SESSION_TYPE type, string host = "", int port = 0)
    {
        ConnectedType = type;
        QueueAnswer(new sINTERFACE_NOT_CONNECT_SUCCESS { sessionType = type });
    }

    public void DisConnect()
    {
        ConnectedType = SESSION_TYPE.NONE;
        answers.Clear();
    }

    public bool Send(AsyncSocketClass request)
    {
        if (ConnectedType == SESSION_TYPE.NONE) return false;
        if (MessageCatalog.CreateAnswerTo(MessageCatalog.GetId(request)) is { } answer) QueueAnswer(answer);
        return true;
    }

    void QueueAnswer(AsyncSocketClass record)
    {
        writer.Begin();
        PacketSerializer.Write(record, writer);
        answers.Enqueue((Clock.Frame, new CPacketWrapper(MessageCatalog.GetId(record), ConnectedType, writer.Written)));
    }

    public bool GetQData(out CPacketWrapper packet)
    {
        packet = default;
        if (!answers.TryPeek(out (int Frame, CPacketWrapper Packet) next) || next.Frame == Clock.Frame) return false;
        packet = answers.Dequeue().Packet;
        return true;
    }
}
