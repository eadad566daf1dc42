/*
 * Draws a set of facial expressions as one PNG from the sizes and colours of the given face. The
 * public Paint sets up one cell after another, and the private Paint draws cheeks, eyes and mouth
 * there as the cell's entry in Looks asks. Shapes are given in metres around the middle of the
 * face, with y pointing down, and the canvas turns them into pixels. Nothing is clipped to a cell,
 * so the features must fit within the face's Width and Height.
 */
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// Paints a caddie's eight faces into one picture, four in a row: calm, blinking, happy, sad, surprised, sleepy, eager, asleep.
/// </summary>
sealed class CaddieFacePainter(CaddieFace face)
{
    const int Columns = 4;
    const int Rows = 2;
    const int CellWidth = 160;

    static readonly SKColor Ink = new(0x3A, 0x22, 0x30);
    static readonly SKColor MouthColor = new(0x9C, 0x3B, 0x4A);

    enum Eyes
    {
        Open,
        Closed,
        Laughing,
        Wide,
        Half,
    }

    enum Mouth
    {
        Smile,
        Open,
        Sad,
        Round,
        Flat,
    }

    /// <param name="BrowAngle">Degrees that the brows slope inwards; 0 for none.</param>
    sealed record Look(Eyes Eyes, Mouth Mouth, float BrowAngle = 0f);

    /// <summary>
    /// The position in this array decides the cell, counted along the rows: entry 5, the sleepy
    /// look, lands in column 1 of row 1, both counted from 0. There must be no more looks than
    /// Columns times Rows, or the rest fall outside the picture.
    /// </summary>
    static readonly Look[] Looks =
    [
        new(Eyes.Open, Mouth.Smile),
        new(Eyes.Closed, Mouth.Smile),
        new(Eyes.Laughing, Mouth.Open),
        new(Eyes.Open, Mouth.Sad, BrowAngle: -18f),
        new(Eyes.Wide, Mouth.Round),
        new(Eyes.Half, Mouth.Flat),
        new(Eyes.Open, Mouth.Open, BrowAngle: 16f),
        new(Eyes.Closed, Mouth.Round),
    ];

    /// <summary>
    /// Pixels per metre, the same in both directions so that nothing is stretched. A face 0.14 wide
    /// gives 160 / 0.14, about 1143, and a Height of 0.11 then makes cells 126 pixels high.
    /// </summary>
    readonly float scale = CellWidth / face.Width;

