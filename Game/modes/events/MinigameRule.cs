namespace Plumefrolic;

/// <summary>How a season of the near-pin game is played.</summary>
public sealed class MinigameRule
{
    public int spendCountLimitIndex;
}
