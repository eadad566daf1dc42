using System.Globalization;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// Reads the shapes of a caddie, a line for each thing: "color NAME HEX", "skin COLOR fillet", then the solids of that skin, each with its
/// bone. A star before the bone makes a pair. See README.md beside the files.
/// </summary>
sealed class CaddieText(string file, PackContext context)
{
    readonly CaddieDesign design = new();
    readonly Dictionary<string, Rgba> colors = [];
    int number;

    public CaddieDesign Read()
    {
        foreach (string line in context.ReadText(file).Split('\n'))
        {
            number++;
            string text = line.Split('#')[0].Trim();
            if (text.Length == 0) continue;
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                Read(words);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or KeyNotFoundException)
            {
                context.Error(file, number, $"'{text}' can't be read: {fault.Message}");
            }
        }
        return design;
    }

    void Read(string[] words)
    {
        float[] numbers = words[0] is "face" or "mouth" or "hat" or "chest" ? [.. words.Skip(1).Select(Number)] : [];
        switch (words[0])
        {
            case "color":
                colors[words[1]] = Color.Parse(words[2]);
                break;
            case "skin":
                design.Skins.Add(new CaddieSkin(colors[words[1]], words.Length > 2 ? Number(words[2]) : 0.012f, []));
                break;
            case "hat":
                (design.Hat, design.HatSize) = (new Vector3(numbers[0], numbers[1], numbers[2]), numbers[3]);
                break;
            case "chest":
                (design.Chest, design.ChestSize) = (new Vector3(numbers[0], numbers[1], numbers[2]), numbers[3]);
                break;
            case "face":
                CaddieFace face = design.Face ??= new CaddieFace();
                (face.Middle, face.Width, face.Height) = (numbers[0], numbers[1], numbers[2]);
                break;
            case "eyes":
                design.Face ??= new CaddieFace();
                (design.Face.EyeApart, design.Face.EyeUp) = (Number(words[1]), Number(words[2]));
                (design.Face.EyeWidth, design.Face.EyeHeight) = (Number(words[3]), Number(words[4]));
                (design.Face.White, design.Face.Iris) = (Number(words[5]), Paint(words[6]));
                break;
            case "mouth":
                design.Face ??= new CaddieFace();
                (design.Face.MouthDown, design.Face.MouthWidth) = (numbers[0], numbers[1]);
                break;
            case "cheeks":
                design.Face ??= new CaddieFace();
                design.Face.Cheeks = Paint(words[1]);
                break;
            default:
                AddSolid(words);
                break;
        }
    }

    SKColor Paint(string color) =>
        colors.TryGetValue(color, out Rgba known) ? new SKColor(known.R, known.G, known.B) : SKColor.Parse(color);

    void AddSolid(string[] words)
    {
        string bone = words[0];
        float[] numbers = [.. words.Skip(2).Select(Number)];
        if (bone[0] != '*')
        {
            Add(bone, words[1], numbers, side: 1f);
            return;
        }
        bool paired = CaddieSkeleton.Find(bone[1..]) < 0;
        Add(paired ? bone[1..] + "R" : bone[1..], words[1], numbers, side: 1f);
        Add(paired ? bone[1..] + "L" : bone[1..], words[1], numbers, side: -1f);
    }

    void Add(string boneName, string kind, float[] n, float side)
    {
        int bone = CaddieSkeleton.Find(boneName);
        if (bone < 0) throw new FormatException($"there is no bone '{boneName}'");
        if (design.Skins.Count == 0) throw new FormatException("it belongs to no skin");
        Vector3 At(int first) => new(n[first] * side, n[first + 1], n[first + 2]);
        Quaternion TurnedBy(int first) =>
            n.Length > first ? Turn.FromEuler(n[first], n[first + 1] * side, n[first + 2] * side) : Quaternion.Identity;
        design.Skins[^1].Solids.Add(kind switch
        {
            "ball" => CaddieSolid.Ball(bone, At(0), new Vector3(n[3], n[4], n[5]), TurnedBy(6)),
            "rod" => CaddieSolid.Rod(bone, At(0), n[3], At(4), n[7]),
            "ring" => CaddieSolid.Ring(bone, At(0), n[3], n[4], TurnedBy(5)),
            _ => throw new FormatException($"there is no solid '{kind}'"),
        });
    }

    static float Number(string word) => float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
}
