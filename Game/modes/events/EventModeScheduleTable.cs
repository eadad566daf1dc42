namespace Q4;

/// <summary>When a fair opens and closes.</summary>
public sealed class EventModeScheduleTable
{
    /// <summary>0 before it opens, 1 and 2 while the player may enter, more when it is over.</summary>
    public int GetState(DateTime time) => 0;

    public string RemainTimeString(eTIME_FORMAT format) => "";
}
