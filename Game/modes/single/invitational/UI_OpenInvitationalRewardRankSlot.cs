namespace Plumefrolic;

/// <summary>What the places of a group of the open invitational bring.</summary>
public sealed class UI_OpenInvitationalRewardRankSlot : Component
{
    public SceneObject m_mine;
    public Q4Text m_groupNameText;
    public UIRect m_rewardGroups;

    public void SetUI(OpenInvitationalRule group)
    {
        m_mine.Active = group.groupId == Invitational.MainInfo.groupId;
        m_groupNameText.TextKey = group.groupText;
        List<OpenInvitationalReward> rewards = Invitational.GetRewardList(group.groupId);
        List<UICompetitionRankRewardSlot> rows = UIUtil.ResizeChildren<UICompetitionRankRewardSlot>(m_rewardGroups, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) rows[i].SetUI(rewards[i]);
    }
}
