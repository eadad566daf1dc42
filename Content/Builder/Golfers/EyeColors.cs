using System.Globalization;
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Paints the golfers' faces once more with eyes of other colours, as light and as dark as their own.</summary>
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
            else eyes.irises[words[0]] = Around([.. words.Skip(1).Select(static word => float.Parse(word, CultureInfo.InvariantCulture))]);
        });
        return eyes;
    }

    static SKRect Around(float[] iris) => new(iris[0] - iris[2], iris[1] - iris[3], iris[0] + iris[2], iris[1] + iris[3]);

    /// <param name="face">The golfer's own, as PNG.</param>
    /// <returns>The face in each colour by its number; none for a golfer whose irises nobody has measured.</returns>
    public IEnumerable<(int Number, byte[] Face)> Paint(string golfer, byte[] face)
    {
        if (!irises.TryGetValue(golfer, out SKRect iris)) yield break;
        foreach ((int number, SKColor color) in colors)
        {
            using SKBitmap bitmap = SKBitmap.Decode(face);
            using var canvas = new SKCanvas(bitmap);
            using var paint = new SKPaint { Color = color, BlendMode = SKBlendMode.Color, IsAntialias = true };
            canvas.DrawOval(iris, paint);
            canvas.DrawOval(new SKRect(bitmap.Width - iris.Right, iris.Top, bitmap.Width - iris.Left, iris.Bottom), paint);
            canvas.Flush();
            using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
            yield return (number, png.ToArray());
        }
    }
}
