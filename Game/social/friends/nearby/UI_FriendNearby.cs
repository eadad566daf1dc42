namespace Plumefrolic;

/// <summary>The way to players in the same house, and what friends among them bring.</summary>
public sealed class UI_FriendNearby : Component, IFollowsChanges
{
    public Q4Text m_TextBluetoothInviteCount;
    public Q4Text m_NextPrize;
    public UIPrize m_Prize;
    public SceneObject m_BtnReward;

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        int made = Friends.GetBluetoothInviteCount();
        FriendInviteReward? next = Friends.GetInviteRewardDic().Values.FirstOrDefault(static row =>
            row.type == eCOMMUNITY_REWARD_TYPE.BLUETOOTH && row.invite_count > Friends.GetBluetoothRewardCount());
        m_TextBluetoothInviteCount.text = CTextData.GetTextFormat("FRIEND_COUNT", made);
        m_BtnReward.Active = next is not null && next.invite_count <= made;
        m_NextPrize.Object.Active = next is not null && !m_BtnReward.Active;
        m_Prize.Object.Active = next is not null;
        if (next is null) return;
        m_NextPrize.text = CTextData.GetTextFormat("NEARBY_NEXT", next.invite_count);
        m_Prize.Show(next.reward_type, next.reward_id, next.reward_count);
    }

    public void OnClickBluetooth()
    {
        if (FriendChecks.MayAsk()) UIWindowManager.Instance?.ShowFriendBluetooth();
    }

    public void OnClickReceiveFriendReward() => Network.GAME_REQ_FRIEND_ADD_REWARD(eCOMMUNITY_REWARD_TYPE.BLUETOOTH).Await();
}
