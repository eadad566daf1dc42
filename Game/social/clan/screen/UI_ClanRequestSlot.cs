namespace Plumefrolic;

/// <summary>An applicant with a message. Clicking shows or hides the button for the profile.</summary>
public sealed class UI_ClanRequestSlot : InfinityCell<ClanMemberModel>
{
    public UI_PlayerPicture m_Face;
    public Q4Text nameText;
    public Q4Text introductionText;
    public Lettering scoreText;
    public Q4Button acceptButton;
    public Q4Button refuseButton;
    public SceneObject profileRoot;

    ClanMemberModel member;

    protected override void Show(ClanMemberModel entry)
    {
        member = entry;
        Object.Name = $"Waiting{entry.teamName}";
        UI_ClanUtil.ShowFace(entry.vexaKey, m_Face);
        nameText.text = entry.teamName;
        ShowIntroduction();
        scoreText.Content = CUtil.GetMoneyCommaString(entry.score);
        acceptButton.Interactable = refuseButton.Interactable = Clans.MyClanPosition <= eCLUB_POSITION.ACE;
        UpdateDetails();
    }

    protected override void UpdateDetails() => profileRoot.Active = ShowsDetailsOf(member.vexaKey);

    public void ShowIntroduction() =>
        introductionText.text = Clans.JoinIntroductionMap.GetValueOrDefault(member.vexaKey) ?? CTextData.GetText("CLAN_MESSAGE_37");

    public void OnClickSelect() => ToggleDetailsOf(member.vexaKey);

    public void OnOpenProfile()
    {
        OnClickSelect();
        Q4.ClanManager.OpenProfile(member.vexaKey, member.teamName);
    }

    public void OnClickAccept() => Network.GAME_REQ_CLUB_MEMBER_ACCEPT(member.vexaKey).Await();

    public void OnClickRefuse() => Network.GAME_REQ_CLUB_MEMBER_REFUSE(member.vexaKey).Await();
}
