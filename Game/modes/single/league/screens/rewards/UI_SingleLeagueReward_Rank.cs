namespace Plumefrolic;

/// <summary>A place at the season's end, and what it has brought.</summary>
public sealed class UI_SingleLeagueReward_Rank : Component
{
    public Q4Text m_Rank;
    public SceneObject m_Rewards;

    public void SetData(string place, SingleLeagueReward? reward)
    {
        m_Rank.text = place;
        m_Rewards.Active = reward is not null;
        if (reward is not null) UI_RewardItem.ShowAll(m_Rewards.Transform, [.. reward.Items]);
    }
}
