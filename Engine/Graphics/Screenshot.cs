using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A picture of the world, with or without the UI. It can be encoded on any thread.</summary>
public sealed class Screenshot
{
    const int BestQuality = 100;

    static readonly List<Action<Screenshot>> Requests = [], ScreenRequests = [];

    readonly byte[] pixels;
    readonly SKImageInfo info;

    unsafe Screenshot(Raylib_cs.Image screen)
    {
        info = new SKImageInfo(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        pixels = new ReadOnlySpan<byte>(screen.Data, info.BytesSize).ToArray();
    }

    static Screenshot()
    {
        Painters.Add(Painters.World + 1, static () => TakeFor(Requests));
        Painters.Add(Painters.Ui + 1, static () => TakeFor(ScreenRequests));
    }

    internal static bool IsRequested => Requests.Count + ScreenRequests.Count > 0;

    /// <summary>Passes on the picture of the next frame. Nothing happens without a window, or while it is minimised.</summary>
    public static void Request(Action<Screenshot> callback)
    {
        if (Window.IsDrawn) Requests.Add(callback);
    }

    /// <summary>The same with everything that is on the screen.</summary>
    public static void RequestScreen(Action<Screenshot> callback)
    {
        if (Window.IsDrawn) ScreenRequests.Add(callback);
    }

    static void TakeFor(List<Action<Screenshot>> pending)
    {
        if (pending.Count == 0) return;
        Raylib_cs.Image screen = Window.ReadScreen();
        var screenshot = new Screenshot(screen);
        Raylib.UnloadImage(screen);
        Action<Screenshot>[] requests = [.. pending];
        pending.Clear();
        foreach (Action<Screenshot> callback in requests) callback(screenshot);
    }

    /// <summary>The largest centred part with the given aspect ratio, as a JPEG.</summary>
    /// <param name="size">The size of the result in pixels; null for the original resolution.</param>
    public byte[] ToJpeg(float widthToHeight, (int Width, int Height)? size = null)
    {
        int width = (int)Math.Min(info.Width, info.Height * widthToHeight);
        int height = (int)Math.Min(info.Height, info.Width / widthToHeight);
        return EncodeJpeg(SKRect.Create((info.Width - width) / 2, (info.Height - height) / 2, width, height), size ?? (width, height));
    }

    /// <summary>The part inside a rectangle on the screen, as a JPEG.</summary>
    public byte[] ToJpeg(UIRect frame)
    {
        Matrix3x2 toPixels = UISpace.GetPixelTransform(frame);
        Vector2 corner = Vector2.Transform(frame.Bounds.Min, toPixels);
        Vector2 oppositeCorner = Vector2.Transform(frame.Bounds.Min + frame.Bounds.Size, toPixels);
        Vector2 topLeft = Vector2.Min(corner, oppositeCorner), size = Vector2.Abs(corner - oppositeCorner);
        var part = SKRect.Create(MathF.Round(topLeft.X), MathF.Round(topLeft.Y), MathF.Round(size.X), MathF.Round(size.Y));
        part.Intersect(SKRect.Create(info.Width, info.Height));
        return EncodeJpeg(part, ((int)part.Width, (int)part.Height));
    }

    /// <summary>The whole picture as a PNG.</summary>
    public byte[] ToPng()
    {
        using SKImage image = SKImage.FromPixelCopy(info, pixels);
        using SKData data = image.Encode(SKEncodedImageFormat.Png, BestQuality);
        return data.ToArray();
    }

    byte[] EncodeJpeg(SKRect part, (int Width, int Height) size)
    {
        using SKImage image = SKImage.FromPixelCopy(info, pixels);
        using var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawImage(image, part, SKRect.Create(size.Width, size.Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Jpeg, BestQuality);
        return data.ToArray();
    }
}
