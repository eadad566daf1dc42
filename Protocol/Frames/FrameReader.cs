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
        if (buffer.Length < Frame.HeaderSize) return FrameResult.Incomplete;
        int frameLength = BinaryPrimitives.ReadUInt16LittleEndian(buffer);
        short number = BinaryPrimitives.ReadInt16LittleEndian(buffer[2..]);
        bool isSecured = fromClient || number < 0;
        id = new MessageId(number < 0 ? (short)-number : number);
        int overhead = isSecured ? Frame.SecuredOverhead : Frame.HeaderSize;
        if (frameLength == 0) return FrameResult.NoLength;
        if (frameLength < overhead) return FrameResult.TooShort;
        if (frameLength > overhead + SIZE_DEFINE.MAX_PACKET_SIZE) return FrameResult.TooLong;
        if (buffer.Length < frameLength) return FrameResult.Incomplete;

        length = frameLength;
        if (isSecured) return Open(buffer[..frameLength], out record);
        record = buffer[Frame.HeaderSize..frameLength];
        return FrameResult.Complete;
    }

    FrameResult Open(Span<byte> frame, out ReadOnlySpan<byte> record)
    {
        record = default;
        Span<byte> digest = stackalloc byte[Frame.DigestSize];
        Frame.WriteDigest(frame[..^Frame.DigestSize], digest);
        if (!digest.SequenceEqual(frame[^Frame.DigestSize..])) return FrameResult.WrongDigest;

        Span<byte> content = frame[Frame.HeaderSize..^Frame.DigestSize];
        FrameCipher.Current.Scramble(content);
        record = content[..^Frame.CounterSize];
        return IsNext(BinaryPrimitives.ReadUInt16LittleEndian(content[^Frame.CounterSize..])) ? FrameResult.Complete
            : FrameResult.OutOfOrder;
    }

    bool IsNext(ushort counter)
    {
        bool isNext = !fromClient || lastCounter is not { } last || counter == (ushort)(last + 1);
        lastCounter = counter;
        return isNext;
    }
}
