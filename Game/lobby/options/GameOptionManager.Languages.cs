namespace Plumefrolic;

/// <content>The languages, with their codes in other systems.</content>
public sealed partial class GameOptionManager
{
    public enum eLanguage
    {
        kor,
        eng,
        frn,
        ger,
        zhcn,
        zhtw,
        jpn,
        tha,
        es,
        it,
        ina,
        ru,
    }

    /// <summary>In the order of <see cref="eLanguage"/>.</summary>
    static readonly (string Local, string Country, eLANGUAGE_CODE InGame)[] Codes =
    [
        ("ko", "kr", eLANGUAGE_CODE.KO),
        ("en", "us", eLANGUAGE_CODE.EN),
        ("fr", "fr", eLANGUAGE_CODE.FR),
        ("de", "de", eLANGUAGE_CODE.DE),
        ("zh-Hans", "cn", eLANGUAGE_CODE.ZHHANS),
        ("zh-Hant", "cn", eLANGUAGE_CODE.ZHHANT),
        ("ja", "jp", eLANGUAGE_CODE.JA),
        ("th", "th", eLANGUAGE_CODE.TH),
        ("es", "es", eLANGUAGE_CODE.ES),
        ("it", "it", eLANGUAGE_CODE.IT),
        ("id", "id", eLANGUAGE_CODE.ID),
        ("ru", "ru", eLANGUAGE_CODE.RU),
    ];

    public static string GetLocalCodeOf(eLanguage language) => Codes[(int)language].Local;

    public string GetLocalCode() => GetLocalCodeOf(language);

    public string GetCountryCode() => Codes[(int)language].Country;

    /// <summary>The language's number on the servers.</summary>
    public eLANGUAGE_CODE GetInGameLanguage() => Codes[(int)language].InGame;

    /// <summary>The language of the player's system, or English if the game doesn't support it.</summary>
    public static eLanguage GetAutoLanageBySystemLanguage() => SystemLanguage.Tag.Split('-') switch
    {
        ["zh", .. var rest] => rest.Any(static part => part is "Hant" or "TW" or "HK" or "MO") ? eLanguage.zhtw : eLanguage.zhcn,
        [var languageTag, ..] when Array.FindIndex(Codes, code => code.Local == languageTag) is >= 0 and var index => (eLanguage)index,
        _ => eLanguage.eng,
    };
}
