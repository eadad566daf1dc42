namespace Plumefrolic;

/// <summary>An achievement in the list.</summary>
public sealed class UIAchievement : Component
{
    public Q4Text m_Name;
    public Q4Text m_Text;
    public Slider m_Progress;
    public Q4Text m_Steps;
    public SceneObject m_Won;

    public void Show(GooglePGSAchievementData achievement, int steps)
    {
        (m_Name.text, m_Text.text) = (achievement.Name, achievement.Description);
        m_Progress.SetQuietly(steps / (float)achievement.completeCount);
        m_Steps.text = $"{steps:N0}/{achievement.completeCount:N0}";
        m_Won.Active = steps >= achievement.completeCount;
    }
}
