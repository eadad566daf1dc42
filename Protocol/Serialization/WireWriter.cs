using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Lays values into a buffer, one after the other, little-endian.</summary>
public sealed class WireWriter(byte[] buffer)
{
    public byte[] Buffer { get; } = buffer;

    public int Position { get; private set; }

    public void Begin(int position = 0) => Position = position;

    public void Write<T>(T value) where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>();
        Unsafe.WriteUnaligned(ref MemoryMarshal.GetReference(Room(size)), value);
        Position += size;
    }

    public void Write<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes(values);
        bytes.CopyTo(Room(bytes.Length));
        Position += bytes.Length;
    }

    Span<byte> Room(int size) =>
        size <= Buffer.Length - Position
            ? Buffer.AsSpan(Position, size)
            : throw new WireException($"the record needs more than {Buffer.Length} bytes");
}
