namespace Plumefrolic;

/// <summary>What match boxes of the player's kind can hold on each level.</summary>
public sealed class UI_MatchModeBoxRewardInfoPopup : UIPopupBase
{
    public UI_MatchModeBoxRewardInfoItem[] m_Levels;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eMATCH_BOX_TYPE kind = Matches.mMatchInfo?.matchBoxType ?? eMATCH_BOX_TYPE.GROWTH;
        ILookup<int, MatchBoxReward> rewards = Matches.GetMatchBoxReward();
        for (int i = 0; i < m_Levels.Length; i++)
        {
            MatchBoxReward[] inside = [.. rewards[i + 1].Where(row => row.boxType == kind).OrderBy(static row => row.listOrder)];
            m_Levels[i].Init(MatchCoinManager.Instance.GetBox(kind, i + 1), inside);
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
            m_Rewards[i].m_Count.text = reward.min_ncount == reward.max_ncount ? $"{reward.min_ncount:N0}" : $"{reward.min_ncount:N0}-{reward.max_ncount:N0}";
            if (reward.reward_text == "") continue;
            CUtil.SetMiniTooltipLauncher(m_Rewards[i].Tooltip, eITEM_TYPE.NONE, 0);
            m_Rewards[i].Tooltip.tooltipTextKey = reward.reward_text;
        }
    }
}
