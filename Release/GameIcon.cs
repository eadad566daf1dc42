using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Plumefrolic.Release;

/// <summary>Converts the game's icon from one drawing to the formats of all systems.</summary>
static class GameIcon
{
    const int Largest = 256;
    const int WindowsHeader = 6, WindowsEntry = 16;

    static readonly int[] WindowsSizes = [16, 24, 32, 48, 64, 128, Largest];

    static readonly (string Kind, int Size)[] MacKinds =
        [("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    /// <param name="form">The file's extension: .png, .ico or .icns.</param>
    public static byte[] Draw(string drawing, string form) => form switch
    {
        ".png" => DrawPng(drawing, Largest),
        ".ico" => DrawIco(drawing),
        ".icns" => DrawIcns(drawing),
        _ => throw new ArgumentException($"'{form}' isn't an icon format."),
    };

    static byte[] DrawPng(string drawing, int size)
    {
        using var svg = new SKSvg();
        float scale = size / (svg.Load(drawing) ?? throw new InvalidDataException($"{drawing} isn't a drawing.")).CullRect.Width;
        using var png = new MemoryStream();
        svg.Save(png, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
        return png.ToArray();
    }

    /// <summary>A header with the number of images, an entry for each, and then the images.</summary>
    static byte[] DrawIco(string drawing)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        byte[][] pictures = [.. WindowsSizes.Select(size => DrawPng(drawing, size))];
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        int start = WindowsHeader + WindowsEntry * pictures.Length;
        foreach ((int size, byte[] picture) in WindowsSizes.Zip(pictures))
        {
            byte across = (byte)size; // 256 is written as 0
            writer.Write([across, across, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(start);
            start += picture.Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return bytes.ToArray();
    }

    /// <summary>Each part starts with its type and length, and so does the whole file.</summary>
    static byte[] DrawIcns(string drawing) => Part("icns", [.. MacKinds.SelectMany(kind => Part(kind.Kind, DrawPng(drawing, kind.Size)))]);

    static byte[] Part(string kind, byte[] content)
    {
        byte[] length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, content.Length + 8);
        return [.. Encoding.ASCII.GetBytes(kind), .. length, .. content];
    }
}
