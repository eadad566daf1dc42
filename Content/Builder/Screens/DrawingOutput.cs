using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Plumefrolic.Content;

/// <summary>
/// Packs drawings (SVG) in the game's format. An SVG defines its borders with data-borders="left top right bottom"; one whose only colour
/// is white is an icon.
/// </summary>
static partial class DrawingOutput
{
    /// <summary>The version of every job that writes drawings.</summary>
    public static int Version => 1 + VectorDrawing.Version;

    /// <param name="packedFile">With or without the source's extension.</param>
    public static void Write(PackContext context, string file, string packedFile) => WriteText(context, context.ReadText(file), packedFile);

    public static void WriteText(PackContext context, string text, string packedFile)
    {
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(text) ?? throw new InvalidDataException("this isn't a drawing");
        Borders borders = BorderText().Match(text) is { Success: true } found ? ReadBorders(found.Groups[1].Value) : default;
        bool isIcon = Colors().Matches(text).All(color => color.ValueSpan.Trim("#fF").IsEmpty);
        context.Write(Path.ChangeExtension(packedFile, VectorDrawing.Extension), new VectorDrawing(picture, borders, isIcon).Write);
    }

    static Borders ReadBorders(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float[] sides = [.. words.Select(side => float.Parse(side, CultureInfo.InvariantCulture))];
        return sides.Length == 4 ? new Borders(sides[0], sides[1], sides[2], sides[3])
            : throw new InvalidDataException("data-borders needs four numbers");
    }

    [GeneratedRegex("#[0-9a-fA-F]{3,8}")]
    private static partial Regex Colors();

    [GeneratedRegex("data-borders=\"([^\"]*)\"")]
    private static partial Regex BorderText();
}
