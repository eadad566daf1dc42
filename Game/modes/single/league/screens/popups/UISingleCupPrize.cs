namespace Plumefrolic;

/// <summary>What somebody gets who comes so far in the cup.</summary>
public sealed class UISingleCupPrize : Component
{
    public Q4Text m_Stage;
    public Image m_RewardIcon;
    public Q4Text m_RewardCount;

    public void SetUI(SingleLeagueReward reward)
    {
        m_Stage.text = LeagueTexts.CupStage(1 << (int)reward.min - 1);
        UIUtil.ShowItemIcon(reward.reward_type_1, (int)reward.reward_id_1, m_RewardIcon);
        m_RewardCount.text = $"{reward.reward_count_1:N0}";
    }
}
