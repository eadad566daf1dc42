namespace Plumefrolic.Server;

/// <summary>A stored notice that can be sent again.</summary>
sealed record SavedNotice(short Id, byte[] Content)
{
    public static SavedNotice Of(AsyncSocketClass notice) => new(MessageCatalog.GetId(notice).Value, PacketSerializer.Serialize(notice));

    public AsyncSocketClass Read()
    {
        AsyncSocketClass notice = MessageCatalog.Create(new MessageId(Id))!;
        PacketSerializer.Read(notice, Content);
        return notice;
    }
}
