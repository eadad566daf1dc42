/*
 * Sends the player's friend requests to the server and applies its messages to the local data. The
 * GAME_REQ methods only build and send a message. The local lists change when the answer arrives
 * and its OnGameAns handler has passed it through Accept, while the OnGameNot handlers apply the
 * server's notifications without that step. Friends holds three lists: friends, requests from
 * others, and the player's own open requests. Whatever adds friends also calls
 * RequestFriendRanking, because their grades come from a separate web request.
 */
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>Friends: searching, asking, accepting, sending gifts, and removing.</content>
public sealed partial class CNetwork
{
    /// <summary>
    /// Null if there is no window manager or no such menu. The handlers then skip the panel but
    /// still update the data.
    /// </summary>
    static UI_Friend? FriendMenu => UIWindowManager.Instance?.GetMenu<UI_Friend>();

    public SentRequest GAME_REQ_FRIEND_SEARCH(string name)
    {
        var request = new sGAME_REQ_FRIEND_SEARCH();
        request.requestUserID.Put(name);
        return Send(request);
    }

    public SentRequest GAME_REQ_FRIEND_ADD(string name)
    {
        var request = new sGAME_REQ_FRIEND_ADD();
        request.requestUserID.Put(name);
        return Send(request);
    }

    /// <param name="all">Whether to accept all requests. In that case, the key is ignored.</param>
    public SentRequest GAME_REQ_FRIEND_ACCEPT(bool all, long friend) =>
        Send(new sGAME_REQ_FRIEND_ACCEPT { acceptType = Convert.ToByte(all), friendVexakey = friend });

    /// <summary>
    /// Declines a request from another player. The entry stays in the list until the answer removes
    /// it.
    /// </summary>
    public SentRequest GAME_REQ_FRIEND_REQUEST_DELETE(long friend) =>
        Send(new sGAME_REQ_FRIEND_REQUEST_DELETE { deleteUserVexakey = friend });

    /// <summary>
    /// Withdraws a request that the player has sent, in contrast to the method above, which
    /// concerns the received ones.
    /// </summary>
    public SentRequest GAME_REQ_FRIEND_ONESIDE_DELETE(long friend) =>
        Send(new sGAME_REQ_FRIEND_ONESIDE_DELETE { deleteFriendVexaKey = friend });

    public SentRequest GAME_REQ_FRIEND_DELETE(long friend) => Send(new sGAME_REQ_FRIEND_DELETE { friendVexakey = friend });

    /// <summary>
    /// One message serves for a single friend or several. The answer lists the friends concerned,
    /// and only these are marked.
    /// </summary>
    public SentRequest GAME_REQ_FRIEND_GIFT(List<long> friends) => Send(new sGAME_REQ_FRIEND_GIFT { giftFriendVexaKeys = friends });

    public SentRequest GAME_REQ_FRIEND_MAX_INCREMENT() => Send(new sGAME_REQ_FRIEND_MAX_INCREMENT());

    void OnGameAnsCommunityInfo(sGAME_ANS_COMMUNITY_INFO msg)
    {
        if (!Accept(msg)) return;
        Friends.SetServerFacebookInviteCount(msg.facebookFriendCount);
        Friends.SetServerFacebookRewardCount(msg.facebookRewardCount);
        Friends.SetServerBluetoothInviteCount(msg.bludtoothFriendCount);
        Friends.SetServerBluetoothRewardCount(msg.bluetoothRewardCount);
        // Has to come before the three lists are filled below, or it would clear the new entries
        // as well.
        Friends.Clear(friendsToKeep: msg.friendList);
        Friends.RoomClear(); // the current rounds of friends are sent after this
        msg.friendList.ForEach(Friends.SetServerFriendInfo);
        msg.friendRequestList.ForEach(Friends.SetServerFriendRequestInfo);
        msg.friendOneSideList.ForEach(Friends.SetServerFriendRequestAddInfo);
        (Friends.FriendMax, Friends.SendedGift) = (msg.maxFriendCount, msg.todayGiftCount);
        // Runs after the lists and counts are stored, so that it judges the new state.
        Friends.CheckFriendNotification();
        RequestFriendRanking();
        Clans.InitClan(msg.clubUniqueId, msg.clubMemberList);
    }

