namespace Plumefrolic;

/// <summary>The key of a text. The tables of all languages have their texts in the same order.</summary>
sealed class CTextIDX
{
    [ExcelKey("IDX")] public string mIndex = "";
}
