namespace Plumefrolic;

/// <summary>A text that the walker says on the way, or while waiting.</summary>
public sealed class StartQuestTalk
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("CONDITION")] public eSTARTQUEST_TALK_TYPE talkType;

    /// <summary>Seconds until the next text.</summary>
    [ExcelKey("BUBBLE_CHANGE")] public int talkChangeTime;

    /// <summary>Seconds for which the text is visible.</summary>
    [ExcelKey("BUBBLE_DURATION")] public int talkDurationTime;

    [ExcelKey("TEXT")] public string text = "";
}
