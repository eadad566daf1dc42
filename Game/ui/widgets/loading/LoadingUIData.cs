namespace Q4;

/// <summary>The loading screen of a map.</summary>
public sealed class LoadingUIData
{
    public static readonly LoadingUIData NULL = new();

    /// <summary>The first three letters of a hole's scene, or LOBBY.</summary>
    [ExcelKey("mapID")] public string mapID = "";

    [ExcelKey("textureFileName")] public string textureFileName = "";
    [ExcelKey("mapName")] public string mapName = "";
}
