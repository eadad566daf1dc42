/*
 * Chains one CRC-32C through player, id, kind and content, in this order, so that a changed bit in
 * any of them changes the sum.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Plumefrolic.Server;

/// <summary>A checksum that is stored with each record, to detect changes by the disk.</summary>
static class RecordChecksum
{
    public static long Compute(long player, ReadOnlySpan<char> kind, long id, ReadOnlySpan<byte> content)
    {
        uint sum = BitOperations.Crc32C(BitOperations.Crc32C(~0u, (ulong)player), (ulong)id);
        return Compute(Compute(sum, MemoryMarshal.AsBytes(kind)), content);
    }

    static uint Compute(uint sum, ReadOnlySpan<byte> bytes)
    {
        ReadOnlySpan<ulong> words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words) sum = BitOperations.Crc32C(sum, word);
        // The cast drops an incomplete last word: of 13 bytes, 8 go in as one word and 5 singly.
        foreach (byte rest in bytes[(words.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
