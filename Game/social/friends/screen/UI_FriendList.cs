using static Plumefrolic.UI_FriendButton;

namespace Plumefrolic;

/// <summary>The friends, sorted by who is online and then by strength. Each can get a gift per day, or be removed.</summary>
public sealed class UI_FriendList : Component
{
    public InfinityScrollView m_FriendButtonParent;
    public SceneObject m_TextNoFriend;
    public SceneObject m_GiftSide;
    public SceneObject m_ManageSide;
    public Q4Text m_TextGift;
    public Q4Text m_TextSendGiftCount;
    public Q4Button m_buttonSendGiftAll;
    public Q4Text m_TextPoints;
    public Q4Text m_TextFriendCount;
    public SceneObject m_DeleteFriendPopup;
    public Q4Text m_TextDeleteFriendPopupMsg;

    BUTTON_STATE currentState = BUTTON_STATE.GIFT;
    FRIEND_INFO? m_DeleteInfo;

    public void SetData(bool resetPosition)
    {
        FriendEntry[] friends = [.. Friends.GetFriendDic().Values.OrderByDescending(static friend => friend.logOnStatus != 0)
            .ThenByDescending(static friend => friend.matchGrade)
            .ThenByDescending(static friend => friend.ladderPoint).ThenBy(static friend => friend.friendVexaKey)
            .Select(friend => new FriendEntry(friend, currentState))];
        m_FriendButtonParent.Show(friends, resetPosition: resetPosition);
        m_TextNoFriend.Active = friends.Length == 0;
        if (resetPosition || m_DeleteInfo is not { } friendToRemove || Friends.GetFreind(friendToRemove.friendVexaKey) is null)
            m_DeleteFriendPopup.Active = false;
        (m_GiftSide.Active, m_ManageSide.Active) = (currentState == BUTTON_STATE.GIFT, currentState == BUTTON_STATE.MANAGE);
        m_TextSendGiftCount.text =
            CTextData.GetTextFormat("FRIEND_SENT_TODAY", friends.Length - Friends.GetAbleSendGiftCount(), friends.Length);
        m_buttonSendGiftAll.Interactable = Friends.CanSendGifts;
        // checked each time, because a friend may have been added after all gifts were sent
        m_TextGift.TextKey = friends.Length > 0 && !Friends.CanSendGifts ? "NERR_NOT_FRIEND_GIFT_TODAY" : "FRIEND_GIFT_TEXT";
        m_TextPoints.text = CTextData.GetTextFormat("FRIEND_POINTS",
            Account.GetMoneyByType(eITEM_TYPE.FRIENDSHIP_POINT, -1));
        m_TextFriendCount.text = CTextData.GetTextFormat("FRIEND_ROOM", friends.Length, Friends.FriendMax);
    }

    public void OnClickSetState()
    {
        currentState = currentState == BUTTON_STATE.GIFT ? BUTTON_STATE.MANAGE : BUTTON_STATE.GIFT;
        m_DeleteFriendPopup.Active = false;
        SetData(resetPosition: false);
    }

    public void OnClickSendGiftAll()
    {
        List<long> friendsWithoutGift = [.. Friends.GetFriendDic().Values.Where(static friend => !friend.CheckSendedGiftTime())
            .Select(static friend => friend.friendVexaKey).Take(Math.Max(Friends.FriendMax - Friends.SendedGift, 0))];
        if (friendsWithoutGift.Count == 0) return;
        Network.GAME_REQ_FRIEND_GIFT(friendsWithoutGift).AwaitWithButtonDisabled(m_buttonSendGiftAll, () => SetData(resetPosition: false));
    }

    public void OnClickAddMax()
    {
        if (Friends.GetFriendMax() is { } step && !step.IsLastMax()) Windows?.ShowFriendAddMax(step);
        else Windows?.ShowInstancePopup("FRIEND_LIST_9");
    }

    public void OnClickRemove(FRIEND_INFO info)
    {
        m_DeleteInfo = info;
        m_TextDeleteFriendPopupMsg.text = CTextData.GetTextFormat("FRIEND_DELETE1", info.teamName.Text());
        m_DeleteFriendPopup.Active = true;
    }

    public bool IsConfirmingRemoval => Object.Active && m_DeleteFriendPopup.Active;

    public void OnClickKeep() => m_DeleteFriendPopup.Active = false;

    public void OnClickRemoveOK()
    {
        m_DeleteFriendPopup.Active = false;
        if (m_DeleteInfo is not { } friend) return;
        Network.GAME_REQ_FRIEND_DELETE(friend.friendVexaKey).Await();
    }
}
