using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>
/// Takes values out of a message. What a short message lacks reads as zero; nothing beyond its end is ever looked at.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    ReadOnlySpan<byte> rest = bytes;

    public readonly int Left => rest.Length;

    public T Read<T>() where T : unmanaged
    {
        T value = default;
        Read(MemoryMarshal.CreateSpan(ref value, 1));
        return value;
    }

    public void Read<T>(Span<T> values) where T : unmanaged
    {
        Span<byte> target = MemoryMarshal.AsBytes(values);
        int there = Math.Min(target.Length, rest.Length);
        rest[..there].CopyTo(target);
        target[there..].Clear();
        rest = rest[there..];
    }

    /// <summary>A list's length. A message can't promise more elements than it has bytes.</summary>
    public int ReadCount()
    {
        int count = Read<int>();
        if (count < 0 || count > rest.Length) throw new WireException($"a list of {count} elements in {rest.Length} bytes");
        return count;
    }
}
