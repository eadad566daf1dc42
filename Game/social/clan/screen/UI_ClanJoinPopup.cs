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
        if (Clans.GetClan(metadata.Get("uniqueId", 0L)) is not { } knownClan)
        {
            OnClose();
            return;
        }
        clan = knownClan;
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

    void ShowJoinButton()
    {
        string? reason = GetBlockReason();
        joinButton.Interactable = reason is null;
        m_JoinText.text = reason ?? CTextData.GetText(clan.joinOption == JOIN_TYPE.FREE ? "CLAN_JOIN" : "CLAN_KNOCK");
    }

    /// <returns>Why the player can't join now; null if nothing prevents it.</returns>
    string? GetBlockReason()
    {
        if (Clans.MyClanUniqueId >= 1) return CTextData.GetText(Clans.HasMyClan() ? "CLAN_YOU_HAVE_ONE" : "CLAN_YOU_WAIT");
        if (Windows.GetUnlockText(eMENU_MODE.CLAN) is { } unlockText) return unlockText; // the player couldn't reach the clan
        if (Clans.MyClanScore < clan.joinScore) return CTextData.GetTextFormat("CLAN_YOUR_POINTS", Clans.MyClanScore);
        return CEngine.Instance?.IsInGameState() == true ? CTextData.GetText("CLAN_JOIN_LATER") : null;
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
