namespace Plumefrolic;

/// <summary>A member, with the number of plays that are left.</summary>
public sealed class UI_ClanWarRecordCellView : InfinityCell<CLUB_WAR_MEMBER>
{
    public SceneObject m_Own;
    public UI_PlayerPicture m_ProfileImg;
    public Q4Text m_Name;

    /// <summary>Shows which members are online and can be invited.</summary>
    public Q4Text m_Presence;
    public Q4Text m_Position;
    public Lettering m_Score;
    public Q4Text m_RemainText;

    protected override void Show(CLUB_WAR_MEMBER entry)
    {
        m_Own.Active = entry.userVexaKey == Login.playerID;
        UI_ClanUtil.ShowFace(entry.userVexaKey, m_ProfileImg);
        m_Name.text = entry.teamName.Text();
        m_RemainText.text = $"{entry.playCountInfo.playCountRemain}/{entry.playCountInfo.playCountMax}";
        ClanMemberModel? member = Clans.GetMyClanMemberModel(entry.userVexaKey);
        m_Presence.text = member is null ? "" : Presence.GetText(member);
        m_Position.text = member is null ? "" : UI_ClanUtil.GetPositionName(member.position);
        m_Score.Content = CUtil.GetMoneyCommaString(member?.score ?? 0);
    }
}
