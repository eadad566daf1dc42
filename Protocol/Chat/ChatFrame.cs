using System.Buffers.Binary;
using System.Buffers.Text;
using System.Text;

namespace NetMessage;

/// <summary>Reads a frame of the chat field by field. See <see cref="ChatFrameWriter"/>.</summary>
public ref struct ChatFrame(ReadOnlySpan<byte> frame)
{
    public const int DefaultSize = 4096;

    /// <summary>Its length is read as a signed number.</summary>
    public const int Longest = short.MaxValue;

    const int HeaderSize = 4;

    ReadOnlySpan<byte> rest = frame[HeaderSize..];

    public ChatPacket Id { get; } = (ChatPacket)BinaryPrimitives.ReadUInt16BigEndian(frame[sizeof(ushort)..]);

    /// <param name="start">At least the first two bytes of a frame.</param>
    /// <returns>The length of the whole frame.</returns>
    /// <exception cref="InvalidDataException">The length is invalid, so all following data is lost as well.</exception>
    public static int LengthOf(ReadOnlySpan<byte> start) =>
        BinaryPrimitives.ReadInt16BigEndian(start) is >= HeaderSize and var length
            ? length : throw new InvalidDataException("A frame can't be that short.");

    public int Int() => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int)));

    public long Long() => BinaryPrimitives.ReadInt64BigEndian(Take(sizeof(long)));

    public string Text()
    {
        ReadOnlySpan<byte> letters = Take(BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort))));
        byte[] bytes = new byte[Base64.GetMaxDecodedFromUtf8Length(letters.Length)];
        if (Base64.DecodeFromUtf8(letters, bytes, out _, out int count) != System.Buffers.OperationStatus.Done)
            throw new InvalidDataException("A text isn't valid Base64.");
        return Encoding.UTF8.GetString(bytes, 0, count);
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > rest.Length) throw new InvalidDataException($"{Id} ends too early.");
        ReadOnlySpan<byte> taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
