namespace Plumefrolic;

/// <summary>A number of friends, with the reward for it.</summary>
public sealed class UI_FriendInviteRewardBtn : Component
{
    public UIPrize m_Prize;
    public Q4Text InviteCountText;

    /// <summary>Shown when the player has that many friends.</summary>
    public SceneObject InviteImage;

    /// <summary>Shown when the reward was taken, too.</summary>
    public SceneObject CompleteImage;

    public void SetData(FriendInviteReward step, int friendCount, int rewardedCount)
    {
        m_Prize.Show(step.reward_type, step.reward_id, step.reward_count);
        InviteCountText.text = $"{step.invite_count}";
        (InviteImage.Active, CompleteImage.Active) = (friendCount >= step.invite_count, rewardedCount >= step.invite_count);
    }
}
