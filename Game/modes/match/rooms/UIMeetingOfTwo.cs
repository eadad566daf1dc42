namespace Plumefrolic;

/// <summary>Where two find each other: the player's golfer stands at the left, at the right that of the guest who has come.</summary>
public abstract class UIMeetingOfTwo : UIMeetingMenu, IEmoticonStage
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

    /// <summary>Whose golfer stands at the left.</summary>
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
        if (left.Becomes(first))
        {
            LobbyStage stage = LobbyStage.OpenMeeting(first);
            if (AtLeft == Login.playerID) stage.ShowPride();
        }
        if (right.Becomes(other)) LobbyStage.Current?.ShowRival(other, ArePartners);
    }

    protected void AskSomebody()
    {
        SetHoldBackButton(true);
        mInvitePopup.Init();
    }

    public abstract void OnClickCancelInviting();

    /// <summary>
    /// Everybody in the channel or the clan has the invitation. It stands until somebody comes, or the player takes it back.
    /// </summary>
    /// <param name="told">Says so.</param>
    public virtual void AwaitAnybody(CHAT_CONTENT asked, [TextKey] string told)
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
