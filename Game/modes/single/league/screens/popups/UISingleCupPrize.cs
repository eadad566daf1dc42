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
        ITEM_INFO[] items = [.. reward.Items];
        for (int i = 0; i < m_Rewards.Length; i++)
        {
            m_Rewards[i].Object.Active = i < items.Length;
            if (i < items.Length) m_Rewards[i].Show((eITEM_TYPE)items[i].itemType, items[i].itemId, items[i].itemCount);
        }
    }
}
