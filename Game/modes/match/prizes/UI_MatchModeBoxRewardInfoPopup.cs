namespace Plumefrolic;

/// <summary>What match boxes of each level can hold.</summary>
public sealed class UI_MatchModeBoxRewardInfoPopup : UIPopupBase
{
    public UI_MatchModeBoxRewardInfoItem[] m_Levels;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ILookup<int, MatchBoxReward> rewards = Matches.GetMatchBoxReward();
        for (int i = 0; i < m_Levels.Length; i++) m_Levels[i].Init(i + 1, [.. rewards[i + 1].OrderBy(static row => row.listOrder)]);
    }
}

public sealed class UI_MatchModeBoxRewardInfoItem : Component
{
    public Image m_Box;
    public Q4Text m_Name;
    public UI_RewardItem[] m_Rewards;

    public void Init(int level, IReadOnlyList<MatchBoxReward> rewards)
    {
        if (MatchCoinManager.Instance.GetBox(eMATCH_BOX_TYPE.GROWTH, level) is { } box)
        {
            UIUtil.ShowItemIcon(eITEM_TYPE.LUCKYBOX, box.rewardID, m_Box);
            m_Name.text = CTextData.GetTextFormat("MATCH_BOX_LEVEL", level);
        }
        for (int i = 0; i < m_Rewards.Length; i++)
        {
            m_Rewards[i].Object.Active = i < rewards.Count;
            if (i >= rewards.Count) continue;
            MatchBoxReward reward = rewards[i];
            m_Rewards[i].SetReward(reward.type, reward.rewardId, reward.max_ncount);
            m_Rewards[i].m_Count.text = reward.min_ncount == reward.max_ncount ? $"{reward.min_ncount}" : $"{reward.min_ncount}-{reward.max_ncount}";
        }
    }
}
