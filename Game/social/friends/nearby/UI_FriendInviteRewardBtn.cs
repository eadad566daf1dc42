namespace Plumefrolic;

/// <summary>So many friends, and what they bring.</summary>
public sealed class UI_FriendInviteRewardBtn : Component
{
    public UIPrize m_Prize;
    public Q4Text InviteCountText;

    /// <summary>The player has so many.</summary>
    public SceneObject InviteImage;

    /// <summary>He has taken the prize, too.</summary>
    public SceneObject CompleteImage;

    public void SetData(FriendInviteReward step, int made, int rewarded)
    {
        m_Prize.Show(step.reward_type, step.reward_id, step.reward_count);
        InviteCountText.text = $"{step.invite_count}";
        (InviteImage.Active, CompleteImage.Active) = (made >= step.invite_count, rewarded >= step.invite_count);
    }
}
