using System.IO.Compression;

namespace Engine;

/// <summary>Pixels whose four bytes are numbers, not a colour: pictures files would change them.</summary>
public static class PixelFile
{
    public const string Extension = ".pixels";

    public static void Write(BinaryWriter writer, int width, int height, byte[] pixels)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(pixels);
        writer.Write(width);
        writer.Write(height);
        writer.Write((int)packed.Length);
        writer.Write(packed.GetBuffer(), 0, (int)packed.Length);
    }

    public static (int Width, int Height, byte[] Pixels) Read(BinaryReader reader)
    {
        (int width, int height) = (reader.ReadInt32(), reader.ReadInt32());
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384) throw new InvalidDataException("its pixels are damaged");
        var pixels = new byte[width * height * 4];
        using var zip = new ZLibStream(new MemoryStream(reader.ReadBytes(reader.ReadInt32())), CompressionMode.Decompress);
        zip.ReadExactly(pixels);
        return (width, height, pixels);
    }
}
