namespace Plumefrolic;

/// <content>Friends whom the player has invited, and the rewards for them.</content>
public sealed partial class FriendManager
{
    int m_nFacebookInviteCount, m_nFacebookRewardCount, m_nBluetoothInviteCount, m_nBluetoothRewardCount;

    public int GetBluetoothInviteCount() => m_nBluetoothInviteCount;

    public int GetBluetoothRewardCount() => m_nBluetoothRewardCount;

    public void SetServerFacebookInviteCount(int count) => Count(ref m_nFacebookInviteCount, count);

    public void SetServerFacebookRewardCount(int count) => Count(ref m_nFacebookRewardCount, count);

    public void SetServerBluetoothInviteCount(int count) => Count(ref m_nBluetoothInviteCount, count);

    public void SetServerBluetoothRewardCount(int count) => Count(ref m_nBluetoothRewardCount, count);

    void Count(ref int counter, int count)
    {
        counter = count;
        Changes.Mark();
        CheckFriendNotification();
    }

    public bool HasNearbyPrize => HasInviteReward(eCOMMUNITY_REWARD_TYPE.BLUETOOTH, m_nBluetoothRewardCount, m_nBluetoothInviteCount);

    /// <summary>Whether a reward is reached that hasn't been taken.</summary>
    bool HasInviteReward(eCOMMUNITY_REWARD_TYPE type, int rewarded, int invited) => rewarded < invited
        && mDicInviteReward.Values.Any(row => row.type == type && rewarded < row.invite_count && row.invite_count <= invited);
}
