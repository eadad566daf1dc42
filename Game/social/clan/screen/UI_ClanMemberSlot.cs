using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic;

/// <summary>A member of a clan. Clicking shows more options.</summary>
public sealed class UI_ClanMemberSlot : InfinityCell<ClanMemberModel>
{
    public UI_PlayerPicture m_Face;
    public Q4Text m_Name;
    public Q4Text m_Presence;
    public SceneObject type2LogOn;
    public SceneObject type2LogOff;
    public SceneObject type2Matching;
    public SceneObject positionMaster;
    public SceneObject positionSubMaster;
    public SceneObject positionAce;
    public Q4Text m_Position;
    public Lettering scoreText;
    public SceneObject m_Own;
    public SceneObject profileRoot;
    public SceneObject watchButton;

    ClanMemberModel member;

    bool IsMe => member.vexaKey == Login.playerID;

    protected override void Show(ClanMemberModel entry)
    {
        member = entry;
        Object.Name = $"Member{entry.teamName}";
        UI_ClanUtil.ShowFace(entry.vexaKey, m_Face);
        m_Name.text = entry.teamName;
        m_Position.text = UI_ClanUtil.GetPositionName(entry.position);
        scoreText.Content = CUtil.GetMoneyCommaString(entry.score);
        positionMaster.Active = entry.position == MASTER;
        positionSubMaster.Active = entry.position == SUB_MASTER;
        positionAce.Active = entry.position == ACE;
        m_Own.Active = IsMe;
        UpdateDetails();
        UpdateConnectStatus();
    }

    public void UpdateConnectStatus()
    {
        bool isPlaying = Friends.IsRoomFriend(member.vexaKey), isOnline = member.logOnStatus || IsMe;
        (type2Matching.Active, type2LogOn.Active, type2LogOff.Active) = (isPlaying, isOnline && !isPlaying, !isOnline && !isPlaying);
        // a clan can also be viewed during a round or in a room
        watchButton.Active = isPlaying && !FriendlyMatches.IsImPossibleFriendlyMatchPlay();
        m_Presence.text = Presence.GetText(member);
    }

    protected override void UpdateDetails() => profileRoot.Active = !IsMe && ShowsDetailsOf(member.vexaKey);

    public void OnClickSelect() => ToggleDetailsOf(member.vexaKey);

    public void OnOpenProfile()
    {
        OnClickSelect();
        Q4.ClanManager.OpenProfile(member.vexaKey, member.teamName);
    }

    public void OnOpenWatch() => Q4.ClanManager.OpenWatch(member.vexaKey);
}
