namespace Plumefrolic;

/// <summary>What some places of a tour bring.</summary>
public sealed class UICompetitionRankRewardSlot : Component
{
    public Q4Text textRank;
    public Q4Text rewardAmount;
    public Q4Text rewardExp;

    public void SetUI(CCompetitionReward reward)
    {
        textRank.text = reward.minRank == reward.maxRank ? $"{reward.minRank}" : $"{reward.minRank}~{reward.maxRank}";
        rewardAmount.text = $"{reward.rewardStack:N0}";
        rewardExp.text = $"{reward.rewardExp:N0}";
    }
}
