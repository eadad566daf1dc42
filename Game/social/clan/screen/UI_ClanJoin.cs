using System.Collections;

namespace Plumefrolic;

/// <summary>Searches for a clan. Once the player has applied to one, that clan is shown.</summary>
public sealed class UI_ClanJoin : Component, IClanPanel
{
    const float SearchInterval = 5f;

    public SceneObject m_Search;
    public Q4InputField searchNameInput;
    public Q4Button searchButton;
    public Q4Button recommendButton;
    public Q4Text myScoreText;
    public InfinityScrollView clanScroll;
    public SceneObject emptyRoot;
    public Q4Text emptyMessage;
    public SceneObject m_Request;
    public UIClanInspector uiForm;
    public InfinityScrollView memberScroll;

    /// <summary>
    /// Whether the list shows the result of a search. It stays until the next search, even when data about other clans arrives.
    /// </summary>
    bool showsSearchResult;

    protected override void OnEnabled() =>
        (searchButton.Interactable, recommendButton.Interactable, showsSearchResult) = (true, true, false);

    public void Refresh() => RefreshPanel(showsSearchResult);

    /// <param name="search">Whether to show the result of the search instead of the recommended clans.</param>
    public void RefreshPanel(bool search)
    {
        if (this == null) return;
        bool hasApplied = Clans.MyClanUniqueId > 0;
        (m_Search.Active, m_Request.Active, showsSearchResult) = (!hasApplied, hasApplied, search && !hasApplied);
        if (hasApplied)
        {
            SetJoinClan();
            return;
        }
        myScoreText.text = CTextData.GetTextFormat("CLAN_POINTS", Clans.MyClanScore);
        List<ClanModel>? listedClans = !search ? Clans.RecommendList : Clans.SearchClanInfo is { } clan ? [clan] : null;
        clanScroll.Show(listedClans ?? []);
        emptyRoot.Active = listedClans is [] || search && listedClans is null; // the recommended clans arrive later
        emptyMessage.text = CTextData.GetText(search ? "CLAN_MESSAGE_04" : "CLAN_MESSAGE_03");
    }

    /// <summary>Shows the known data immediately, and then updates it, because much may have changed.</summary>
    void SetJoinClan()
    {
        ShowClan();
        ShowMembers();
        Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowClan);
        Network.GAME_REQ_CLUB_MEMBER_LOAD(Clans.MyClanUniqueId).Await(ShowMembers);
    }

    void ShowClan()
    {
        if (this != null && Clans.MyClanInfo is { } clan) uiForm.SetClan(clan);
    }

    void ShowMembers()
    {
        if (this != null)
            memberScroll.Show(Clans.GetMemberList(Clans.MyClanUniqueId, exceptMyself: true, Q4.ClanManager.MEMBER_CATEGORY) ?? [],
                resetPosition: false);
    }

    public void OnClickSearch()
    {
        StartRoutine(DisableForAWhile(searchButton));
        if (searchNameInput.Content.Trim() is { Length: > 0 } name) Web.GAME_REQ_SEARCH_CLUB_NAME(name, () => RefreshPanel(search: true));
    }

    public void OnClickRecommendSearch()
    {
        StartRoutine(DisableForAWhile(recommendButton));
        Web.GAME_REQ_RECOMMEND_CLUB(Login.nationalCode, Clans.MyClanScore, () => RefreshPanel(search: false));
    }

    static IEnumerator DisableForAWhile(Q4Button button)
    {
        button.Interactable = false;
        yield return Wait.Seconds(SearchInterval);
        button.Interactable = true;
    }

    public void OnClickJoinCancel() => Network.GAME_REQ_CLUB_MEMBER_JOIN_CANCEL().Await();
}
