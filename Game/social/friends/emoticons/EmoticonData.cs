namespace Q4;

/// <summary>A small picture that players can show each other, or a speech bubble with a few words.</summary>
public sealed class EmoticonData
{
    [ExcelKey("ID")] public int mId;
    [ExcelKey("TYPE")] public eEMOTICON_TYPE type;
    [ExcelKey("CHARACTER_LIMIT")] public eCHAR_TYPE charType = eCHAR_TYPE.ALL;

    /// <summary>The picture's name.</summary>
    [ExcelKey("ANI")] public string aniPath = "";

    /// <summary>Phrases use the picture of the golfer who says them.</summary>
    public string Picture => aniPath != "" ? aniPath : $"golfer-{charType}";

    /// <summary>The text that represents it in the chat.</summary>
    [ExcelKey("CHAT_TEXT")] public string chatText = "";

    /// <summary>The words in its bubble.</summary>
    [ExcelKey("TEXT"), TextKey] public string text = "";

    /// <summary>How the player can get it.</summary>
    [ExcelKey("GET_DESC_1"), TextKey] public string desc = "";

    /// <summary>Whether a golfer of the team can use it.</summary>
    public bool IsForTeam => charType == eCHAR_TYPE.ALL || Golfers.hasCharacterSlotFormal(charType);

    /// <summary>Whether it is new, and the player hasn't looked at it yet.</summary>
    public bool is_new;
}
