/*
 * Converts the start of a table file to a record and back. The fields are little-endian and packed
 * without gaps, at offsets 0, 8, 10, 12 and 14, so Read and Write must keep the same order and
 * widths.
 */
using System.Buffers.Binary;

namespace Q4;

/// <summary>The header of a table file. Reading only depends on the two counts.</summary>
public readonly record struct BinaryHeader(ulong MagicNumber, ushort HeaderSize, ushort BinaryVer, ushort DataHeaderLength, uint DataLength)
{
    /// <summary>The columns begin here.</summary>
    public const int Size = 32;

    public const ushort CurrentVersion = 2;

    public static BinaryHeader Read(ReadOnlySpan<byte> bytes) => new(
        BinaryPrimitives.ReadUInt64LittleEndian(bytes),
        BinaryPrimitives.ReadUInt16LittleEndian(bytes[8..]),
        BinaryPrimitives.ReadUInt16LittleEndian(bytes[10..]),
        BinaryPrimitives.ReadUInt16LittleEndian(bytes[12..]),
        BinaryPrimitives.ReadUInt32LittleEndian(bytes[14..]));

    public void Write(BinaryWriter writer)
    {
        writer.Write(MagicNumber);
        writer.Write(HeaderSize);
        writer.Write(BinaryVer);
        writer.Write(DataHeaderLength);
        writer.Write(DataLength);
        // The fields take 8 + 2 + 2 + 2 + 4 = 18 bytes; 14 zeros pad them to Size, where the
        // columns begin.
        writer.Write(new byte[Size - 18]);
    }
}
