using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the length of one pass of an XM module without a device. Modules that change their speed aren't supported.</summary>
static class ModuleHeader
{
    const int Start = 60;
    const int OrderStart = Start + 20;

    /// <summary>A tick lasts 2.5 seconds divided by the beats a minute.</summary>
    const float TickSeconds = 2.5f;

    /// <exception cref="InvalidDataException">The file is no module.</exception>
    public static float Length(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("Extended Module: "u8)) throw new InvalidDataException("it isn't an XM module");
        try
        {
            int places = Number(file, Start + 4), patterns = Number(file, Start + 10);
            int ticksPerRow = Number(file, Start + 16), beatsPerMinute = Number(file, Start + 18);
            Span<int> rows = stackalloc int[byte.MaxValue + 1];
            int next = Start + BinaryPrimitives.ReadInt32LittleEndian(file[Start..]);
            for (int i = 0; i < patterns; i++)
            {
                rows[i] = Number(file, next + 5);
                next += BinaryPrimitives.ReadInt32LittleEndian(file[next..]) + Number(file, next + 7);
            }
            int all = 0;
            foreach (byte pattern in file.Slice(OrderStart, places)) all += rows[pattern];
            return all * ticksPerRow * TickSeconds / Math.Max(1, beatsPerMinute);
        }
        catch (Exception exception) when (exception is ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("the module is cut off", exception);
        }
    }

    static int Number(ReadOnlySpan<byte> file, int place) => BinaryPrimitives.ReadUInt16LittleEndian(file[place..]);
}
