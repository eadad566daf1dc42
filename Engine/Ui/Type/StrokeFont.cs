using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Letters made of lines that are drawn with a thick round pen. The file gives each letter its width and its path; capitals are 100 high,
/// with their baseline at y 100.
/// </summary>
public sealed class StrokeFont
{
    public const float CapitalHeight = 100f;

    /// <summary>Free space between two letters, beside the stroke.</summary>
    const float Gap = 7f;

    /// <summary>The letters to use without an accent if the font lacks the accented ones.</summary>
    const string AccentedLetters = "ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏÑÒÓÔÕÖØÙÚÛÜÝ", UnaccentedLetters = "AAAAAACEEEEIIIINOOOOOOUUUUY";

    readonly Dictionary<char, Letter> letters = [];

    internal sealed record Letter(char Character, float Width, SKPath Path);

    internal static StrokeFont Load(AssetFile file)
    {
        var font = new StrokeFont();
        using JsonDocument document = JsonDocument.Parse(file.ReadText());
        foreach (JsonProperty letter in document.RootElement.EnumerateObject())
        {
            SKPath path = SKPath.ParseSvgPathData(letter.Value[1].GetString())
                ?? throw new FormatException($"the path of '{letter.Name}' can't be read");
            font.letters[letter.Name[0]] = new Letter(letter.Name[0], letter.Value[0].GetSingle(), path);
        }
        return font;
    }

    /// <summary>Null if the font lacks the character.</summary>
    internal Letter? Find(char character) =>
        letters.GetValueOrDefault(character) ?? letters.GetValueOrDefault(char.ToUpperInvariant(character))
        ?? FindUnaccented(char.ToUpperInvariant(character));

    Letter? FindUnaccented(char capital) =>
        AccentedLetters.IndexOf(capital) is >= 0 and var index ? letters.GetValueOrDefault(UnaccentedLetters[index]) : null;

    /// <summary>How far the next letter begins to the right.</summary>
    internal static float GetAdvance(Letter letter, float stroke) => letter.Character == ' ' ? letter.Width : letter.Width + stroke + Gap;
}
