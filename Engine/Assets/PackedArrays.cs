using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Stores arrays in packed files exactly as they are in memory.</summary>
public static class PackedArrays
{
    public static void WriteArray<T>(this BinaryWriter writer, ReadOnlySpan<T> values) where T : unmanaged =>
        writer.Write(MemoryMarshal.AsBytes(values));

    /// <exception cref="InvalidDataException">The rest of the file is too short for this count.</exception>
    public static T[] ReadArray<T>(this BinaryReader reader, int count) where T : unmanaged
    {
        var values = new T[reader.CheckCount<T>(count)];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// <summary>The same with its length before it.</summary>
    public static void WriteArrayWithLength<T>(this BinaryWriter writer, T[] values) where T : unmanaged
    {
        writer.Write(values.Length);
        writer.WriteArray<T>(values);
    }

    public static T[] ReadArrayWithLength<T>(this BinaryReader reader) where T : unmanaged => reader.ReadArray<T>(reader.ReadInt32());

    /// <summary>
    /// Writes four-byte numbers, or groups of them, that differ little from their predecessors. Only the differences are written, the
    /// lowest bytes of all values first; compressed, that takes a third of the space.
    /// </summary>
    public static void WriteDeltas<T>(this BinaryWriter writer, T[] values) where T : unmanaged
    {
        ReadOnlySpan<int> numbers = MemoryMarshal.Cast<T, int>(values);
        int numbersPerValue = Unsafe.SizeOf<T>() / sizeof(int), count = values.Length;
        var bytes = new byte[numbers.Length * sizeof(int)];
        for (int i = 0; i < numbers.Length; i++)
        {
            int difference = numbers[i] - (i < numbersPerValue ? 0 : numbers[i - numbersPerValue]),
                zigzag = difference << 1 ^ difference >> 31;
            for (int byteIndex = 0; byteIndex < sizeof(int); byteIndex++)
                bytes[(i % numbersPerValue * sizeof(int) + byteIndex) * count + i / numbersPerValue] = (byte)(zigzag >> 8 * byteIndex);
        }
        writer.Write(count);
        writer.Write(bytes);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // it is called rarely but has long loops
    public static T[] ReadDeltas<T>(this BinaryReader reader) where T : unmanaged
    {
        int numbersPerValue = Unsafe.SizeOf<T>() / sizeof(int), count = reader.ReadInt32();
        var values = new T[reader.CheckCount<T>(count)];
        byte[] bytes = reader.ReadBytes(count * Unsafe.SizeOf<T>());
        Span<int> numbers = MemoryMarshal.Cast<T, int>(values.AsSpan());
        for (int column = 0; column < numbersPerValue; column++)
        {
            ReadOnlySpan<byte> columnBytes = bytes.AsSpan(column * sizeof(int) * count);
            ReadOnlySpan<byte> a = columnBytes[..count], b = columnBytes.Slice(count, count), c = columnBytes.Slice(2 * count, count),
                d = columnBytes.Slice(3 * count, count);
            for (int i = 0, number = 0; i < count; i++)
            {
                int zigzag = a[i] | b[i] << 8 | c[i] << 16 | d[i] << 24;
                numbers[i * numbersPerValue + column] = number += zigzag >>> 1 ^ -(zigzag & 1);
            }
        }
        return values;
    }

    /// <summary>Throws if the rest of the file is too short for this count.</summary>
    static int CheckCount<T>(this BinaryReader reader, int count) where T : unmanaged
    {
        long bytesLeft = reader.BaseStream.Length - reader.BaseStream.Position;
        return count >= 0 && count * (long)Unsafe.SizeOf<T>() <= bytesLeft ? count : throw new InvalidDataException("it is cut short");
    }
}
