namespace Q4;

/// <summary>The possible places for skill boxes in a course scene.</summary>
public sealed class FieldEventPositionCount
{
    [ExcelKey("ID")] public string scene = "";

    /// <summary>The number of the scene's skill lines in use.</summary>
    [ExcelKey("POS_COUNT")] public int count;

    /// <summary>Metres to add to the golfer's drive.</summary>
    [ExcelKey("MIN_RANGE")] public int min_range;
    [ExcelKey("MAX_RANGE")] public int max_range;
}
