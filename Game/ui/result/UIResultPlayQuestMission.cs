namespace Plumefrolic;

/// <summary>One mission of a round's task.</summary>
public sealed class UIResultPlayQuestMission : Component
{
    public Q4Text m_Text;
    public SceneObject m_Clear;
    public SceneObject m_Fail;

    /// <param name="mission">Null if the task has no further mission.</param>
    public void Show(InGameMissionBase? mission)
    {
        Object.Active = mission is not null;
        if (mission is null) return;
        m_Text.text = mission.missionInfo.GetDescription(isOneLine: false);
        m_Clear.Active = mission.IsComplete();
        m_Fail.Active = !m_Clear.Active;
    }
}
