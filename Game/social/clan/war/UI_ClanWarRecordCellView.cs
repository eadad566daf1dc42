namespace Plumefrolic;

/// <summary>A member, and a dot for each play that he has.</summary>
public sealed class UI_ClanWarRecordCellView : InfinityCell<CLUB_WAR_MEMBER>
{
    public SceneObject m_Own;
    public UI_PlayerPicture m_ProfileImg;
    public Q4Text m_Name;

    /// <summary>Whoever is here can be asked along.</summary>
    public Q4Text m_Presence;
    public SceneObject[] m_Remain = [];

    protected override void Show(CLUB_WAR_MEMBER entry)
    {
        m_Own.Active = entry.userVexaKey == Login.playerID;
        UI_ClanUtil.ShowFace(entry.userVexaKey, m_ProfileImg);
        m_Name.text = entry.teamName.Text();
        m_Presence.text = Clans.GetMyClanMemberModel(entry.userVexaKey) is { } member ? Presence.Of(member) : "";
        UIUtil.ShowFirst(m_Remain, entry.playCountInfo.playCountRemain);
    }
}
