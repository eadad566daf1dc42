using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Takes blurred pictures of the screen as backgrounds for popups. Each is taken once, at half the size, and costs nothing while it is
/// shown.
/// </summary>
public static class BlurredScreenshot
{
    const int ShrinkFactor = 2;

    static readonly List<(float Blur, Action<Texture?> Then)> Requests = [];

    internal static bool IsRequested => Requests.Count > 0;

    static BlurredScreenshot() => Painters.Add(Painters.Ui + 1, TakeRequested);

    /// <summary>
    /// Passes on a picture of the next frame. Without a window, or while it is minimised, it passes on null immediately, so that the caller
    /// can continue without it.
    /// </summary>
    /// <param name="blur">How far colours run into each other, in canvas units.</param>
    public static void Request(float blur, Action<Texture?> callback)
    {
        if (Window.IsDrawn) Requests.Add((blur, callback));
        else callback(null);
    }

    static void TakeRequested()
    {
        if (Requests.Count == 0) return;
        (float Blur, Action<Texture?> Then)[] requests = [.. Requests];
        Requests.Clear();
        Raylib_cs.Image screen = Window.ReadScreen();
        foreach ((float blur, Action<Texture?> callback) in requests) callback(CreateBlurred(screen, blur * UISpace.Scale / ShrinkFactor));
        Raylib.UnloadImage(screen);
    }

    static unsafe Texture CreateBlurred(Raylib_cs.Image screen, float sigma)
    {
        (int width, int height) = (Math.Max(1, screen.Width / ShrinkFactor), Math.Max(1, screen.Height / ShrinkFactor));
        var info = new SKImageInfo(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using SKImage source = SKImage.FromPixels(info, (nint)screen.Data);
        using SKBitmap bitmap = SkiaHelpers.CreateBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        using var blur = SKImageFilter.CreateBlur(sigma, sigma, SKShaderTileMode.Clamp, null, new SKRect(0, 0, width, height));
        using var paint = new SKPaint { ImageFilter = blur };
        canvas.SaveLayer(paint);
        canvas.DrawImage(source, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        canvas.Restore();
        SkiaHelpers.ConvertToRgba(bitmap);
        return new Texture("screen", width, height, bitmap.GetPixelSpan().ToArray());
    }
}
