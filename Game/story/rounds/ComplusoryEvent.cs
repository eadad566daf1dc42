namespace Plumefrolic;

/// <summary>A scene that the story plays by itself when the player comes to a certain place of a round.</summary>
public sealed class ComplusoryEvent
{
    [ExcelKey("ID")] public string id = "";
    [ExcelKey("ACT_ID")] public uint act_id;

    /// <summary>Counted from 1.</summary>
    [ExcelKey("HOLE")] public int hole;

    /// <summary>The least number of strokes that have been played on the hole.</summary>
    [ExcelKey("SHOT_COUNT")] public int shot_cnt;

    /// <summary>What else must be so, as in "TERRAIN:GREEN/EDGE,LV:5".</summary>
    [ExcelKey("CONDITION")] public string condition = "";

    [ExcelKey("EVENT_LINK")] public string event_link = "";
}
