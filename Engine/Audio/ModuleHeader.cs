using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the length of one pass of an XM module without a device. Modules that change their speed aren't supported.</summary>
static class ModuleHeader
{
    const int HeaderStart = 60;
    const int OrderStart = HeaderStart + 20;

    /// <summary>A tick lasts 2.5 seconds divided by the beats a minute.</summary>
    const float TickSeconds = 2.5f;

    /// <exception cref="InvalidDataException">The file is no module.</exception>
    public static float ReadLength(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("Extended Module: "u8)) throw new InvalidDataException("it isn't an XM module");
        try
        {
            int orderLength = ReadUInt16(file, HeaderStart + 4), patternCount = ReadUInt16(file, HeaderStart + 10);
            int ticksPerRow = ReadUInt16(file, HeaderStart + 16), beatsPerMinute = ReadUInt16(file, HeaderStart + 18);
            Span<int> rowsOfPattern = stackalloc int[byte.MaxValue + 1];
            int patternStart = HeaderStart + BinaryPrimitives.ReadInt32LittleEndian(file[HeaderStart..]);
            for (int i = 0; i < patternCount; i++)
            {
                rowsOfPattern[i] = ReadUInt16(file, patternStart + 5);
                patternStart += BinaryPrimitives.ReadInt32LittleEndian(file[patternStart..]) + ReadUInt16(file, patternStart + 7);
            }
            int rowCount = 0;
            foreach (byte pattern in file.Slice(OrderStart, orderLength)) rowCount += rowsOfPattern[pattern];
            return rowCount * ticksPerRow * TickSeconds / Math.Max(1, beatsPerMinute);
        }
        catch (Exception exception) when (exception is ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("the module is cut off", exception);
        }
    }

    static int ReadUInt16(ReadOnlySpan<byte> file, int offset) => BinaryPrimitives.ReadUInt16LittleEndian(file[offset..]);
}
