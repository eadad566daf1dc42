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
        float At(int place) => Number(words[place]);
        if (words[0] == "hat") (design.Hat, design.HatSize) = (new Vector3(At(1), At(2), At(3)), At(4));
        else if (words[0] == "chest") (design.Chest, design.ChestSize) = (new Vector3(At(1), At(2), At(3)), At(4));
        else ReadFace(design.Face ??= new CaddieFace(), words, At);
    }

    void ReadFace(CaddieFace face, string[] words, Func<int, float> at)
    {
        switch (words[0])
        {
            case "face":
                (face.Middle, face.Width, face.Height) = (at(1), at(2), at(3));
                break;
            case "eyes":
                (face.EyeApart, face.EyeUp, face.EyeWidth, face.EyeHeight) = (at(1), at(2), at(3), at(4));
                (face.White, face.Iris) = (at(5), Paint(words[6]));
                break;
            case "mouth":
                (face.MouthDown, face.MouthWidth) = (at(1), at(2));
                break;
            case "cheeks":
                face.Cheeks = Paint(words[1]);
                break;
        }
    }

    SKColor Paint(string color) =>
        Colors.TryGetValue(color, out Rgba known) ? new SKColor(known.R, known.G, known.B) : SKColor.Parse(color);
}
