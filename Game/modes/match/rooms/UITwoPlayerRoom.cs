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
    protected virtual long AtLeft => Login.playerID;

    protected virtual bool ArePartners => false;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        left = right = default;
        mInvitePopup.Hide();
    }

    protected void ShowGolfers(PLAY_DECK_INFO first, PLAY_DECK_INFO? other)
    {
        if (AtLeft == Login.playerID) m_MySide.Show(Login.playerID, Login.teamName, FriendlyMatchManager.OwnGrade);
        if (left.TryChange(first))
        {
            LobbyStage stage = LobbyStage.OpenMeeting(first);
            if (AtLeft == Login.playerID) stage.ShowPride();
        }
        if (right.TryChange(other)) LobbyStage.Current?.ShowRival(other, ArePartners);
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
    /// <param name="told">The text to show.</param>
    public virtual void WaitForGuest(CHAT_CONTENT asked, [TextKey] string told)
    {
        mInvitingMessage.TextKey = told;
        mBtnInvitingCancel.Interactable = true;
        Refresh();
    }

    public void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) (player == AtLeft ? m_MySide : m_OtherSide).m_sEmoticon.ShowEmoticon(player, index);
    }
}
