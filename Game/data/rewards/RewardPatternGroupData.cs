namespace Plumefrolic;

/// <summary>The probability of a reward pattern.</summary>
public sealed class RewardPatternGroupData
{
    /// <summary>Five digits, one for each place: equal digits stand for equal rewards.</summary>
    [ExcelKey("GROUP")] public int mID;
    [ExcelKey("PATTERN_RATE")] public float mRate;
}
