using SkiaSharp;
using Svg.Skia;

namespace Plumefrolic.Content;

/// <summary>Small drawings of trees, houses and boats for maps. Each is centred on its origin, with the sun at the upper right.</summary>
sealed class MapSymbols(Func<string, string> readDrawing)
{
    readonly Dictionary<string, SKPicture> pictures = [];

    /// <param name="size">Map units per unit of the drawing.</param>
    public void Draw(SKCanvas canvas, string name, SKPoint position, float size, float degrees = 0f, SKPaint? paint = null)
    {
        if (!pictures.TryGetValue(name, out SKPicture? picture))
            pictures[name] = picture = new SKSvg().FromSvg(readDrawing(name))
                ?? throw new InvalidDataException($"'{name}' isn't a drawing.");
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.Translate(position);
        canvas.RotateDegrees(degrees);
        canvas.Scale(size);
        canvas.Translate(-picture.CullRect.MidX, -picture.CullRect.MidY);
        canvas.DrawPicture(picture, paint);
    }
}
