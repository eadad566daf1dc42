using System.Buffers;

namespace Plumefrolic;

/// <summary>
/// A message in the queue, received or created by the game itself. Its buffer is rented and must be returned by whoever takes the message
/// out.
/// </summary>
public readonly struct CPacketWrapper
{
    readonly byte[] data;
    readonly int length;

    public CPacketWrapper(MessageId id, SESSION_TYPE type, ReadOnlySpan<byte> record = default)
    {
        (MSGID, TYPE, length) = (id, type, record.Length);
        data = ArrayPool<byte>.Shared.Rent(length);
        record.CopyTo(data);
    }

    public MessageId MSGID { get; }

    /// <summary>The connection on which it came, or by which it would have come.</summary>
    public SESSION_TYPE TYPE { get; }

    public ReadOnlySpan<byte> DATA => data.AsSpan(0, length);

    public void ReturnBuffer() => ArrayPool<byte>.Shared.Return(data);
}
