using SkiaSharp;

namespace Engine;

/// <summary>
/// Lines and areas that are sharp at any size, packed as a list of drawing calls. SVG would take a hundred times as long to read.
/// </summary>
/// <param name="Borders">The edges that keep their width when the drawing is stretched.</param>
/// <param name="IsIcon">It takes the colour of what shows it.</param>
public sealed record VectorDrawing(SKPicture Picture, Borders Borders, bool IsIcon)
{
    public const string Extension = ".drawing";

    /// <summary>A limit for damaged sizes, which could ask for gigabytes.</summary>
    const float MaxSize = 4096f;

    const uint Signature = 0x31575244; // "DRW1"

    /// <summary>Changes with the library, which may not read what another one wrote.</summary>
    public static int Version => SkiaSharpVersion.Native.Major;

    public SKRect Box => Picture.CullRect;

    public void Write(BinaryWriter writer)
    {
        writer.Write(Signature);
        writer.WriteArray<Borders>([Borders]);
        writer.Write(IsIcon);
        using SKData calls = Picture.Serialize();
        writer.WriteArrayWithLength(calls.ToArray());
    }

    public static VectorDrawing Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        if (reader.ReadUInt32() != Signature) throw new InvalidDataException("it isn't a drawing");
        (Borders borders, bool isIcon) = (reader.ReadArray<Borders>(1)[0], reader.ReadBoolean());
        using SKData calls = SKData.CreateCopy(reader.ReadArrayWithLength<byte>());
        SKPicture picture = SKPicture.Deserialize(calls)
            ?? throw new InvalidDataException("this drawing is damaged, or was made for another version");
        if (picture.CullRect is not { Width: > 0f and <= MaxSize, Height: > 0f and <= MaxSize })
            throw new InvalidDataException("this drawing has no size");
        return new VectorDrawing(picture, borders, isIcon);
    }
}
