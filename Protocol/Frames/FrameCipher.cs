using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>
/// Scrambles the content of frames in blocks of eight bytes, alternately with two halves of a key. Applying it again restores the content.
/// Client and server must use the same key.
/// </summary>
public sealed class FrameCipher
{
    const int BlockSize = 8;

    readonly ulong evenKey;
    readonly ulong oddKey;

    /// <param name="key">Sixteen bytes.</param>
    public FrameCipher(ReadOnlySpan<byte> key)
    {
        if (key.Length != 2 * BlockSize) throw new ArgumentException("A frame key needs sixteen bytes.");
        evenKey = MemoryMarshal.Read<ulong>(key);
        oddKey = MemoryMarshal.Read<ulong>(key[BlockSize..]);
    }

    public static FrameCipher Current { get; set; } = new("GreatLark16Plume"u8);

    /// <summary>An incomplete block at the end isn't changed.</summary>
    public void Scramble(Span<byte> bytes)
    {
        Span<ulong> blocks = MemoryMarshal.Cast<byte, ulong>(bytes);
        for (int i = 0; i < blocks.Length; i++) blocks[i] ^= (i & 1) == 0 ? evenKey : oddKey;
    }
}
