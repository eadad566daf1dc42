namespace Plumefrolic;

/// <summary>The short profile of another player: the golfers with their gear and outfits. A button opens the full profile.</summary>
public sealed class UI_Profile : UIGolferProfile
{
    public Q4Text m_clanName;
    public UI_ProfileCharacterPanel m_characterPanel;
    public SceneObject m_btnAddFriend;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        string[] known = [View.Clan?.name ?? "", CUtil.GetCharGradeStr(View.Records.playerInfo.matchGrade), View.MatchPoints,
            HouseKey.IsHouse(View.Player) ? CTextData.GetText("HOUSE_PLAYER") : ""];
        m_clanName.text = string.Join(", ", known.Where(static word => word != ""));
        m_btnAddFriend.Active = Windows.InGame is null && FriendChecks.IsStranger(View.Player);
        if (Shown is { } golfer) m_characterPanel.Init(View, golfer, ShowGolfer);
    }

    public void ReqAddVexaFriend()
    {
        m_btnAddFriend.Active = false;
        FriendChecks.Ask(View.Name, refused: () => m_btnAddFriend.Active = true);
    }

    public void OnClickRecords()
    {
        OnClose();
        PlayerProfile.ReqFriendData(View.Player, View.Name);
    }
}
