using System.Globalization;
using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic;

/// <summary>The clan's rules, and the applicants. What the player's post can't change is disabled.</summary>
public sealed class UI_ClanOption : Component, IClanPanel, IRefreshable
{
    public Toggle freeToggle;
    public Toggle allowToggle;
    public Q4InputField joinScoreInput;
    public Q4InputField introductionInput;
    public Q4Button markChangeButton;
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4Button appointButton;
    public Q4Button explusionButton;
    public Q4Text requestCountText;
    public InfinityScrollView requestScroll;
    public SceneObject noRequestMemberObject;

    protected override void OnCreated()
    {
        introductionInput.DisallowEmoji();
        freeToggle.Changed.Add(isOn => ChangeOption(isOn, JOIN_TYPE.FREE));
        allowToggle.Changed.Add(isOn => ChangeOption(isOn, JOIN_TYPE.ALLOW));
        joinScoreInput.Ended.Add(OnEditJoinPoint);
        introductionInput.Ended.Add(OnEditIntroduction);
    }

    List<ClanMemberModel> shownApplicants = [];

    static List<ClanMemberModel> Applicants =>
        Clans.GetMemberList(Clans.MyClanUniqueId, exceptMyself: true, Q4.ClanManager.REQUEST_CATEGORY) ?? [];

    /// <summary>Updates the applicants when one has come, gone or written a message.</summary>
    void IRefreshable.Refresh()
    {
        if (!shownApplicants.SequenceEqual(Applicants)) RefreshMember();
        else foreach (InfinityCell row in requestScroll.DrawObject.Values) (row as UI_ClanRequestSlot)?.ShowIntroduction();
    }

    void IClanPanel.Refresh()
    {
        eCLUB_POSITION post = Clans.MyClanPosition;
        freeToggle.Interactable = allowToggle.Interactable =
            joinScoreInput.Interactable = explusionButton.Interactable = post <= SUB_MASTER;
        introductionInput.Interactable = markChangeButton.Interactable = appointButton.Interactable = post == MASTER;
        ShowAll();
        RefreshMember();
        RequestRules();
    }

    /// <summary>Fetches the rules, because somebody else may have changed them.</summary>
    void RequestRules() => Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowAll);

    void ShowAll()
    {
        ShowRule();
        ShowPresentation();
    }

    /// <summary>Shows the server's rules for joining.</summary>
    void ShowRule()
    {
        if (this == null || Clans.MyClanInfo is not { } clan) return;
        bool isFree = clan.joinOption == JOIN_TYPE.FREE;
        // players who can't change the rule only see the current one
        (freeToggle.Object.Active, allowToggle.Object.Active) = (isFree || freeToggle.Interactable, !isFree || allowToggle.Interactable);
        (isFree ? freeToggle : allowToggle).SetQuietly(true);
        // keeps what the player is typing
        if (!joinScoreInput.Focused) joinScoreInput.Content = clan.joinScore.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows the clan's introduction and emblem.</summary>
    void ShowPresentation()
    {
        if (this == null || Clans.MyClanInfo is not { } clan) return;
        // keeps what the player is typing
        if (!introductionInput.Focused) introductionInput.Content = clan.introduction;
        UI_ClanUtil.DrawMark(clan.insideMarkId, clan.outsideMarkId, insideMarkImg, outsideMarkImg);
    }

    void RefreshMember()
    {
        shownApplicants = Applicants;
        requestScroll.Show(shownApplicants, resetPosition: false);
        noRequestMemberObject.Active = shownApplicants.Count == 0;
        requestCountText.text = CTextData.GetTextFormat("CLAN_AT_THE_DOOR", shownApplicants.Count,
            Math.Max(Clans.MaxMemberCount, shownApplicants.Count));
        if (Clans.NeedToRequestIntroduction()) Web.GAME_REQ_GET_JOIN_MEMBER_INTRODUCTION(Clans.MyClanUniqueId);
    }

    void Change(eCLUB_JOIN_CHANGE option, int value, int oldValue)
    {
        if (value == oldValue) return;
        // an older answer may still be on its way
        Network.GAME_REQ_CLUB_JOIN_OPTION_CHANGE(Clans.MyClanUniqueId, option, value).Await(RequestRules, RequestRules);
    }

    void ChangeOption(bool isOn, JOIN_TYPE option)
    {
        if (isOn && Clans.MyClanInfo is { } clan) Change(eCLUB_JOIN_CHANGE.OPTION, (int)option, (int)clan.joinOption);
    }

    /// <summary>Changes the required points. An empty field changes nothing.</summary>
    void OnEditJoinPoint(string text)
    {
        if (Clans.MyClanInfo is not { } clan) return;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int score))
        {
            ShowRule();
            return;
        }
        joinScoreInput.Content = Math.Max(score, 0).ToString(CultureInfo.InvariantCulture);
        Change(eCLUB_JOIN_CHANGE.SCORE, Math.Max(score, 0), clan.joinScore);
    }

    void OnEditIntroduction(string _)
    {
        if (Clans.MyClanInfo is { } clan && ClanWords.Check(introductionInput, out string introduction)
            && introduction != clan.introduction)
            Web.GAME_REQ_CHANGE_CLUB_INTRODUCTION(clan.uniqueId, introduction, ShowPresentation);
    }

    public void OnClickSelectMark()
    {
        if (Clans.MyClanInfo is { } clan) Windows?.ShowClanMarkPopup(clan.insideMarkId, clan.outsideMarkId, OnSelectMark);
    }

    void OnSelectMark(int inside, int outside)
    {
        UI_ClanUtil.DrawMark(inside, outside, insideMarkImg, outsideMarkImg);
        if (Clans.MyClanInfo is { } clan && (inside, outside) != (clan.insideMarkId, clan.outsideMarkId))
            Web.GAME_REQ_CHANGE_CLUB_MARK(clan.uniqueId, inside, outside, ShowPresentation);
    }

    public void OnClickAppoint() => Windows?.ShowClanAppointPopup();

    public void OnClickExpulsion() => Windows?.ShowClanExpulsionPopup();

    public void OnClickLeave() =>
        Windows?.ShowMessageSelectPopup(Clans.IsDissolvedWithMe ? "CLAN_ENDS" : "CLAN_MESSAGE_25", RequestLeave);

    static void RequestLeave() => Network.GAME_REQ_CLUB_MEMBER_LEAVE(Clans.MyClanUniqueId).Await();
}
