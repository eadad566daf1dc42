namespace Plumefrolic;

/// <summary>A level of the costume book: how many pieces it takes, and whether it is the current one or a later one.</summary>
public sealed class UI_CostumeBookPopupItem : Component
{
    public Lettering m_Level;
    public Q4Text m_Ability;
    public Q4Text m_Count;
    public SceneObject m_Reached;
    public SceneObject m_Ahead;

    public void InitUI(CostumeBookAbilityTable level, int count)
    {
        m_Level.Content = $"{level.grade}";
        m_Ability.text = level.GetGainStr();
        m_Count.text = $"{Math.Min(count, level.count)} / {level.count}";
        int currentLevel = Costumes.GetCostumeBookLevel(level.character);
        (m_Reached.Active, m_Ahead.Active) = (level.grade == currentLevel, level.grade > currentLevel);
    }
}
