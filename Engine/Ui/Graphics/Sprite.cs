using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture of the UI. Drawings are sharp at any size; photographs (PNG) are scaled. A drawing that is an icon takes the colour of the
/// image that shows it.
/// </summary>
public sealed class Sprite
{
    /// <summary>A limit, because a small file can expand to gigabytes.</summary>
    const int MaxPixelsAcross = 4096;

    /// <summary>The resolution at which touches test a sprite's shape.</summary>
    const int ShapeSize = 64;

    SKBitmap? hitShape;
    readonly SKPicture? drawing;
    readonly SKBitmap? photograph;
    readonly SKRect box;

    Sprite(string name, SKPicture? drawing, SKBitmap? photograph, SKRect box)
    {
        (Name, this.drawing, this.photograph, this.box) = (name, drawing, photograph, box);
        Size = new Vector2(box.Width, box.Height);
    }

    /// <summary>The file's name without folder and extension.</summary>
    public string Name { get; }

    /// <summary>Its own size in canvas units.</summary>
    public Vector2 Size { get; }

    /// <summary>The edges that keep their width when the sprite is stretched.</summary>
    public Borders Borders { get; private init; }

    public bool IsIcon { get; private init; }

    public static Sprite Load(AssetFile file)
    {
        string name = Path.GetFileNameWithoutExtension(file.Name);
        return file.Name.EndsWith(VectorDrawing.Extension, StringComparison.OrdinalIgnoreCase)
            ? FromDrawing(name, VectorDrawing.Read(file.ReadBytes()))
            : FromImage(name, file.ReadBytes());
    }

    static Sprite FromDrawing(string name, VectorDrawing drawing) =>
        new(name, drawing.Picture, null, drawing.Box) { IsIcon = drawing.IsIcon, Borders = drawing.Borders };

    /// <summary>Creates a sprite from a picture outside the game's content, such as a player's photograph.</summary>
    public static Sprite FromImage(string name, byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using SKCodec codec = SKCodec.Create(data) ?? throw new InvalidDataException("this isn't a picture");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > MaxPixelsAcross) throw new InvalidDataException("this picture is too large");
        SKBitmap photograph = SKBitmap.Decode(codec) ?? throw new InvalidDataException("this picture is damaged");
        return new Sprite(name, null, photograph, new SKRect(0, 0, photograph.Width, photograph.Height));
    }

    /// <summary>Whether there is something to see at a point, given as shares from the upper left corner.</summary>
    public bool Covers(Vector2 fraction)
    {
        hitShape ??= Draw(ShapeSize, ShapeSize);
        (int x, int y) = ((int)(fraction.X * ShapeSize), (int)(fraction.Y * ShapeSize));
        return x is >= 0 and < ShapeSize && y is >= 0 and < ShapeSize && hitShape.GetPixel(x, y).Alpha > 127;
    }

    /// <summary>Several pictures side by side, for something in the world that shows one after the other.</summary>
    public static Texture CreateSheet(string name, IReadOnlyList<Sprite> sprites, int size)
    {
        int rowSize = size * 4;
        byte[] pixels = new byte[rowSize * size * sprites.Count];
        for (int i = 0; i < sprites.Count; i++)
        {
            using SKBitmap bitmap = sprites[i].Draw(size, size), picture = bitmap.Copy(SKColorType.Rgba8888);
            ReadOnlySpan<byte> drawn = picture.GetPixelSpan();
            for (int y = 0; y < size; y++) drawn.Slice(y * rowSize, rowSize).CopyTo(pixels.AsSpan((y * sprites.Count + i) * rowSize));
        }
        return new Texture(name, size * sprites.Count, size, pixels) { Mipmaps = true };
    }

    internal SKBitmap Draw(int width, int height)
    {
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(width / box.Width, height / box.Height);
        canvas.Translate(-box.Left, -box.Top);
        if (drawing is not null)
        {
            canvas.DrawPicture(drawing);
        }
        else
        {
            using SKImage image = SKImage.FromBitmap(photograph);
            canvas.DrawImage(image, 0f, 0f, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return bitmap;
    }
}
