namespace Q4;

/// <summary>Where a course scene offers room for skill boxes.</summary>
public sealed class FieldEventPositionCount
{
    [ExcelKey("ID")] public string scene = "";

    /// <summary>How many of the scene's skill lines are in use.</summary>
    [ExcelKey("POS_COUNT")] public int count;

    /// <summary>Metres beyond the golfer's drive.</summary>
    [ExcelKey("MIN_RANGE")] public int min_range;
    [ExcelKey("MAX_RANGE")] public int max_range;
}
