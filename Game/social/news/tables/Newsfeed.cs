namespace Q4;

/// <summary>The texts of a piece of news.</summary>
public sealed class Newsfeed
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("TITLE"), TextKey] public string title = "";

    /// <summary>The key of the reporter's name.</summary>
    [ExcelKey("REPORTER_IMG"), TextKey] public string reporterPath = "";

    /// <summary>The keys of the reporter's texts, separated by blanks.</summary>
    [ExcelKey("PREFAB_TEXT")] public string prefabTextData = "";
}
