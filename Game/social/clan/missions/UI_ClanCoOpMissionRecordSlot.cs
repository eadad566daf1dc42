namespace Plumefrolic;

/// <summary>A member's contribution to each mission.</summary>
public sealed class UI_ClanCoOpMissionRecordSlot : InfinityCell<ClanCoOpMissionRecordModel>
{
    public UI_PlayerPicture m_Face;
    public Q4Text teamName;

    /// <summary>In the order of the missions.</summary>
    public Q4Text[] m_Scores = [];

    public Q4Text m_Total;
    public SceneObject m_Own;

    protected override void Show(ClanCoOpMissionRecordModel entry)
    {
        UI_ClanUtil.ShowFace(entry.ClanMember.vexaKey, m_Face);
        teamName.text = entry.ClanMember.teamName;
        List<ClanCoOpMissionModel> missions = Clans.CoOpMissions;
        for (int i = 0; i < m_Scores.Length; i++) m_Scores[i].text = i < missions.Count ? $"{entry.GetScore(missions[i].GroupSubID)}" : "";
        m_Total.text = $"{entry.TotalScore:N0}";
        m_Own.Active = entry.ClanMember.vexaKey == Login.playerID;
    }
}