    /// <summary>
    /// Requests the grades of all friends. Lists that are sorted by grade repeat this when they open, in case an earlier request has
    /// failed.
    /// </summary>
    public static void RequestFriendRanking()
    {
        // Without friends there are no keys to ask for, so no web request is sent.
        if (Friends.GetFriendCount() == 0) return;
        Web.GAME_REQ_FRIEND_RANK(Friends.GetFriendDic().Keys, Friends.SetFriendRanking);
    }

    void OnGameAnsFriendSearch(sGAME_ANS_FRIEND_SEARCH msg)
    {
        // There are three outcomes. An unknown name is reported in the panel, the player's own
        // name by a toast, and everything else goes through Accept, after which the panel shows
        // the player found.
        if (msg.err == (ushort)NERR_NOTHING_ID) FriendMenu?.m_AddPanel.SearchFriendFail();
        else if (!ShowKnownErrorHint(msg, (NERR_FRIEND_MY_LOGIN_ID, "FRIEND_SELF")) && Accept(msg))
            FriendMenu?.m_AddPanel.SearchFriendSuccess(msg.searchFriendInfo);
    }

    void OnGameAnsFriendAdd(sGAME_ANS_FRIEND_ADD msg)
    {
        // The known reasons come before Accept, so that they get their own texts. If one of them
        // applies, the toast is shown and Accept isn't called at all.
        if (ShowKnownErrorHint(msg, (NERR_NOTHING_ID, "FRIEND_NOTHING"), (NERR_FRIEND_MY_LOGIN_ID, "FRIEND_SELF"),
            (NERR_FULL_FRIEND, "NERR_FULL_FRIEND"),
            (NERR_ALREADY_FRIEND_REQUEST, "FRIEND_BEFORE_REQUEST")) || !Accept(msg)) return;
        // Only selects the text below. The lists are treated the same in both cases.
        bool areFriends = Friends.GetFriendRequestDic().ContainsKey(msg.addedFriendInfo.friendVexaKey); // the other player has asked, too
        // stays a request until the server confirms the friendship: the other player may have just withdrawn
        Friends.SetServerFriendRequestAddInfo(msg.addedFriendInfo);
        FriendMenu?.m_AddPanel.AddFriendSuccess();
        UIWindowManager.Instance?.ShowInstancePopupText(
            CTextData.GetTextFormat(areFriends ? "FRIEND_BLUETOOTH" : "FRIEND_REQUEST", msg.addedFriendInfo.teamName.Text()));
    }

    /// <summary>Whether the request has failed for one of the reasons. If so, a toast tells the player.</summary>
    static bool ShowKnownErrorHint(Answer answer, params ReadOnlySpan<(eNETWORK_ERROR_MSG Reason, string Text)> reasons)
    {
        if (FindErrorText(answer, reasons) is not { } text) return false;
        UIWindowManager.Instance?.ShowInstancePopup(text);
        return true;
    }

    /// <summary>Null if the answer has none of these reasons.</summary>
    static string? FindErrorText(Answer answer, ReadOnlySpan<(eNETWORK_ERROR_MSG Reason, string Text)> reasons)
    {
        // The first match wins. The error arrives as a number, hence the cast of each reason.
        foreach ((eNETWORK_ERROR_MSG reason, string text) in reasons)
            if (answer.err == (ushort)reason) return text;
        return null;
    }

    void OnGameAnsFriendAccept(sGAME_ANS_FRIEND_ACCEPT msg)
    {
        if (!Accept(msg)) return;
        // Goes by the server's list and not by what was requested, so accepting one request and
        // accepting all take the same path.
        foreach (FRIEND_INFO friend in msg.friendAcceptList)
        {
            Friends.SetServerFriendInfo(friend);
            Friends.RemoveFriendRequest(friend.friendVexaKey);
        }
        // Once after the loop is enough, because it asks for the grades of all friends.
        RequestFriendRanking();
    }

    void OnGameAnsFriendRequestDelete(sGAME_ANS_FRIEND_REQUEST_DELETE msg)
    {
        if (Accept(msg)) Friends.RemoveFriendRequest(msg.deleteUserVexakey);
    }

    void OnGameAnsFriendOnesideDelete(sGAME_ANS_FRIEND_ONESIDE_DELETE msg)
    {
        if (Accept(msg)) Friends.RemoveFriendRequestAdd(msg.deleteFriendVexaKey);
    }

