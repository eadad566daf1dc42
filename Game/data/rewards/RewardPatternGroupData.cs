namespace Plumefrolic;

/// <summary>How likely a pattern of rewards is.</summary>
public sealed class RewardPatternGroupData
{
    /// <summary>A digit for each of five places: equal digits are equal rewards.</summary>
    [ExcelKey("GROUP")] public int mID;
    [ExcelKey("PATTERN_RATE")] public float mRate;
}
