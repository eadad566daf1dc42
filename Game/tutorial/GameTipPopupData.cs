namespace Plumefrolic;

/// <summary>The pages that explain a lesson.</summary>
public sealed class GameTipPopupData
{
    /// <summary>The lesson.</summary>
    [ExcelKey("ID")] public uint id;

    /// <summary>The template with the pictures, one child for each page.</summary>
    [ExcelKey("PREFAB")] public string name = "";

    /// <summary>A text key for each page.</summary>
    [ExcelKey("TEXT")] public string[] textKeys = [];
}
