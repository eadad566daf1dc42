using System.Numerics;
using static Plumefrolic.Content.SourceText;

namespace Plumefrolic.Content;

/// <summary>
/// Reads shapes from text, one line for each: "color NAME HEX", "skin COLOR fillet", then the solids of that skin, each with its bone. A
/// star before the bone makes a pair.
/// </summary>
/// <param name="findBone">The number of a bone by its name in such texts; below 0 if there is none.</param>
class ShapeParser(string file, PackContext context, Func<string, int> findBone)
{
    protected Dictionary<string, Rgba> Colors { get; } = [];

    public List<ShapeSkin> Skins { get; } = [];

    protected void ReadAll()
    {
        string[] lines = context.ReadText(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string text = lines[i].Split('#')[0].Trim();
            if (text.Length == 0) continue;
            try
            {
                Read(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or KeyNotFoundException)
            {
                context.Error(file, i + 1, $"'{text}' can't be read: {exception.Message}");
            }
        }
    }

    public static List<ShapeSkin> Read(string file, PackContext context, Func<string, int> findBone)
    {
        var parser = new ShapeParser(file, context, findBone);
        parser.ReadAll();
        return parser.Skins;
    }

    protected virtual void Read(string[] words)
    {
        if (words[0] == "color") Colors[words[1]] = Color.Parse(words[2]);
        else if (words[0] == "skin") Skins.Add(new ShapeSkin(Colors[words[1]], words.Length > 2 ? Number(words[2]) : 0.012f, []));
        else AddSolid(words);
    }

    void AddSolid(string[] words)
    {
        string bone = words[0];
        float[] numbers = [.. words.Skip(2).Select(Number)];
        if (bone[0] != '*')
        {
            Add(bone, words[1], numbers, side: 1f);
            return;
        }
        bool hasSides = findBone(bone[1..]) < 0;
        Add(hasSides ? bone[1..] + "R" : bone[1..], words[1], numbers, side: 1f);
        Add(hasSides ? bone[1..] + "L" : bone[1..], words[1], numbers, side: -1f);
    }

    void Add(string boneName, string kind, float[] numbers, float side)
    {
        int bone = findBone(boneName);
        if (bone < 0) throw new FormatException($"there is no bone '{boneName}'");
        if (Skins.Count == 0) throw new FormatException("it doesn't belong to any skin");
        Vector3 GetPoint(int first) => new(numbers[first] * side, numbers[first + 1], numbers[first + 2]);
        Quaternion GetRotation(int first) =>
            numbers.Length > first ? Turn.FromEuler(numbers[first], numbers[first + 1] * side, numbers[first + 2] * side)
            : Quaternion.Identity;
        Skins[^1].Solids.Add(kind switch
        {
            "ball" => ShapeSolid.Ball(bone, GetPoint(0), new Vector3(numbers[3], numbers[4], numbers[5]), GetRotation(6)),
            "rod" => ShapeSolid.Rod(bone, GetPoint(0), numbers[3], GetPoint(4), numbers[7]),
            "drum" => ShapeSolid.Drum(bone, GetPoint(0), numbers[3], GetPoint(4), numbers[7]),
            "block" => ShapeSolid.Block(bone, GetPoint(0), new Vector3(numbers[3], numbers[4], numbers[5]), numbers[6], GetRotation(7)),
            "ring" => ShapeSolid.Ring(bone, GetPoint(0), numbers[3], numbers[4], GetRotation(5)),
            _ => throw new FormatException($"there is no solid '{kind}'"),
        });
    }
}
