namespace Plumefrolic;

/// <summary>The key of a text: row by row, the text tables of all languages go with it.</summary>
sealed class CTextIDX
{
    [ExcelKey("IDX")] public string mIndex = "";
}
