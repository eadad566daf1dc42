using System.IO.Compression;
using System.Text;

namespace Plumefrolic;

/// <summary>Compresses bytes and texts with GZip, whose checksum also detects damage.</summary>
public static class Compression
{
    /// <summary>The most bytes that may be unpacked. The game's data is always smaller.</summary>
    const int MaxUnzippedBytes = 64 << 20;

    public static byte[] Zip(string text) => Zip(Encoding.UTF8.GetBytes(text));

    public static byte[] Zip(ReadOnlySpan<byte> bytes)
    {
        using var compressed = new MemoryStream();
        using (var zip = new GZipStream(compressed, CompressionLevel.Optimal)) zip.Write(bytes);
        return compressed.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are damaged.</exception>
    public static string Unzip(byte[] compressed) => Encoding.UTF8.GetString(UnzipBytes(compressed));

    public static byte[] UnzipBytes(byte[] compressed)
    {
        using var zip = new GZipStream(new MemoryStream(compressed), CompressionMode.Decompress);
        using var uncompressed = new MemoryStream();
        byte[] buffer = new byte[4096];
        for (int count = zip.Read(buffer); count > 0; count = zip.Read(buffer))
        {
            if (uncompressed.Length + count > MaxUnzippedBytes) throw new InvalidDataException("The packed data is far too large.");
            uncompressed.Write(buffer, 0, count);
        }
        return uncompressed.ToArray();
    }
}
