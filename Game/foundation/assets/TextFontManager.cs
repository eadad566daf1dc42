namespace Plumefrolic;

/// <summary>
/// Provides the font for the player's language. All languages share one family; the language selects the regional form of a character.
/// </summary>
public sealed class TextFontManager : Singleton<TextFontManager>
{
    const string FontFamily = "Manrope";

    readonly Dictionary<GameOptionManager.eLanguage, Font> fontContainer = [];

    public Font GetFont(GameOptionManager.eLanguage language)
    {
        if (!fontContainer.TryGetValue(language, out Font? font))
            fontContainer[language] = font = new Font(FontFamily, GameOptionManager.GetLocalCodeOf(language));
        return font;
    }
}
