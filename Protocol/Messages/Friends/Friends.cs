/*
 * Covers the community screen: loading friend and club lists, adding, accepting, searching and
 * deleting friends, invitations and rewards. A client loads the whole state once through the
 * COMMUNITY_INFO pair, then keeps it current from the smaller answers and the NOT types. The
 * answers derive from Answer, and the notices from AsyncSocketClass. Friends are named by a 64-bit
 * key or, when adding and searching, by a user id in a character buffer.
 */
namespace NetMessage;

public sealed class sGAME_REQ_COMMUNITY_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COMMUNITY_INFO : Answer
{
    /// <summary>
    /// Spelled differently from bluetoothRewardCount below and from bluetoothFriendCount in other
    /// types, so searches and mappings by name must use this exact form.
    /// </summary>
    public ushort bludtoothFriendCount;
    public ushort bluetoothRewardCount;
    public ushort facebookFriendCount;
    public ushort facebookRewardCount;
    /// <summary>
    /// Three separate lists for friends, requests and one-sided relations. A user who moves from
    /// one state to another must be removed from the old list as well as added to the new one.
    /// </summary>
    public List<FRIEND_INFO> friendList = [];
    public List<FRIEND_INFO> friendRequestList = [];
    public List<FRIEND_INFO> friendOneSideList = [];
    public long clubUniqueId;
    public List<CLUB_MEMBER> clubMemberList = [];
    public int clubCoin;
    public byte maxFriendCount;
    public byte todayGiftCount;
}

public sealed class sGAME_REQ_FRIEND_DELETE : AsyncSocketClass
{
    public long friendVexakey;
}

public sealed class sGAME_ANS_FRIEND_DELETE : Answer
{
    public long friendVexakey;
}

public sealed class sGAME_REQ_FRIEND_ADD : AsyncSocketClass
{
    /// <summary>
    /// Holds up to 30 characters and starts zero-filled; a shorter id is followed by '\0', which
    /// must be cut off before comparing.
    /// </summary>
    public char[] requestUserID = new char[30];
}

public sealed class sGAME_ANS_FRIEND_ADD : Answer
{
    public FRIEND_INFO addedFriendInfo = new();
}

public sealed class sGAME_REQ_FRIEND_BLUETOOTH_ADD : AsyncSocketClass
{
    public char[] requestUserID = new char[30];
}

public sealed class sGAME_ANS_FRIEND_BLUETOOTH_ADD : Answer
{
    /// <summary>
    /// The count arrives together with the new friend, so the receiver can set it directly instead
    /// of adding one itself.
    /// </summary>
    public ushort bluetoothFriendCount;
    public FRIEND_INFO addedFriendInfo = new();
}

public sealed class sGAME_REQ_BLUETOOTH_PAGE_CLEAR : AsyncSocketClass;

public sealed class sGAME_ANS_BLUETOOTH_PAGE_CLEAR : Answer;

public sealed class sGAME_REQ_FRIEND_ACCEPT : AsyncSocketClass
{
    /// <summary>
    /// Qualifies how friendVexakey is handled, and the answer does not repeat it, so the requester
    /// must remember what it asked for.
    /// </summary>
    public byte acceptType;
    public long friendVexakey;
}

public sealed class sGAME_ANS_FRIEND_ACCEPT : Answer
{
    /// <summary>
    /// A list although the request names one key, so the receiver must loop over it and cope with
    /// none or several.
    /// </summary>
    public List<FRIEND_INFO> friendAcceptList = [];
}

public sealed class sGAME_REQ_FRIEND_ADD_REWARD : AsyncSocketClass
{
    public eCOMMUNITY_REWARD_TYPE rewardType;
}

public sealed class sGAME_ANS_FRIEND_ADD_REWARD : Answer;

public sealed class sGAME_REQ_FRIEND_REQUEST_DELETE : AsyncSocketClass
{
    public long deleteUserVexakey;
}

public sealed class sGAME_ANS_FRIEND_REQUEST_DELETE : Answer
{
    public long deleteUserVexakey;
}

public sealed class sGAME_REQ_FRIEND_SEARCH : AsyncSocketClass
{
    public char[] requestUserID = new char[30];
}

public sealed class sGAME_ANS_FRIEND_SEARCH : Answer
{
    public FRIEND_INFO searchFriendInfo = new();
}

public sealed class sGAME_REQ_FACEBOOK_INVITE : AsyncSocketClass
{
    public List<long> facebookUID = [];
}

public sealed class sGAME_ANS_FACEBOOK_INVITE : Answer
{
    /// <summary>
    /// Ids the answer refers to, in the same form as the request. The REGISTER pair below carries a
    /// single id instead.
    /// </summary>
    public List<long> facebookUID = [];
}

public sealed class sGAME_REQ_FACEBOOK_INVITE_REGISTER : AsyncSocketClass
{
    public long facebookUID;
}

public sealed class sGAME_ANS_FACEBOOK_INVITE_REGISTER : Answer
{
    public long facebookUID;
}

public sealed class sGAME_NOT_FRIEND_ADD_REWARD : AsyncSocketClass
{
    public eCOMMUNITY_REWARD_TYPE rewardType;
    public ushort friendCount;
    /// <summary>
    /// Kept next to friendCount because the two differ: one counts friends, the other belongs to
    /// the rewards given for them.
    /// </summary>
    public ushort friendRewardCount;
    public List<ITEM_INFO> friendReward = [];
}

public sealed class sGAME_NOT_FRIEND_UPDATE : AsyncSocketClass
{
    /// <summary>
    /// Selects the list that updateUserInfo belongs to; the same user applied to the wrong list
    /// would show up in the wrong state.
    /// </summary>
    public eCOMMUNITY_FRIEND_LIST_TYPE friendListType;
    public FRIEND_INFO updateUserInfo = new();
}

public sealed class sGAME_NOT_FRIEND_DELETE : AsyncSocketClass
{
    public eCOMMUNITY_FRIEND_LIST_TYPE friendListType;
    public long deleteVexaKey;
}

/// <summary>
/// Same fields as the bluetooth add answer, but as a notice outside Answer, so it needs its own
/// handling.
/// </summary>
public sealed class sGAME_NOT_BLUETOOTH_ADD : AsyncSocketClass
{
    public ushort bluetoothFriendCount;
    public FRIEND_INFO addedFriendInfo = new();
}

public sealed class sGAME_NOT_FACEBOOK_INVITE : AsyncSocketClass
{
    public ushort facebookInviteCount;
}
