using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>Friends in the same local network.</content>
public sealed partial class CNetwork
{
    static UI_FriendBluetooth? NearbyPopup => UIWindowManager.Instance?.GetPopup<UI_FriendBluetooth>();

    /// <summary>Clears the earlier requests when the player starts or stops looking for others.</summary>
    public SentRequest GAME_REQ_BLUETOOTH_PAGE_CLEAR() => Send(new sGAME_REQ_BLUETOOTH_PAGE_CLEAR());

    public SentRequest GAME_REQ_FRIEND_BLUETOOTH_ADD(string name)
    {
        var request = new sGAME_REQ_FRIEND_BLUETOOTH_ADD();
        request.requestUserID.Put(name);
        return Send(request);
    }

    public SentRequest GAME_REQ_FRIEND_ADD_REWARD(eCOMMUNITY_REWARD_TYPE type) =>
        Send(new sGAME_REQ_FRIEND_ADD_REWARD { rewardType = type });

    void OnGameAnsFriendAddReward(sGAME_ANS_FRIEND_ADD_REWARD msg) => Accept(msg);

    void OnGameAnsFriendBluetoothAdd(sGAME_ANS_FRIEND_BLUETOOTH_ADD msg)
    {
        // every player who is found has a name: if nobody here has it, or only the player, it belongs to another server
        if (ShowKnownErrorHint(msg, (NERR_NOTHING_ID, "NEARBY_ELSEWHERE"), (NERR_FRIEND_MY_LOGIN_ID, "NEARBY_ELSEWHERE"),
            (NERR_FULL_FRIEND, "NERR_FULL_FRIEND")) || !Accept(msg)) return;
        if (msg.addedFriendInfo.friendVexaKey > 0)
        {
            AddNearbyFriend(msg.addedFriendInfo, msg.bluetoothFriendCount);
            return;
        }
        string name = msg.addedFriendInfo.teamName.Text();
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_BLUETOOTH1", name));
        NearbyPopup?.CreateRequestUser(name);
    }

    void OnGameNotBluetoothAdd(sGAME_NOT_BLUETOOTH_ADD msg) => AddNearbyFriend(msg.addedFriendInfo, msg.bluetoothFriendCount);

    static void AddNearbyFriend(FRIEND_INFO friend, int count)
    {
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_BLUETOOTH", friend.teamName.Text()));
        Friends.SetServerBluetoothInviteCount(count);
        AddFriend(friend);
    }

    void OnGameNotFriendAddReward(sGAME_NOT_FRIEND_ADD_REWARD msg)
    {
        Friends.SetServerBluetoothRewardCount(msg.friendRewardCount);
        Items.setServerRewardInfo(msg.friendReward);
        UIWindowManager.Instance?.ShowInstancePopup("FRIEND_REWARD_01");
        Changes.Mark(); // the page shows it
    }
}
