using System.Globalization;
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// Paints extra faces for the golfers: with eyes in other colours, as light and as dark as their own, and with eyes that look aside.
/// </summary>
sealed class EyeColors
{
    readonly Dictionary<string, SKRect> irises = [];
    readonly SortedDictionary<int, SKColor> colors = [];

    public static EyeColors Read(PackContext context, string file)
    {
        var eyes = new EyeColors();
        context.ReadWords(file, words =>
        {
            if (words.Length == 2) eyes.colors[int.Parse(words[0], CultureInfo.InvariantCulture)] = SKColor.Parse(words[1]);
            else eyes.irises[words[0]] =
                CreateIris([.. words.Skip(1).Select(static word => float.Parse(word, CultureInfo.InvariantCulture))]);
        });
        return eyes;
    }

    static SKRect CreateIris(float[] iris) => new(iris[0] - iris[2], iris[1] - iris[3], iris[0] + iris[2], iris[1] + iris[3]);

    /// <param name="face">The golfer's own, as PNG.</param>
    /// <returns>
    /// The faces by name, such as "T02EYE" or "T02EYE_L": the colour's number, and the side to which the golfer looks, which is also the
    /// picture's. Empty if the golfer's irises haven't been measured.
    /// </returns>
    public IEnumerable<(string Name, byte[] Face)> Paint(string golfer, byte[] face)
    {
        if (!irises.TryGetValue(golfer, out SKRect iris)) yield break;
        foreach ((int number, SKColor? color) in colors.Select(static color => (color.Key, (SKColor?)color.Value)).Prepend((1, null)))
        {
            using SKBitmap bitmap = SKBitmap.Decode(face);
            SKRect[] eyes = [iris, new SKRect(bitmap.Width - iris.Right, iris.Top, bitmap.Width - iris.Left, iris.Bottom)];
            if (color is { } other) Dye(bitmap, eyes, other);
            string name = $"T{number:00}EYE";
            if (number > 1) yield return (name, ToPng(bitmap));
            foreach ((string side, int direction) in ((string, int)[])[("_L", -1), ("_R", 1)])
            {
                using SKBitmap glancingFace = bitmap.Copy();
                foreach (SKRect eye in eyes) LookAside(bitmap, glancingFace, eye, direction);
                yield return (name + side, ToPng(glancingFace));
            }
        }
    }

    static void Dye(SKBitmap face, SKRect[] irises, SKColor color)
    {
        using var canvas = new SKCanvas(face);
        using var paint = new SKPaint { Color = color, BlendMode = SKBlendMode.Color, IsAntialias = true };
        foreach (SKRect iris in irises) canvas.DrawOval(iris, paint);
        canvas.Flush();
    }

    /// <summary>Shifts the middle of an eye, and its surroundings less and less: the white grows on one side, and the lids stay.</summary>
    static void LookAside(SKBitmap face, SKBitmap glancingFace, SKRect iris, int direction)
    {
        const float WidthFactor = 1.22f, HeightFactor = 1.15f, MaxShift = 0.4f;
        (float breadth, float height) = (iris.Width / 2f * WidthFactor, iris.Height / 2f * HeightFactor);
        for (int y = (int)(iris.MidY - height); y <= iris.MidY + height; y++)
            for (int x = (int)(iris.MidX - breadth); x <= iris.MidX + breadth; x++)
            {
                (float dx, float dy) = ((x + 0.5f - iris.MidX) / breadth, (y + 0.5f - iris.MidY) / height);
                float fraction = 1f - dx * dx - dy * dy;
                if (fraction <= 0f) continue;
                float sourceX = x - direction * MaxShift * iris.Width / 2f * fraction;
                int left = (int)MathF.Floor(sourceX);
                glancingFace.SetPixel(x, y, Lerp(face.GetPixel(left, y), face.GetPixel(left + 1, y), sourceX - left));
            }
    }

    static SKColor Lerp(SKColor one, SKColor other, float fraction)
    {
        return new SKColor(Mix(one.Red, other.Red), Mix(one.Green, other.Green), Mix(one.Blue, other.Blue));

        byte Mix(byte from, byte to) => (byte)MathF.Round(from + (to - from) * fraction);
    }

    static byte[] ToPng(SKBitmap face)
    {
        using SKData png = face.Encode(SKEncodedImageFormat.Png, quality: 100);
        return png.ToArray();
    }
}
