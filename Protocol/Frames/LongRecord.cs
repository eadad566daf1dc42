namespace NetMessage;

/// <summary>
/// Servers may have more to say than a frame holds: a record that fills its frame to the last byte goes on in the next one. The reader
/// joins them here, so that later steps never notice.
/// </summary>
public sealed class LongRecord
{
    /// <summary>Nothing that a player can own comes near it.</summary>
    public const int Longest = 256 * SIZE_DEFINE.MAX_PACKET_SIZE;

    byte[] joined = [];
    int filled;

    /// <param name="part">What a frame holds.</param>
    /// <param name="record">Good until the next part comes.</param>
    /// <returns>False if the record goes on.</returns>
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

    /// <summary>The frames of a record that one alone can't hold.</summary>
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
