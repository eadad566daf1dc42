using SkiaSharp;

namespace Engine;

/// <summary>
/// A typeface in one weight. Missing characters come from other fonts of the system, so that every language that the system supports is
/// readable.
/// </summary>
public sealed class Font
{
    static readonly SKFontStyle Style = new(SKFontStyleWeight.ExtraBold, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    readonly FontFace mainFace;
    readonly Dictionary<int, FontFace> facesByCharacter = [];
    readonly List<FontFace> faces;

    /// <param name="languages">The languages that the font is used for, such as "ja" or "zh-Hans", because the same characters look
    /// different in them.</param>
    public Font(string family, params string[] languages)
    {
        Languages = languages;
        using Stream? embedded = typeof(Font).Assembly.GetManifestResourceStream(family);
        SKTypeface? face = embedded is null ? SKFontManager.Default.MatchFamily(family, Style) : SKTypeface.FromStream(embedded);
        mainFace = new FontFace(face ?? SKFontManager.Default.MatchFamily(null, Style) ?? SKTypeface.Default);
        faces = [mainFace];
    }

    /// <summary>The default font.</summary>
    public static Font Main { get; set; } = new("Manrope");

    public string[] Languages { get; }

    internal FontFace GetFace(int character)
    {
        if (character < 0x250 || mainFace.HasGlyph(character)) return mainFace;
        if (facesByCharacter.TryGetValue(character, out FontFace? knownFace)) return knownFace;
        foreach (FontFace face in faces)
            if (face.HasGlyph(character)) return facesByCharacter[character] = face;
        if (SKFontManager.Default.MatchCharacter(null, Style, Languages, character) is not { } match)
            return facesByCharacter[character] = mainFace;
        var newFace = new FontFace(match);
        faces.Add(newFace);
        return facesByCharacter[character] = newFace;
    }
}
