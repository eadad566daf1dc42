using System.Buffers;

namespace Plumefrolic;

/// <summary>
/// A message in the hub's queue, received or put there by the game itself. Its bytes are borrowed: the one who takes it out gives them
/// back.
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

    public void GiveBack() => ArrayPool<byte>.Shared.Return(data);
}
