namespace Plumefrolic;

/// <summary>Leads to players in the same local network, and shows the rewards for friends among them.</summary>
public sealed class UI_FriendNearby : Component, IRefreshable
{
    public Q4Text m_TextBluetoothInviteCount;
    public UIRect m_Steps;

    /// <summary>Replaced by the button when there is a prize to take.</summary>
    public SceneObject m_Help;
    public SceneObject m_BtnReward;

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        (int friendCount, int rewardedCount) = (Friends.GetBluetoothInviteCount(), Friends.GetBluetoothRewardCount());
        FriendInviteReward[] steps =
            [.. Friends.GetInviteRewardDic().Values.Where(static row => row.type == eCOMMUNITY_REWARD_TYPE.BLUETOOTH)];
        m_TextBluetoothInviteCount.text = CTextData.GetTextFormat("FRIEND_COUNT", friendCount);
        List<UI_FriendInviteRewardBtn> buttons = UIUtil.ResizeChildren<UI_FriendInviteRewardBtn>(m_Steps, steps.Length);
        for (int i = 0; i < steps.Length; i++) buttons[i].SetData(steps[i], friendCount, rewardedCount);
        m_BtnReward.Active = Array.Exists(steps, step => rewardedCount < step.invite_count && step.invite_count <= friendCount);
        m_Help.Active = !m_BtnReward.Active;
    }

    public void OnClickBluetooth()
    {
        if (FriendChecks.CanSendRequest()) UIWindowManager.Instance?.ShowFriendBluetooth();
    }

    public void OnClickReceiveFriendReward() => Network.GAME_REQ_FRIEND_ADD_REWARD(eCOMMUNITY_REWARD_TYPE.BLUETOOTH).Await();
}