    public byte[] Paint()
    {
        int height = (int)MathF.Round(face.Height * scale);
        using var bitmap = new SKBitmap(new SKImageInfo(CellWidth * Columns, height * Rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        for (int i = 0; i < Looks.Length; i++)
        {
            // Save and Restore keep one cell's transform from adding to the next. Translate comes
            // before Scale because its offsets are in pixels.
            canvas.Save();
            canvas.Translate((i % Columns + 0.5f) * CellWidth, (i / Columns + 0.5f) * height);
            canvas.Scale(scale);
            Paint(canvas, Looks[i]);
            canvas.Restore();
        }
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    void Paint(SKCanvas canvas, Look look)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Cheeks come before the eye so that it covers them where they overlap. The default
            // colour is transparent, which leaves them out.
            if (face.Cheeks.Alpha > 0) PaintCheek(canvas, side);
            PaintEye(canvas, look, side);
        }
        if (face.MouthDrop > 0f) PaintMouth(canvas, look.Mouth);
    }

    static SKPaint CreateLinePaint() => new()
    {
        Color = Ink,
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = 0.0027f,
        StrokeCap = SKStrokeCap.Round,
    };

    void PaintCheek(SKCanvas canvas, int side)
    {
        using var paint = new SKPaint { Color = face.Cheeks.WithAlpha(120), IsAntialias = true };
        (float x, float y) = (side * (face.EyeOffset + face.EyeWidth * 0.9f), face.EyeHeight * 1.35f - face.EyeRise);
        canvas.DrawOval(x, y, face.EyeWidth * 0.95f, face.EyeHeight * 0.38f, paint);
    }

    void PaintEye(SKCanvas canvas, Look look, int side)
    {
        (float x, float y) = (side * face.EyeOffset, -face.EyeRise);
        (float width, float height) = (face.EyeWidth, face.EyeHeight);
        using SKPaint line = CreateLinePaint();
        if (look.Eyes is Eyes.Closed or Eyes.Laughing)
        {
            // As y points down, a negative bend arches the lid upwards for a laugh, and a positive
            // one lets it sag for a closed eye.
            float bend = look.Eyes == Eyes.Laughing ? -height * 0.75f : height * 0.55f;
            using var arc = new SKPathBuilder();
            arc.MoveTo(x - width, y);
            arc.QuadTo(x, y + bend, x + width, y);
            using SKPath lid = arc.Detach();
            canvas.DrawPath(lid, line);
        }
        else
        {
            if (look.Eyes == Eyes.Wide) (width, height) = (width * 1.12f, height * 1.12f);
            canvas.Save();
            float lid = y - height * 0.05f;
            // For a half-open eye, the part above the lid is cut off. Restore must lift this clip
            // before the lid line is drawn, or the line would lose its upper half.
            if (look.Eyes == Eyes.Half) canvas.ClipRect(new SKRect(x - width * 1.2f, lid, x + width * 1.2f, y + height * 1.2f));
            PaintOpenEye(canvas, x, y, width, height);
            canvas.Restore();
            if (look.Eyes == Eyes.Half) canvas.DrawLine(x - width, lid, x + width, lid, line);
        }
        if (look.BrowAngle == 0f) return;
        // The side mirrors the slope. At 16 degrees and a width of 0.01 it is 0.0029: the inner
        // ends of both brows drop by that much and the outer ends rise. A negative angle does the
        // reverse.
        float slope = MathF.Tan(look.BrowAngle * MathF.PI / 180f) * width * side;
        float browY = y - height * 1.35f;
        canvas.DrawLine(x - width, browY + slope, x + width, browY - slope, line);
    }

    void PaintOpenEye(SKCanvas canvas, float x, float y, float width, float height)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (face.WhiteFraction > 0f) canvas.DrawOval(x, y, width, height, paint);
        (float iris, float irisHeight) = (width * (1f - face.WhiteFraction), height * (1f - face.WhiteFraction));
        // Ink fills the whole iris first. The smaller, lowered oval of the iris colour leaves it
        // visible as a rim that is thickest at the top.
        paint.Color = Ink;
        canvas.DrawOval(x, y, iris, irisHeight, paint);
        paint.Color = face.Iris;
        canvas.DrawOval(x, y + irisHeight * 0.22f, iris * 0.82f, irisHeight * 0.70f, paint);
        paint.Color = Ink;
        canvas.DrawOval(x, y, iris * 0.5f, irisHeight * 0.55f, paint);
        paint.Color = SKColors.White;
        canvas.DrawOval(x - iris * 0.32f, y - irisHeight * 0.42f, iris * 0.32f, irisHeight * 0.27f, paint);
        canvas.DrawOval(x + iris * 0.36f, y + irisHeight * 0.42f, iris * 0.15f, irisHeight * 0.12f, paint);
    }

    void PaintMouth(SKCanvas canvas, Mouth mouth)
    {
        (float y, float width) = (face.MouthDrop, face.MouthWidth);
        using SKPaint line = CreateLinePaint();
        using var fill = new SKPaint { Color = MouthColor, IsAntialias = true };
        using var path = new SKPathBuilder();
        switch (mouth)
        {
            case Mouth.Smile or Mouth.Sad or Mouth.Flat:
                // With a width of 0.012, a smile bends by 0.0096: its corners are 0.0029 above y
                // and the control point is 0.0067 below. A negative bend turns this over, and 0
                // gives a straight line.
                float bend = mouth switch { Mouth.Smile => 0.8f, Mouth.Sad => -0.7f, _ => 0f } * width;
                path.MoveTo(-width, y - bend * 0.3f);
                path.QuadTo(0f, y + bend * 0.7f, width, y - bend * 0.3f);
                using (SKPath lips = path.Detach()) canvas.DrawPath(lips, line);
                break;
            case Mouth.Open:
                path.MoveTo(-width, y - width * 0.3f);
                path.QuadTo(0f, y, width, y - width * 0.3f);
                path.CubicTo(width * 0.8f, y + width * 1.1f, -width * 0.8f, y + width * 1.1f, -width, y - width * 0.3f);
                using (SKPath lips = path.Detach())
                {
                    canvas.DrawPath(lips, fill);
                    canvas.DrawPath(lips, line);
                }
                break;
            default:
                canvas.DrawOval(0f, y, width * 0.4f, width * 0.55f, fill);
                canvas.DrawOval(0f, y, width * 0.4f, width * 0.55f, line);
                break;
        }
    }
}
