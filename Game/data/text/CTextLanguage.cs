namespace Plumefrolic;

/// <summary>A text in one language.</summary>
sealed class CTextLanguage
{
    [ExcelKey("KOR", "ENG", "FRN", "GER", "ZHCN", "ZHTW", "JPN", "THA", "ES", "IT", "INA", "RU")] public string text = "";
}
