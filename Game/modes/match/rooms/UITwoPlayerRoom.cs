namespace Plumefrolic;

/// <summary>A room for two, with the player's golfer on the left and the guest's on the right.</summary>
public abstract class UITwoPlayerRoom : UIMultiplayerMenu, IEmoticonStage
{
    public UIMeetingSide m_MySide;
    public UIMeetingSide m_OtherSide;
    public SceneObject mLobbyPanel;
    public SceneObject mInviteCircle;
    public SceneObject mBtnInvite;
    public SceneObject mInvitingPanel;
    public Q4Text mInvitingMessage;
    public Q4Button mBtnInvitingCancel;
    public UI_FriendlyMatchInvitePopup mInvitePopup;

    StandingGolfer left, right;

    public abstract bool IsAlone { get; }

    /// <summary>The player whose golfer stands on the left.</summary>
    protected virtual long LeftPlayerKey => Login.playerID;

    protected virtual bool ArePartners => false;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        left = right = default;
        mInvitePopup.Hide();
    }

    protected void ShowGolfers(PLAY_DECK_INFO leftDeck, PLAY_DECK_INFO? rightDeck)
    {
        if (LeftPlayerKey == Login.playerID) m_MySide.Show(Login.playerID, Login.teamName, FriendlyMatchManager.OwnGrade);
        if (left.TryChange(leftDeck))
        {
            LobbyStage stage = LobbyStage.OpenMeeting(leftDeck);
            if (LeftPlayerKey == Login.playerID) stage.ShowPride();
        }
        if (right.TryChange(rightDeck)) LobbyStage.Current?.ShowRival(rightDeck, ArePartners);
    }

    protected void OpenInvitePopup()
    {
        SetHoldBackButton(true);
        mInvitePopup.Init();
    }

    public abstract void OnClickCancelInviting();

    /// <summary>
    /// Shows that everybody in the channel or the clan is invited. The invitation is open until somebody joins or the player cancels it.
    /// </summary>
    /// <param name="messageKey">The text to show.</param>
    public virtual void WaitForGuest(CHAT_CONTENT audience, [TextKey] string messageKey)
    {
        mInvitingMessage.TextKey = messageKey;
        mBtnInvitingCancel.Interactable = true;
        Refresh();
    }

    public void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) (player == LeftPlayerKey ? m_MySide : m_OtherSide).m_sEmoticon.ShowEmoticon(player, index);
    }
}
