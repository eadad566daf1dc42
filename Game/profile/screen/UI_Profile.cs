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
        string[] labels = [View.Clan?.name ?? "", CUtil.GetCharGradeStr(View.Records.playerInfo.matchGrade), View.MatchPointsText,
            HouseKey.IsHouse(View.PlayerId) ? CTextData.GetText("HOUSE_PLAYER") : ""];
        m_clanName.text = string.Join(", ", labels.Where(static label => label != ""));
        m_btnAddFriend.Active = Windows.InGame is null && FriendChecks.IsStranger(View.PlayerId);
        if (ShownGolfer is { } golfer) m_characterPanel.Init(View, golfer, ShowGolfer);
    }

    public void ReqAddVexaFriend()
    {
        m_btnAddFriend.Active = false;
        FriendChecks.SendFriendRequest(View.Name, onRefused: () => m_btnAddFriend.Active = true);
    }

    public void OnClickRecords()
    {
        OnClose();
        PlayerProfile.ReqFriendData(View.PlayerId, View.Name);
    }
}
