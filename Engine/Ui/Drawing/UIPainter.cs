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
    internal Rgba Pack(in Color color)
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
        batch.Add(raster.Texture, frame.Point(x, y), frame.Across * width, frame.Down * height,
            new Vector2(raster.U0 + left * unitX, raster.V0 + top * unitY),
            new Vector2(raster.U0 + right * unitX, raster.V0 + bottom * unitY), color);
    }

    /// <summary>Draws a whole picture at its own size.</summary>
    internal void Draw(in PixelFrame frame, Raster raster, float x, float y, Rgba color) =>
        Draw(frame, raster, x, y, raster.Width, raster.Height, 0f, 0f, raster.Width, raster.Height, color);

    /// <summary>Draws the piece of a picture between four corners.</summary>
    /// <param name="places">The corners' positions as shares of the frame.</param>
    /// <param name="pieces">The corners' positions as shares of the picture.</param>
    internal void Draw(in PixelFrame frame, Raster raster, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> pieces, Rgba color)
    {
        Span<Vector2> points = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (int i = 0; i < 4; i++)
        {
            points[i] = frame.Point(places[i].X * frame.Width, places[i].Y * frame.Height);
            uvs[i] = new Vector2(raster.U0 + (raster.U1 - raster.U0) * pieces[i].X, raster.V0 + (raster.V1 - raster.V0) * pieces[i].Y);
        }
        batch!.Clip(Clip);
        batch.Add(raster.Texture, points, uvs, color);
    }

    /// <summary>Draws nine pieces, so that borders keep their size while the middle fills the frame.</summary>
    /// <param name="grow">How far the picture reaches over the frame on all sides.</param>
    /// <param name="hollow">Leaves out the middle, which something else covers.</param>
    internal void DrawSliced(in PixelFrame frame, Raster raster, in Borders borders, float grow, Rgba color, bool hollow = false)
    {
        (float width, float height) = (frame.Width + 2f * grow, frame.Height + 2f * grow);
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Split(width, raster.Width, borders.Left, borders.Right, x, u);
        Split(height, raster.Height, borders.Top, borders.Bottom, y, v);
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (hollow && row == 1 && column == 1) continue;
                (float wide, float high) = (x[column + 1] - x[column], y[row + 1] - y[row]);
                if (wide <= 0f || high <= 0f) continue;
                Draw(frame, raster, x[column] - grow, y[row] - grow, wide, high, u[column], v[row], u[column + 1], v[row + 1], color);
            }
        }
    }

    /// <summary>
    /// Finds the edges of three pieces on the screen and in the picture. Borders that need more room than there is share it.
    /// </summary>
    static void Split(float shown, float drawn, float first, float last, Span<float> edges, Span<float> sources)
    {
        (edges[3], sources[3]) = (shown, drawn);
        if (first + last > shown || first + last > drawn)
        {
            float fraction = first / (first + last);
            edges[1] = edges[2] = shown * fraction;
            sources[1] = sources[2] = drawn * fraction;
            return;
        }
        (edges[1], edges[2], sources[1], sources[2]) = (first, shown - last, first, drawn - last);
    }
}
