namespace Plumefrolic;

/// <summary>The contributions of all members, and the completed steps.</summary>
public sealed class UI_ClanProgressPopup : UIPopupBase
{
    public UITabs m_Pages;

    /// <summary>In the order of the missions.</summary>
    public Q4Text[] m_Titles = [];

    public InfinityScrollView m_Records;
    public InfinityScrollView m_Logs;
    public SceneObject m_Nothing;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        for (int i = 0; i < m_Titles.Length; i++)
            m_Titles[i].text = i < Clans.CoOpMissions.Count ? CTextData.GetText(Clans.CoOpMissions[i].Step.title) : "";
        ShowPage(0);
        Network.GAME_REQ_CLUB_MISSION_MEMBER_LOG().Await(() =>
        {
            Network.GAME_REQ_CLUB_MISSION_LOG().Await(() => ShowPage(0));
        });
    }

    public void ShowPage(int _)
    {
        if (this == null) return;
        m_Records.Show(Clans.CoOpMissionRecords);
        m_Logs.Show(Clans.CoOpMissionLogs);
        m_Nothing.Active = m_Pages.Current == 1 && Clans.CoOpMissionLogs.Count == 0;
    }
}
