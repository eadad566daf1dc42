using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Plumefrolic.Release;

/// <summary>Converts the game's icon from one drawing to the formats of all systems.</summary>
static class GameIcon
{
    const int LargestSize = 256;
    const int IcoHeaderSize = 6, IcoEntrySize = 16;

    static readonly int[] IcoSizes = [16, 24, 32, 48, 64, 128, LargestSize];

    static readonly (string Kind, int Size)[] IcnsParts =
        [("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    /// <param name="extension">The file's extension: .png, .ico or .icns.</param>
    public static byte[] Draw(string svgFile, string extension) => extension switch
    {
        ".png" => DrawPng(svgFile, LargestSize),
        ".ico" => DrawIco(svgFile),
        ".icns" => DrawIcns(svgFile),
        _ => throw new ArgumentException($"'{extension}' isn't an icon format."),
    };

    static byte[] DrawPng(string svgFile, int size)
    {
        using var svg = new SKSvg();
        float scale = size / (svg.Load(svgFile) ?? throw new InvalidDataException($"{svgFile} isn't a drawing.")).CullRect.Width;
        using var png = new MemoryStream();
        svg.Save(png, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
        return png.ToArray();
    }

    /// <summary>A header with the number of images, an entry for each, and then the images.</summary>
    static byte[] DrawIco(string svgFile)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        byte[][] pictures = [.. IcoSizes.Select(size => DrawPng(svgFile, size))];
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        int imageOffset = IcoHeaderSize + IcoEntrySize * pictures.Length;
        foreach ((int size, byte[] picture) in IcoSizes.Zip(pictures))
        {
            byte sizeByte = (byte)size; // 256 is written as 0
            writer.Write([sizeByte, sizeByte, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(imageOffset);
            imageOffset += picture.Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return bytes.ToArray();
    }

    /// <summary>Each part starts with its type and length, and so does the whole file.</summary>
    static byte[] DrawIcns(string svgFile) =>
        CreateIcnsPart("icns", [.. IcnsParts.SelectMany(kind => CreateIcnsPart(kind.Kind, DrawPng(svgFile, kind.Size)))]);

    static byte[] CreateIcnsPart(string kind, byte[] content)
    {
        byte[] length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, content.Length + 8);
        return [.. Encoding.ASCII.GetBytes(kind), .. length, .. content];
    }
}
