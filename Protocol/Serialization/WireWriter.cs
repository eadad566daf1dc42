using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Lays values into a buffer, one after the other, little-endian.</summary>
public sealed class WireWriter(byte[] buffer)
{
    int position;

    public byte[] Buffer => buffer;

    public int Position => position;

    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, position);

    public void Begin(int start = 0) => position = start;

    public void Write<T>(T value) where T : unmanaged
    {
        int start = position, end = start + Unsafe.SizeOf<T>();
        if (end > buffer.Length) Overflow();
        Unsafe.WriteUnaligned(ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(buffer), start), value);
        position = end;
    }

    /// <summary>Numbers of an array of any rank, row by row, as they lie in memory.</summary>
    public void WriteArray<T>(Array values) where T : unmanaged
    {
        int length = values.Length * Unsafe.SizeOf<T>(), start = position, end = start + length;
        if (end > buffer.Length) Overflow();
        MemoryMarshal.CreateReadOnlySpan(ref MemoryMarshal.GetArrayDataReference(values), length).CopyTo(buffer.AsSpan(start));
        position = end;
    }

    void Overflow() => throw new WireException($"the record needs more than {buffer.Length} bytes");
}
