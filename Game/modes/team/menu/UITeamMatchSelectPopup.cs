namespace Plumefrolic;

/// <summary>The preparation of a match: first the choice of its course, and once the match has begun, the lineup for each hole.</summary>
public sealed class UITeamMatchSelectPopup : UIPopupBase
{
    public UITeamMatchCourseSelect m_courseSelect;
    public UITeamMatchMemberSelect m_memberSelect;

    /// <summary>Whether the match has begun.</summary>
    public bool IsSelectingMembers => m_memberSelect.Object.Active;

    /// <summary>Whether the match has begun, or will begin once its course has been announced.</summary>
    public bool IsMatchPending => IsSelectingMembers || !m_courseSelect.m_Finish.Interactable;

    /// <param name="metadata">"otherUserInfo" is the opponent, and "memberSelectData" belongs to a match that has already begun.</param>
    public override void OnEnter(Metadata? metadata)
    {
        enableBackgroundClose = false;
        m_courseSelect.mainModule = m_memberSelect.mainModule = this;
        base.OnEnter(metadata);
        if (metadata?.Get<Metadata>("memberSelectData") is { } pendingMatch) ChangeToMemberSelectScreen(pendingMatch);
        else ChangeToCourseSelectScreen(metadata);
    }

    public void ChangeToMemberSelectScreen(Metadata metadata)
    {
        (m_courseSelect.Object.Active, m_memberSelect.Object.Active) = (false, true);
        m_memberSelect.OnEnter(metadata);
    }

    void ChangeToCourseSelectScreen(Metadata? metadata)
    {
        (m_courseSelect.Object.Active, m_memberSelect.Object.Active) = (true, false);
        m_courseSelect.OnEnter(metadata);
        SoundManager.Instance?.PlayGameSE("SE_UI_TeamRanking_course_vs", 1f);
    }

    /// <summary>A match that has begun can only be given up.</summary>
    public void TryClose()
    {
        if (IsSelectingMembers) m_memberSelect.ShowGiveUpWindow();
        else OnClose();
    }

    public override bool TouchBackButtonClose()
    {
        if (IsSelectingMembers) m_memberSelect.ShowGiveUpWindow();
        return !IsSelectingMembers;
    }
}
