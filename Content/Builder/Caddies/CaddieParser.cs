/*
 * Adds the lines for the face and for fitting outfits to those that ShapeParser understands. While
 * the file is read, the override collects these values in the design and hands other lines to the
 * base class; the finished skins are copied in at the end.
 */
using System.Numerics;
using SkiaSharp;
using static Plumefrolic.Content.SourceText;

namespace Plumefrolic.Content;

/// <summary>Reads a caddie or an outfit: shapes, the face, and where outfits sit. See README.md beside the files.</summary>
sealed class CaddieParser(string file, PackContext context) : ShapeParser(file, context, CaddieSkeleton.Find)
{
    readonly CaddieDesign design = new();

    public CaddieDesign Read()
    {
        ReadAll();
        design.Skins.AddRange(Skins);
        return design;
    }

    protected override void Read(string[] words)
    {
        if (words[0] is not ("hat" or "chest" or "face" or "eyes" or "mouth" or "cheeks"))
        {
            base.Read(words);
            return;
        }
        // A missing number throws here, unlike in a movement's key line, where it counts as 0.
        float NumberAt(int index) => Number(words[index]);
        if (words[0] == "hat") (design.HatPosition, design.HatSize) = (new Vector3(NumberAt(1), NumberAt(2), NumberAt(3)), NumberAt(4));
        else if (words[0] == "chest")
            (design.ChestPosition, design.ChestSize) = (new Vector3(NumberAt(1), NumberAt(2), NumberAt(3)), NumberAt(4));
        else ReadFace(design.Face ??= new CaddieFace(), words, NumberAt);
    }

    /// <summary>
    /// The first line of this kind creates the face, and lines left out keep the defaults of
    /// CaddieFace. With none of them Face stays null, which CaddiePacker reports for a caddie.
    /// </summary>
    void ReadFace(CaddieFace face, string[] words, Func<int, float> numberAt)
    {
        switch (words[0])
        {
            case "face":
                (face.CenterHeight, face.Width, face.Height) = (numberAt(1), numberAt(2), numberAt(3));
                break;
            case "eyes":
                (face.EyeOffset, face.EyeRise, face.EyeWidth, face.EyeHeight) = (numberAt(1), numberAt(2), numberAt(3), numberAt(4));
                (face.WhiteFraction, face.Iris) = (numberAt(5), ParseColor(words[6]));
                break;
            case "mouth":
                (face.MouthDrop, face.MouthWidth) = (numberAt(1), numberAt(2));
                break;
            case "cheeks":
                face.Cheeks = ParseColor(words[1]);
                break;
        }
    }

    /// <summary>
    /// A named colour comes out opaque, as its alpha isn't passed on; other words must be in a form
    /// that SKColor can parse.
    /// </summary>
    SKColor ParseColor(string color) =>
        Colors.TryGetValue(color, out Rgba namedColor) ? new SKColor(namedColor.R, namedColor.G, namedColor.B) : SKColor.Parse(color);
}
