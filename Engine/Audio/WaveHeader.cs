using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the length of a WAV file without a device.</summary>
static class WaveHeader
{
    const int FirstChunkOffset = 12;
    const int ChunkHeaderSize = 8;

    /// <exception cref="InvalidDataException">The file is no WAV file.</exception>
    public static float ReadLength(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("RIFF"u8)) throw new InvalidDataException("it isn't a WAV file");
        int bytesPerSecond = 0;
        for (int offset = FirstChunkOffset; offset <= file.Length - ChunkHeaderSize;)
        {
            ReadOnlySpan<byte> chunk = file[offset..];
            int size = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
            if (size < 0 || size > chunk.Length - ChunkHeaderSize) break;
            if (chunk.StartsWith("fmt "u8) && size >= 16) bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(chunk[16..]);
            if (chunk.StartsWith("data"u8) && bytesPerSecond > 0) return (float)size / bytesPerSecond;
            offset += ChunkHeaderSize + size + size % 2;
        }
        throw new InvalidDataException("the WAV file is cut off");
    }
}
