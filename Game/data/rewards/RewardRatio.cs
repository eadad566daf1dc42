namespace Plumefrolic;

/// <summary>What bird points are worth at the end of a round.</summary>
public sealed class RewardRatio
{
    [ExcelKey("IDX")] public int mID;
    [ExcelKey("EXP_RATIO")] public float mExpRatio;
    [ExcelKey("GOLD_RATIO")] public float mGoldRatio;
}