    void OnGameAnsFriendDelete(sGAME_ANS_FRIEND_DELETE msg)
    {
        if (Accept(msg)) Friends.RemoveFriend(msg.friendVexakey);
    }

    void OnGameAnsFriendGift(sGAME_ANS_FRIEND_GIFT msg)
    {
        if (!Accept(msg)) return;
        // The answer carries the new total, which replaces the old count and isn't added to it.
        Friends.SendedGift = msg.giftCount;
        Friends.SetFriendGiftInfo(msg.giftFriendVexaKeys, msg.giftSendDate);
        // The points for one gift. At 10 points, a gift to 3 friends is reported as 30. A single
        // friend is named in the toast, several are only counted, and an empty list shows nothing.
        int points = Friends.FriendRuleData.friendshipPointSend;
        if (msg.giftFriendVexaKeys is [var only])
            UIWindowManager.Instance?.ShowInstancePopupText(
                CTextData.GetTextFormat("FRIEND_LIST_5", Friends.GetFreindNestedClass(only).teamName.Text(), points));
        else if (msg.giftFriendVexaKeys.Count is > 1 and var count)
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_LIST_6", count, count * points));
    }

    void OnGameAnsCheatFriendGiftInit(sGAME_ANS_CHEAT_FRIEND_GIFT_INIT msg)
    {
        if (Accept(msg)) Friends.InitFriendGiftInfo(msg.initFriendVexaKeys, TimeManager.GetServerInitDBTimeStamp());
    }

    void OnGameAnsFriendMaxIncrement(sGAME_ANS_FRIEND_MAX_INCREMENT msg)
    {
        if (Accept(msg)) Friends.FriendMax = msg.maxFriendCount;
    }

    /// <summary>
    /// ONESIDE stands for requests that the player has sent, REQUEST for those received. Other
    /// types are ignored.
    /// </summary>
    void OnGameNotFriendUpdate(sGAME_NOT_FRIEND_UPDATE msg)
    {
        if (msg.friendListType == ONESIDE) Friends.SetServerFriendRequestAddInfo(msg.updateUserInfo);
        else if (msg.friendListType == REQUEST) Friends.SetServerFriendRequestInfo(msg.updateUserInfo);
        else if (msg.friendListType == FRIEND) AddFriend(msg.updateUserInfo);
    }

    /// <summary>Adds a friend, and removes any request between the two players.</summary>
    static void AddFriend(FRIEND_INFO friend)
    {
        Friends.SetServerFriendInfo(friend);
        // Both directions are cleared, because either player may have asked, or both. A leftover
        // entry would show a friend as an open request.
        Friends.RemoveFriendRequest(friend.friendVexaKey);
        Friends.RemoveFriendRequestAdd(friend.friendVexaKey);
        RequestFriendRanking();
    }

    /// <summary>
    /// Uses the same assignment of types to lists as OnGameNotFriendUpdate, and removes the player
    /// from that one list only.
    /// </summary>
    void OnGameNotFriendDelete(sGAME_NOT_FRIEND_DELETE msg)
    {
        if (msg.friendListType == ONESIDE) Friends.RemoveFriendRequestAdd(msg.deleteVexaKey);
        else if (msg.friendListType == REQUEST) Friends.RemoveFriendRequest(msg.deleteVexaKey);
        else if (msg.friendListType == FRIEND) Friends.RemoveFriend(msg.deleteVexaKey);
    }

    /// <summary>
    /// Negative amounts become 0 before the cast, because an unchecked cast to uint would turn -1
    /// into 4294967295.
    /// </summary>
    void OnGameNotMoneyUpdate(sGAME_NOT_MONEY_UPDATE msg) => Account.SetMoney(msg.moneyType, (uint)Math.Max(msg.moneyCount, 0));

    /// <summary>
    /// Stores where the friend's round takes place, under the friend's key. The message about the
    /// end of the round needs only that key to remove it.
    /// </summary>
    void OnGameNotFriendStartMultiPlay(sGAME_NOT_FRIEND_START_MULTI_PLAY msg) =>
        Friends.SetFriendRoom(msg.friendVexakey, msg.roomIdx, CUtil.ConvertToString(msg.multiPlayDomainName), msg.multiPlayServPort);

    void OnGameNotFriendFinishMultiPlay(sGAME_NOT_FRIEND_FINISH_MULTI_PLAY msg) => Friends.RemoveFriendRoom(msg.friendVexakey);
}
