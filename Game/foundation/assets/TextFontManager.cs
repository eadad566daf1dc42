namespace Plumefrolic;

/// <summary>
/// Gives every text the font of the player's language. All share one family; the language decides which form a sign has that several
/// languages write differently.
/// </summary>
public sealed class TextFontManager : Singleton<TextFontManager>
{
    const string Family = "Manrope";

    readonly Dictionary<GameOptionManager.eLanguage, Font> fontContainer = [];

    public Font GetFont(GameOptionManager.eLanguage language)
    {
        if (!fontContainer.TryGetValue(language, out Font? font))
            fontContainer[language] = font = new Font(Family, GameOptionManager.LocalCodeOf(language));
        return font;
    }
}
