namespace Plumefrolic;

/// <summary>How a season of the near-pin game is played.</summary>
public sealed class MinigameRule
{
    public int spendCountLimitIndex;

    // No golfer plays with more power, control or impact than this.
    [ExcelKey("P_LIMITED")] public uint pLimited;
    [ExcelKey("C_LIMITED")] public uint cLimited;
    [ExcelKey("I_LIMITED")] public uint iLimited;
}
