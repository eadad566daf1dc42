namespace Plumefrolic;

/// <summary>The plate below a waiting golfer: the player's name, whether the player is ready, and emoticons.</summary>
public sealed class UIMeetingSide : Component
{
    public UI_PlayerPicture m_ProfileImage;
    public Image m_Grade;
    public Q4Text m_Name;
    public Q4Text m_GradeName;
    public TeamClan m_Clan;
    public SceneObject m_OwnerMark;
    public SceneObject m_Ready;
    public UIEmoticonShow m_sEmoticon;

    public void Show(long player, string name, eMATCH_GRADE grade)
    {
        m_ProfileImage.Show(player, Chat.GetTeamLeader(player));
        m_Name.text = name;
        m_GradeName.text = CUtil.GetCharGradeStr(grade);
        UI_MatchModeEmblem.Show(m_Grade, grade);
        m_Clan.ShowClanOf(player, name);
    }

    public void Mark(bool isOwner, bool isReady) => (m_OwnerMark.Active, m_Ready.Active) = (isOwner, isReady);
}
