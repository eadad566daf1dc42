namespace Q4;

/// <summary>A little picture that players show each other, or a bubble with a few words.</summary>
public sealed class EmoticonData
{
    [ExcelKey("ID")] public int mId;
    [ExcelKey("TYPE")] public eEMOTICON_TYPE type;
    [ExcelKey("CHARACTER_LIMIT")] public eCHAR_TYPE charType = eCHAR_TYPE.ALL;

    /// <summary>The picture's name.</summary>
    [ExcelKey("ANI")] public string aniPath = "";

    /// <summary>Words look like the golfer who says them.</summary>
    public string Picture => aniPath != "" ? aniPath : $"golfer-{charType}";

    /// <summary>What stands for it in a line of chat.</summary>
    [ExcelKey("CHAT_TEXT")] public string chatText = "";

    /// <summary>The words in its bubble.</summary>
    [ExcelKey("TEXT"), TextKey] public string text = "";

    /// <summary>Where it comes from.</summary>
    [ExcelKey("GET_DESC_1"), TextKey] public string desc = "";

    /// <summary>Somebody of the team can say it.</summary>
    public bool IsForTeam => charType == eCHAR_TYPE.ALL || Golfers.hasCharacterSlotFormal(charType);

    /// <summary>The player has it since today, and hasn't looked at it.</summary>
    public bool is_new;
}
