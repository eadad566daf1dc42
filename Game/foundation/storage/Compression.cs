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
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Optimal)) zip.Write(bytes);
        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are damaged.</exception>
    public static string Unzip(byte[] packed) => Encoding.UTF8.GetString(UnzipBytes(packed));

    public static byte[] UnzipBytes(byte[] packed)
    {
        using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        byte[] part = new byte[4096];
        for (int count = zip.Read(part); count > 0; count = zip.Read(part))
        {
            if (plain.Length + count > MaxUnzippedBytes) throw new InvalidDataException("The packed data is far too large.");
            plain.Write(part, 0, count);
        }
        return plain.ToArray();
    }
}
