using System.Buffers.Binary;

namespace NetMessage;

/// <summary>Builds frames one after the other in the same buffer: each is good until the next.</summary>
/// <param name="fromClient">Servers mark the frames that they secure by a negative id.</param>
/// <param name="counter">The last counter used; every secured frame takes the next.</param>
public sealed class FrameWriter(bool fromClient, ushort counter)
{
    readonly WireWriter writer = new(new byte[SIZE_DEFINE.MAX_PACKET_SIZE + Frame.SecuredOverhead]);

    /// <summary>A frame whose damage, loss or repetition is noticed. It keeps nothing from whoever knows the protocol.</summary>
    public ReadOnlyMemory<byte> Secured(AsyncSocketClass record)
    {
        short id = MessageCatalog.IdOf(record).Value;
        writer.Begin(Frame.Header);
        PacketSerializer.Write(record, writer);
        writer.Write(++counter);
        Span<byte> buffer = writer.Buffer;
        FrameKey.Current.Scramble(buffer[Frame.Header..writer.Position]);
        int length = writer.Position + Frame.Digest;
        WriteHeader(length, fromClient ? id : (short)-id);
        Frame.WriteDigest(buffer[..writer.Position], buffer.Slice(writer.Position, Frame.Digest));
        return writer.Buffer.AsMemory(0, length);
    }

    /// <summary>A frame as only servers may send it.</summary>
    public ReadOnlyMemory<byte> Plain(AsyncSocketClass record)
    {
        writer.Begin(Frame.Header);
        PacketSerializer.Write(record, writer);
        WriteHeader(writer.Position, MessageCatalog.IdOf(record).Value);
        return writer.Buffer.AsMemory(0, writer.Position);
    }

    void WriteHeader(int length, short id)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(writer.Buffer, (ushort)length);
        BinaryPrimitives.WriteInt16LittleEndian(writer.Buffer.AsSpan(2), id);
    }
}
