namespace Plumefrolic;

/// <summary>A player of a party, with the seconds saved.</summary>
public sealed class UIHoleResultSwitchPartyMember : Component
{
    public Image profileImage;
    public Q4Text teamNameText;
    public Q4Text remainTimeText;
    public SceneObject m_Mine;

    public Color myMemberColor;
    public Color myPartyMemberColor;
    public Color oppPartyMemberColor;

    public void SetPartyMember(NetPlayer? player, bool isMyParty)
    {
        Object.Active = player is not null;
        if (player is null) return;
        UIUtil.ShowGolferIcon(player.CharType, profileImage);
        teamNameText.text = player.DisplayName;
        remainTimeText.text = $"{player.mRoundingRecords.TotalShotRemainTime}";
        m_Mine.Active = player == Room.m_tMyPlayer;
        teamNameText.Color = m_Mine.Active ? myMemberColor : isMyParty ? myPartyMemberColor : oppPartyMemberColor;
    }
}
