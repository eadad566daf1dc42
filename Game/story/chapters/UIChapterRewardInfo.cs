namespace Plumefrolic;

/// <summary>The possible rewards for the tasks of a chapter.</summary>
public sealed class UIChapterRewardInfo : UIPopupBase
{
    public Q4Text m_Text;
    public UIRect m_Rewards;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Text.text = metadata?.Get<string>("rewardDesc") ?? "";
        List<RewardGroupData> rewards = metadata?.Get<List<RewardGroupData>>("rewardItemList") ?? [];
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(m_Rewards, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) icons[i].SetReward(rewards[i].mType, rewards[i].mRewardID, (int)rewards[i].mCount);
    }
}
