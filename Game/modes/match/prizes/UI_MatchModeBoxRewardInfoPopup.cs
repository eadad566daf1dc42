namespace Plumefrolic;

/// <summary>What match boxes of every kind can hold on each level.</summary>
public sealed class UI_MatchModeBoxRewardInfoPopup : UIPopupBase
{
    const int LevelCount = 3;

    /// <summary>The levels of one kind, then those of the other.</summary>
    public UI_MatchModeBoxRewardInfoItem[] m_Boxes;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ILookup<int, MatchBoxReward> rewards = Matches.GetMatchBoxReward();
        for (int i = 0; i < m_Boxes.Length; i++)
        {
            (eMATCH_BOX_TYPE kind, int level) = ((eMATCH_BOX_TYPE)(i / LevelCount), i % LevelCount + 1);
            MatchBoxReward[] boxRewards = [.. rewards[level].Where(row => row.boxType == kind).OrderBy(static row => row.listOrder)];
            m_Boxes[i].Init(MatchCoinManager.Instance.GetBox(kind, level), boxRewards);
        }
    }
}

public sealed class UI_MatchModeBoxRewardInfoItem : Component
{
    public Image m_Box;
    public Q4Text m_Name;
    public UI_RewardItem[] m_Rewards;

    public void Init(MatchBoxInfo? box, IReadOnlyList<MatchBoxReward> rewards)
    {
        if (box is not null)
        {
            UIUtil.ShowItemIcon(eITEM_TYPE.LUCKYBOX, box.rewardID, m_Box);
            m_Name.text = CTextData.GetTextFormat("MATCH_BOX_LEVEL", box.level);
        }
        for (int i = 0; i < m_Rewards.Length; i++)
        {
            m_Rewards[i].Object.Active = i < rewards.Count;
            if (i >= rewards.Count) continue;
            MatchBoxReward reward = rewards[i];
            m_Rewards[i].SetReward(reward.type, reward.rewardId, reward.max_ncount);
            m_Rewards[i].m_Count.text = reward.reward_text != "" ? CTextData.GetText(reward.reward_text)
                : reward.min_ncount == reward.max_ncount ? $"{reward.min_ncount:N0}" : $"{reward.min_ncount:N0}~{reward.max_ncount:N0}";
        }
    }
}
