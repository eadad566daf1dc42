namespace Q4;

/// <summary>A little picture or a phrase that players show each other.</summary>
public sealed class EmoticonData
{
    [ExcelKey("ID")] public int mId;
    [ExcelKey("TYPE")] public eEMOTICON_TYPE type;

    /// <summary>The picture's name.</summary>
    [ExcelKey("ANI")] public string aniPath = "";

    /// <summary>What a phrase says.</summary>
    [ExcelKey("TEXT"), TextKey] public string text = "";
}
