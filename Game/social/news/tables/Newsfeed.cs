namespace Q4;

/// <summary>What there is to read in a piece of news.</summary>
public sealed class Newsfeed
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("TITLE"), TextKey] public string title = "";

    /// <summary>Whose name it is told under.</summary>
    [ExcelKey("REPORTER_IMG"), TextKey] public string reporterPath = "";

    /// <summary>Keys of what the reporter says, with blanks between.</summary>
    [ExcelKey("PREFAB_TEXT")] public string prefabTextData = "";
}
