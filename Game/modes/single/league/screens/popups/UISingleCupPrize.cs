namespace Plumefrolic;

/// <summary>What somebody gets who comes so far in the cup.</summary>
public sealed class UISingleCupPrize : Component
{
    public Q4Text m_Stage;

    /// <summary>One thing or two.</summary>
    public UIPrize[] m_Rewards;

    public void SetUI(SingleLeagueReward reward)
    {
        m_Stage.text = LeagueTexts.CupStage(1 << (int)reward.min - 1);
        UIPrize.ShowAll(m_Rewards, reward.Items);
    }
}
