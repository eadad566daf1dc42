using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>
/// Takes values out of a message. What a short message lacks reads as zero; nothing beyond its end is ever looked at.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    ReadOnlySpan<byte> rest = bytes;

    public T Read<T>() where T : unmanaged
    {
        if (rest.Length < Unsafe.SizeOf<T>()) return ReadCut<T>();
        T value = MemoryMarshal.Read<T>(rest);
        rest = rest[Unsafe.SizeOf<T>()..];
        return value;
    }

    T ReadCut<T>() where T : unmanaged
    {
        T value = default;
        Fill(MemoryMarshal.AsBytes(MemoryMarshal.CreateSpan(ref value, 1)));
        return value;
    }

    /// <summary>Fills an array of numbers, of any rank, row by row.</summary>
    public void ReadArray<T>(Array values) where T : unmanaged =>
        Fill(MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(values), values.Length * Unsafe.SizeOf<T>()));

    /// <summary>A list's length. A message can't promise more elements than its bytes have room for; only the last may be cut.</summary>
    /// <param name="smallest">The size of an element whose own lists are empty.</param>
    public int ReadCount(int smallest)
    {
        int count = Read<int>();
        if (count < 0 || (long)count * smallest >= rest.Length + smallest)
            throw new WireException($"a list of {count} elements doesn't fit into {rest.Length} bytes");
        return count;
    }

    void Fill(Span<byte> target)
    {
        int there = Math.Min(target.Length, rest.Length);
        rest[..there].CopyTo(target);
        target[there..].Clear();
        rest = rest[there..];
    }
}
