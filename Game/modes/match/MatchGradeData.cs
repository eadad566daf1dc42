namespace Plumefrolic;

/// <summary>What holds in the matches of a grade.</summary>
public sealed class MatchGradeData
{
    /// <summary>How many golfers each side brings.</summary>
    public int needCharacter = 1;
    public byte spendCountLimitIndex;

    /// <summary>How many flags from cups bring a box.</summary>
    public int cupInFlag = 1;
}
