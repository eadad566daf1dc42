using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Arrays in packed files: the very bytes that they have in memory.</summary>
public static class PackedArrays
{
    public static void WriteArray<T>(this BinaryWriter writer, ReadOnlySpan<T> values) where T : unmanaged =>
        writer.Write(MemoryMarshal.AsBytes(values));

    /// <exception cref="InvalidDataException">So many can't be in the rest of the file.</exception>
    public static T[] ReadArray<T>(this BinaryReader reader, int count) where T : unmanaged
    {
        long left = reader.BaseStream.Length - reader.BaseStream.Position;
        if (count < 0 || count * (long)Unsafe.SizeOf<T>() > left) throw new InvalidDataException("it is cut short");
        var values = new T[count];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// <summary>The same with its length before it.</summary>
    public static void WriteCounted<T>(this BinaryWriter writer, T[] values) where T : unmanaged
    {
        writer.Write(values.Length);
        writer.WriteArray<T>(values);
    }

    public static T[] ReadCounted<T>(this BinaryReader reader) where T : unmanaged => reader.ReadArray<T>(reader.ReadInt32());
}
