namespace Plumefrolic;

/// <summary>A friend, and how good a golfer he lends, or how long it still rests.</summary>
public sealed class UI_SingleLeagueFriendCharacterCell : InfinityCell<FriendInfo>
{
    public SceneObject m_Chosen;
    public Image leaderCharacterFaceImage;
    public Image m_Grade;
    public Q4Text teamNameText;

    /// <summary>Whether the friend is online, or since when not.</summary>
    public Q4Text m_Presence;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] abilityText;
    public Q4Button selectButton;
    public SceneObject m_Locked;
    public Q4Text lockedTimeText;

    FriendInfo friendInfo = FriendInfo.NULL;
    SecondTicker ticker;

    FriendCharacter? Golfer => Friends.GetFriendCharacter(friendInfo.friendVexaKey);

    /// <summary>A friend's golfer is only requested when the row becomes visible.</summary>
    protected override void Show(FriendInfo friend)
    {
        friendInfo = friend;
        Object.Name = $"Friend{friend.teamName.Text()}";
        teamNameText.text = friend.teamName.Text();
        m_Presence.text = Presence.GetText(friend);
        UI_MatchModeEmblem.Show(m_Grade, friend.matchGrade);
        m_Chosen.Active = League.Guest?.friendVexaID == friend.friendVexaKey;
        ShowGolfer();
        ShowRestTime();
        if (Golfer is null) RequestGolfer();
    }

    void RequestGolfer() => Friends.ReqFriendProfileMain(friendInfo.friendVexaKey, answeredFriend =>
    {
        // the row may show another friend by now
        if (this != null && answeredFriend.friendVexaKey == friendInfo.friendVexaKey) ShowGolfer();
    });

    void ShowGolfer()
    {
        UIUtil.ShowGolferIcon(Golfer?.characterDeckInfo.charType ?? (eCHAR_TYPE)friendInfo.leaderCharIndex, leaderCharacterFaceImage);
        int[]? stats = Golfer?.friendCharacterProfiles.GetTotalAbility(withSetItemEffect: true);
        for (int i = 0; i < abilityText.Length; i++) abilityText[i].text = stats is null ? "-" : GearText.Points(stats[i]);
        selectButton.Interactable = Golfer is not null;
    }

    void ShowRestTime()
    {
        TimeSpan timeLeft = ServerClock.GetRemainTime(League.RestsUntil(friendInfo));
        m_Locked.Active = timeLeft > TimeSpan.Zero;
        selectButton.Object.Active = !m_Locked.Active;
        if (m_Locked.Active) lockedTimeText.text = TimeManager.GetRemainTimeString(timeLeft, eTIME_FORMAT.BUY_REMAIN);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        bool wasResting = m_Locked.Active;
        ShowRestTime();
        if (wasResting && !m_Locked.Active) RequestGolfer();
    }

    public void ShowProfile() => PlayerProfile.ReqFriendData(friendInfo.friendVexaKey, friendInfo.teamName.Text());

    public void OnSelectClick() => Windows.GetPopup<UI_SingleLeagueFriendCharacterPopup>()?.SelectFriendCharacter(Golfer);
}
