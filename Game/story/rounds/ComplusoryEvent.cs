namespace Plumefrolic;

/// <summary>A scene of the story that starts by itself at a certain point of a round.</summary>
public sealed class ComplusoryEvent
{
    [ExcelKey("ID")] public string id = "";
    [ExcelKey("ACT_ID")] public uint act_id;

    /// <summary>Counted from 1.</summary>
    [ExcelKey("HOLE")] public int hole;

    /// <summary>The minimum number of strokes that have been played on the hole.</summary>
    [ExcelKey("SHOT_COUNT")] public int shot_cnt;

    /// <summary>Additional conditions, such as "TERRAIN:GREEN/EDGE,LV:5".</summary>
    [ExcelKey("CONDITION")] public string condition = "";

    [ExcelKey("EVENT_LINK")] public string event_link = "";
}
