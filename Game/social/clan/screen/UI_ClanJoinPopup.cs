namespace Plumefrolic;

/// <summary>A clan with its members. If it must accept new members, applicants write a message.</summary>
public sealed class UI_ClanJoinPopup : UIPopupBase
{
    public UIClanInspector uiForm;
    public InfinityScrollView memberScrollRect;
    public Q4Button joinButton;
    public Q4Text m_JoinText;

    ClanModel clan;
    bool isJoinProgress;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (Clans.GetClan(metadata.Get("uniqueId", 0L)) is not { } known)
        {
            OnClose();
            return;
        }
        clan = known;
        uiForm.SetClan(clan);
        ShowJoinButton();
        Network.GAME_REQ_CLUB_MEMBER_LOAD(clan.uniqueId).Await(ShowMembers);
    }

    /// <summary>Updates the button, because another clan may accept or reject the player in the meantime.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowJoinButton();
    }

    /// <summary>
    /// Shows whether the player can join. The clan menu must be unlocked, because otherwise the player couldn't reach the clan.
    /// </summary>
    void ShowJoinButton()
    {
        string? closed = Windows.GetUnlockText(eMENU_MODE.CLAN);
        bool isFree = Clans.MyClanUniqueId < 1, hasPoints = Clans.MyClanScore >= clan.joinScore,
            isPlaying = CEngine.Instance?.IsInGameState() == true;
        m_JoinText.text = !isFree ? CTextData.GetText(Clans.HasMyClan() ? "CLAN_YOU_HAVE_ONE" : "CLAN_YOU_WAIT")
            : closed is not null ? closed : !hasPoints ? CTextData.GetTextFormat("CLAN_YOUR_POINTS", Clans.MyClanScore)
            : CTextData.GetText(isPlaying ? "CLAN_JOIN_LATER" : clan.joinOption == JOIN_TYPE.FREE ? "CLAN_JOIN" : "CLAN_KNOCK");
        joinButton.Interactable = isFree && closed is null && hasPoints && !isPlaying;
    }

    void ShowMembers()
    {
        if (this != null)
            memberScrollRect.Show(Clans.GetMemberList(clan.uniqueId, exceptMyself: false, Q4.ClanManager.MEMBER_CATEGORY) ?? []);
    }

    public void OnClickJoin()
    {
        if (clan.joinOption == JOIN_TYPE.FREE) RequestJoin("");
        else UIWindowManager.Instance?.ShowClanRequestPopup(clan.name, RequestJoin);
    }

    /// <summary>Searches for the clan first, because it may have been dissolved since it was shown.</summary>
    void RequestJoin(string introduction)
    {
        if (isJoinProgress) return;
        isJoinProgress = true;
        Web.GAME_REQ_SEARCH_CLUB_NAME(clan.name, () =>
        {
            if (this == null) return;
            isJoinProgress = false;
            if (Clans.SearchClanInfo?.uniqueId != clan.uniqueId) UIWindowManager.Instance?.ShowInstancePopup("CLAN_MESSAGE_04");
            else Join(introduction);
        }, () => isJoinProgress = false);
    }

    void Join(string introduction)
    {
        Network.GAME_REQ_CLUB_MEMBER_JOIN(clan.uniqueId, clan.joinOption).Await(() =>
        {
            if (introduction != "") Web.GAME_REQ_SET_JOIN_MEMBER_INTRODUCTION(clan.uniqueId, introduction);
            OnClose();
        });
    }
}
