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
        if (!fontContainer.TryGetValue(language, out Font? font)) fontContainer[language] = font = new Font(Family, Tag(language));
        return font;
    }

    static string Tag(GameOptionManager.eLanguage language) => language switch
    {
        GameOptionManager.eLanguage.kor => "ko",
        GameOptionManager.eLanguage.frn => "fr",
        GameOptionManager.eLanguage.ger => "de",
        GameOptionManager.eLanguage.zhcn => "zh-Hans",
        GameOptionManager.eLanguage.zhtw => "zh-Hant",
        GameOptionManager.eLanguage.jpn => "ja",
        GameOptionManager.eLanguage.tha => "th",
        GameOptionManager.eLanguage.es => "es",
        GameOptionManager.eLanguage.it => "it",
        GameOptionManager.eLanguage.ina => "id",
        GameOptionManager.eLanguage.ru => "ru",
        _ => "en",
    };
}
