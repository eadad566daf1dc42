using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Reads values from a message. If the message is too short, missing values are zero.</summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    ReadOnlySpan<byte> rest = bytes;

    public T Read<T>() where T : unmanaged
    {
        if (rest.Length < Unsafe.SizeOf<T>()) return ReadTruncated<T>();
        T value = MemoryMarshal.Read<T>(rest);
        rest = rest[Unsafe.SizeOf<T>()..];
        return value;
    }

    T ReadTruncated<T>() where T : unmanaged
    {
        T value = default;
        Fill(MemoryMarshal.AsBytes(MemoryMarshal.CreateSpan(ref value, 1)));
        return value;
    }

    /// <summary>Reads an array of numbers with any number of dimensions, row by row.</summary>
    public void ReadArray<T>(Array values) where T : unmanaged =>
        Fill(MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(values), values.Length * Unsafe.SizeOf<T>()));

    /// <summary>
    /// Reads the length of a list. A length that exceeds the remaining bytes is rejected, but the last element may be incomplete.
    /// </summary>
    /// <param name="minElementSize">The size of an element whose own lists are empty.</param>
    public int ReadCount(int minElementSize)
    {
        int count = Read<int>();
        if (count < 0 || (long)count * minElementSize >= rest.Length + minElementSize)
            throw new WireException($"a list of {count} elements doesn't fit into {rest.Length} bytes");
        return count;
    }

    void Fill(Span<byte> target)
    {
        int available = Math.Min(target.Length, rest.Length);
        rest[..available].CopyTo(target);
        target[available..].Clear();
        rest = rest[available..];
    }
}
