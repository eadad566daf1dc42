namespace NetMessage;

/// <summary>Builds frames in a reused buffer: each is valid until the next one.</summary>
/// <param name="fromClient">Whether the frames are sent by a client. Servers mark secured frames by a negative id.</param>
/// <param name="counter">The last used counter. Each secured frame increases it.</param>
public sealed class FrameWriter(bool fromClient, ushort counter)
{
    readonly WireWriter writer = new(new byte[SIZE_DEFINE.MAX_PACKET_SIZE + Frame.SecuredOverhead]);

    /// <summary>
    /// Builds a frame that lets the receiver detect damage, loss or repetition. It isn't encrypted against anyone who knows the protocol.
    /// </summary>
    public ReadOnlyMemory<byte> BuildSecured(AsyncSocketClass record)
    {
        short id = MessageCatalog.GetId(record).Value;
        writer.Begin(Frame.HeaderSize);
        PacketSerializer.Write(record, writer);
        if (writer.Position > Frame.HeaderSize + SIZE_DEFINE.MAX_PACKET_SIZE)
            throw new WireException($"the request needs more than {SIZE_DEFINE.MAX_PACKET_SIZE} bytes");
        writer.Write(++counter);
        Span<byte> buffer = writer.Buffer;
        FrameCipher.Current.Scramble(buffer[Frame.HeaderSize..writer.Position]);
        int length = writer.Position + Frame.DigestSize;
        Frame.WriteHeader(buffer, length, fromClient ? id : (short)-id);
        Frame.WriteDigest(buffer[..writer.Position], buffer.Slice(writer.Position, Frame.DigestSize));
        return writer.Buffer.AsMemory(0, length);
    }

    /// <summary>Builds an unsecured frame, which only servers may send, or several for a <see cref="LongRecord"/>.</summary>
    public ReadOnlyMemory<byte> BuildPlain(AsyncSocketClass record)
    {
        writer.Begin(Frame.HeaderSize);
        PacketSerializer.Write(record, writer);
        short id = MessageCatalog.GetId(record).Value;
        if (writer.Position >= Frame.HeaderSize + SIZE_DEFINE.MAX_PACKET_SIZE)
            return LongRecord.Split(writer.Written[Frame.HeaderSize..], id);
        Frame.WriteHeader(writer.Buffer, writer.Position, id);
        return writer.Buffer.AsMemory(0, writer.Position);
    }
}
