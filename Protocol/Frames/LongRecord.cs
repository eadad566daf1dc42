namespace NetMessage;

/// <summary>
/// A server's record that doesn't fit into one frame. If a record fills its frame completely, it continues in the next one. This class
/// joins the parts again.
/// </summary>
public sealed class LongRecord
{
    /// <summary>Far more than a player can own.</summary>
    public const int MaxSize = 256 * SIZE_DEFINE.MAX_PACKET_SIZE;

    byte[] buffer = [];
    int length;

    /// <param name="part">The content of a frame.</param>
    /// <param name="record">Valid until the next part arrives.</param>
    /// <returns>False if the record continues in the next frame.</returns>
    public bool Join(ReadOnlySpan<byte> part, out ReadOnlySpan<byte> record)
    {
        record = part;
        bool isContinued = part.Length == SIZE_DEFINE.MAX_PACKET_SIZE;
        if (length == 0 && !isContinued) return true;
        int newLength = length + part.Length;
        if (newLength > MaxSize) throw new WireException($"the record has more than {MaxSize} bytes");
        if (newLength > buffer.Length) Array.Resize(ref buffer, Math.Max(newLength, 2 * buffer.Length));
        part.CopyTo(buffer.AsSpan(length));
        length = newLength;
        if (isContinued) return false;
        record = buffer.AsSpan(0, length);
        (buffer, length) = ([], 0);
        return true;
    }

    /// <summary>Splits a record that is too long for one frame.</summary>
    internal static byte[] Split(ReadOnlySpan<byte> record, short id)
    {
        int count = record.Length / SIZE_DEFINE.MAX_PACKET_SIZE + 1;
        byte[] frames = new byte[record.Length + count * Frame.HeaderSize];
        for (Span<byte> rest = frames; rest.Length > 0;)
        {
            ReadOnlySpan<byte> part = record[..Math.Min(record.Length, SIZE_DEFINE.MAX_PACKET_SIZE)];
            Frame.WriteHeader(rest, Frame.HeaderSize + part.Length, id);
            part.CopyTo(rest[Frame.HeaderSize..]);
            record = record[part.Length..];
            rest = rest[(Frame.HeaderSize + part.Length)..];
        }
        return frames;
    }
}
