using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Writes values to a buffer in little-endian order. The buffer grows if necessary.</summary>
public sealed class WireWriter(byte[] buffer)
{
    readonly byte[] originalBuffer = buffer;
    byte[] buffer = buffer;
    int position;

    public byte[] Buffer => buffer;

    public int Position => position;

    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, position);

    /// <summary>Starts a new record in the original buffer, and releases a larger one.</summary>
    public void Begin(int start = 0) => (buffer, position) = (originalBuffer, start);

    public void Write<T>(T value) where T : unmanaged
    {
        int start = position, end = start + Unsafe.SizeOf<T>();
        if (end > buffer.Length) EnlargeBuffer(end);
        Unsafe.WriteUnaligned(ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(buffer), start), value);
        position = end;
    }

    /// <summary>Writes an array of numbers with any number of dimensions, row by row.</summary>
    public void WriteArray<T>(Array values) where T : unmanaged
    {
        int length = values.Length * Unsafe.SizeOf<T>(), start = position, end = start + length;
        if (end > buffer.Length) EnlargeBuffer(end);
        MemoryMarshal.CreateReadOnlySpan(ref MemoryMarshal.GetArrayDataReference(values), length).CopyTo(buffer.AsSpan(start));
        position = end;
    }

    void EnlargeBuffer(int end)
    {
        if ((uint)end > LongRecord.MaxSize) throw new WireException($"the record needs more than {LongRecord.MaxSize} bytes");
        Array.Resize(ref buffer, Math.Min(Math.Max(end, 2 * buffer.Length), LongRecord.MaxSize));
    }
}
