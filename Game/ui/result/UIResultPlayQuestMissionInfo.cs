namespace Plumefrolic;

/// <summary>The missions of a round's task, and whether they are fulfilled.</summary>
public sealed class UIResultPlayQuestMissionInfo : Component
{
    /// <summary>The main mission and the additional one.</summary>
    public UIResultPlayQuestMission[] m_PlayQuestMissionContition;

    public void SetUI()
    {
        Object.Active = true;
        List<InGameMissionBase> missions = RoundMissions.CurrentMissionList;
        for (int i = 0; i < m_PlayQuestMissionContition.Length; i++) m_PlayQuestMissionContition[i].Show(missions.ElementAtOrDefault(i));
    }
}
