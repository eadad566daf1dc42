namespace Plumefrolic;

/// <summary>The prize for reaching a stage of the cup.</summary>
public sealed class UISingleCupPrize : Component
{
    public Q4Text m_Stage;

    /// <summary>One or two items.</summary>
    public UIPrize[] m_Rewards;

    public void SetUI(SingleLeagueReward reward)
    {
        m_Stage.text = LeagueTexts.CupStage(1 << (int)reward.min - 1);
        UIPrize.ShowAll(m_Rewards, reward.Items);
    }
}
