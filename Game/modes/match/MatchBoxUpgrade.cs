namespace Q4;

/// <summary>What it takes to make a match box better.</summary>
public sealed class MatchBoxUpgrade
{
    [ExcelKey("TYPE")] public eITEM_TYPE type = eITEM_TYPE.CUPIN_KEY;
    [ExcelKey("UPGRADE")] public int[] upgrade = [];
    [ExcelKey("CHANGE")] public int[] change = [];
}
