namespace Plumefrolic;

/// <summary>A text in the one language of its table.</summary>
sealed class CTextLanguage
{
    [ExcelKey("KOR", "ENG", "FRN", "GER", "ZHCN", "ZHTW", "JPN", "THA", "ES", "IT", "INA", "RU")] public string text = "";
}
