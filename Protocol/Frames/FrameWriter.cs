using System.Buffers.Binary;

namespace NetMessage;

/// <summary>Builds frames one after the other in the same buffer.</summary>
/// <param name="counter">The last counter used; every secured frame takes the next.</param>
public sealed class FrameWriter(ushort counter)
{
    readonly WireWriter writer = new(new byte[SIZE_DEFINE.MAX_PACKET_SIZE + Frame.SecuredOverhead]);

    /// <summary>A frame that nobody can change or repeat unnoticed.</summary>
    public ReadOnlyMemory<byte> Secured(short id, AsyncSocketClass record)
    {
        writer.Begin(Frame.Header);
        PacketSerializer.Write(record, writer);
        writer.Write(++counter);
        Span<byte> buffer = writer.Buffer;
        FrameKey.Current.Scramble(buffer[Frame.Header..writer.Position]);
        int length = writer.Position + Frame.Digest;
        WriteHeader(length, id);
        Frame.WriteDigest(buffer[..writer.Position], buffer.Slice(writer.Position, Frame.Digest));
        return writer.Buffer.AsMemory(0, length);
    }

    /// <summary>A frame as servers may send it.</summary>
    public ReadOnlyMemory<byte> Plain(short id, AsyncSocketClass record)
    {
        writer.Begin(Frame.Header);
        PacketSerializer.Write(record, writer);
        WriteHeader(writer.Position, id);
        return writer.Buffer.AsMemory(0, writer.Position);
    }

    void WriteHeader(int length, short id)
    {
        if (length > ushort.MaxValue) throw new WireException($"a frame of {length} bytes");
        BinaryPrimitives.WriteUInt16LittleEndian(writer.Buffer, (ushort)length);
        BinaryPrimitives.WriteInt16LittleEndian(writer.Buffer.AsSpan(2), id);
    }
}
