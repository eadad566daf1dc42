using System.Numerics;

namespace Engine;

/// <summary>The drawing interface for graphics. It knows the current object's position, opacity and mask.</summary>
public sealed class UIPainter
{
    UIBatch? batch;

    /// <summary>From the current object's units to pixels.</summary>
    internal Matrix3x2 ToPixels;

    internal float Alpha = 1f;

    internal UIClip Clip = UIClip.Everything;

    /// <summary>The colour of all text in a disabled element; null elsewhere.</summary>
    internal Color? DisabledTextColor;

    /// <summary>How far the current object and all on it have been pressed down, in canvas units.</summary>
    internal float PressDepth;

    internal int Calls => batch?.Calls ?? 0;

    internal void Begin()
    {
        if (batch?.Generation != Gpu.Generation) batch = new UIBatch();
        batch.Begin();
    }

    internal void End() => batch!.End();

    /// <summary>The colour in the format of the graphics card, multiplied by its own alpha and that of all groups.</summary>
    internal Rgba PackColor(in Color color)
    {
        float alpha = Math.Clamp(color.A * Alpha, 0f, 1f);
        return new Color(color.R * alpha, color.G * alpha, color.B * alpha, alpha);
    }

    /// <summary>Draws a piece of a picture, all measures in its pixels from the frame's corner.</summary>
    internal void Draw(in PixelFrame frame, Raster raster, float x, float y, float width, float height,
        float left, float top, float right, float bottom, Rgba color)
    {
        batch!.Clip(Clip);
        (float unitX, float unitY) = ((raster.U1 - raster.U0) / raster.Width, (raster.V1 - raster.V0) / raster.Height);
        batch.Add(raster.Texture, frame.GetPoint(x, y), frame.Across * width, frame.Down * height,
            new Vector2(raster.U0 + left * unitX, raster.V0 + top * unitY),
            new Vector2(raster.U0 + right * unitX, raster.V0 + bottom * unitY), color);
    }

    /// <summary>Draws a whole picture at its own size.</summary>
    internal void Draw(in PixelFrame frame, Raster raster, float x, float y, Rgba color) =>
        Draw(frame, raster, x, y, raster.Width, raster.Height, 0f, 0f, raster.Width, raster.Height, color);

    /// <summary>Draws the piece of a picture between four corners.</summary>
    /// <param name="framePoints">The corners' positions as shares of the frame.</param>
    /// <param name="picturePoints">The corners' positions as shares of the picture.</param>
    internal void Draw(in PixelFrame frame, Raster raster, ReadOnlySpan<Vector2> framePoints, ReadOnlySpan<Vector2> picturePoints,
        Rgba color)
    {
        Span<Vector2> points = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (int i = 0; i < 4; i++)
        {
            points[i] = frame.GetPoint(framePoints[i].X * frame.Width, framePoints[i].Y * frame.Height);
            uvs[i] = new Vector2(raster.U0 + (raster.U1 - raster.U0) * picturePoints[i].X,
                raster.V0 + (raster.V1 - raster.V0) * picturePoints[i].Y);
        }
        batch!.Clip(Clip);
        batch.Add(raster.Texture, points, uvs, color);
    }

    /// <summary>Draws nine pieces, so that borders keep their size while the middle fills the frame.</summary>
    /// <param name="overhang">How far the picture reaches over the frame on all sides.</param>
    /// <param name="skipMiddle">Leaves out the middle, which something else covers.</param>
    internal void DrawSliced(in PixelFrame frame, Raster raster, in Borders borders, float overhang, Rgba color, bool skipMiddle = false)
    {
        (float width, float height) = (frame.Width + 2f * overhang, frame.Height + 2f * overhang);
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Split(width, raster.Width, borders.Left, borders.Right, x, u);
        Split(height, raster.Height, borders.Top, borders.Bottom, y, v);
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (skipMiddle && row == 1 && column == 1) continue;
                (float pieceWidth, float pieceHeight) = (x[column + 1] - x[column], y[row + 1] - y[row]);
                if (pieceWidth <= 0f || pieceHeight <= 0f) continue;
                Draw(frame, raster, x[column] - overhang, y[row] - overhang, pieceWidth, pieceHeight, u[column], v[row], u[column + 1],
                    v[row + 1], color);
            }
        }
    }

    /// <summary>
    /// Finds the edges of three pieces on the screen and in the picture. Borders that need more room than there is share it.
    /// </summary>
    static void Split(float targetLength, float sourceLength, float firstBorder, float lastBorder, Span<float> targetEdges,
        Span<float> sourceEdges)
    {
        (targetEdges[3], sourceEdges[3]) = (targetLength, sourceLength);
        if (firstBorder + lastBorder > targetLength || firstBorder + lastBorder > sourceLength)
        {
            float fraction = firstBorder / (firstBorder + lastBorder);
            targetEdges[1] = targetEdges[2] = targetLength * fraction;
            sourceEdges[1] = sourceEdges[2] = sourceLength * fraction;
            return;
        }
        (targetEdges[1], targetEdges[2], sourceEdges[1], sourceEdges[2]) = (firstBorder, targetLength - lastBorder, firstBorder,
            sourceLength - lastBorder);
    }
}
