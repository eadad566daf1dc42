using System.Buffers.Binary;
using System.Buffers.Text;
using System.Text;

namespace NetMessage;

/// <summary>
/// Builds frames for the chat: the length of the whole frame, the id, and the fields. All numbers are big-endian. A text consists of the
/// length of its Base64 encoding, and the encoding itself.
/// </summary>
public sealed class ChatFrameWriter
{
    byte[] buffer = new byte[ChatFrame.DefaultSize];
    int length;

    public ChatFrameWriter Begin(ChatPacket id)
    {
        length = sizeof(ushort);
        BinaryPrimitives.WriteUInt16BigEndian(Reserve(sizeof(ushort)), (ushort)id);
        return this;
    }

    public ChatFrameWriter Int(int value)
    {
        BinaryPrimitives.WriteInt32BigEndian(Reserve(sizeof(int)), value);
        return this;
    }

    public ChatFrameWriter Long(long value)
    {
        BinaryPrimitives.WriteInt64BigEndian(Reserve(sizeof(long)), value);
        return this;
    }

    /// <exception cref="ArgumentException">The text doesn't fit into a frame.</exception>
    public ChatFrameWriter Text(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        int base64Length = Base64.GetMaxEncodedToUtf8Length(bytes.Length);
        if (length + base64Length > ChatFrame.MaxSize - sizeof(ushort))
            throw new ArgumentException($"A text of {bytes.Length} bytes is too long for a frame.");
        BinaryPrimitives.WriteUInt16BigEndian(Reserve(sizeof(ushort)), (ushort)base64Length);
        Base64.EncodeToUtf8(bytes, Reserve(base64Length), out _, out _);
        return this;
    }

    Span<byte> Reserve(int count)
    {
        if (length + count > buffer.Length) Array.Resize(ref buffer, Math.Max(buffer.Length * 2, length + count));
        length += count;
        return buffer.AsSpan(length - count, count);
    }

    /// <returns>The frame. It is valid until the next one starts.</returns>
    public ReadOnlySpan<byte> End()
    {
        BinaryPrimitives.WriteUInt16BigEndian(buffer, (ushort)length);
        return buffer.AsSpan(0, length);
    }
}
