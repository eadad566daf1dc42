using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws leaves into pictures.</summary>
static class LeafArt
{
    const float ShineTop = 4f;
    const float ShineWidth = 2.5f;
    const float ShadowDrop = 2f;
    const float ShadowAlpha = 0.2f;

    static readonly Color ShadowColor = Color.Parse("12303A");

    public static Drawing? DrawFace(LeafLook look)
    {
        Borders borders = look.FaceBorders;
        float width = look.Width > 0f ? look.Width : borders.Width + 2f, height = look.Height > 0f ? look.Height : borders.Height + 2f;
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        using SKPaint fill = SkiaHelpers.Fill(look.Face);
        if (look.FaceBottom is { } bottom)
            fill.Shader = SKShader.CreateLinearGradient(new SKPoint(0f, 0f), new SKPoint(0f, height),
                [(SKColor)look.Face.ToSkia(), (SKColor)bottom.ToSkia()], SKShaderTileMode.Clamp);
        using (SKRoundRect shape = CreateShape(0f, 0f, width, height, look.Radius, look.FlatBottom)) canvas.DrawRoundRect(shape, fill);

        if (look.Line > 0f)
        {
            float inset = look.Line / 2f;
            using SKRoundRect edge = CreateShape(inset, inset, width - look.Line, height - look.Line,
                Vector2.Max(look.Radius - new Vector2(inset), Vector2.Zero), look.FlatBottom);
            using SKPaint line = SkiaHelpers.Stroke(look.LineColor, look.Line);
            canvas.DrawRoundRect(edge, line);
        }
        if (look.Shine is { } shine)
        {
            using SKPaint line = SkiaHelpers.Stroke(shine.WithAlpha(shine.A * 0.9f), ShineWidth * look.Scale);
            float y = ShineTop * look.Scale;
            canvas.DrawLine(look.Radius.X + 2f * look.Scale, y, width - look.Radius.Y - 8f * look.Scale, y, line);
        }
        return bitmap;
    }

    /// <summary>The part below the face: the shadow and the lip.</summary>
    public static Drawing? DrawStand(LeafLook look)
    {
        Borders borders = look.StandBorders;
        float reach = look.Reach;
        float width = look.Width > 0f ? look.Width : borders.Width + 2f - 2f * reach;
        float height = look.Height > 0f ? look.Height : borders.Height + 2f - 2f * reach;
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(width + 2f * reach, height + 2f * reach);
        using var canvas = new SKCanvas(bitmap);
        if (look.Shadow > 0f)
        {
            using SKRoundRect shadow = CreateShape(reach, reach + look.Lip + ShadowDrop * look.Scale,
                width, height, look.Radius, look.FlatBottom);
            using SKPaint paint = SkiaHelpers.Fill(ShadowColor.WithAlpha(ShadowAlpha));
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, look.Shadow);
            canvas.DrawRoundRect(shadow, paint);
        }
        if (look.Lip > 0f)
        {
            using SKRoundRect lip = CreateShape(reach, reach + look.Lip, width, height, look.Radius, look.FlatBottom);
            using SKPaint fill = SkiaHelpers.Fill(look.LipColor);
            canvas.DrawRoundRect(lip, fill);
        }
        return bitmap;
    }

    static SKRoundRect CreateShape(float x, float y, float width, float height, Vector2 radius, bool flatBottom)
    {
        float max = Math.Min(width, height) / 2f;
        radius = Vector2.Min(radius, new Vector2(max));
        var (large, small) = (new SKPoint(radius.X, radius.X), new SKPoint(radius.Y, radius.Y));
        var box = new SKRoundRect();
        box.SetRectRadii(new SKRect(x, y, x + width, y + height),
            [large, small, flatBottom ? default : large, flatBottom ? default : small]);
        return box;
    }
}
