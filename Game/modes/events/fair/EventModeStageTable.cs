namespace Q4;

/// <summary>One of a fair's games. They are played in their order.</summary>
public sealed class EventModeStageTable
{
    [ExcelKey("EVENT_ID")] public int event_id;

    /// <summary>Counted from 1.</summary>
    [ExcelKey("STAGE")] public int stage;

    [ExcelKey("IMG")] public string img = "";
    [ExcelKey("PLAY_QUEST_ID")] public int play_quest_id;
}
