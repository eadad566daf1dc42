using System.Buffers.Binary;

namespace NetMessage;

/// <summary>Splits received bytes into frames, and checks each of them before its content is used.</summary>
/// <param name="fromClient">Whether the frames come from a client. Clients secure every frame and count them, so that lost, repeated or
/// reordered frames are detected. Servers mark secured frames by a negative id, and their counter has no meaning.</param>
public sealed class FrameReader(bool fromClient)
{
    ushort? lastCounter;

    /// <param name="buffer">The received bytes. A secured frame is unscrambled in place.</param>
    /// <param name="length">The length of the frame in bytes.</param>
    public FrameResult Read(Span<byte> buffer, out int length, out MessageId id, out ReadOnlySpan<byte> record)
    {
        length = 0;
        id = default;
        record = default;
        if (buffer.Length < Frame.Header) return FrameResult.Incomplete;
        int total = BinaryPrimitives.ReadUInt16LittleEndian(buffer);
        short number = BinaryPrimitives.ReadInt16LittleEndian(buffer[2..]);
        bool secured = fromClient || number < 0;
        id = new MessageId(number < 0 ? (short)-number : number);
        int overhead = secured ? Frame.SecuredOverhead : Frame.Header;
        if (total == 0) return FrameResult.NoLength;
        if (total < overhead) return FrameResult.TooShort;
        if (total > overhead + SIZE_DEFINE.MAX_PACKET_SIZE) return FrameResult.TooLong;
        if (buffer.Length < total) return FrameResult.Incomplete;

        length = total;
        if (secured) return Open(buffer[..total], out record);
        record = buffer[Frame.Header..total];
        return FrameResult.Complete;
    }

    FrameResult Open(Span<byte> frame, out ReadOnlySpan<byte> record)
    {
        record = default;
        Span<byte> digest = stackalloc byte[Frame.Digest];
        Frame.WriteDigest(frame[..^Frame.Digest], digest);
        if (!digest.SequenceEqual(frame[^Frame.Digest..])) return FrameResult.WrongDigest;

        Span<byte> inside = frame[Frame.Header..^Frame.Digest];
        FrameCipher.Current.Scramble(inside);
        record = inside[..^Frame.Counter];
        return IsNext(BinaryPrimitives.ReadUInt16LittleEndian(inside[^Frame.Counter..])) ? FrameResult.Complete : FrameResult.OutOfOrder;
    }

    bool IsNext(ushort counter)
    {
        bool next = !fromClient || lastCounter is not { } last || counter == (ushort)(last + 1);
        lastCounter = counter;
        return next;
    }
}
