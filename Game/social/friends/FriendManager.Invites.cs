/*
 * Holds the invited and rewarded counts for two kinds of friends and decides from them whether a
 * reward is waiting. The setters go through SetCounter, so each new count also refreshes the
 * badge.
 */
namespace Plumefrolic;

/// <content>Friends whom the player has invited, and the rewards for them.</content>
public sealed partial class FriendManager
{
    int m_nFacebookInviteCount, m_nFacebookRewardCount, m_nBluetoothInviteCount, m_nBluetoothRewardCount;

    public int GetBluetoothInviteCount() => m_nBluetoothInviteCount;

    public int GetBluetoothRewardCount() => m_nBluetoothRewardCount;

    public void SetServerFacebookInviteCount(int count) => SetCounter(ref m_nFacebookInviteCount, count);

    public void SetServerFacebookRewardCount(int count) => SetCounter(ref m_nFacebookRewardCount, count);

    public void SetServerBluetoothInviteCount(int count) => SetCounter(ref m_nBluetoothInviteCount, count);

    public void SetServerBluetoothRewardCount(int count) => SetCounter(ref m_nBluetoothRewardCount, count);

    void SetCounter(ref int counter, int count)
    {
        // Must come before the badge check, which reads these same fields again; the ref writes
        // straight into them.
        counter = count;
        Changes.Mark();
        CheckFriendNotification();
    }

    /// <summary>
    /// The rewarded count is compared with the rows' invite_count. With 3 rewarded and 5 invited, a
    /// row for 5 counts, but rows for 3 or 10 don't.
    /// </summary>
    public bool HasNearbyReward => HasInviteReward(eCOMMUNITY_REWARD_TYPE.BLUETOOTH, m_nBluetoothRewardCount, m_nBluetoothInviteCount);

    /// <summary>Whether a reward is reached that hasn't been taken.</summary>
    bool HasInviteReward(eCOMMUNITY_REWARD_TYPE type, int rewardedCount, int invitedCount) => rewardedCount < invitedCount
        && mDicInviteReward.Values.Any(row => row.type == type && rewardedCount < row.invite_count && row.invite_count <= invitedCount);
}
