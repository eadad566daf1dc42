using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One layer of a stroke letter. The scale is pixels for a unit of the font; the turn is in degrees about its middle.</summary>
readonly record struct LetterLook(StrokeFont.Letter Letter, float Scale, float Turn,
    float Stroke, bool Closed, Color Top, Color Bottom, bool Shine);

/// <summary>Draws stroke letters. Their origin is the left end of their base path at the capitals' middle.</summary>
static class LetterArt
{
    const float ShineStroke = 4.4f;
    const float ShineAlpha = 0.95f;
    const float ShineEnd = 60f;

    static readonly SKPoint ShineShift = new(-5f, -6f);
    static readonly RasterCache<LetterLook> Layers = new(Draw);

    public static Raster? Get(in LetterLook look) => Layers.Get(look);

    static Drawing? Draw(LetterLook look)
    {
        if (look.Letter.Path.IsEmpty) return null;
        float halfHeight = StrokeFont.CapitalHeight / 2f, reach = look.Stroke / 2f;
        Matrix3x2 transform = Matrix3x2.CreateTranslation(-look.Letter.Width / 2f, -halfHeight)
            * Matrix3x2.CreateRotation(look.Turn * MathF.PI / 180f)
            * Matrix3x2.CreateTranslation(look.Letter.Width / 2f, 0f) * Matrix3x2.CreateScale(look.Scale);
        var matrix = new SKMatrix(transform.M11, transform.M21, transform.M31, transform.M12, transform.M22, transform.M32, 0f, 0f, 1f);
        SKRect box = look.Letter.Path.Bounds;
        box.Inflate(reach, reach);
        box = matrix.MapRect(box);
        (int left, int top) = ((int)MathF.Floor(box.Left) - 1, (int)MathF.Floor(box.Top) - 1);
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(box.Right - left + 1f, box.Bottom - top + 1f);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-left, -top);
        canvas.Concat(matrix);

        using SKPaint pen = SkiaHelpers.Stroke(look.Top, look.Stroke);
        if (look.Top != look.Bottom) pen.Shader = CreateVerticalGradient(-13f, 113f, look.Top, look.Bottom);
        canvas.DrawPath(look.Letter.Path, pen);
        if (look.Closed)
        {
            using SKPaint fill = SkiaHelpers.Fill(look.Top);
            canvas.DrawPath(look.Letter.Path, fill);
        }
        if (look.Shine)
        {
            using SKPaint light = SkiaHelpers.Stroke(Color.White, ShineStroke);
            light.Shader = CreateVerticalGradient(-13f, ShineEnd, Color.White.WithAlpha(ShineAlpha), Color.White.WithAlpha(0f));
            canvas.Translate(ShineShift);
            canvas.DrawPath(look.Letter.Path, light);
        }
        return new Drawing(bitmap, left, top);
    }

    static SKShader CreateVerticalGradient(float from, float to, Color top, Color bottom) =>
        SKShader.CreateLinearGradient(new SKPoint(0f, from), new SKPoint(0f, to),
            [(SKColor)top.ToSkia(), (SKColor)bottom.ToSkia()], SKShaderTileMode.Clamp);
}
