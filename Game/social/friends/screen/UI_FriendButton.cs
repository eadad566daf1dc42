namespace Plumefrolic;

/// <summary>A player in a list. Each list has the buttons that it needs.</summary>
public sealed partial class UI_FriendButton : InfinityCell<FriendEntry>
{
    public enum BUTTON_STATE
    {
        GIFT = 1,
        MANAGE = 2,
        MAX = 3,
    }

    public UI_PlayerPicture m_ImgProfile;
    public Q4Text m_TextName;
    public Q4Text m_TextRecentConnectTime;
    [Optional] public SceneObject? m_StatusLogOn;
    [Optional] public SceneObject? m_StatusLogOff;
    [Optional] public SceneObject? m_StatusPlayGame;
    [Optional] public SceneObject? m_ProfileBubble;
    [Optional] public Q4Button? m_BtnInvite;
    [Optional] public SceneObject? m_BtnWatch;
    [Optional] public SceneObject? m_BtnRemove;
    [Optional] public Q4Button? m_BtnSendGift;
    [Optional] public SceneObject? m_BtnSendGiftCompleteGameObject;

    /// <summary>Shown when today's gifts have been sent.</summary>
    [Optional] public SceneObject? m_BtnSendGiftDisableGameObject;
    [Optional] public UI_MatchModeEmblem? matchEmblem;

    FRIEND_INFO mInfo = FriendInfo.NULL;
    BUTTON_STATE ButtonState = BUTTON_STATE.MAX;

    static UI_Friend? Menu => UIWindowManager.Instance?.GetMenu<UI_Friend>();

    public long vexaKey => mInfo.friendVexaKey;

    protected override void Show(FriendEntry entry)
    {
        ButtonState = entry.State;
        SetData(entry.Info);
    }

    public void SetData(FRIEND_INFO info)
    {
        mInfo = info;
        string name = info.teamName.Text();
        Object.Name = $"Friend{name}";
        m_TextName.text = name;
        m_ImgProfile.Show(info.friendVexaKey, (eCHAR_TYPE)info.leaderCharIndex);
        m_TextRecentConnectTime.text = info.isBluetooth ? CTextData.GetTextFormat("FRIEND_MET_NEARBY", Presence.GetText(info))
            : Presence.GetText(info);
        bool isPlaying = Friends.IsRoomFriend(info.friendVexaKey), isOnline = info.logOnStatus != 0;
        m_StatusPlayGame?.Active = isPlaying;
        m_StatusLogOn?.Active = isOnline && !isPlaying;
        m_StatusLogOff?.Active = !isOnline && !isPlaying;
        UpdateDetails();
        m_BtnWatch?.Active = isPlaying;
        m_BtnInvite?.Object.Active = isOnline && !isPlaying && !HouseKey.IsHouse(info.friendVexaKey);
        if (matchEmblem is not null && info is FriendInfo friend) SetMatchRank(matchEmblem, friend);
        SetButtons(ButtonState);
    }

    static void SetMatchRank(UI_MatchModeEmblem emblem, FriendInfo friend)
    {
        emblem.Init(friend.matchGrade, (ushort)friend.ladderPoint);
        if (friend.matchGrade == eMATCH_GRADE.MASTER) emblem.SetMasterTrophy();
    }

    void SetButtons(BUTTON_STATE buttonState)
    {
        m_BtnRemove?.Active = buttonState == BUTTON_STATE.MANAGE;
        if (m_BtnSendGift is not { } gift) return;
        bool isSent = Friends.GetFreindNestedClass(mInfo.friendVexaKey) is var friend
            && (friend == FriendInfo.NULL || friend.CheckSendedGiftTime());
        m_BtnSendGiftCompleteGameObject?.Active = isSent && buttonState == BUTTON_STATE.GIFT;
        gift.Object.Active = !isSent && buttonState == BUTTON_STATE.GIFT;
        bool isFull = Friends.IsSendFull();
        m_BtnSendGiftDisableGameObject?.Active = isFull && buttonState == BUTTON_STATE.GIFT;
        gift.Interactable = !isFull;
    }

    protected override void UpdateDetails() => m_ProfileBubble?.Active = ShowsDetailsOf(mInfo.friendVexaKey);

    /// <summary>Shows more options for the player. A player who was found by name isn't in a list.</summary>
    public void OnClickInfo()
    {
        if (ScrollView is not null) ToggleDetailsOf(mInfo.friendVexaKey);
        else m_ProfileBubble?.Active = !m_ProfileBubble.Active;
    }

    public void ShowProfile()
    {
        OnClickInfo();
        PlayerProfile.ReqFriendData(mInfo.friendVexaKey, mInfo.teamName.Text());
    }

    /// <summary>Opens a room for two, and invites the friend.</summary>
    public void OnClickFriendlyMatch() =>
        UIWindowManager.Instance?.EnterMenu(eMENU_MODE.FRIENDLYMATCH,
            new Metadata { { UI_FriendlyMatchRoom.InviteeKey, mInfo.friendVexaKey } });

    public void OnClickSendGift() =>
        Network.GAME_REQ_FRIEND_GIFT([mInfo.friendVexaKey]).AwaitWithButtonDisabled(m_BtnSendGift!, () => SetButtons(ButtonState));

    public void OnClickRemove() => Menu?.m_ListPanel.OnClickRemove(mInfo);

    public void OnClickAccept()
    {
        if (!FriendChecks.CheckRoomForFriend()) return;
        Network.GAME_REQ_FRIEND_ACCEPT(all: false, mInfo.friendVexaKey).Await();
    }

    public void OnClickReject() => Network.GAME_REQ_FRIEND_REQUEST_DELETE(mInfo.friendVexaKey).Await();

    public void OnClickRecall() => Network.GAME_REQ_FRIEND_ONESIDE_DELETE(mInfo.friendVexaKey).Await();
}
