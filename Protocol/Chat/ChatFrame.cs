using System.Buffers.Binary;
using System.Buffers.Text;
using System.Text;

namespace NetMessage;

/// <summary>Reads a frame of the chat field by field. See <see cref="ChatFrameWriter"/>.</summary>
public ref struct ChatFrame(ReadOnlySpan<byte> frame)
{
    public const int DefaultSize = 4096;

    /// <summary>Its length is read as a signed number.</summary>
    public const int MaxSize = short.MaxValue;

    const int HeaderSize = 4;

    ReadOnlySpan<byte> rest = frame[HeaderSize..];

    public ChatPacket Id { get; } = (ChatPacket)BinaryPrimitives.ReadUInt16BigEndian(frame[sizeof(ushort)..]);

    /// <param name="start">At least the first two bytes of a frame.</param>
    /// <returns>The length of the whole frame.</returns>
    /// <exception cref="InvalidDataException">The length is invalid, so all following data is lost as well.</exception>
    public static int ReadLength(ReadOnlySpan<byte> start) =>
        BinaryPrimitives.ReadInt16BigEndian(start) is >= HeaderSize and var length
            ? length : throw new InvalidDataException("A frame can't be that short.");

    public int ReadInt() => BinaryPrimitives.ReadInt32BigEndian(ReadBytes(sizeof(int)));

    public long ReadLong() => BinaryPrimitives.ReadInt64BigEndian(ReadBytes(sizeof(long)));

    public string ReadText()
    {
        ReadOnlySpan<byte> base64 = ReadBytes(BinaryPrimitives.ReadUInt16BigEndian(ReadBytes(sizeof(ushort))));
        byte[] bytes = new byte[Base64.GetMaxDecodedFromUtf8Length(base64.Length)];
        if (Base64.DecodeFromUtf8(base64, bytes, out _, out int count) != System.Buffers.OperationStatus.Done)
            throw new InvalidDataException("A text isn't valid Base64.");
        return Encoding.UTF8.GetString(bytes, 0, count);
    }

    ReadOnlySpan<byte> ReadBytes(int count)
    {
        if (count > rest.Length) throw new InvalidDataException($"{Id} ends too early.");
        ReadOnlySpan<byte> bytes = rest[..count];
        rest = rest[count..];
        return bytes;
    }
}
