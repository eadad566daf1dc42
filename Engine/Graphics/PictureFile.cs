using SkiaSharp;

namespace Engine;

/// <summary>Converts pictures from outside the game into files for other programs.</summary>
public static class PictureFile
{
    /// <returns>False if these bytes are no picture.</returns>
    public static bool SavePng(byte[] picture, string path)
    {
        using SKData data = SKData.CreateCopy(picture);
        using SKCodec? codec = SKCodec.Create(data);
        using SKBitmap? bitmap = codec is null ? null : SKBitmap.Decode(codec);
        if (bitmap is null) return false;
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        AtomicFile.Write(path, png.AsSpan());
        return true;
    }
}
