namespace NetMessage;

/// <summary>
/// A server's record that doesn't fit into one frame. If a record fills its frame completely, it continues in the next one. This class
/// joins the parts again.
/// </summary>
public sealed class LongRecord
{
    /// <summary>Far more than a player can own.</summary>
    public const int Longest = 256 * SIZE_DEFINE.MAX_PACKET_SIZE;

    byte[] joined = [];
    int filled;

    /// <param name="part">The content of a frame.</param>
    /// <param name="record">Valid until the next part arrives.</param>
    /// <returns>False if the record continues in the next frame.</returns>
    public bool Join(ReadOnlySpan<byte> part, out ReadOnlySpan<byte> record)
    {
        record = part;
        bool goesOn = part.Length == SIZE_DEFINE.MAX_PACKET_SIZE;
        if (filled == 0 && !goesOn) return true;
        int end = filled + part.Length;
        if (end > Longest) throw new WireException($"the record has more than {Longest} bytes");
        if (end > joined.Length) Array.Resize(ref joined, Math.Max(end, 2 * joined.Length));
        part.CopyTo(joined.AsSpan(filled));
        filled = end;
        if (goesOn) return false;
        record = joined.AsSpan(0, filled);
        (joined, filled) = ([], 0);
        return true;
    }

    /// <summary>Splits a record that is too long for one frame.</summary>
    internal static byte[] Split(ReadOnlySpan<byte> record, short id)
    {
        int count = record.Length / SIZE_DEFINE.MAX_PACKET_SIZE + 1;
        byte[] frames = new byte[record.Length + count * Frame.Header];
        for (Span<byte> rest = frames; rest.Length > 0;)
        {
            ReadOnlySpan<byte> part = record[..Math.Min(record.Length, SIZE_DEFINE.MAX_PACKET_SIZE)];
            Frame.WriteHeader(rest, Frame.Header + part.Length, id);
            part.CopyTo(rest[Frame.Header..]);
            record = record[part.Length..];
            rest = rest[(Frame.Header + part.Length)..];
        }
        return frames;
    }
}
